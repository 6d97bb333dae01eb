namespace Ostrel.Client.Combat;

/// <summary>What lies over a room where fighters wait: how long it still takes, who has come, and the way back or the sign to begin.</summary>
public sealed class WaitingRoomView : Component
{
    private const float Width = 330, Height = 96, ButtonWidth = 250;

    private Label _caption = null!, _count = null!;

    public CountdownTimer Countdown { get; private set; } = null!;

    /// <summary>Lets the host begin the fight. Hidden until it is known that the player is the host.</summary>
    public Button StartCombatButton { get; private set; } = null!;

    public event Action? StartCombatEvent;

    public static WaitingRoomView Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var view = canvas.Add("WaitingRoom").Add<WaitingRoomView>();
        view.Rect().Fill();
        var plate = view.Object.Surface("plate", "Panel");
        plate.Rect().Upper(skin.Space, Width, Height);
        view._caption = plate.WriteLong(canvas.Stage.Text("combat.wait.caption"), skin.Body.At(16).In(skin.Soft), AlignX.Middle, "Caption");
        view._caption.Rect().AlongTop(60, 10, 16, 16);
        view.Countdown = plate.Add<CountdownTimer>();
        view.Countdown.TimerText = plate.Write("", skin.Letters("number").At(34), AlignX.Middle, "TimerText");
        view.Countdown.TimerText.Rect().AlongTop(38, 30);
        view._count = plate.Write("", skin.Strong.At(14), AlignX.Middle, "Count");
        view._count.Rect().AlongBottom(22, 6);
        view.StartCombatButton = view.Object.BigButton(canvas.Stage.Text("quests.combat.start"), name: "StartCombatButton");
        view.StartCombatButton.Rect().Lower(skin.Space * 2, ButtonWidth, skin.BigButtonHeight);
        view.StartCombatButton.Object.Active = false;
        view.StartCombatButton.Clicked += () => view.StartCombatEvent?.Invoke();
        return view;
    }

    /// <summary>Shows that no clock runs: the host begins the fight.</summary>
    public void WaitForSign()
    {
        Countdown.SetTime(0);
        _caption.Text = this.Text("combat.wait.sign");
    }

    /// <summary>Shows the host the button that begins the fight.</summary>
    public void EnableStartCombatInterface()
    {
        StartCombatButton.Object.Active = true;
        _caption.Text = this.Text("combat.wait.your_sign");
    }

    /// <param name="isHeap">True if all fight against all, so that the sides don't count.</param>
    public void ShowCount(int here, int places, bool isHeap = false) => _count.Text = this.Text(isHeap ? "combat.wait.count_heap" : "combat.wait.count", here, places);
}
