/*
 * Builds the scene of a quest dialog and hands its parts to the QuestDialog that fills them later.
 * Build makes the window and a column for the words, then AddSpeaker, AddSpeech, AddAnswers and
 * AddTravel each create one part and set the dialog's properties for it. The last three add to the
 * same column, so their order is the order on the screen. The properties start as null, so these
 * steps must all have run before Reset uses them.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Quests;

/// <summary>The speaker stands in the window, as large as life; his words and the answers stand beside him.</summary>
internal static class QuestDialogLayout
{
    /// <summary>
    /// 620 - 2 * 28 - 18 = 546: the width of the words without the card's side padding and 18 more.
    /// QuestDialog.SetGoalText measures long texts at this width, so it has to match the space the
    /// text really gets.
    /// </summary>
    internal const float LongTextWidth = WordsWidth - Padding * 2 - 18;

    private const float Width = 1190, WordsWidth = 620, Padding = 28, FigureWidth = 1300, FigureMiddle = 266, ManyAnswers = 216, Glow = 620;

    public static QuestDialog Build(SceneObject on)
    {
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var dialog = on.Add<QuestDialog>();
        var talk = on.Add("Talk");
        var transform = talk.Rect();
        (transform.AnchorMin, transform.AnchorMax) = (new(0.5f, 0), new(0.5f, 1));
        (transform.OffsetMin, transform.OffsetMax) = (new(-Width / 2, 0), new(Width / 2, 0));
        AddSpeaker(talk, dialog);
        var words = talk.Add("Words");
        words.Rect().At(new(1, 0.5f), Vector2.Zero, WordsWidth, 0);
        words.Add<Column>().Spacing = 14;
        words.Add<SizeFitter>().Height = Fit.Preferred;
        // QuestDialog looks this canvas up through DialogWindow before it is shown and raises its
        // order by one, which puts the words in front of the speaker. Without it the lookup would
        // find nothing.
        words.Add<Canvas>();
        dialog.DialogWindow = words;
        AddSpeech(words, dialog);
        AddAnswers(words, dialog);
        AddTravel(words, dialog);
        // Comes last because it clears both lists and hides wrappers made above. A new dialog so
        // starts without counters, answers or a way to travel.
        dialog.Reset();
        return dialog;
    }

    private static void AddSpeaker(SceneObject talk, QuestDialog dialog)
    {
        var glow = talk.Show(talk.Skin()["glow"], "Glow");
        glow.Colour = talk.Skin().Tone("sunlight").Fade(0.34f);
        glow.Rect().LowerLeft(-40, 40, Glow, Glow);
        dialog.Speaker = talk.Build("Speaker", Speaker.Build);
        // 266 - 1300 / 2 = -384: the figure begins outside the talk's left edge, so that its
        // middle stands 266 inside.
        dialog.Speaker.Rect().AlongLeft(FigureWidth, FigureMiddle - FigureWidth / 2);
    }

    private static void AddSpeech(SceneObject words, QuestDialog dialog)
    {
        var skin = words.Skin();
        var card = words.Surface("card", "Speech");
        var column = card.Add<Column>();
        (column.Padding, column.Spacing) = (new(Padding, 20, Padding, 24), 10);
        var tip = card.Show(skin["speech-tip"], "Tip");
        tip.Rect().UpperLeft(-19, 74, 24, 32);
        // Takes the tip out of the card's column, so that it keeps its place at the left edge and
        // moves no text.
        tip.Object.Add<LayoutItem>().LeftOut = true;
        dialog.CaptionText = card.Write("", skin.Letters("card-name").At(26), name: "CaptionText");
        dialog.CloseButton = card.CardCross();
        dialog.SmallGoalTextWrapper = card.Add("SmallGoalTextWrapper");
        dialog.SmallGoalTextWrapper.Add<Column>();
        dialog.SmallGoalText = dialog.SmallGoalTextWrapper.WriteLong("", skin.Paper.At(19), name: "SmallGoalText");
        dialog.LargeGoalTextWrapper = card.Add("LargeGoalTextWrapper");
        // SetGoalText fetches this item to set the height of a long text, which is 262 at most;
        // what is longer scrolls.
        dialog.LargeGoalTextWrapper.Add<LayoutItem>();
        dialog.LargeGoalText = ScrollingColumn(dialog.LargeGoalTextWrapper).Object.WriteLong("", skin.Paper.At(17), name: "LargeGoalText");
        dialog.QuestCounterWidgetManager = card.Add("QuestCounters").Add<QuestCounterWidgetManager>();
        dialog.QuestCounterWidgetManager.Object.Add<Column>().Padding = new(0, 6, 0, 0);
        dialog.QuestCounterWidgetManager.WidgetPrefab = QuestCounter.Build;
    }

    private static void AddAnswers(SceneObject words, QuestDialog dialog)
    {
        const float gap = 8;
        dialog.ResponsesPanel = words.Add("ResponsesPanel");
        dialog.ResponsesPanel.Add<Column>();
        dialog.FewForwardsWidgetManagerWrapper = dialog.ResponsesPanel.Add("FewForwards");
        dialog.FewForwardsWidgetManagerWrapper.Add<Column>().Spacing = gap;
        dialog.FewForwardsWidgetManager = dialog.FewForwardsWidgetManagerWrapper.Add<QuestForwardWidgetManager>();
        dialog.ManyForwardsWidgetManagerWrapper = dialog.ResponsesPanel.Add("ManyForwards");
        // The height is fixed, so more answers make the list scroll and not the window grow.
        dialog.ManyForwardsWidgetManagerWrapper.Add<LayoutItem>().PreferredHeight = ManyAnswers;
        var list = ScrollingColumn(dialog.ManyForwardsWidgetManagerWrapper);
        list.Spacing = gap;
        dialog.ManyForwardsWidgetManager = list.Object.Add<QuestForwardWidgetManager>();
        // The list sits on the scrolled content, so the scroll area is its parent.
        dialog.ManyForwardsWidgetManager.ParentScrollRect = list.Object.Parent!.Get<ScrollArea>();
        dialog.FewForwardsWidgetManager.WidgetPrefab = dialog.ManyForwardsWidgetManager.WidgetPrefab = QuestForwardWidget.Build;
    }

    /// <summary>The way there and its price on one button.</summary>
    private static void AddTravel(SceneObject words, QuestDialog dialog)
    {
        var skin = words.Skin();
        dialog.TravelButtonWrapper = words.Add("TravelButtonWrapper");
        dialog.TravelButtonWrapper.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight;
        dialog.TravelButton = dialog.TravelButtonWrapper.Button("", Role.Primary, skin.Icon("signpost"), name: "TravelButton");
        dialog.TravelButton.Rect().Fill();
        dialog.TravelButtonText = dialog.TravelButton.Caption();
        var letters = skin.Strong.At(19).In(skin.Tone("on-amber")) with { Shadow = false };
        dialog.TravelPrice = dialog.TravelButton.Object.Build("Price", one => one.Amount<DialogPrice>(letters));
        dialog.TravelPrice.Rect().At(new(1, 0.5f), new(-22, 0), 90, 30);
        dialog.TravelPrice.Object.Get<Row>()!.AlignX = AlignX.Right;
    }

    private static Column ScrollingColumn(SceneObject wrapper)
    {
        var area = wrapper.Scroll();
        area.Object.Parent!.Rect().Fill();
        // The content grows with what it holds while the area keeps the wrapper's size, and that
        // difference is what scrolls.
        area.Content!.Object.Add<SizeFitter>().Height = Fit.Preferred;
        return area.Content.Object.Add<Column>();
    }
}
