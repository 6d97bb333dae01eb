/*
 * Builds the settings window once and fits it to the player's state each time it is shown. Build
 * makes both halves and puts the controls into the SetupDialog, whose OnStarted connects them.
 * Arrange, called from InitializeDialog, then sets the width and hides what the state doesn't
 * offer. The left half has a fixed width, so it looks the same in the wide window and in the small
 * one.
 */
namespace Ostrel.Client.Settings;

/// <summary>Lays out the settings: the left half always, the right one while a hero is in the world.</summary>
internal static class SetupDialogLayout
{
    private const float Width = 770, SmallWidth = 410, Height = 490, Heading = 24;

    public static SetupDialog Build(SceneObject on)
    {
        var (skin, dialog) = (on.Skin(), on.Add<SetupDialog>());
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window(on.Stage.Text(SetupDialog.Texts + "caption"));
        window.Object.Rect().Middle(Width, Height);
        (dialog.DialogWindow, dialog.CloseButton) = (window.Object, window.Close);

        var options = window.Inside.Add("Options");
        // Must come before AddOptions, which reads this width to place the captions of the
        // drop-downs.
        options.Rect().AlongLeft(SmallWidth - 2 * skin.Wide);
        AddOptions(options, dialog);
        AddButtons(options, dialog);

        dialog.AttachAccountPanel = AccountPanel.Build(window.Inside);
        dialog.AttachAccountPanel.Rect().Fill(new Edges(SmallWidth, 0, 0, 0));
        // A child of the panel, so it is hidden along with it. The negative offset below puts it
        // into the gap to the left of the panel, and it takes no input.
        var line = dialog.AttachAccountPanel.Object.Add("Line").Add<Picture>();
        (line.Colour, line.TakesInput) = (skin.Material("bronze").Middle.Fade(0.5f), false);
        line.Rect().AlongLeft(1.5f, -skin.Wide);
        return dialog;
    }

    public static void Arrange(SetupDialog dialog, ESetupDialogStatus status)
    {
        var isPlaying = status == ESetupDialogStatus.Logged;
        dialog.DialogWindow!.Rect().Width = isPlaying ? Width : SmallWidth;
        dialog.AttachAccountPanel.Object.Active = isPlaying;
        dialog.ChangeCharacterButton.Object.Active = status != ESetupDialogStatus.WithoutAuthorization;
        // While playing, the caption from AddButtons is right already. Otherwise the same button
        // leads out of the account and has to say so.
        if (isPlaying) return;
        dialog.ChangeCharacterButton.Caption().Text = dialog.Text(SetupDialog.Texts + "hints.change_account");
    }

    private static void AddOptions(SceneObject on, SetupDialog dialog)
    {
        // The local functions share top, the distance from the upper edge to the next line, so the
        // order of the calls is the order on the screen.
        var (skin, stage, top) = (on.Skin(), on.Stage, 0f);
        Say("sliders.panelcaption");
        dialog.MusicSlider = Volume("music", "sliders.music", after: 0);
        dialog.SoundSlider = Volume("sound", "sliders.sound", after: 14);
        dialog.LanguageDropdown = Choice("language.caption");
        // WindowChoice fills this list and listens to it, so the dialog keeps no reference.
        Choice("window.caption").Object.Add<WindowChoice>();
        top += skin.Gap;
        Say("other.settings");
        dialog.ShowAttackDialogCheckBox = Check("show.attack.dialog");
        dialog.ShowConfirmationCheckBox = Check("show.confirmation");

        // Places a line at top, then moves top past it. The first heading is 24 high with 6 after
        // it, so the next line begins at 30.
        SceneObject Line(string name, float height, float after)
        {
            var line = on.Add(name);
            line.Rect().AlongTop(height, top);
            top += height + after;
            return line;
        }

        void Say(string text) => Line(text, Heading, 6).Write(stage.Text(SetupDialog.Texts + text), skin.Heading).Rect().Fill();

        Slider Volume(string icon, string text, float after)
        {
            const float picture = 24, words = 92, knob = 12;
            var line = Line(text, skin.RowHeight, after);
            line.Show(skin.Icon(icon), "Icon").Rect().At(new(0, 0.5f), Vector2.Zero, picture, picture);
            line.Write(stage.Text(SetupDialog.Texts + text), skin.Body).Rect().Fill(new Edges(picture + 10, 0, 0, 0));
            var slider = line.Slider();
            // The slider begins at 24 + 10 + 92 + 12 = 138, behind picture and words, and ends 12
            // before the right edge: half-way knobs need that room at both ends.
            slider.Rect().Fill(new Edges(picture + 10 + words + knob, 0, knob, 0));
            return slider;
        }

        DropDown Choice(string text)
        {
            const float words = 126;
            var line = Line(text, skin.FieldHeight, skin.Gap);
            // The right edge is given as a distance, so the line's width less 126 leaves the words
            // just 126, where the drop-down begins.
            line.Write(stage.Text(SetupDialog.Texts + text), skin.Heading).Rect().Fill(new Edges(0, 0, line.Rect().Width - words, 0));
            var drop = line.DropDown();
            drop.Rect().Fill(new Edges(words, 0, 0, 0));
            return drop;
        }

        Toggle Check(string text)
        {
            var box = Line(text, skin.RowHeight, 0).CheckBox(stage.Text(SetupDialog.Texts + text));
            box.Rect().Fill();
            return box;
        }
    }

    private static void AddButtons(SceneObject on, SetupDialog dialog)
    {
        var skin = on.Skin();
        var buttons = on.Add("Buttons");
        buttons.Rect().AlongBottom(skin.ButtonHeight);
        buttons.Add<Row>().Spacing = skin.Gap;
        dialog.ResetChatButton = Small("chat", "ResetChatButton", SetupDialog.Texts + "reset.chat");
        dialog.SupportButton = Small("quill", "SupportButton", "initialize_game.support_dialog.caption");
        dialog.ChangeCharacterButton = Large("ChangeCharacterButton", "hints.change_character");
        dialog.ExitButton = Large("ExitButton", "hints.exit");

        // Takes the whole key of the hint, because the support button borrows its text from
        // another dialog; Large puts the settings' prefix in front itself.
        Button Small(string icon, string name, string hint)
        {
            var button = buttons.PictureButton(skin.Icon(icon), name: name);
            button.Object.FixWidth(skin.ButtonHeight);
            button.Object.Explain(hint);
            return button;
        }

        Button Large(string name, string text)
        {
            var button = buttons.Button(on.Stage.Text(SetupDialog.Texts + text), name: name);
            // With no preferred width and equal shares, the large buttons divide the remaining
            // room evenly, however long their captions are.
            button.Object.Need<LayoutItem>().PreferredWidth = 0;
            button.Object.Need<LayoutItem>().ShareOfWidth = 1;
            return button;
        }
    }
}
