/*
 * Lists the relations of a clan and offers below them the action that fits the chosen entry.
 * InitializeDialog fills the grid, selects the first entry and wires the clicks; a click on a row
 * then goes to ChangeButtonsVisibility, which switches the single buttons by IsConfirmed. Whether
 * buttons are seen at all is up to ButtonsContainer, which EnableButtons and SendToOwn switch.
 * EnableButtons looks at the grid's selection, so it has to be called after the grid is filled,
 * and again if the selection comes or goes.
 */
namespace Ostrel.Client.Social;

/// <summary>How a clan gets on with the others, and what is still to be agreed upon.</summary>
public sealed class ClanRelationsDialog : ClanDialog<ListWrapper<ClanRelation>>
{
    private const float Width = 640, Height = 540, EmblemSize = 36;

    private Label _whoDecides = null!;
    private SceneObject _empty = null!;
    private ClanEmblem _emblem = null!;

    public Grid<ClanRelation> Grid { get; private set; } = null!;

    /// <summary>Offers another relation.</summary>
    public Button CreateAgreementButton { get; private set; } = null!;
    public Button DeleteAgreementButton { get; private set; } = null!;
    public Button AcceptAgreementButton { get; private set; } = null!;
    public SceneObject ButtonsContainer { get; private set; } = null!;

    /// <summary>
    /// Each is given the entry that is selected at the moment of the click.
    /// </summary>
    public event Action<ClanRelation>? CreateAgreementEvent, DeleteAgreementEvent, AcceptAgreementEvent;

    public static ClanRelationsDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<ClanRelationsDialog>();
        var frame = on.ClanWindow(dialog, "clans.realtions.caption", Width, Height);
        dialog._emblem = frame.Object.Emblem(EmblemSize);
        dialog._emblem.Rect().UpperLeft(skin.Wide, 14, EmblemSize, EmblemSize);
        var well = frame.Inside.Surface("well", "Relations");
        // Keeps a strip free at the bottom, where _whoDecides and ButtonsContainer lie in the same
        // place. EnableButtons and SendToOwn therefore never show both.
        well.Rect().Fill(new Edges(0, 0, 0, skin.ButtonHeight + skin.Space));
        dialog.Grid = well.GridRoom().Grid(new(0, ClanRelationItemRenderer.Height), new(0, 2), ClanRelationItemRenderer.Build);
        dialog.Grid.Selectable = true;
        dialog._empty = well.WriteNothing("clans.relations.empty", "tea cup").Object;
        dialog._whoDecides = frame.Inside.Write("", skin.Body.In(skin.Gold), AlignX.Middle, "WhoDecides");
        dialog._whoDecides.Rect().AlongBottom(skin.ButtonHeight);
        dialog.ButtonsContainer = frame.Inside.ButtonLine("ButtonsContainer");
        dialog.ButtonsContainer.Rect().AlongBottom(skin.ButtonHeight);
        dialog.DeleteAgreementButton = dialog.ButtonsContainer.LineButton("clans.relation.delete", "DeleteAgreementButton", Role.Danger);
        dialog.AcceptAgreementButton = dialog.ButtonsContainer.LineButton("clans.relation.accept", "AcceptAgreementButton", Role.Primary, "handshake");
        dialog.CreateAgreementButton = dialog.ButtonsContainer.LineButton("clans.relation.change", "CreateAgreementButton", icon: "quill");
        return dialog;
    }

    /// <summary>Shows the emblem of the clan whose relations are listed.</summary>
    public void ShowClan(ClanMessage clan) => _emblem.ShowClan(clan.Icon, clan.IconCode);

    /// <param name="enable">Whether the player speaks for this clan.</param>
    /// <param name="who">The names of the members who do, if the player doesn't; null for other clans.</param>
    public void EnableButtons(bool enable, string? who = null)
    {
        // With nothing selected there is nothing to act on, so the buttons stay hidden even from a
        // player who speaks for the clan.
        ButtonsContainer.Active = enable && Grid.SelectedItem is not null;
        _whoDecides.Object.Active = !enable && !string.IsNullOrEmpty(who);
        // The names are escaped because this label, unlike those for clan names in the rows, has
        // not had ReadsMarkup turned off. Null leaves the former text, which the line above has
        // just hidden.
        if (who is not null) _whoDecides.Text = this.Text("clans.relations.who", Markup.Escape(who));
    }

    /// <summary>The player speaks for another clan than this one: he learns where that is done.</summary>
    public void SendToOwn()
    {
        (ButtonsContainer.Active, _whoDecides.Object.Active) = (false, true);
        _whoDecides.Text = this.Text("clans.relations.own");
    }

    public void ChangeButtonsVisibility(IItemRenderer<ClanRelation> itemRenderer)
    {
        // A row without data leaves the buttons as they are.
        if (itemRenderer.Data is { } relation) ChangeButtonsVisibility(relation);
    }

    public void ChangeButtonsVisibility(ClanRelation relation)
    {
        // Values outside 1 to 5 change nothing. The separators 2 and 4 pass this check but match
        // none of the comparisons below, so a heading hides all three buttons.
        if (relation.IsConfirmed is < ClanRelationItemRenderer.SIGNED or > ClanRelationItemRenderer.THEIR_CONTENT) return;
        CreateAgreementButton.Object.Active = relation.IsConfirmed == ClanRelationItemRenderer.SIGNED;
        DeleteAgreementButton.Object.Active = relation.IsConfirmed == ClanRelationItemRenderer.OUR_CONTENT;
        AcceptAgreementButton.Object.Active = relation.IsConfirmed == ClanRelationItemRenderer.THEIR_CONTENT;
    }

    protected override void InitializeDialog(ListWrapper<ClanRelation> relations)
    {
        Grid.OnItemClick += ChangeButtonsVisibility;
        Grid.DataProvider = relations;
        Grid.SelectedItem = relations.Content.FirstOrDefault();
        // The buttons are set here for the first entry, without waiting for a click on it. An
        // empty list has no first entry, and the whole line of buttons is hidden.
        if (Grid.SelectedItem is { } first) ChangeButtonsVisibility(first);
        else ButtonsContainer.Active = false;
        _empty.Active = relations.Count == 0;
        // The event is read inside the lambda, at the click, so listeners that join after this
        // method has run are told too.
        CreateAgreementButton.Clicked += () => Tell(CreateAgreementEvent);
        DeleteAgreementButton.Clicked += () => Tell(DeleteAgreementEvent);
        AcceptAgreementButton.Clicked += () => Tell(AcceptAgreementEvent);
    }

    private void Tell(Action<ClanRelation>? listener)
    {
        if (Grid.SelectedItem is { } relation) listener?.Invoke(relation);
    }
}
