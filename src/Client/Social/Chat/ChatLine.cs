using Ostrel.Engine.Input;

namespace Ostrel.Client.Social;

/// <summary>
/// A message of the chat: the time on the left, and speaker, addressee and text beside it. A message to the player stands on a light of its
/// own. Names can be clicked; a long press opens a menu.
/// </summary>
public sealed class ChatLine : Component, IClickHandler, IPointerShaper
{
    private const float TimeWidth = 40, Bar = 3;

    private static readonly Colour Yellow = Colour.Parse("FDE07F");

    private ChatContent _content = null!;
    private Label _body = null!;
    private LongPress _press = null!;

    /// <summary>Told of the link that was clicked.</summary>
    public Action<BaseChatLink>? LinkClicked { get; set; }

    public PointerShape Shape => LinkAt(Stage.Service<PointerSystem>().At) is null ? PointerShape.Arrow : PointerShape.Hand;

    public static ChatLine Build(SceneObject on, ChatContent content)
    {
        var skin = on.Skin();
        var line = on.Add<ChatLine>();
        line._content = content;
        on.Add<Mask>(); // lines out of view are not drawn
        on.Add<Picture>().Colour = content.IsForReader ? skin.Gold.Fade(0.13f) : Colour.Clear;
        var row = on.Add<Row>();
        (row.Padding, row.Spacing) = (new(10, 0, 6, 1), 6);
        var time = on.Write(ShortTime(content.Message.Time), skin.Small.At(13).In(Colour.White) with { LineHeight = 1.6f }, name: "Time");
        (time.AlignY, time.ReadsMarkup) = (AlignY.Top, false);
        time.Object.Fix(TimeWidth, 0);
        line._body = on.WriteLong(content.Body ?? "", skin.Body.At(15.5f).In(Yellow) with { LineHeight = 1.32f }, name: "Body");
        line._body.Object.Add<LayoutItem>().ShareOfWidth = 1;
        (line._body.ShrinksToFit, line._body.Balances) = (false, false);
        if (content.IsForReader) line.AddBar();
        line._press = on.Add<LongPress>();
        line._press.Held = line.OpenMenu;
        return line;
    }

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Right) OpenMenu(e);
        else if (!_press.WasHeld && LinkAt(e.At) is { } link) LinkClicked?.Invoke(link);
    }

    /// <summary>Whatever else calls itself a link in a text is none.</summary>
    private BaseChatLink? LinkAt(Vector2 at) =>
        int.TryParse(_body.LinkAt(at), out var id) ? _content.Links.FirstOrDefault(link => link.Id == id) : null;

    /// <summary>On a name it is about the player, elsewhere about the line.</summary>
    private void OpenMenu(PointerEvent e)
    {
        if (LinkAt(e.At) is PlayerChatLink player && Stage.ResolveController<UserContextMenuController>() is { } people)
            ContextMenu.ShowContextMenu(Object, people.UserContextMenuResolver, new UserContextMenuData(player.PlayerId, player.Login), EContextMenuSide.Top, e.At);
        else ContextMenu.ShowContextMenu(Object, new TextContextMenuResolver(Stage), $"{_content.Message.Time} {_content.Written ?? _body.ShownText}".Trim(), EContextMenuSide.Top, e.At);
    }

    private void AddBar()
    {
        var bar = Object.Add("ForReader").Add<Picture>();
        (bar.Colour, bar.TakesInput) = (this.Skin().Gold, false);
        bar.Object.Add<LayoutItem>().LeftOut = true;
        bar.Rect().AlongLeft(Bar);
    }

    /// <summary>Hours and minutes.</summary>
    private static string ShortTime(string? time) => time is { Length: 8 } && time[2] == ':' && time[5] == ':' ? time[..5] : time ?? "";
}
