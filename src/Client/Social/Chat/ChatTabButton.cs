using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// A tab of the chat: its picture, and its name while there is room for all names. It pulses when something for the player can be read there.
/// </summary>
public sealed class ChatTabButton : Component
{
    public const float Height = 30;

    private const float Width = 38, IconSize = 23, Gap = 5;

    private Picture _image = null!;
    private Label _name = null!;
    private MessageRings _rings = null!;

    public EChatTab Tab { get; private set; }
    public Button Button { get; private set; } = null!;

    public static ChatTabButton Build(SceneObject on, EChatTab tab)
    {
        var skin = on.Skin();
        var button = on.Add<ChatTabButton>();
        button.Tab = tab;
        button._image = on.Add<Picture>();
        button.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY) = (new((Width - IconSize) / 2, 0), Gap, AlignY.Middle);
        on.Add<LayoutItem>().PreferredHeight = Height;
        on.Sign("Icon", IconSize, button.Resolve<AtlasUtils>().GetChatTabSprite(tab));
        button._name = on.Write(on.Stage.Text(KeyOf(tab)), skin.Strong.At(15).In(skin.Gold), name: "Name");
        button._name.ShrinksToFit = false;
        var call = on.Add("Call");
        call.Rect().Fill(6); // rings grow: they should not reach far over the next tab
        button._rings = MessageRings.Build(call);
        call.Add<LayoutItem>().LeftOut = true;
        on.Explain(KeyOf(tab));
        button.SetSelection(false);
        return button;
    }

    /// <summary>The key of a tab's name.</summary>
    public static string KeyOf(EChatTab tab) => $"gui.chat.tabs.{(tab == EChatTab.ALIANCE ? "alianse" : tab.ToString().ToLowerInvariant())}";

    /// <summary>The tab's width with its name.</summary>
    public float FullWidth => Width + Gap + _name.OwnSize.X;

    /// <summary>Shows the tab's name on it, or else as a hint.</summary>
    public void ShowName(bool isShown) => (_name.Object.Active, Object.Get<HintHolder>()!.Enabled) = (isShown, !isShown);

    /// <summary>The key of what the list of players beside a tab is called.</summary>
    public static string KeyOfPlayers(EChatTab tab) => tab switch
    {
        EChatTab.PRIVATE => "messages.userinfo.tabs.friends",
        EChatTab.CLAN or EChatTab.ALIANCE or EChatTab.TEAM or EChatTab.TROOP => KeyOf(tab),
        _ => "gui.chat.user_list.header",
    };

    /// <summary>The chosen tab stops pulsing.</summary>
    public void SetSelection(bool selected)
    {
        var looks = this.Skin().Looks;
        Button.Wear(_image, selected ? looks.ChosenTab : looks.Tab);
        _name.Style = this.Skin().Strong.At(15).In(selected ? this.Skin().Gold : this.Skin().Soft);
        _rings.Object.Active = false;
    }

    /// <summary>True while the tab pulses.</summary>
    public bool HasNews => _rings.Object.Active;

    /// <summary>A line for the player has come while another tab was chosen.</summary>
    public void ShowNews() => _rings.Object.Active = true;
}
