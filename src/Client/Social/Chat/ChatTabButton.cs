using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// A tab of the chat: its picture, and its name while there is room for all names. It shows when something new can be read there,
/// and calls when it was written to the player.
/// </summary>
public sealed class ChatTabButton : Component
{
    public const float Height = 30;

    private const float Width = 38, IconSize = 23, Gap = 5;

    private Picture _image = null!, _news = null!;
    private Label _name = null!, _count = null!;
    private MessageRings _rings = null!;
    private int _calls;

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
        button._name.Shrinks = false;
        button._news = on.Show(skin["stone-teal"], "News");
        button._news.Rect().UpperLeft(1, 1, 10, 10);
        var call = on.Add("Call");
        call.Rect().Fill(6); // rings grow: they should not reach far over the next tab
        button._rings = MessageRings.Build(call);
        button._count = on.Badge(0);
        button._count.Object.Parent!.Rect().At(Vector2.UnitY, new(-4, 4), 20, 20); // over the picture: at the other corner ends the name
        button._count.Object.Parent!.Add<Canvas>().TakesInput = false; // rings have one of their own, too
        foreach (var mark in new[] { button._news.Object, button._count.Object.Parent!, call }) mark.Need<LayoutItem>().LeftOut = true;
        on.Explain(KeyOf(tab));
        button.SetSelection(false);
        return button;
    }

    /// <summary>The key of a tab's name.</summary>
    public static string KeyOf(EChatTab tab) => $"gui.chat.tabs.{(tab == EChatTab.ALIANCE ? "alianse" : tab.ToString().ToLowerInvariant())}";

    /// <summary>Its width with its name.</summary>
    public float FullWidth => Width + Gap + _name.OwnSize.X;

    /// <summary>A tab that shows no words says them to whoever rests on it.</summary>
    public void ShowName(bool isShown) => (_name.Object.Active, Object.Get<HintHolder>()!.Enabled) = (isShown, !isShown);

    /// <summary>The key of what the list of players beside a tab is called.</summary>
    public static string KeyOfPlayers(EChatTab tab) => tab switch
    {
        EChatTab.PRIVATE => "messages.userinfo.tabs.friends",
        EChatTab.CLAN or EChatTab.ALIANCE or EChatTab.TEAM or EChatTab.TROOP => KeyOf(tab),
        _ => "gui.chat.user_list.header",
    };

    /// <summary>Whoever opens the tab has seen what was new.</summary>
    public void SetSelection(bool selected)
    {
        var looks = this.Skin().Looks;
        Button.Wear(_image, selected ? looks.ChosenTab : looks.Tab);
        _calls = 0;
        _name.Style = this.Skin().Strong.At(15).In(selected ? this.Skin().Gold : this.Skin().Soft);
        Mark(isNew: false, isForReader: false);
    }

    /// <summary>A line has come while another tab was chosen.</summary>
    public void ShowNews(bool isForReader) => Mark(isNew: true, isForReader);

    private void Mark(bool isNew, bool isForReader)
    {
        if (isForReader) _calls++;
        _news.Object.Active = isNew && _calls == 0;
        _rings.Object.Active = _calls > 0;
        _count.SetBadge(_calls); // what appears last lies on top
    }
}
