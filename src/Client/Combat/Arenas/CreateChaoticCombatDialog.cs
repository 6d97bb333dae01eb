/*
 * Builds a dialog that fills its parent and turns the choices made in it into a request. Build
 * creates the option rows, the elite toggle, the summary and the buttons; OnCreated connects them
 * and so needs the fields that Build fills. A changed choice redraws the summary through ShowSum,
 * which reads all the choices afresh. The OK button hides the dialog and raises Confirmed, while
 * cancel only hides it. Neither resets the choices.
 */
namespace Ostrel.Client.Combat;

/// <summary>
/// Asks for the terms of a fight of all against all: how many fighters, when it begins, how long a phase lasts. The medal and the sentence at
/// the lower end tell what will be announced.
/// </summary>
public sealed class CreateChaoticCombatDialog : Component
{
    private const float Width = 600, SumHeight = 82;

    /// <summary>Whole numbers: seconds, minutes, fighters.</summary>
    private static readonly int[] RoundTimes = [20, 30, 60], WaitTimes = [5, 10, 15], Fighters = [4, 6, 8];

    private OptionRow _roundTime = null!, _waitTime = null!, _maxPlayers = null!;
    private Toggle _elite = null!;
    private Picture _medal = null!;
    private Label _sum = null!;
    private Button _ok = null!, _cancel = null!;

    public event Action<ChaoticAnnounceRequestMessage>? Confirmed;

    /// <summary>What makes room for it.</summary>
    public Group? Board { get; set; }

    public static CreateChaoticCombatDialog Build(SceneObject on)
    {
        on.Rect().Fill();
        var shade = on.Add<Picture>();
        shade.Colour = on.Skin().Tone("dusk").Fade(0.62f);
        var dialog = on.Add<CreateChaoticCombatDialog>();
        var frame = on.Window(on.Stage.Text("combat.announce.create_caption"), hasCross: false).Grow();
        frame.Object.Rect().Middle(Width, 0).AnchoredPosition = ArenaLayout.Aside;
        dialog._maxPlayers = OptionRow.Build(frame.Inside, "MaxPlayers", 16, Fighters);
        dialog._waitTime = OptionRow.Build(frame.Inside, "WaitTime", 18, WaitTimes);
        dialog._roundTime = OptionRow.Build(frame.Inside, "RoundTime", 20, RoundTimes);
        dialog._elite = frame.Inside.Switch(on.Stage.Text("combat.announce.elite"), "Elite");
        dialog._elite.Object.Add<LayoutItem>().PreferredHeight = 30;
        dialog.AddSum(frame.Inside);
        dialog.AddButtons(frame.Inside);
        // Takes both buttons, so it has to come after AddButtons has set them.
        AnswerButtons.AddTo(on, dialog._cancel, dialog._ok);
        var hider = on.Add<ObjectHider>();
        hider.Object = on;
        dialog._cancel.Clicked += hider.HideObject;
        return dialog;
    }

    protected override void OnCreated()
    {
        foreach (var row in (OptionRow[])[_maxPlayers, _waitTime, _roundTime]) row.Changed = ShowSum;
        _elite.Changed = _ => ShowSum();
        _ok.Clicked += () =>
        {
            Object.Active = false;
            // The waiting time is chosen in minutes but handed on in seconds: 10 becomes 600. The
            // round time is in seconds already.
            Confirmed?.Invoke(new(_roundTime.Value, _waitTime.Value * 60, _maxPlayers.Value, _elite.IsOn));
        };
        // The rows took their defaults before Changed was set, so the first summary has to be
        // asked for: 6 fighters, 10 minutes, 30 seconds.
        ShowSum();
    }

    /// <summary>
    /// Hides the board through its opacity alone, so its object isn't switched off behind the
    /// dialog. Without a Board nothing happens.
    /// </summary>
    protected override void OnEnabled() => Board?.Opacity = 0;
    protected override void OnDisabled() => Board.OrNull()?.Opacity = 1;

