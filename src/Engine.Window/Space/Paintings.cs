using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws thin things, the lowest first, with one call for all neighbours that share a picture.</summary>
internal static class Paintings
{
    public static void Draw(Tools tools, in Lens lens, List<SpacePainting> paintings)
    {
        if (paintings.Count == 0) return;
        tools.Air.Brush.Lens = lens;
        for (var i = 0; i < paintings.Count; i++)
        {
            var texture = paintings[i].Texture;
            paintings[i].Paint(tools.Air.Brush);
            if (i + 1 < paintings.Count && paintings[i + 1].Texture == texture) continue;
            tools.Air.Draw(lens, texture is null ? tools.White : tools.Pictures.Get(texture));
        }
    }
}
