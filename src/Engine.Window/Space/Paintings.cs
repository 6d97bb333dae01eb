using Ostrel.Engine.Space;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws the thin things of a view, with one call for all neighbours that share a picture.</summary>
internal static class Paintings
{
    public static void Draw(Tools tools, View view)
    {
        if (view.Paintings.Count == 0) return;
        tools.Air.Brush.Lens = view.Lens;
        for (var i = 0; i < view.Paintings.Count; i++)
        {
            var texture = view.Paintings[i].Texture;
            view.Paintings[i].Paint(tools.Air.Brush);
            if (i + 1 < view.Paintings.Count && view.Paintings[i + 1].Texture == texture) continue;
            tools.Air.Draw(view.Lens, texture is null ? tools.White : tools.Pictures.Get(texture));
        }
    }
}
