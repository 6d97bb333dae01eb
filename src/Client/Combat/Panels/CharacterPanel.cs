/*
 * Builds and refreshes a panel whose text and bars stand to the left of a round portrait. Build
 * makes the whole tree once and leaves it hidden. From then on the base class drives it: setting
 * Character shows the object, calls ShowFighter for name, level and face, and then
 * OnIndicatorsChanged, which runs again whenever the fighter's indicators change. Ally,
 * ShowDistance and ShowOdds are set separately; the last two share _isReached and _knownOdds, so
 * the odds chip comes out the same whichever of them is called first.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// The fighter whom the player has chosen, in the upper right corner: crimson for a foe, with the distance to him, teal for a
/// friend, with his energy. A click on the face tells more.
/// </summary>
public sealed class CharacterPanel : AbstractCharacterPanel
{
    /// <summary>
    /// Lines of text and bars end 120 from the right edge, 8 clear of the 112 wide square of the
    /// face; being 210 wide, they leave 12 of the 342 free on the left. The line with the distance
    /// uses SecondRow or ThirdRow as its top, just as the bars do.
    /// </summary>
    private const float Width = 342, Height = 112, Face = 86, Lines = 210, Right = 120, SecondRow = 58, ThirdRow = 80;

    private Picture _avatar = null!, _ring = null!, _frame = null!, _rangeMark = null!;
    private Label _login = null!, _level = null!, _range = null!, _odds = null!;
    private ProgressBar _life = null!, _mana = null!, _stamina = null!;
    private SceneObject _oddsChip = null!, _rangeIndicator = null!, _manaRow = null!, _staminaRow = null!;
    private bool _ally, _isReached;
    private int? _knownOdds;

    public Button AvatarButton { get; private set; } = null!;

    /// <summary>
    /// Stamina and distance can lie in the same place, so the setter shows one and hides the other.
    /// It touches both rows, the name, the ring and the frame, so these must exist before it is
    /// first used.
    /// </summary>
    public override bool Ally
    {
        get => _ally;
        set
        {
            _ally = value;
            _staminaRow.Active = value;
            _rangeIndicator.Active = !value;
            var side = this.Skin().Material(value ? "teal" : "crimson").Light;
            _login.Style = _login.Style.In(side);
            (_ring.Colour, _frame.Colour) = (side, side);
        }
    }

    protected override Picture AvatarImage => _avatar;
    protected override Label LoginText => _login;

    public static CharacterPanel Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().UpperRight(skin.Space, skin.Space, Width, Height);
        on.Surface("plate", "BackgroundImage").Rect().Fill(new Edges(0, 0, 50, 0));
        var panel = on.Add<CharacterPanel>();
        panel.AddFace(on);
        panel._login = on.Write("", skin.Strong.At(17), AlignX.Right, "LoginText");
        panel._login.Rect().UpperRight(Right, 9, Lines, 22);
        panel._life = AddBar("Life", 36, Liquid.Red, "heart");
        panel._mana = AddBar("Mana", SecondRow, Liquid.Blue, "mana");
        panel._stamina = AddBar("Stamina", ThirdRow, Liquid.Amber, "energy");
        // The row holds the icon as well as the bar, so hiding the row hides both.
        panel._manaRow = panel._mana.Object.Parent!;
        panel._staminaRow = panel._stamina.Object.Parent!;
        panel.AddRange(on);
        panel.States = StatesStrip.Build(on, AlignX.Right);
        panel.States.Rect().UpperRight(Right, 122, 300, StatesStrip.Icon);
        // The value is false already; this is for the setter, which gives the colours and hides
        // the stamina row. It has to follow AddFace, AddRange and the bars.
        panel.Ally = false;
        on.Active = false;
        return panel;

        ProgressBar AddBar(string name, float top, Liquid liquid, string icon)
        {
            var row = on.Add($"{name}Row");
            row.Rect().UpperRight(Right, top, Lines, 18);
            row.Show(skin.Icon(icon)).Rect().At(new(1, 0.5f), Vector2.Zero, 18, 18);
            var bar = row.Bar(liquid, name: $"{name}Progress");
            bar.Rect().Fill(new Edges(0, 0, 24, 0));
            return bar;
        }
    }

    /// <param name="reach">How many cells away the hero can strike.</param>
    public void ShowDistance(int distance, int reach)
    {
        // A distance equal to the reach still counts: reach 2 and distance 2 is in range, while
        // reach 2 and distance 5 is not, and the text is given 3 as the cells that are missing.
        var reached = _isReached = reach >= distance;
        _range.Text = this.Text(reached ? "characterpanel.inrange" : "characterpanel.outofrange", reach, distance, distance - reach);
        _range.Style = _range.Style.In(reached ? this.Skin().Good : this.Skin().Bad);
        _rangeMark.Sprite = this.Skin().Icon(reached ? "yes" : "no");
        // The odds are the same, but whether they may be seen depends on the reach that was just
        // worked out.
        ShowOdds(_knownOdds);
    }

    /// <param name="odds">How many blows in 100 land, as spells say it.</param>
    public void ShowOdds(int? odds)
    {
        // Kept even while the chip is hidden, so that it can return with its number once the
        // fighter comes within reach.
        _knownOdds = odds;
        _oddsChip.Active = odds is not null && _isReached;
        _odds.Text = $"{odds}%";
    }

    protected override void ShowFighter(AbstractCharacter fighter)
    {
        base.ShowFighter(fighter);
        (_login.Text, _level.Text) = (NameOf(fighter), $"{fighter.Level}");
        ShowOdds(null); // until the server has told them
    }

    /// <summary>
    /// Character is not null here: the base class listens only to the fighter it shows, and stores
    /// him before its own call.
    /// </summary>
    protected override void OnIndicatorsChanged()
    {
        var now = Character!.Indicators;
        _life.Show(now.CurrentLife, now.MaxLife, $"{now.CurrentLife} / {now.MaxLife}");
        _mana.Show(now.CurrentMana, now.MaxMana, $"{now.CurrentMana} / {now.MaxMana}");
        _manaRow.Active = now.MaxMana > 0; // most monsters have none
        _rangeIndicator.Active = !Ally && !Character.IsDown;
        // Without mana the line moves up from 80 to 58, into the gap that the hidden bar leaves.
        _rangeIndicator.Rect().UpperRight(Right, _manaRow.Active ? ThirdRow : SecondRow, Lines, 20);
        _stamina.Show(now.CurrentStamina, now.MaxStamina, $"{now.CurrentStamina} / {now.MaxStamina}");
    }

    private void AddFace(SceneObject on)
    {
        var skin = on.Skin();
        var round = on.Add("Face").Add<Picture>();
        // The picture itself is invisible; it is the square that carries the button and the layers
        // of the portrait.
        round.Colour = Colour.Clear;
        round.Rect().UpperRight(0, 0, Height, Height);
        AvatarButton = round.Object.Add<Button>();
        _ring = round.Object.Show(skin["glow"], "Side");
        _ring.Rect().Middle(Height + 26, Height + 26);
        _avatar = round.Object.Show(null, "AvatarImage");
        _avatar.Rect().Middle(Face, Face);
        _frame = round.Object.Show(skin["portrait"], "Ring");
        _frame.Rect().Middle(Face, Face);
        var medal = round.Object.Surface("medal", "Level");
        medal.Rect().Lower(4, 34, 22);
        _level = medal.Write("", skin.Letters("number").In(skin.Gold), AlignX.Middle, "LevelText");
        _level.Rect().Fill();
    }

    private void AddRange(SceneObject on)
    {
        _rangeIndicator = on.Add("RangeIndicator");
        _rangeMark = _rangeIndicator.Show(null, "Mark");
        _rangeMark.Rect().At(new(1, 0.5f), Vector2.Zero, 18, 18);
        _range = _rangeIndicator.Write("", on.Skin().Strong.At(14), AlignX.Right, "RangeText");
        _range.Rect().Fill(new Edges(0, 0, 24, 0));
        _oddsChip = _rangeIndicator.Add("Odds");
        _oddsChip.Rect().At(new(0, 0.5f), Vector2.Zero, 58, 18);
        _oddsChip.Show(on.Skin().Icon("dice")).Rect().At(new(0, 0.5f), Vector2.Zero, 18, 18);
        _odds = _oddsChip.Write("", on.Skin().Letters("number").At(14), name: "OddsText");
        _odds.Rect().Fill(new Edges(22, 0, 0, 0));
        _oddsChip.Explain("combat.gui.odds");
    }
}
