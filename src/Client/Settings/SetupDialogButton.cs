namespace Ostrel.Client.Settings;

/// <summary>Links one network to the account. What is linked stays so, and can't be pressed any more.</summary>
public sealed class SetupDialogButton : Component
{
    private const float Sign = 40, Mark = 26;

    public Button Button { get; private set; } = null!;
    private Label ButtonText { get; set; } = null!;
    private string Service { get; set; } = "";
    private string? WhyNot { get; set; }
    private SceneObject LinkedMark { get; set; } = null!;

    /// <summary>Gives the button, which waits for its state, and the place for the sign of its network.</summary>
    /// <param name="whyNot">The key of a text that says why it can't be linked here; null where it can.</param>
    public static SetupDialogButton Build(SceneObject on, string name, string service, string? whyNot, out SceneObject sign)
    {
        var button = on.Button("", name: name);
        var link = button.Object.Add<SetupDialogButton>();
        (link.Button, link.ButtonText, link.Service, link.WhyNot) = (button, button.Caption(), service, whyNot);
        sign = button.Object.Add("Icon");
        sign.Rect().At(new(0, 0.5f), new(12, 0), Sign, Sign);
        var mark = button.Object.Show(on.Skin().Icon("yes"), "Linked");
        mark.Rect().At(new(1, 0.5f), new(-16, 0), Mark, Mark);
        link.LinkedMark = mark.Object;
        link.SetButtonState(attached: false);
        button.Usable = false;
        return link;
    }

    public void SetButtonState(bool attached)
    {
        Button.Usable = !attached && WhyNot is null;
        LinkedMark.Active = attached;
        Button.Object.Explain(attached ? null : WhyNot ?? SetupDialog.Texts + "buttons.link_hint");
        ButtonText.Text = this.Text(SetupDialog.Texts + (attached ? "buttons.account_attached" : "buttons.account_detached"), Service);
    }
}
