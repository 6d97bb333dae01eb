namespace Ostrel.Client.Social;

/// <summary>A clan's emblem as it hangs in the hall: on dyed cloth, in a braid of gold.</summary>
public sealed class ClanBanner : Component
{
    private const float OwnWidth = 200, OwnHeight = 284, EmblemLeft = 26, EmblemTop = 34, EmblemSize = 148, SecondsToUnroll = 0.45f;

    private Picture _cloth = null!;
    private ClanEmblem _emblem = null!;
    private (string?, int?) _shown;

    public static float HeightOf(float width) => width * OwnHeight / OwnWidth;

    internal static ClanBanner Build(SceneObject on, float width)
    {
        var scale = width / OwnWidth;
        var banner = on.Add<ClanBanner>();
        banner._cloth = on.Spread("banner-cloth");
        banner._cloth.Rect().Fill();
        banner._emblem = on.Emblem(EmblemSize * scale);
        banner._emblem.Rect().UpperLeft(EmblemLeft * scale, EmblemTop * scale, EmblemSize * scale, EmblemSize * scale);
        on.Spread("banner-trim").Rect().Fill();
        return banner;
    }

    public void Show(string? icon, int? code)
    {
        if (_shown == (icon, code)) return;
        _shown = (icon, code);
        _emblem.ShowClan(icon, code);
        _cloth.Colour = code is { } number ? new ClanIconData(number).FonColor : this.Skin().Material("crimson").Middle;
    }

    /// <summary>For a banner that has just been hung up.</summary>
    public void Unroll()
    {
        var transform = this.Rect();
        Object.Count(0.55f, 1, SecondsToUnroll, share => transform.LocalScale = new(1, share, 1)).With(Ease.Spring);
    }
}

internal static class ClanBanners
{
    /// <summary>As high as its width asks for. It hangs from the middle of its upper edge.</summary>
    public static ClanBanner Banner(this SceneObject on, float width)
    {
        var banner = on.Build("Banner", place => ClanBanner.Build(place, width));
        banner.Rect().Upper(0, width, ClanBanner.HeightOf(width));
        return banner;
    }
}
