using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>The place of a clan's emblem, of any size. It is gone while there is none to show.</summary>
public sealed class ClanEmblem : Graphic
{
    private ClanIconData? _code;
    private Sprite? _picture, _front, _back;

    public ClanEmblem() => TakesInput = false;

    /// <param name="icon">The name of a picture of its own, which some clans have.</param>
    /// <param name="code">The emblem that all other clans have put together.</param>
    public void Show(string? icon, int? code)
    {
        var atlases = this.Resolve<AtlasUtils>();
        _picture = string.IsNullOrEmpty(icon) ? null : atlases.GetUserRowIcon(icon);
        _code = _picture is null && code is { } number ? new ClanIconData(number) : null;
        _front = _code is { } signs ? atlases.GetClanIconFrontImage(signs.FrontImageIndex) : null;
        _back = _code is { } patterns ? atlases.GetClanIconFonImage(patterns.BackImageIndex) : null;
        Object.Active = _picture is not null || _code is not null;
        Redraw();
    }

    protected override void Paint(Painter painter)
    {
        var rim = Math.Max(1, painter.Whole.Height / 24);
        painter.Fill(painter.Whole, this.Skin().Tone("night"));
        var inside = painter.Whole.Shrink(new Edges(rim));
        if (_picture is not null) painter.Sprite(_picture, inside, Colour);
        if (_code is not { } emblem) return;
        painter.Fill(inside, emblem.FonColor.Times(Colour));
        if (_back is not null) painter.Sprite(_back, inside, emblem.BackImageColor.Times(Colour));
        if (_front is not null) painter.Sprite(_front, inside, emblem.FrontImageColor.Times(Colour));
    }
}

public static class ClanEmblems
{
    /// <summary>An empty place for an emblem.</summary>
    public static ClanEmblem Emblem(this SceneObject on, float size, string name = "ClanIconImage")
    {
        var emblem = on.Add(name).Add<ClanEmblem>();
        emblem.Rect().Middle(size, size);
        emblem.Object.Active = false;
        return emblem;
    }
}
