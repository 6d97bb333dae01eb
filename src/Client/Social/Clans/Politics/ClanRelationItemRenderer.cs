/*
 * Draws one entry of the relations list, either a clan with its emblem, name and relation or a
 * heading. IsConfirmed decides which: the two separator values make a heading. Show and
 * SetSelection both ask IsHeading, which reads Data and not a parameter, so Data has to be set
 * before they run. Show sets the name's style, place and text for both kinds, so a row can turn
 * from one into the other.
 */
namespace Ostrel.Client.Social;

/// <summary>Another clan and how things stand with it; or a heading above such rows, which the server sends like one.</summary>
public sealed class ClanRelationItemRenderer : ItemRenderer<ClanRelation>, IGridItemSelection
{
    /// <summary>
    /// Values of ClanRelation.IsConfirmed. ClanRelationsDialog treats them as an unbroken range
    /// from SIGNED to THEIR_CONTENT and picks its buttons by them, so they can't be renumbered here
    /// alone.
    /// </summary>
    public const int SIGNED = 1, OUR_SEPARATOR = 2, OUR_CONTENT = 3, THEIR_SEPARATOR = 4, THEIR_CONTENT = 5;
    public const float Height = 46;

    private const float EmblemSize = 34, SignSize = 26;

    private Picture _sign = null!;

    public ClanEmblem ClanImage { get; private set; } = null!;
    public Label NameText { get; private set; } = null!;
    public Label RelationText { get; private set; } = null!;
    public Button Button { get; private set; } = null!;
    public Picture BorderImage { get; private set; } = null!;

    /// <summary>
    /// False without data too, since null matches neither value.
    /// </summary>
    private bool IsHeading => Data?.IsConfirmed is OUR_SEPARATOR or THEIR_SEPARATOR;

    public static ClanRelationItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<ClanRelationItemRenderer>();
        row.BorderImage = on.Add<Picture>();
        row.Button = on.Add<Button>();
        row.ClanImage = on.Emblem(EmblemSize, "ClanImage");
        row.ClanImage.Rect().At(new(0, 0.5f), new(10, 0), EmblemSize, EmblemSize);
        row.NameText = on.Write("", skin.Strong, name: "NameText");
        row.NameText.ReadsMarkup = false;
        row.RelationText = on.Write("", skin.Strong.At(14), AlignX.Right, "RelationText");
        row.RelationText.Rect().Fill(new Edges(300, 0, SignSize + 22, 0));
        row._sign = on.Show(null, "RelationSign");
        row._sign.KeepsShape = true;
        row._sign.Rect().At(new(1, 0.5f), new(-12, 0), SignSize, SignSize);
        return row;
    }

    /// <summary>Lights the chosen row. A heading can't be chosen.</summary>
    public void SetSelection(bool selected)
    {
        var looks = this.Skin().Looks;
        // A heading gets the same clear look whether selected or not, so choosing it leaves no
        // mark.
        Button.Wear(BorderImage, IsHeading ? new(new(this.Skin()["row"], Colour.Clear)) : selected ? new(looks.Row.Selected! with { Colour = Colour.White }) : looks.Row);
    }

    protected override void Show(ClanRelation? data)
    {
        Object.Active = data is not null;
        if (data is null) return;
        var skin = this.Skin();
        BorderImage.Colour = Colour.White;
        NameText.Style = IsHeading ? skin.Heading.At(17) : skin.Strong;
        // A heading has no relation beside it and may run to the edge; a clan's name leaves 34 +
        // 22 = 56 for the emblem and 220 for the relation.
        NameText.Rect().Fill(IsHeading ? new Edges(10, 10, 0, 0) : new Edges(EmblemSize + 22, 0, 220, 0));
        NameText.Text = IsHeading ? this.Text(data.IsConfirmed == OUR_SEPARATOR ? "clans.relations.our" : "clans.relations.their") : data.ClanName ?? "";
        RelationText.Object.Active = _sign.Object.Active = !IsHeading;
        if (IsHeading) ClanImage.Show(null, null);
        else ClanImage.ShowClan(data.Icon, data.IconCode);
        if (IsHeading) return;
        (_sign.Sprite, RelationText.Text) = (skin.RelationSign(data.RelationId), this.Text(ClanRelations.KeyOf(data.RelationId)));
        RelationText.Style = RelationText.Style.In(skin.RelationTone(data.RelationId));
    }
}
