/*
 * Asks for the name, prestige and rights of a post, either new or existing. Given null,
 * InitializeDialog opens empty fields for a new post; given a post, it fills them in, locks name
 * and prestige, and leaves only the rights to be changed. The right tiles are tied to
 * ClanConsts.PostRights by position, both when they are set and when they are read.
 * OkButtonClickEvent carries no data: its listeners read the input through GetName, GetPrestige
 * and GetRights.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>A new post, or what comes with one that is there. Its name and prestige then stay as they are.</summary>
public sealed class EditClanPostDialog : ClanDialog<ClanPost?>
{
    /// <summary>
    /// The key under which the unfinished name of a new post is kept among the drafts.
    /// </summary>
    public const string RoleName = "clan role";

    private const float Width = 620, RightHeight = 44, Number = 110;

    public TextField NameInputField { get; private set; } = null!;
    public TextField PrestigeInputField { get; private set; } = null!;
    public Label NameInputLabel { get; private set; } = null!;
    public Label PrestigeInputLabel { get; private set; } = null!;

    /// <summary>Holds a choice for each right.</summary>
    public SceneObject RightsRoot { get; private set; } = null!;

    public event Action? OkButtonClickEvent;

    public static EditClanPostDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<EditClanPostDialog>();
        var frame = on.ClanWindow(dialog, "clans.editpost.caption", Width);
        var line = frame.Inside.Add("Fields");
        line.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        line.Add<Row>().Spacing = 10;
        dialog.NameInputLabel = line.Write(on.Stage.Text("clans.editpost.name"), skin.Body.In(skin.Muted), name: "NameInputLabel");
        dialog.NameInputField = line.Field(name: "NameInputField");
        var room = dialog.NameInputField.Object.Add<LayoutItem>();
        (room.ShareOfWidth, room.PreferredHeight) = (1, skin.FieldHeight);
        dialog.PrestigeInputLabel = line.Write(on.Stage.Text("clans.editpost.prestige"), skin.Body.In(skin.Muted), name: "PrestigeInputLabel");
        dialog.PrestigeInputField = line.Field(name: "PrestigeInputField");
        dialog.PrestigeInputField.Object.Fix(Number, skin.FieldHeight);
        dialog.RightsRoot = frame.Inside.Add("RightsRoot");
        // Two columns fill the window between its margins: if Wide were 20 and Gap 10, a tile
        // would be (620 - 40 - 10) / 2 = 285 wide.
        var tiles = dialog.RightsRoot.Add<Tiles>();
        (tiles.Tile, tiles.Spacing, tiles.Columns) = (new((Width - skin.Wide * 2 - skin.Gap) / 2, RightHeight), new(skin.Gap), 2);
        // One child for each right, in the order of PostRights. Nothing else may be put into
        // RightsRoot before or between them, or the positions no longer match.
        foreach (var right in ClanConsts.PostRights) AddRight(dialog.RightsRoot, right);
        dialog.OkButton = frame.Inside.Answers().Answer("clans.editpost.ok", Role.Primary, "OkButton");
        return dialog;
    }

    public string GetName() => NameInputField.Text;
    /// <summary>
    /// What can't be read as a whole number counts as 0: an empty field, "abc", or "99999999999",
    /// which is too large for an int. Spaces around the number and a minus sign are accepted.
    /// </summary>
    public int GetPrestige() => int.TryParse(PrestigeInputField.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var prestige) ? prestige : 0;
    /// <summary>
    /// Gives the rights whose tile is on: with the first and third tile lit, PostRights[0] and
    /// PostRights[2].
    /// </summary>
    public List<int> GetRights() => [.. ClanConsts.PostRights.Where((_, i) => RightsRoot.Children[i].Get<Toggle>()!.IsOn)];

    protected override void InitializeDialog(ClanPost? post)
    {
        NameInputField.Limit = TextLimits.RoleName;
        // Only a new post has a draft; the name of an existing one must not be mixed up with it.
        if (post is null) this.Resolve<Drafts>().Keep(RoleName, NameInputField);
        else (NameInputField.Text, PrestigeInputField.Text) = (post.Name ?? "", post.Prestige.ToString(CultureInfo.InvariantCulture));
        NameInputField.Usable = PrestigeInputField.Usable = post is null;
        // For a new post the comparison is null == true, so all tiles start off.
        for (var i = 0; i < ClanConsts.PostRights.Count; i++)
            RightsRoot.Children[i].Get<Toggle>()!.IsOn = post?.Rights.Contains(ClanConsts.PostRights[i]) == true;
        NameInputField.Changed += _ => ShowWhetherNamed();
        // Called once by hand, as the field may already hold a name before anyone types.
        ShowWhetherNamed();
        OkButton.Clicked += Confirm;
    }

    /// <summary>
    /// Null when the name is locked, as there is nothing to type into.
    /// </summary>
    protected override TextField? FirstField => NameInputField.Usable ? NameInputField : null;

    /// <summary>A tile that lights up while the right comes with the post.</summary>
    private static void AddRight(SceneObject on, int right)
    {
        const float sign = 26;
        var skin = on.Skin();
        var toggle = on.ToggleButton("", name: $"Right{right}");
        // The tile has its own sign and name instead of the button's usual line. That child must
        // exist, or this fails.
        toggle.Object.Child("Line")!.Destroy();
        var picture = toggle.Object.Show(skin.RightSign(right), "Sign");
        picture.Rect().At(new(0, 0.5f), new(12, 0), sign, sign);
        var name = toggle.Object.Write(on.Stage.Text(ClanConsts.RightKey(right)), skin.Strong.At(14), name: "Name");
        name.Rect().Fill(new Edges(sign + 22, 0, 8, 0));
        // The name is muted while the right is off, takes its own colour under the pointer, and
        // turns white when chosen.
        toggle.Wear(name, new(new(Letters: name.Style.In(skin.Muted))) { Hover = new(Letters: name.Style), Selected = new(Letters: name.Style.In(Colour.White)) });
    }

    private void ShowWhetherNamed()
    {
        // A name of spaces alone doesn't count, and the hint on the button then says why it is
        // locked.
        OkButton.Usable = GetName().Trim() != "";
        OkButton.Object.Explain(OkButton.Usable ? null : "clans.editpost.nameless");
    }

    private void Confirm()
    {
        // Checks the name again for itself, whatever the button's state. Without a name or a
        // listener the dialog stays open and the input is kept.
        if (GetName().Trim() == "" || OkButtonClickEvent is null) return;
        // Raised before Close, because the listeners fetch the values from the dialog's fields.
        OkButtonClickEvent();
        Close();
    }
}
