/*
 * Fills one sheet with the hero's qualities in three groups, each under a header, and hands every
 * row its change since the last message. Build lays out an empty column, and a loading sign stands
 * there until the first Init. That first Init creates headers and rows in the order of its calls;
 * later ones find the rows in _panels and only give them new numbers. _initialized tells the two
 * cases apart.
 */
namespace Ostrel.Client.Things;

/// <summary>What the hero is like, on one sheet. Whatever differs from the last time has an arrow for a while.</summary>
public sealed class UserMenuStatsPanelContent : BaseContentPanel
{
    private const float RowHeight = 30, HeaderHeight = 38, Letters = 16;

    /// <summary>
    /// One row for each quality, kept so that a later Init can update it. A type added twice in one
    /// Init would overwrite its own row.
    /// </summary>
    private readonly Dictionary<ECharacterParamType, ExtendedCharacterParamRow> _panels = [];
    private SceneObject _paramsParent = null!;
    /// <summary>
    /// Place of a row within its group, from 1: strength gets 1 and luck 7, then armour starts at 1
    /// again.
    /// </summary>
    private int _paramsCounter;
    private bool _initialized;

    public static UserMenuStatsPanelContent Build(SceneObject on)
    {
        var panel = on.Add<UserMenuStatsPanelContent>();
        var sheet = on.Surface("card", "Sheet");
        sheet.Rect().Fill();
        panel._paramsParent = sheet.Add("Params");
        panel._paramsParent.Rect().Fill(new Edges(30, 18, 30, 20));
        // Stacks its children as they are added, so the order of calls in the first Init is the
        // order on the sheet.
        panel._paramsParent.Add<Column>();
        return panel;
    }

    /// <param name="old">What was shown before; null at first.</param>
    public void Init(UserStatsMessage message, UserStatsMessage? old)
    {
        HideLoadingIndicator();
        AddHeader("messages.usermenu.params.caption");
        Add(ECharacterParamType.STRENGTH, message.Strength, message.MdStrength, old?.Strength);
        Add(ECharacterParamType.REACTION, message.Reaction, message.MdReaction, old?.Reaction);
        Add(ECharacterParamType.CONSTITUTION, message.Constitution, message.MdConstitution, old?.Constitution);
        Add(ECharacterParamType.DEXTERITY, message.Dexterity, message.MdDexterity, old?.Dexterity);
        Add(ECharacterParamType.INTELLIGENCE, message.Intelligence, message.MdIntelligence, old?.Intelligence);
        Add(ECharacterParamType.WISDOM, message.Wisdom, message.MdWisdom, old?.Wisdom);
        Add(ECharacterParamType.LUCK, message.Luck, message.MdLuck, old?.Luck);
        AddHeader("messages.usermenu.params.protection");
        Add(ECharacterParamType.ARMOR, message.Armor, message.MdArmor, old?.Armor);
        Add(ECharacterParamType.ASTRAL_MAGIC_PROTECTION, message.AstralMagicProtection, message.MdAstralMagicProtection, old?.AstralMagicProtection);
        Add(ECharacterParamType.BLACK_MAGIC_PROTECTION, message.BlackMagicProtection, message.MdBlackMagicProtection, old?.BlackMagicProtection);
        Add(ECharacterParamType.WHITE_MAGIC_PROTECTION, message.WhiteMagicProtection, message.MdWhiteMagicProtection, old?.WhiteMagicProtection);
        AddHeader("messages.usermenu.params.rankcaption");
        // The rank comes without a delta; Add passes 0 for the null.
        Add(ECharacterParamType.RANK, message.Rank, null, old?.Rank);
        // Set last, because AddHeader reads it: any earlier, the headers after it would be missing
        // from the first sheet.
        _initialized = true;
    }

    protected override void OnStarted()
    {
        // If the message came before the start, Init has already hidden the sign, and showing it
        // now would leave it over a finished sheet.
        if (!_initialized) ShowLoadingIndicator();
    }

    private void AddHeader(string key)
    {
        // Must come before the early return: rows are numbered afresh on every Init, while the
        // header is written only on the first.
        _paramsCounter = 0;
        if (_initialized) return;
        var header = _paramsParent.Write(this.Text(key), this.Skin().Letters("card-name"), name: "Header");
        header.AlignY = AlignY.Bottom;
        header.Object.Add<LayoutItem>().PreferredHeight = HeaderHeight;
    }

    private void Add(ECharacterParamType type, int value, int? delta, int? before)
    {
        if (!_panels.TryGetValue(type, out var row))
        {
            _panels[type] = row = _paramsParent.Build($"{type}", ExtendedCharacterParamRow.Build);
            // The row's own Build has to supply the LayoutItem; without one this line fails.
            row.Object.Get<LayoutItem>()!.PreferredHeight = RowHeight;
            row.KeepsRoomForChange = row.KeepsRoomForDelta = true;
            foreach (var label in (Label[])[row.ParamLabel, row.ParamValue]) label.Style = label.Style.At(Letters);
        }
        // The change is the value less the one before: 15 after 12 gives 3, and 12 after 15 gives
        // -3. With no earlier message it is 0, so the first sheet reports no changes.
        row.InitializeExtended(type, value, ++_paramsCounter, delta ?? 0, before is { } last ? value - last : 0, needOffIndicate: true);
    }
}
