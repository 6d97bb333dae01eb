/*
 * Builds the consent window: a text on paper, two buttons that open documents as pages, and one
 * button that closes it. LaunchSceneController shows it while no consent is stored, and stores the
 * consent when the close button is clicked. A further button restarts the client in another
 * language.
 */
using Ostrel.Client.Pages;

namespace Ostrel.Client.Entry;

/// <summary>Asks once for consent to the terms and the privacy policy. Closing it is agreeing.</summary>
public sealed class GdprDialog : BaseModalDialogWithCloseButton<object?>
{
    private const string Texts = "initialize_game.privacy_policy.";
    private const float Width = 520, PaperHeight = 90, ButtonHeight = 52;

    public static GdprDialog Build(SceneObject on)
    {
        var (skin, stage, dialog) = (on.Skin(), on.Stage, on.Add<GdprDialog>());
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window(stage.Text(Texts + "caption"), hasCross: false);
        OfferLanguage(window.Object);
        window.Grow();
        window.Object.Rect().Middle(Width, 0);
        dialog.DialogWindow = window.Object;

        var paper = window.Inside.Surface("paper", "Paper");
        paper.Add<LayoutItem>().MinimumHeight = PaperHeight;
        paper.Add<Column>().Padding = new(18, 14);
        paper.WriteLong(stage.Text(Texts + "confirmation_text"), skin.Paper, name: "BodyText");

        var documents = window.Inside.Add("Documents");
        documents.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
        var row = documents.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (12, true);
        Document("terms_button", "scroll", "generalprovisions");
        Document("policy_button", "lock", "privacypolicy");

        dialog.CloseButton = window.Inside.Button(stage.Text(Texts + "accept_button"), Role.Primary, name: "CloseButton");
        dialog.CloseButton.Object.Add<LayoutItem>().PreferredHeight = ButtonHeight;
        return dialog;

        void Document(string text, string icon, string page)
        {
            var button = documents.Button(stage.Text(Texts + text), icon: skin.Icon(icon), name: page);
            // A preferred width of zero keeps a longer caption from claiming more of the row than
            // the other button gets.
            button.Object.Add<LayoutItem>().PreferredWidth = 0;
            // The address is put together at the click, from the settings of that moment. ShowPage
            // gets the key of the caption, not its translation.
            button.Clicked += () => stage.Dialogs().ShowPage(Texts + text,
                $"{stage.Resolve<ClientSettings>().WebSite}/about/{page}/{stage.Resolve<GameSettings>().ClientLanguage}");
        }
    }

    /// <summary>Changes the language here, because the settings lie behind this window.</summary>
    private static void OfferLanguage(SceneObject window)
    {
        var settings = window.Stage.Resolve<GameSettings>();
        // Takes the first supported language that is not the current one: with A, B and C, a
        // player of A is offered B, and a player of B or C is offered A.
        var other = SystemConsts.SUPPORTED_LOCALES.First(locale => locale != settings.ClientLanguage);
        var button = window.Button(window.Stage.Text($"initialize_game.setup_dialog.language.{other}"), letters: window.Skin().Letters("button").At(15), name: "LanguageButton");
        button.Rect().UpperRight(16, 14, 92, 34);
        button.Clicked += () =>
        {
            // The texts of the window were read while it was built, so the setting is changed
            // first and the restart then builds everything anew.
            settings.ClientLanguage = other;
            window.Stage.Resolve<SessionController>().ApplicationRestart();
        };
    }

    protected override void InitializeDialog(object? dialogParams) { }
    protected override bool IsAutoCloseDialog() => true;
    protected override void OnAnimationComplite() => Stage.Optional<PointerSystem>()?.Keys.Focus(CloseButton!.Object);

    protected override Button? MainButton => CloseButton;
}
