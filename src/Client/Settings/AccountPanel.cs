/*
 * Lays out the account half of the settings: a caption and a hint, below them a button for each
 * network that can be linked, and two more buttons at the bottom. Build creates it all and calls
 * the private Add once per network, which places the button and records it in the dictionary
 * behind Buttons and ButtonOf. The panel attaches no click handlers itself; other code reaches the
 * buttons through its public members.
 */
using Ostrel.Client.Entry;

namespace Ostrel.Client.Settings;

/// <summary>The right half of the settings, while a hero is in the world: by which other ways the account can be reached.</summary>
public sealed class AccountPanel : Component
{
    private const float ButtonHeight = 54, ButtonGap = 10, Heading = 24;

    /// <summary>
    /// Add reads its count to place the next button, so an entry also stands for a taken row.
    /// </summary>
    private readonly Dictionary<ESocialNetwork, SetupDialogButton> _buttons = [];

    /// <summary>The networks that can be linked here.</summary>
    public IReadOnlyDictionary<ESocialNetwork, SetupDialogButton> Buttons => _buttons;

    public Button HotkeysButton { get; private set; } = null!;
    public Button PrivatePolicyButton { get; private set; } = null!;

    public static AccountPanel Build(SceneObject on)
    {
        var (skin, stage) = (on.Skin(), on.Stage);
        var panel = on.Add("AttachAccountPanel").Add<AccountPanel>();
        var words = panel.Object.Add("Words");
        words.Rect().Fill();
        words.Add<Column>().Spacing = 6;
        words.Write(stage.Text(SetupDialog.Texts + "buttons.account_panel_caption"), skin.Heading, name: "AccountsPanelCaption").Object.Add<LayoutItem>().PreferredHeight = Heading;
        words.WriteLong(stage.Text(SetupDialog.Texts + "account_hint"), skin.Body.At(14).In(skin.Soft), name: "HintText");

        // This button also serves Game Center, which ButtonOf maps to the same key. Only here is a
        // WhyNot passed on to the button.
        panel.Add(ESocialNetwork.GOOGLE, "PlatformButton", "Google", stage.Resolve<ISocialPlatform>().WhyNot).Letters("G", "leaf");
        panel.Add(ESocialNetwork.VKONTAKTE, "VKButton", "VK").Letters("VK", "azure");
        panel.Add(ESocialNetwork.EMAIL_ACCOUNT, "EMailButton", stage.Text(SetupDialog.Texts + "buttons.email")).Show(skin.Icon("mail")).Rect().Fill(2);

        panel.HotkeysButton = panel.Object.Button(stage.Text(SetupDialog.Texts + "hotkeys.caption"), name: "HotkeysButton");
        // Raised by one button and one gap, since the privacy button takes the bottom edge.
        panel.HotkeysButton.Rect().AlongBottom(skin.ButtonHeight, skin.ButtonHeight + skin.Gap);
        panel.PrivatePolicyButton = panel.Object.Button(stage.Text(SetupDialog.Texts + "buttons.private_policy_button"), icon: skin.Icon("lock"), name: "PrivatePolicyButton");
        panel.PrivatePolicyButton.Rect().AlongBottom(skin.ButtonHeight);
        return panel;
    }

    /// <summary>Null for networks that can't be linked here. All services of devices share a button.</summary>
    public SetupDialogButton? ButtonOf(ESocialNetwork network) => _buttons.GetValueOrDefault(network == ESocialNetwork.IOS_GAME_CENTER ? ESocialNetwork.GOOGLE : network);

    /// <summary>
    /// Returns the button's sign, still to be filled by the caller with letters or a picture.
    /// </summary>
    private SceneObject Add(ESocialNetwork network, string name, string service, string? whyNot = null)
    {
        const float words = 92;
        var button = SetupDialogButton.Build(Object, name, service, whyNot, out var sign);
        // The count is read before the button is recorded: the first stands at 92, the second at
        // 92 + 64 = 156, the third at 220. The order of calls is thus the order on the screen.
        button.Rect().AlongTop(ButtonHeight, words + _buttons.Count * (ButtonHeight + ButtonGap));
        _buttons[network] = button;
        return sign;
    }
}

file static class Signs
{
    /// <summary>Networks are known by their letters.</summary>
    public static void Letters(this SceneObject on, string sign, string material) =>
        on.Write(sign, on.Skin().Letters("button").At(22).In(on.Skin().Material(material).Light), AlignX.Middle, "Sign").Rect().Fill();
}
