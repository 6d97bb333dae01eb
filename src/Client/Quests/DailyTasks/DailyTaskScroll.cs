/*
 * Shows one task on a sheet whose height is animated between 0 and _length. Build leaves it rolled
 * up, Fill writes the words and picks _length, and Unroll then opens it to that length, so Fill
 * comes first. To exchange a task, RollUp closes the sheet and WhenRolledUp holds the new writing
 * back until it is closed; _isRolling and _whenRolledUp link the two. If nothing is waiting by
 * then, a loading indicator stands below the roller until Unroll removes it.
 */
namespace Ostrel.Client.Quests;

/// <summary>One task on its scroll, which unrolls when there is something to read.</summary>
public sealed class DailyTaskScroll : Component
{
    public const float Width = 296, Length = 446;

    /// <summary>When there is neither a button nor a seal below the reward.</summary>
    private const float ShortLength = 368;

    private const float Roller = 42, Margin = 24, SecondsToRoll = 0.55f;

    private SceneObject _body = null!, _page = null!, _seal = null!;

    /// <summary>Marks what the player has not seen before.</summary>
    private SceneObject _new = null!;

    private ProgressBar _progress = null!;
    /// <summary>
    /// Height of the open sheet. Fill sets it without moving anything; Unroll ends at it and RollUp
    /// starts from it.
    /// </summary>
    private float _length = Length;
    private SceneObject? _loadingIndicator;
    private bool _isRolling;
    private Action? _whenRolledUp;

    public Label ScrollHeaderText { get; private set; } = null!;
    public Label DescriptionText { get; private set; } = null!;
    public Picture RewardImage { get; private set; } = null!;
    public Label RewardText { get; private set; } = null!;
    public Button RefuseTaskButton { get; private set; } = null!;

    /// <param name="pictures">What the scroll is made of.</param>
    public static DailyTaskScroll Build(SceneObject on, SpriteSheet pictures)
    {
        var scroll = on.Add<DailyTaskScroll>();
        var body = scroll._body = on.Add("Sheet");
        var sheet = body.Show(pictures.Find("sheet"), "Paper");
        (sheet.KeepsShape, sheet.TakesInput) = (false, false);
        sheet.Rect().Fill();
        var room = body.Add("Room");
        room.Rect().Fill();
        room.Add<Mask>();
        scroll._page = room.Add("Page");
        // The page keeps its full length while the masked room grows with the sheet, so unrolling
        // uncovers the words instead of squeezing them.
        scroll._page.Rect().AlongTop(Length);
        scroll.Write(scroll._page, on.Skin());
        // This roller hangs on the sheet and travels with its lower edge; the other hangs on the
        // scroll itself and stays at the top.
        AddRoller(body, pictures, bottom: true);
        AddRoller(on, pictures, bottom: false);
        scroll._new = on.Show(on.Skin().Icon("new quest"), "New").Object;
        scroll._new.Rect().UpperRight(24, -12, 46, 46);
        scroll.Lay(0);
        return scroll;
    }

    /// <summary>Writes a task on the sheet.</summary>
    public void Fill(DailyTaskMessage task, bool canRefuse)
    {
        // A counter past the maximum is done as well.
        var isDone = task.Counter >= task.MaxCounter;
        ScrollHeaderText.Text = this.Text($"dailytasks.dailytask{task.TaskId}.name");
        DescriptionText.Text = this.Text($"dailytasks.dailytask{task.TaskId}.description");
        RewardImage.Sprite = this.Resolve<AtlasUtils>().RewardPicture(task);
        RewardImage.Object.Active = RewardImage.Sprite is not null;
        RewardText.Text = task.RewardAmount();
        // The hint follows the same order as the picture and the number: currency first, then
        // thing.
        if (task.CurrencyReward is { } currency) HintManager.InitHint(RewardImage.Object, EHintType.CURRENCY, currency.Value1);
        else if (task.ThingReward is { } thing) HintManager.InitHint(RewardImage.Object, EHintType.THING, thing.ThingId);
        _progress.Show(task.Counter, task.MaxCounter, $"{task.Counter} / {task.MaxCounter}");
        _progress.SetLiquid(isDone ? Liquid.Green : Liquid.Amber);
        // Hidden at first even for a finished task, because PressSeal brings it in later.
        _seal.Active = false;
        _new.Active = task.NewTask == true && !isDone;
        RefuseTaskButton.Object.Active = canRefuse && !isDone;
        // With 2 of 5 done and no right to refuse, the sheet ends at 368. The reward row ends at
        // 342 and the button would begin at 446 - 34 - 42 = 370, so only empty paper is cut off.
        _length = canRefuse || isDone ? Length : ShortLength;
        // The seal's delay starts here and not in Unroll, so Unroll should follow at once.
        if (isDone) Run(PressSeal());
    }

    /// <summary>Shows a picture and a sentence instead of a task.</summary>
    public void Fill(string note, Sprite picture)
    {
        const float side = 22, edge = 92;
        // The task's parts are hidden, not removed, so the properties stay valid. This has to come
        // before the picture and note are added, or they would be hidden too. Filling in a task
        // later does not show all the parts again.
        foreach (var part in _page.Children) part.Active = false;
        _new.Active = false;
        _page.Show(picture, "Picture").Rect().Upper(96, edge, edge);
        _page.WriteLong(note, this.Skin().Paper.At(18), AlignX.Middle, "Note").Rect().AlongTop(140, 216, side, side);
    }

