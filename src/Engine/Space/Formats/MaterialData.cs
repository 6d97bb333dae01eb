namespace Ostrel.Engine.Space;

/// <summary>How a surface is drawn. Corners with the tint slots 1 to 3 take its three colours, which are linear; slot 0 keeps the colour as painted.</summary>
public sealed record MaterialData(string Shader, Vector3 First, Vector3 Second, Vector3 Third)
{
    public static readonly MaterialData Plain = new("lit", Vector3.One, Vector3.One, Vector3.One);

    public byte[] ToBytes()
    {
        var to = new ByteWriter();
        to.Put(this);
        return to.ToArray();
    }

    public static MaterialData Read(byte[] bytes)
    {
        var from = new ByteReader(bytes);
        var material = from.TakeMaterial();
        from.ExpectEnd();
        return material;
    }
}

public static class MaterialFormat
{
    public static void Put(this ByteWriter to, MaterialData material)
    {
        to.Put(material.Shader); to.Put(material.First); to.Put(material.Second); to.Put(material.Third);
    }

    public static MaterialData TakeMaterial(this ByteReader from) => new(from.TakeText(), from.Take<Vector3>(), from.Take<Vector3>(), from.Take<Vector3>());
}
