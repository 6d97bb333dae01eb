/*
 * Builds the chat window's scene tree and hands its parts over through the properties of the
 * ChatWindow it returns. Build works from the outside in: first the frame, then the head with tabs
 * and buttons, the body with the talk and the list of users, and last the two areas for resizing.
 * The helpers read what earlier steps have stored in the window, so Frame must be set before
 * AddHead and AddResizer run, and Talk before the lines and the input are put into it.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>What the chat looks like.</summary>
public static class ChatWindowLayout
{
    private const float Side = 10, HeadHeight = 32, InputHeight = 31, SmallButton = 26, Edge = 6, Corner = 20, GripShift = 3, GripLength = 17, SendWidth = 92;

    public static ChatWindow Build(SceneObject on)
    {
        on.Rect().Fill();
        var window = on.Add<ChatWindow>();
        var frame = on.Surface("plate-dense", "_chatwindow_");
        window.Frame = frame.Add<ChatWindowFrame>();
        on.Add<FadesOverGoal>().Part = frame.Rect();
        AddHead(window, frame);
        var body = frame.Add("Body");
        body.Rect().Fill(new Edges(Side, HeadHeight + 7, Side, 7));
        window.Talk = body.Add("Talk");
        window.Lines = window.Talk.Build("ChatPanelContent", ChatPanelContent.Build);
        // Keeps 31 + 3 = 34 free at the bottom: the input row takes 31 of it, and 3 remain as a
        // gap.
        window.Lines.Rect().Fill(new Edges(0, 0, 0, InputHeight + 3));
        AddInput(window, window.Talk);
        window.Users = body.Build("ChatUserListPanelContent", ChatUserListPanelContent.Build);
        // Both anchors lie on the right edge of the body, so the list keeps its fixed width and
        // follows the body's full height.
        var users = window.Users.Rect();
        (users.AnchorMin, users.AnchorMax, users.OffsetMin, users.OffsetMax) = (Vector2.UnitX, Vector2.One, new(-ChatUserListPanelContent.Width, 0), Vector2.Zero);
        AddResizer(window, Vector2.UnitY).AlongTop(Edge);
        // Right and down: a drag of 10 right and 10 down, at scale 1, is (10, -10) times (1, -1),
        // so both sides grow by 10 and the upper edge stays.
        var corner = AddResizer(window, new(1, -1)).LowerRight(0, 0, Corner, Corner);
        var grip = corner.Object.Spread("line", "Grip"); // the cut corner is thicker where it can be taken hold of
        grip.Colour = on.Skin().Gold;
        grip.Rect().At(new(0.5f), new(GripShift, -GripShift), GripLength, 3.5f).LocalDegrees = new(0, 0, 45);
        return window;
    }

    /// <summary>The tabs. Whatever they leave free moves the window.</summary>
    private static void AddHead(ChatWindow window, SceneObject frame)
    {
        var skin = frame.Skin();
        var head = frame.Add("Head");
        head.Rect().AlongTop(HeadHeight, top: 4, left: Side, right: Side);
        var ground = head.Add<Picture>();
        ground.Colour = Colour.Clear;
        head.Add<ChatWindowMover>().ContainerTransform = window.Frame;
        head.Spread("tab-line").Rect().AlongBottom(2);
        window.Tabs = head.Build("Tabs", ChatTabRow.Build);
        // Ends the tabs two small buttons and a gap before the right edge, 52 plus the gap, where
        // the two buttons below are placed.
        window.Tabs.Rect().Fill(new Edges(2, 0, SmallButton * 2 + skin.Gap, 1));
        window.UsersButton = head.PictureButton(skin.Icon("players"), 3, "UsersButton");
        window.UsersButton.Rect().At(new(1, 0.5f), new(-SmallButton - 6, 0), SmallButton + 4, SmallButton);
        window.CloseButton = head.Cross();
        window.CloseButton.Rect().At(new(1, 0.5f), new(2, 0), SmallButton, SmallButton);
    }

    private static void AddInput(ChatWindow window, SceneObject talk)
    {
        var skin = talk.Skin();
        var input = talk.Add("ChatInputGroup");
        input.Rect().AlongBottom(InputHeight);
        input.Add<Row>().Spacing = 6;
        window.Readers = input.Write("", skin.Small.At(14).In(skin.Gold), name: "Readers");
        window.Recipient = input.Build("RecipientPanel", RecipientPanel.Build);
        window.ChatInputField = input.Field(name: "ChatInputField");
        // The two send buttons have fixed widths; the field's share of 1 lets it take up what the
        // row has left.
        var room = window.ChatInputField.Object.Add<LayoutItem>();
        (room.ShareOfWidth, room.PreferredHeight) = (1, InputHeight);
        window.SendPrivateMessageButton = input.PictureButton(skin.Icon("secret talk"), 5, "SendPrivateMessageButton");
        window.SendPrivateMessageButton.Object.Fix(InputHeight + 8, InputHeight);
        window.SendMessageButton = input.Button(talk.Stage.Text("gui.chat.send"), Role.Primary, letters: skin.Strong, name: "SendMessageButton");
        window.SendMessageButton.Object.Fix(SendWidth, InputHeight);
    }

    /// <summary>
    /// Hangs an unseen area on the frame and returns its rectangle, because the caller decides
    /// where it lies.
    /// </summary>
    private static CanvasTransform AddResizer(ChatWindow window, Vector2 sides)
    {
        var area = window.Frame.Object.Add("ChatResizer").Add<Picture>();
        area.Colour = Colour.Clear;
        var resizer = area.Object.Add<ChatResizer>();
        (resizer.ContainerTransform, resizer.Sides) = (window.Frame, sides);
        return area.Rect();
    }
}
