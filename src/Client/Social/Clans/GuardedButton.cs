namespace Ostrel.Client.Social;

/// <summary>A button that needs a right. Without the right, its place shows the names of those who have it.</summary>
public sealed class GuardedButton : Component
{
    private SceneObject _closed = null!;
    private Label _reason = null!;

    public Button Button { get; private set; } = null!;

    internal static GuardedButton Build(SceneObject on, string text, string name, string icon, Role role)
    {
        const float sign = 24;
        var skin = on.Skin();
        var guarded = on.Add<GuardedButton>();
        on.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        guarded.Button = on.Button(on.Stage.Text(text), role, skin.Icon(icon), name: name);
        guarded.Button.Rect().Fill();
        guarded._closed = on.Surface("disabled", "Closed");
        guarded._closed.Rect().Fill();
        var picture = guarded._closed.Show(skin.Icon("lock"), "Lock");
        picture.Rect().At(new(0, 0.5f), new(12, 0), sign, sign);
        picture.Colour = Colour.White.Fade(0.75f);
        guarded._closed.Write(on.Stage.Text(text), skin.Strong.At(14).In(skin.Tone("faded"))).Rect().AlongTop(20, 4, sign + 20, 8);
        guarded._reason = guarded._closed.Write("", skin.Small.In(skin.Gold), name: "Reason");
        guarded._reason.Rect().AlongBottom(18, 5, sign + 20, 8);
        guarded._closed.Active = false;
        return guarded;
    }

    /// <summary>Whether there is anything here for which it could be pressed, by whomever.</summary>
    internal void ShowWhereMeant(bool isMeant) => Object.Active = isMeant && (Button.Object.Active || _closed.Active);

    /// <param name="who">Those who may press it; null when the button has no meaning here, so that nothing takes its place.</param>
    public void Show(bool mayPress, string? who) => ShowReason(mayPress, string.IsNullOrEmpty(who) ? null : this.Text("clans.only", Markup.Escape(who)));

    /// <param name="reason">Why it can't be pressed, if that is worth a word.</param>
    public void ShowReason(bool mayPress, string? reason)
    {
        Button.Object.Active = mayPress;
        _closed.Active = !mayPress && reason is not null;
        Object.Active = mayPress || _closed.Active;
        if (!_closed.Active) return;
        _reason.Text = reason!;
        _closed.Explain(reason);
    }
}

internal static class GuardedButtons
{
    public static GuardedButton GuardedButton(this SceneObject on, string text, string name, string icon, Role role = Role.Secondary) =>
        on.Build($"{name}Place", place => Social.GuardedButton.Build(place, text, name, icon, role));
}
