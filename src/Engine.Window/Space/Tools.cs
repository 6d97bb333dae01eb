using System.Diagnostics;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;
using Texture = Ostrel.Engine.Ui.Texture;

namespace Ostrel.Engine.Window.Space;

/// <summary>Shaders, small pictures and shapes that all painters of space share.</summary>
internal sealed class Tools(GL gl, bool isPatient) : IDisposable
{
    /// <summary>After this time a thing on the card is thrown away.</summary>
    public static readonly TimeSpan Unused = TimeSpan.FromSeconds(5);

    private readonly Dictionary<(string, string), ShaderProgram> _programs = [];
    private readonly List<IDisposable> _owned = [];
    private GlTexture? _soft, _puff, _white;
    private Still? _spare;
    private long _spareSince;

    public GL Gl => gl;

    public MovingSize MovingSize { get; } = new(IsSoftware(gl));

    /// <summary>See <see cref="SpacePainter"/>.</summary>
    public bool IsPatient => isPatient;

    /// <summary>Fades evenly from its middle to its edge.</summary>
    public GlTexture Soft => _soft ??= Spot(1);

    /// <summary>Firm in its middle, as smoke is.</summary>
    public GlTexture Puff => _puff ??= Spot(2.2f);

    /// <summary>For plain colours.</summary>
    public GlTexture White => _white ??= Plain();

    public AirBatch Air => field ??= Own(new AirBatch(gl));
    public Store<MeshData, Mesh<MeshVertex>> Meshes => field ??= Own(new Store<MeshData, Mesh<MeshVertex>>(data => Upload(gl, data)));
    public Store<Texture, GlTexture> Pictures => field ??= Own(new Store<Texture, GlTexture>(Upload));
    public Blur Blur => field ??= Own(new Blur(gl));
    public BodyPainter Bodies => field ??= new(this);

    private Mesh<Vector2> Everything => field ??= Own(Shapes.Everything(gl));

    /// <summary>Makes a pair of shaders the program in use.</summary>
    public ShaderProgram Use(string vertex, string fragment)
    {
        if (!_programs.TryGetValue((vertex, fragment), out var program))
            _programs[(vertex, fragment)] = program = Own(new ShaderProgram(gl, vertex + ".vert", fragment + ".frag"));
        program.Use();
        return program;
    }

    /// <summary>A shader that looks at whole pictures: the first texture is its first picture, and so on.</summary>
    public ShaderProgram UseFlat(string fragment, ReadOnlySpan<string> names, params ReadOnlySpan<GlTexture> pictures) =>
        UseFlat("whole", fragment, names, pictures);

    public ShaderProgram UseFlat(string vertex, string fragment, ReadOnlySpan<string> names, params ReadOnlySpan<GlTexture> pictures)
    {
        var program = Use(vertex, fragment);
        for (var i = 0; i < pictures.Length; i++)
        {
            pictures[i].Use(i);
            program.Set(names[i], i);
        }
        return program;
    }

    /// <summary>
    /// For as long as a camera looks at one place; then it goes back with <see cref="Return"/>. The next camera gets the same:
    /// without a graphics card, pictures so large take longer to make than a loading screen may stand still.
    /// </summary>
    public Still BorrowStill(Vector2 size)
    {
        if (_spare is not { } still || still.Size != size) return new(this, size);
        _spare = null;
        return still;
    }

    public void Return(Still still)
    {
        still.Rest();
        _spare?.Dispose();
        (_spare, _spareSince) = (still, Stopwatch.GetTimestamp());
    }

    /// <summary>Called once a frame: throws away what wasn't drawn for a while.</summary>
    public void Tidy()
    {
        Meshes.Tidy();
        Pictures.Tidy();
        if (_spare is null || Stopwatch.GetElapsedTime(_spareSince) < Unused) return;
        _spare.Dispose();
        _spare = null;
    }

    /// <summary>Runs the present shader once for each pixel.</summary>
    public void Fill() => Everything.Draw();

    /// <summary>Runs the present shader for the pixels of a rectangle, counted from the upper left corner.</summary>
    public void FillPart(Clip part)
    {
        Pass.Within(gl, part);
        Fill();
        gl.Disable(EnableCap.ScissorTest);
    }

    public static Mesh<MeshVertex> Upload(GL gl, MeshData data)
    {
        var mesh = new Mesh<MeshVertex>(gl, VertexInput.Floats(3), VertexInput.Direction, VertexInput.Colour, VertexInput.Halves,
            VertexInput.Numbers, VertexInput.Numbers, VertexInput.Colour);
        mesh.SetVertices(data.Vertices);
        mesh.SetTriangles(data.Triangles);
        return mesh;
    }

    public void Dispose()
    {
        _spare?.Dispose();
        foreach (var thing in _owned) thing.Dispose();
    }

    /// <summary>True if the processor draws, because there is no graphics card.</summary>
    private static bool IsSoftware(GL gl) =>
        gl.GetStringS(StringName.Renderer) is var name && (name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader"));

    private GlTexture Upload(Texture picture)
    {
        var texture = new GlTexture(gl, picture.Width, picture.Height, shrinks: true);
        texture.Write(0, 0, picture.Width, picture.Height, picture.Pixels);
        texture.MakeSmallerCopies();
        return texture;
    }

    private T Own<T>(T thing) where T : IDisposable
    {
        _owned.Add(thing);
        return thing;
    }

    private GlTexture Plain()
    {
        var texture = Own(new GlTexture(gl, 1, 1));
        texture.Write(0, 0, 1, 1, [255, 255, 255, 255]);
        return texture;
    }

    private GlTexture Spot(float firm)
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var at = new Vector2(i % size - 31.5f, i / size - 31.5f) / 32;
            var near = Math.Clamp((1 - at.Length()) * firm, 0, 1);
            pixels.AsSpan(i * 4, 4).Fill((byte)(near * near * (3 - 2 * near) * 255));
        }
        var texture = Own(new GlTexture(gl, size, size));
        texture.Write(0, 0, size, size, pixels);
        return texture;
    }
}