    /// <summary>
    /// Opens from 0 to the length that Fill chose, so the sheet should be rolled up when this is
    /// called.
    /// </summary>
    public void Unroll(float after)
    {
        _loadingIndicator?.Destroy();
        _body.Count(0, _length, SecondsToRoll, Lay).With(Ease.Spring).After(after);
    }

    /// <summary>Runs the action as soon as the sheet is rolled up, so that its words don't change before the player's eyes.</summary>
    public void WhenRolledUp(Action write)
    {
        // Waits only if RollUp was called before and is still under way. One action can wait; a
        // later one takes its place.
        if (_isRolling) _whenRolledUp = write;
        else write();
    }

    /// <summary>Rolls the scroll up until something else is written on it.</summary>
    public void RollUp()
    {
        const float indicator = 58, below = 78;
        _new.Active = false;
        _isRolling = true;
        _body.Count(_length, 0, SecondsToRoll, Lay).With(Ease.InOut).Then(() =>
        {
            // Cleared before the waiting action runs, so that a call to WhenRolledUp from inside
            // it writes at once.
            _isRolling = false;
            if (_whenRolledUp is { } write)
            {
                write();
                return;
            }
            var compass = Object.LoadingIndicator(indicator);
            compass.Rect().Upper(below, indicator, indicator);
            _loadingIndicator = compass.Object;
        });
    }

    /// <summary>
    /// The sheet starts at the middle of the top roller, 21 down. At length 0 both rollers lie on
    /// each other; at 446 the lower one is centred at 21 + 446 = 467.
    /// </summary>
    private void Lay(float length) => _body.Rect().AlongTop(length, top: Roller / 2, left: Margin, right: Margin);

    private static void AddRoller(SceneObject on, SpriteSheet pictures, bool bottom)
    {
        var roller = on.Show(pictures.Find("roller"), "Roller");
        roller.KeepsShape = false;
        // The negative margins undo the sheet's inset of 24 on each side, so both rollers are
        // equally wide.
        if (bottom) roller.Rect().AlongBottom(Roller, -Roller / 2, -Margin, -Margin);
        else roller.Rect().AlongTop(Roller);
    }

    /// <summary>
    /// Makes the parts empty, for Fill to write in. Places are fixed distances from the page's top
    /// or bottom: the description ends at 114 + 98 = 212, just above the bar at 216, so a taller
    /// part means moving those below it.
    /// </summary>
    private void Write(SceneObject page, Skin skin)
    {
        const float side = 18, reward = 76;
        ScrollHeaderText = page.WriteLong("", skin.Letters("card-name").At(23), AlignX.Middle, "ScrollHeaderText");
        ScrollHeaderText.AlignY = AlignY.Middle;
        ScrollHeaderText.Rect().AlongTop(62, 28, side, side);
        page.Ornament().Rect().AlongTop(16, 92, side, side);
        DescriptionText = page.WriteLong("", skin.Paper.At(16), AlignX.Middle, "DescriptionText");
        DescriptionText.Rect().AlongTop(98, 114, side, side);
        _progress = page.Bar(Liquid.Amber);
        _progress.Rect().AlongTop(22, 216, side + 8, side + 8);
        page.Write(page.Stage.Text("gui.dailytasks.window.reward"), skin.Letters("card-body").In(skin.Ink.Fade(0.75f)), AlignX.Middle, "RewardCaption").Rect().AlongTop(20, 246);
        var row = page.Add("Reward").Add<Row>();
        row.Rect().AlongTop(reward, 266);
        (row.Spacing, row.AlignX, row.AlignY, row.StretchesAcross) = (10, AlignX.Middle, AlignY.Middle, false);
        // Has no sprite until Fill, and takes input because the reward's hint hangs on it.
        RewardImage = row.Object.Show(null, "RewardImage");
        (RewardImage.KeepsShape, RewardImage.TakesInput) = (true, true);
        RewardImage.Rect().Size = new(reward - 8);
        RewardText = row.Object.Write("", skin.Letters("card-value").At(30), name: "RewardText");
        RefuseTaskButton = page.Button(page.Stage.Text("gui.dailytasks.window.refuse"), icon: skin.Icon("recharge"), name: "RefuseTaskButton");
        RefuseTaskButton.Rect().AlongBottom(42, 34, side + 14, side + 14);
        _seal = page.Show(skin.Icon("done seal"), "Seal").Object;
        _seal.Rect().Lower(24, 76, 76);
    }

    /// <summary>Presses the seal on the sheet as soon as that is open.</summary>
    private IEnumerator<Wait> PressSeal()
    {
        // 0.9 seconds in all, which leaves 0.35 for a delay given to Unroll; with a longer one the
        // seal would come before the sheet is open.
        yield return Wait.Seconds(SecondsToRoll + 0.35);
        _seal.Active = true;
        // Starts at 2.4 times its size and shrinks to 1, which looks like a stamp coming down.
        _seal.Transform.LocalScale = new(2.4f);
        _seal.ScaleTo(1, 0.22f).With(Ease.In);
    }
}