    /// <summary>
    /// Elite gives the platinum medal for any number of fighters; otherwise 8 give silver, and 4 or
    /// 6 give bronze.
    /// </summary>
    private void ShowSum()
    {
        var type = _elite.IsOn ? EClaimType.EliteChaotic : EClaimType.Chaotic;
        _medal.Sprite = this.Resolve<AtlasUtils>().GetFightCreateAtlasSprite(type.GetImage(_maxPlayers.Value));
        _sum.Text = this.Text("combat.announce.sum", _maxPlayers.Value, _waitTime.Value, _roundTime.Value);
    }

    private void AddSum(SceneObject inside)
    {
        var well = inside.Surface("well", "Sum");
        well.Add<LayoutItem>().PreferredHeight = SumHeight;
        _medal = well.Show(null, "Medal");
        _medal.KeepsShape = true;
        _medal.Rect().At(new(0, 0.5f), new(14, 0), 60, 60);
        _sum = well.WriteLong("", inside.Skin().Body.At(16), name: "Text");
        _sum.AlignY = AlignY.Middle;
        // The text begins at 90, clear of the medal, which ends at 14 + 60 = 74.
        _sum.Rect().Fill(new Edges(90, 6, 16, 6));
    }

    private void AddButtons(SceneObject inside)
    {
        var buttons = inside.Answers();
        _cancel = buttons.Answer("dialog.button.cancel", Role.Secondary, "CancelButton");
        _ok = buttons.Answer("combat.announce.announce", Role.Primary, "OkButton");
    }
}

/// <summary>One of three numbers, with a picture that says what is counted.</summary>
internal sealed class OptionRow : Component
{
    private const float Height = 52, ButtonWidth = 92;

    private readonly List<(Toggle Key, int Value)> _options = [];

    public Action? Changed { get; set; }
    /// <summary>
    /// Throws if no toggle is on, so one must be chosen whenever this is read; Build sees to the
    /// first choice.
    /// </summary>
    public int Value => _options.First(static option => option.Key.IsOn).Value;

    /// <param name="picture">The picture's number among those of announcements.</param>
    public static OptionRow Build(SceneObject on, string name, int picture, int[] values)
    {
        var skin = on.Skin();
        var line = on.Add(name);
        line.Add<LayoutItem>().PreferredHeight = Height;
        var row = line.Add<Row>();
        (row.Spacing, row.AlignY) = (skin.Gap, AlignY.Middle);
        var options = line.Add<OptionRow>();
        var sign = line.Show(on.Stage.Resolve<AtlasUtils>().GetFightCreateAtlasSprite($"fightCreateAtlas_{picture}"), "Image");
        sign.KeepsShape = true;
        sign.Object.Add<LayoutItem>().PreferredWidth = Height;
        // The row's name also makes the key of its caption: MaxPlayers looks up
        // combat.announce.maxplayers, so a renamed row needs a text to match.
        line.Write(on.Stage.Text($"combat.announce.{name.ToLowerInvariant()}"), skin.Strong.At(17), name: "Caption").Object.Add<LayoutItem>().ShareOfWidth = 1;
        var group = line.Add<ToggleGroup>();
        foreach (var value in values) options._options.Add((AddButton(line, value, group), value));
        // The second value is the default, so values needs at least two entries.
        options._options[1].Key.IsOn = true;
        // A switch turns one toggle off and another on; only the one turned on reports, so Changed
        // comes once. It is looked up at that moment and may therefore be set after Build.
        foreach (var (button, _) in options._options) button.Changed += isOn => { if (isOn) options.Changed?.Invoke(); };
        return options;
    }

    private static Toggle AddButton(SceneObject line, int value, ToggleGroup group)
    {
        var button = line.ToggleButton($"{value}", name: $"{value}");
        button.Object.FixWidth(ButtonWidth);
        button.Group = group;
        return button;
    }
}
