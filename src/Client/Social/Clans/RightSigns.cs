namespace Ostrel.Client.Social;

/// <summary>A sign for each right of a post or member. Each has a column of its own, so that a list can be read down as well as across.</summary>
public sealed class RightSigns : Graphic
{
    private const float Size = 20, Pitch = 25;

    private IReadOnlyList<int>? _rights;

    public static float Width => Pitch * ClanConsts.PostRights.Count;

    /// <param name="rights">Null when they are not known.</param>
    public void Show(IReadOnlyList<int>? rights)
    {
        _rights = rights;
        Object.Active = rights is not null;
        Redraw();
    }

    protected override void Paint(Painter painter)
    {
        if (_rights is null) return;
        var skin = this.Skin();
        for (var i = 0; i < ClanConsts.PostRights.Count; i++)
        {
            if (!_rights.Contains(ClanConsts.PostRights[i])) continue;
            var place = new Area(painter.Whole.X + i * Pitch + (Pitch - Size) / 2, painter.Whole.Y + (painter.Whole.Height - Size) / 2, Size, Size);
            painter.Sprite(skin.RightSign(ClanConsts.PostRights[i]), place, Colour.White);
        }
    }
}

internal static class RightLayouts
{
    /// <summary>In a row of a list.</summary>
    public static RightSigns RightSigns(this SceneObject on)
    {
        var signs = on.Add("Rights").Add<RightSigns>();
        signs.TakesInput = false;
        signs.Object.Fix(Social.RightSigns.Width, 24);
        return signs;
    }

    /// <summary>Above such a list: every right is lit, and explained where the mouse rests on it.</summary>
    public static RightSigns RightHeads(this SceneObject on)
    {
        var heads = on.RightSigns();
        heads.Show(ClanConsts.PostRights);
        var pitch = Social.RightSigns.Width / ClanConsts.PostRights.Count;
        for (var i = 0; i < ClanConsts.PostRights.Count; i++)
        {
            var spot = heads.Object.Add($"Right{ClanConsts.PostRights[i]}").Add<Picture>();
            spot.Colour = Colour.Clear;
            spot.Rect().AlongLeft(pitch, pitch * i);
            spot.Object.Explain(ClanConsts.RightKey(ClanConsts.PostRights[i]));
        }
        return heads;
    }
}
