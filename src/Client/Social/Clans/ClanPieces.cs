namespace Ostrel.Client.Social;

/// <summary>What the dialogs about clans share.</summary>
internal static class ClanPieces
{
    /// <summary>What a scroll bar takes of a list's width.</summary>
    public const float BarWidth = 18;

    /// <summary>Between a list and the surface that it lies in.</summary>
    public const float Rim = 8;

    /// <summary>A window over the blurred hall, closed by its cross. Fill what is inside.</summary>
    public static WindowFrame ClanWindow<T>(this SceneObject on, ClanDialog<T> dialog, string caption, float width, float height = 0)
    {
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text(caption));
        frame.Object.Rect().Middle(width, height);
        if (height == 0) frame.Grow();
        (dialog.CloseButton, dialog.DialogWindow, dialog.CaptionText) = (frame.Close, frame.Object, frame.Title);
        return frame;
    }

    /// <summary>The room for a grid in a surface, with a margin for its scroll bar.</summary>
    public static SceneObject GridRoom(this SceneObject well)
    {
        var room = well.Add("Room");
        room.Rect().Fill(new Edges(Rim, Rim, Rim + BarWidth, Rim));
        return room;
    }

    /// <summary>Fills a surface with a short list that can be scrolled.</summary>
    public static T Rows<T>(this SceneObject well, out ScrollArea area) where T : Component, new()
    {
        var room = well.Add("Room");
        room.Rect().Fill(Rim);
        area = room.Scroll();
        area.Object.Parent!.Rect().Fill();
        var rows = area.Content!.Object;
        rows.Add<Column>().Spacing = 2;
        rows.Add<SizeFitter>().Height = Fit.Preferred;
        return rows.Add<T>();
    }

    /// <summary>Two clans facing each other, and what stands between them.</summary>
    public static ClanPair Pair(this SceneObject on) => on.Build("Clans", ClanPair.Build);

    /// <summary>Shows a clan's emblem: the one put together from parts (<paramref name="code"/>) if there is one, else the ready picture.</summary>
    public static void ShowClan(this ClanEmblem emblem, string? icon, int? code) => emblem.Show(code is null ? icon : null, code);
}

/// <summary>The own clan on the left, the other one on the right, and what is between them.</summary>
public sealed class ClanPair : Component
{
    private const float Height = 108, Size = 76, SignSize = 50;

    private readonly ClanEmblem[] _emblems = new ClanEmblem[2];
    private readonly Label[] _names = new Label[2];
    private Picture _sign = null!;

    public Label OtherName => _names[1];

    internal static ClanPair Build(SceneObject on)
    {
        var pair = on.Add<ClanPair>();
        on.Add<LayoutItem>().PreferredHeight = Height;
        for (var side = 0; side < 2; side++)
        {
            var half = on.Add(side == 0 ? "Own" : "Other");
            (half.Rect().AnchorMin, half.Rect().AnchorMax) = (new(side * 0.5f, 0), new(side * 0.5f + 0.5f, 1));
            (half.Rect().OffsetMin, half.Rect().OffsetMax) = (new(side * SignSize / 2, 0), new((side - 1) * SignSize / 2, 0));
            pair._emblems[side] = half.Emblem(Size);
            pair._emblems[side].Rect().Upper(2, Size, Size);
            pair._names[side] = half.Write("", on.Skin().Strong.At(16), AlignX.Middle, "Name");
            pair._names[side].ReadsMarkup = false;
            pair._names[side].Rect().AlongBottom(24);
        }
        pair._sign = on.Show(null, "Between");
        pair._sign.KeepsShape = true;
        pair._sign.Rect().Upper(2 + (Size - SignSize) / 2, SignSize, SignSize);
        return pair;
    }

    public void ShowOwn(ClanMessage? clan) => Show(0, clan);
    public void ShowOther(ClanMessage? clan) => Show(1, clan);

    /// <summary>Springs up, because it is news.</summary>
    public void ShowBetween(Sprite sign)
    {
        _sign.Sprite = sign;
        _sign.Rect().LocalScale = new(0.6f);
        _sign.Object.ScaleTo(1, 0.25f).With(Ease.Spring);
    }

    private void Show(int side, ClanMessage? clan)
    {
        _emblems[side].ShowClan(clan?.Icon, clan?.IconCode);
        _names[side].Text = clan?.Name ?? "";
    }
}
