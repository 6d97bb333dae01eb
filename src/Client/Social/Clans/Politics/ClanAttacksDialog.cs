/*
 * Shows the attacks of a server response as rows of a grid, or a notice when there are none.
 * ClanAttacksDialog hands ClanAttackItemRenderer.Build to its grid as the maker of rows;
 * InitializeDialog then supplies the data, and a row fills itself in Show.
 */
namespace Ostrel.Client.Social;

/// <summary>Which clans the own one is going to fight, and when.</summary>
public sealed class ClanAttacksDialog : ClanDialog<ClanAttackListResponseMessage?>
{
    private const float Width = 560, Height = 420;

    private SceneObject _empty = null!;

    public Grid<ClanAttackMessage> Grid { get; private set; } = null!;

    public static ClanAttacksDialog Build(SceneObject on)
    {
        var dialog = on.Add<ClanAttacksDialog>();
        var frame = on.ClanWindow(dialog, "clans.attacks.caption", Width, Height);
        var well = frame.Inside.Surface("well", "Attacks");
        well.Rect().Fill();
        dialog.Grid = well.GridRoom().Grid(new(0, ClanAttackItemRenderer.Height), new(0, 2), ClanAttackItemRenderer.Build);
        dialog._empty = well.WriteNothing("clans.attacks.empty", "tea cup").Object;
        return dialog;
    }

    protected override void InitializeDialog(ClanAttackListResponseMessage? attacks)
    {
        // A missing response and a response without a list both count as an empty list, which
        // brings up the notice.
        Grid.DataProvider = new(attacks?.Attacks ?? []);
        _empty.Active = Grid.DataProvider.Count == 0;
    }
}

public sealed class ClanAttackItemRenderer : ItemRenderer<ClanAttackMessage>
{
    public const float Height = 50;

    private const float EmblemSize = 36, SignSize = 28, DateWidth = 190;

    private ClanEmblem _emblem = null!;

    public Label DateText { get; private set; } = null!;
    public Label DestinationText { get; private set; } = null!;

    public static ClanAttackItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<ClanAttackItemRenderer>();
        on.SurfaceOf("row");
        row._emblem = on.Emblem(EmblemSize);
        row._emblem.Rect().At(new(0, 0.5f), new(10, 0), EmblemSize, EmblemSize);
        row.DestinationText = on.Write("", skin.Strong.At(16), name: "DestinationText");
        // The clan's name comes from the message, so it is shown letter for letter and not read as
        // markup.
        row.DestinationText.ReadsMarkup = false;
        // Leaves 36 + 24 = 60 for the emblem, which takes up 10 to 46, and 190 + 12 = 202 at the
        // other end for the date and the sign.
        row.DestinationText.Rect().Fill(new Edges(EmblemSize + 24, 0, DateWidth + 12, 0));
        row.DateText = on.Write("", skin.Strong.In(skin.Bad), AlignX.Right, "DateText");
        row.DateText.ReadsMarkup = false;
        row.DateText.Rect().Fill(new Edges(240, 0, SignSize + 20, 0));
        on.Show(skin.Icon("fight"), "Sign").Rect().At(new(1, 0.5f), new(-10, 0), SignSize, SignSize);
        return row;
    }

    protected override void Show(ClanAttackMessage? data)
    {
        // Set before the null check, so that a row hidden for want of data appears again once it
        // gets some.
        Object.Active = data is not null;
        if (data is null) return;
        _emblem.ShowClan(data.Icon, data.IconCode);
        (DateText.Text, DestinationText.Text) = (data.Date ?? "", data.ClanName ?? "");
    }
}
