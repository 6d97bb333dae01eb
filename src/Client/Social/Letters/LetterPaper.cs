using Ostrel.Client.Things;

namespace Ostrel.Client.Social;

/// <summary>A sheet of paper on which the player writes with ink.</summary>
public static class LetterPaper
{
    private const float LineHeight = 40;

    public static SceneObject Sheet(this SceneObject on, string name = "Sheet")
    {
        var sheet = on.Surface("paper", name);
        var lines = sheet.Add<Column>();
        (lines.Padding, lines.Spacing) = (new(26, 20), 10);
        return sheet;
    }

    /// <summary>The field for the addressee's name, with a button that opens this hero's page.</summary>
    /// <param name="suits">Filters the players whose names are shown as examples; null for all.</param>
    public static (TextField Login, Button Info) Addressee(this SceneObject sheet, Predicate<UserRowInfoMessage>? suits = null)
    {
        var line = sheet.Add("To");
        line.Add<Row>().Spacing = 10;
        line.Add<LayoutItem>().PreferredHeight = LineHeight;
        line.Write(sheet.Stage.Text("dialogs.offlinemessage.login"), sheet.Skin().Letters("card-name"), name: "Caption").ShrinksToFit = false;
        var login = line.Field(name: "InputField").WithInk();
        var room = login.Object.Add<LayoutItem>();
        (room.ShareOfWidth, room.PreferredHeight) = (1, LineHeight);
        login.Hint = SomeName(sheet.Stage, suits);
        var info = line.InfoButton(LineHeight + 4);
        info.Usable = false;
        login.Changed += name => info.Usable = name.Trim() != "";
        return (login, info);
    }

    /// <summary>The name of a player who is here, as an example in the empty field.</summary>
    private static string SomeName(Stage stage, Predicate<UserRowInfoMessage>? suits)
    {
        var (own, here) = (stage.Resolve<IUserData>().UserInfo?.UserId, stage.Resolve<PlayerLists>().PlayersOnLocation.All);
        var example = here.FirstOrDefault(one => one.UserId != own && suits?.Invoke(one) != false)?.Login;
        return example is null ? stage.Text("clans.invite.hint") : stage.Text("dialogs.offlinemessage.names", example);
    }

    /// <summary>Tells about the hero whose name stands beside it.</summary>
    public static Button InfoButton(this SceneObject line, float size)
    {
        var button = line.PictureButton(line.Skin().Icon("hero"), 5, "InfoButton");
        button.Object.Fix(size);
        button.Object.Explain("gui.contextmenu.usercontextmenu.user_info");
        button.TakesTab = false; // Tab leads from the name to the letter
        return button;
    }

    /// <summary>The player's money, for what has to be paid. A click on its gold leads to more.</summary>
    public static void AddPurse(this SceneObject sheet)
    {
        var line = sheet.Add("Money");
        (line.Add<Row>().AlignY, line.Add<LayoutItem>().PreferredHeight) = (AlignY.Middle, LineHeight);
        line.Build("Purse", UserCurrencyPanel.BuildMoney);
    }

    public static TextField InkPage(this SceneObject sheet, float height, string name)
    {
        var page = sheet.WritingPage(name: name).WithInk();
        page.Object.Add<LayoutItem>().PreferredHeight = height;
        return page;
    }

    private static TextField WithInk(this TextField field)
    {
        var skin = field.Skin();
        var (ground, edge) = (new Face(skin["row-paper"], Colour.White.Fade(0.7f)), new Face(skin["row-paper"], Colour.White));
        field.Wear(field.Object.Get<Picture>()!, new(ground) { Hover = edge, Selected = edge });
        field.Wear(field.Page.Letters, new(new(Letters: skin.Paper.At(16))));
        field.Page.Hint.Style = skin.Paper.In(skin.Ink.Fade(0.5f));
        field.Page.CaretColour = skin.Ink;
        field.Page.SelectionColour = skin.Material("amber").Middle.Fade(0.45f);
        return field;
    }
}
