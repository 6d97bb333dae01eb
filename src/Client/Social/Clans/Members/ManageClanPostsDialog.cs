/*
 * Shows the clan's posts as a table with prestige and rights, and passes on the wish to add, edit
 * or delete one. The grid takes its rows straight from the shared list, and ShowWhatCanBeDone
 * follows each change of that list to keep the selection and the buttons in step with it. The
 * buttons only raise events and leave the dialog open, so the result comes back as a change of the
 * list. ClanPostItemRenderer draws a single row.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>All posts of the clan below one another: a table of who may do what.</summary>
public sealed class ManageClanPostsDialog : ClanDialog<ListWrapper<ClanPost>>
{
    private const float Width = 720, Height = 500, HeadHeight = 30;

    private SceneObject _empty = null!;

    public Grid<ClanPost> Grid { get; private set; } = null!;
    public Button AddButton { get; private set; } = null!;
    public Button DeleteButton { get; private set; } = null!;
    public Button EditButton { get; private set; } = null!;

    public event Action? AddClanPostClickEvent;
    public event Action<ClanPost>? EditClanPostClickEvent, DeleteClanPostClickEvent;

    public static ManageClanPostsDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<ManageClanPostsDialog>();
        var frame = on.ClanWindow(dialog, "clans.manageposts.caption", Width, Height);
        var heads = frame.Inside.RightHeads();
        // Sets the headings above the signs in the rows: the row's own padding on the right, then
        // the rim and the scroll bar.
        heads.Rect().UpperRight(ClanPostItemRenderer.Right + ClanPieces.Rim + ClanPieces.BarWidth, 3, RightSigns.Width, 24);
        var well = frame.Inside.Surface("well", "Posts");
        // Leaves 30 + 4 = 34 on top for the headings, and a button's height and a space below for
        // the answers.
        well.Rect().Fill(new Edges(0, HeadHeight + 4, 0, skin.ButtonHeight + skin.Space));
        dialog.Grid = well.GridRoom().Grid(new(0, ClanPostItemRenderer.Height), new(0, 2), ClanPostItemRenderer.Build);
        dialog.Grid.Selectable = true;
        dialog._empty = well.WriteNothing("clans.posts.empty", "medal").Object;
        var buttons = frame.Inside.Answers();
        buttons.Rect().AlongBottom(skin.ButtonHeight);
        dialog.DeleteButton = buttons.Answer("clans.posts.delete", Role.Danger, "DeleteButton");
        dialog.EditButton = buttons.Answer("clans.posts.edit", Role.Secondary, "EditButton");
        dialog.AddButton = buttons.Answer("clans.posts.add", Role.Primary, "AddButton");
        return dialog;
    }

    protected override void InitializeDialog(ListWrapper<ClanPost> posts)
    {
        // Must come before ShowWhatCanBeDone, which reads the posts from the grid.
        Grid.DataProvider = posts;
        posts.OnChange += ShowWhatCanBeDone;
        // The list belongs to the caller and can outlive the dialog; without this it would go on
        // calling a dialog that is gone.
        OnDialogDestroy += () => posts.OnChange -= ShowWhatCanBeDone;
        ShowWhatCanBeDone();
        AddButton.Clicked += () => AddClanPostClickEvent?.Invoke();
        EditButton.Clicked += () => Tell(EditClanPostClickEvent);
        DeleteButton.Clicked += () => Tell(DeleteClanPostClickEvent);
    }

    /// <summary>Selects a post if none is selected, and enables the buttons if there is one.</summary>
    private void ShowWhatCanBeDone()
    {
        var posts = Grid.DataProvider!.Content;
        // A selection that is still in the list is kept. If it was deleted, the first post takes
        // its place, and in an empty list this is null.
        if (Grid.SelectedItem is null || !posts.Contains(Grid.SelectedItem)) Grid.SelectedItem = posts.FirstOrDefault();
        // Enough for both buttons, as the line above has selected something whenever there is a
        // post. Adding is possible even without any.
        EditButton.Usable = DeleteButton.Usable = posts.Count > 0;
        _empty.Active = posts.Count == 0;
    }

    private void Tell(Action<ClanPost>? listener)
    {
        // The listener gets a post only if one is selected, so it needn't expect null.
        if (Grid.SelectedItem is { } post) listener?.Invoke(post);
    }
}

/// <summary>
/// One row of the table. The grid hands it a post, or null for a place without one, and tells it
/// separately whether it is selected.
/// </summary>
public sealed class ClanPostItemRenderer : ItemRenderer<ClanPost>, IGridItemSelection
{
    /// <summary>
    /// Right is used both as the row's padding and for the place of the dialog's headings, so that
    /// the two stay in line.
    /// </summary>
    public const float Height = 42, Right = 12;

    private Label _prestige = null!;
    private RightSigns _rights = null!;

    public Label NameText { get; private set; } = null!;
    public Picture BorderImage { get; private set; } = null!;
    public Button Button { get; private set; } = null!;

    public static ClanPostItemRenderer Build(SceneObject on)
    {
        const float prestige = 44;
        var skin = on.Skin();
        var row = on.Add<ClanPostItemRenderer>();
        row.BorderImage = on.Add<Picture>();
        row.Button = on.Add<Button>();
        row.Button.Wear(row.BorderImage, skin.Looks.Row);
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(12, 0, Right, 0), 6, AlignY.Middle, false);
        row.NameText = on.Write("", skin.Strong, name: "NameText");
        row.NameText.ReadsMarkup = false;
        // The name takes all spare width. Prestige and rights have the same place in each row for
        // that reason.
        row.NameText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        on.Sign("PrestigeSign", 20, skin.Icon("laurels"));
        row._prestige = on.Write("", skin.Letters("number") with { EvenFigures = true }, name: "Prestige");
        // A fixed width, so that a longer number doesn't shift the columns beside it.
        row._prestige.Object.Fix(prestige, 20);
        row._rights = on.RightSigns();
        return row;
    }

    /// <summary>
    /// While selected the row knows only that one look, so the pointer doesn't change it; otherwise
    /// it gets the full set back.
    /// </summary>
    public void SetSelection(bool selected) => Button.Wear(BorderImage, selected ? new(this.Skin().Looks.Row.Selected!) : this.Skin().Looks.Row);

    protected override void Show(ClanPost? data)
    {
        // A row without a post is hidden and keeps its old content, which the next post
        // overwrites.
        Object.Active = data is not null;
        if (data is null) return;
        NameText.Text = data.Name ?? "";
        _prestige.Text = data.Prestige.ToString(CultureInfo.InvariantCulture);
        _rights.Show([.. data.Rights]);
        // The same rights in words as a hint, for those who can't tell the signs apart.
        Object.Explain(ClanConsts.Describe(Stage, data.Rights));
    }
}
