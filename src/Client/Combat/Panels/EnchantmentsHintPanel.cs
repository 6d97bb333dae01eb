/*
 * Builds a card that lists the effects on one fighter, and the rows in it. The card starts with a
 * loading sign; its owner first names the fighter, then hands over the items, each time as a whole
 * new list. Every item becomes a row with icon, name, description and duration. When the card is
 * destroyed it raises an event, so that its owner can stop listening for changes.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Lists the effects on a fighter: what each does, and how long it lasts. The list stays open while they change.</summary>
public sealed class EnchantmentsHintPanel : Component
{
    private const float Width = 460, Most = 420, Top = 150;
    private const int UntilTheEnd = 1000;

    private Label _captionText = null!;
    private SceneObject _container = null!, _loading = null!;

    /// <summary>The user who bears the effects.</summary>
    public int CharacterId { get; private set; }

    public event Action? PanelDestroyedEvent;

    public static EnchantmentsHintPanel Build(SceneObject on)
    {
        const float compass = 48;
        var skin = on.Skin();
        on.SurfaceOf("card");
        on.Rect().Upper(Top, Width, 0);
        on.Add<Column>().Padding = new(23, 18);
        // The card grows with its rows, but only up to the maximum height.
        var fitter = on.Add<SizeFitter>();
        (fitter.Height, fitter.MaximumHeight) = (Fit.Preferred, Most);
        var hint = on.Add<EnchantmentsHintPanel>();
        hint._captionText = on.Write("", skin.Letters("card-name"), name: "CaptionText");
        hint._captionText.Object.Add<LayoutItem>().PreferredHeight = 34;
        hint._container = on.Add("Container");
        hint._container.Add<Column>();
        hint._loading = on.Add("Loading");
        hint._loading.Add<LayoutItem>().PreferredHeight = compass + 20;
        hint._loading.LoadingIndicator(compass);
        on.CardCross().Clicked += on.Add<destroyThis>().destroy;
        on.Add<BesideClick>();
        on.Add<WindowAutoclose>();
        return hint;
    }

    /// <summary>
    /// The login is escaped so that signs in it are not read as markup in the caption.
    /// </summary>
    public void SetCharacterData(int characterId, string login) =>
        (CharacterId, _captionText.Text) = (characterId, this.Text("combat.gui.combatstates.header", Markup.Escape(login)));

    /// <summary>
    /// Can be called again while the card is open: the old rows go first, so nothing is listed
    /// twice. An empty list leaves only the caption.
    /// </summary>
    public void SetItems(IReadOnlyList<UserEnchantmentsResponseItem> items)
    {
        _loading.Active = false;
        _container.Empty();
        foreach (var (i, item) in items.Index()) Add(item, i);
    }

    /// <summary>
    /// Adds up the power of all sources of one effect: 5, 3 and -2 give 6, and no sources give 0. A
    /// sum beyond the range of int throws.
    /// </summary>
    public static int CalculateTotalEffect(IEnumerable<UserEnchantmentsResponseSource> sources) => sources.Sum(static source => source.Power);

    protected override void OnDestroyed() => PanelDestroyedEvent?.Invoke();

    private void Add(UserEnchantmentsResponseItem item, int number)
    {
        // Type 2 with id 15 gives "states.state_2_15", to which ".name" and ".description" are
        // added; the texts must exist under these keys.
        var key = $"states.state_{item.StateType}_{item.StateId}";
        var row = _container.Build("PanelItem", EnchantmentHintItem.Build);
        // Rows 0, 2, 4 and so on get a background, which sets neighbours apart.
        if (number % 2 == 0) row.Object.Add<Picture>().Sprite = this.Skin()["row-paper"];
        row.Icon.Show((EStateType)item.StateType, item.StateId, (EHighlightingType)item.Highlighting);
        row.SetData(this.Text($"{key}.name"), this.Text($"{key}.description", CalculateTotalEffect(item.Sources)), Duration(item.Duration));
    }

    /// <summary>
    /// For 0 or less the text is empty, which hides the line in the row. 1 to 1000 are counted in
    /// turns, with the word declined to fit the number; from 1001 on the effect is said to last
    /// until the fight ends.
    /// </summary>
    private string Duration(int rounds) => rounds <= 0 ? "" : this.Text("combat.gui.combatstates.duration") + " " + (rounds > UntilTheEnd
        ? this.Text("combat.gui.combatstates.endCombatDuration") : $"{rounds} {this.Resolve<ResourceStrings>().Declination(rounds, "declination.turn")}");
}

/// <summary>One effect: icon, name, what it does and how long.</summary>
public sealed class EnchantmentHintItem : Component
{
    private Label _stateHeader = null!, _description = null!, _duration = null!;

    public StateIcon Icon { get; private set; } = null!;

    public static EnchantmentHintItem Build(SceneObject on)
    {
        var skin = on.Skin();
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.StretchesAcross) = (new(8, 8), 12, false);
        var item = on.Add<EnchantmentHintItem>();
        item.Icon = on.Build("EnchantmentPanelItem", StateIcon.Build);
        item.Icon.Object.Fix(StatesStrip.Icon + 6);
        var words = on.Add("Words");
        words.Add<Column>().Spacing = 1;
        // The words take the width that the icon, fixed in size, leaves over.
        words.Add<LayoutItem>().ShareOfWidth = 1;
        item._stateHeader = words.Write("", skin.Letters("card-value").At(16), name: "StateHeader");
        item._description = words.WriteLong("", skin.Letters("card-body"), name: "Description");
        item._duration = words.Write("", skin.Letters("card-value").In(skin.Tone("paper-edge")), name: "Duration");
        return item;
    }

    public void SetData(string header, string description, string duration)
    {
        (_stateHeader.Text, _description.Text, _duration.Text) = (header, description, duration);
        // Switched both ways, so a row without a duration keeps no empty line below its
        // description.
        _duration.Object.Active = duration != "";
    }
}
