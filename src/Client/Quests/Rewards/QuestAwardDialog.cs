/*
 * Builds the reward window in code and plays its opening. Build lays out the tree once and stores
 * its parts in the dialog's properties; InitializeDialog then fills them from the server's message
 * and hides the groups that have nothing to show. The header stays at zero scale until
 * OnAnimationComplite lets a gift shake, shrink away and give place to it. The things get their
 * delays when their cells are made, through the WidgetPrefab callback that AddThings sets, so that
 * callback has to be in place before items are added.
 */
using System.Globalization;

namespace Ostrel.Client.Quests;

/// <summary>Shows what a finished quest or a won tournament has brought: the amounts count up, and the things jump out one after another.</summary>
public sealed class QuestAwardDialog : BaseModalDialogWithCloseButton<QuestRewardResponseMessage>
{
    /// <summary>
    /// SecondsWrapped ties the effects together: the rays fade in and the gift shakes for that
    /// long, and the sparks, the header and the first things take their delay from it. Changing it
    /// moves all of them at once.
    /// </summary>
    private const float Width = 500, GiftSize = 128, SecondsToCount = 0.9f, SecondsBetweenThings = 0.16f, SecondsToJump = 0.35f,
        SecondsWrapped = 0.65f;
    private const int SparkCount = 26;

    private Picture _rays = null!;

    public Picture HeaderImage { get; set; } = null!;
    public Label CaptionText { get; set; } = null!;
    public Label CongratulationText { get; set; } = null!;
    public Label QuestNameText { get; set; } = null!;
    public DialogPrice Experience { get; set; } = null!;
    public PricePanel Cash { get; set; } = null!;
    public Label AwardCaption { get; set; } = null!;
    public SceneObject ThingsPanel { get; set; } = null!;
    public Button ConfirmButton { get; set; } = null!;
    public DialogDescriptionItemWidgetManager WidgetManager { get; set; } = null!;
    public SceneObject QuestRewardGroup { get; set; } = null!;
    public SceneObject CashGroup { get; set; } = null!;

    public static QuestAwardDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var dialog = on.Add<QuestAwardDialog>();
        var frame = on.Window("").Grow();
        frame.Object.Rect().Middle(Width, 0);
        (dialog.DialogWindow, dialog.QuestNameText, dialog.CloseButton) = (frame.Object, frame.Title, frame.Close);
        dialog.HeaderImage = frame.Crown(on.Stage.Resolve<AtlasUtils>().GetDialogHeader(EDialogHeaderType.QuestAwardHeader));
        dialog._rays = TurningRays.Behind(dialog.HeaderImage);
        // Transparent from the start, since the rays belong to the header, which isn't visible
        // yet; OnAnimationComplite fades them in.
        dialog._rays.Object.Need<Group>().Opacity = 0;
        var inside = frame.Inside;
        dialog.QuestRewardGroup = inside.Add("QuestRewardGroup");
        var line = dialog.QuestRewardGroup.Add<Row>();
        (line.Spacing, line.AlignX) = (6, AlignX.Middle);
        dialog.CaptionText = dialog.QuestRewardGroup.Write("", skin.Body.At(17).In(skin.Soft), name: "CaptionText");
        dialog.CongratulationText = dialog.QuestRewardGroup.Write("", skin.Body.At(17).In(skin.Soft), name: "CongratulationText");
        dialog.AwardCaption = inside.Write("", skin.Body.In(skin.Muted), AlignX.Middle, "AwardCaption");
        dialog.AddAmounts(inside);
        dialog.AddThings(inside);
        dialog.ConfirmButton = inside.BigButton(on.Stage.Text("dialog.button.get"), name: "ConfirmButton");
        dialog.ConfirmButton.Rect().Size = new(0, skin.BigButtonHeight);
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(QuestRewardResponseMessage reward)
    {
        CaptionText.Text = this.Text("quests.reward_dialog.caption");
        CongratulationText.Text = this.Text("quests.reward_dialog.congratulation");
        AwardCaption.Text = $"{this.Text("quests.reward_dialog.award")}:";
        // Scaled to nothing rather than made inactive, so that the header keeps its position, from
        // which the gift takes its height later.
        HeaderImage.Transform.LocalScale = new(0, 0, 1);
        ConfirmButton.Clicked += Close;
        QuestRewardGroup.Active = reward.Name is not null;
        // Without a quest name the caption moves up into the title, and the group that would have
        // held it is hidden. This reads CaptionText, so the caption must be set before.
        QuestNameText.Text = reward.Name ?? CaptionText.Text;
        ShowAmounts(reward.Experience, reward.Cash);
        ThingsPanel.Active = reward.Items.Count > 0;
        WidgetManager.AddItems(reward.Items);
        // Has to come after ShowAmounts and the line for ThingsPanel, because it reads the flags
        // that they set: the heading goes only when there are neither things nor amounts.
        AwardCaption.Object.Active = ThingsPanel.Active || CashGroup.Active;
    }

    protected override Button? MainButton => ConfirmButton;

    /// <summary>A present trembles and bursts open.</summary>
    protected override void OnAnimationComplite()
    {
        _rays.Object.FadeTo(1, SecondsWrapped);
        var gift = HeaderImage.Object.Parent!.Show(this.Skin().Icon("gift"), "Gift").Object;
        // The gift shares its parent with the header, so it is left out of the layout; otherwise
        // the window's contents would shift when it comes and goes.
        gift.Add<LayoutItem>().LeftOut = true;
        gift.Rect().Around(new(0.5f, 1), new(0, HeaderImage.Rect().AnchoredPosition.Y), GiftSize, GiftSize);
        gift.Shake(7, SecondsWrapped);
        gift.ScaleTo(0, 0.12f).After(SecondsWrapped);
        // Shrinking begins at 0.65 s and takes 0.12 s, so it ends at 0.77 s; the gift is destroyed
        // at 0.8 s, just after that.
        gift.Destroy(after: SecondsWrapped + 0.15f);
        Sparks.Burst(HeaderImage.Object, SparkCount, SecondsWrapped);
        JumpOut(HeaderImage.Object, SecondsWrapped);
        this.Resolve<AudioManager>().PlayUISound("CoinsSound");
    }

    private void AddAmounts(SceneObject inside)
    {
        const float height = 56, gap = 34;
        var skin = inside.Skin();
        CashGroup = inside.Surface("well", "CashGroup");
        CashGroup.Add<LayoutItem>().PreferredHeight = height;
        var row = CashGroup.Add<Row>();
        (row.Spacing, row.AlignX, row.AlignY, row.StretchesAcross) = (gap, AlignX.Middle, AlignY.Middle, false);
        Experience = CashGroup.Build("Experience", static one => one.Amount<DialogPrice>(one.Skin().Strong.At(22)));
        Cash = CashGroup.Price(skin.Strong.At(22), AlignX.Middle, "Cash");
    }

    private void AddThings(SceneObject inside)
    {
        const float cell = 76, gap = 14, width = 132, name = 40;
        ThingsPanel = inside.Add("ThingsPanel");
        ThingsPanel.Add<LayoutItem>().PreferredHeight = cell + name;
        var row = ThingsPanel.Add<Row>();
        (row.Spacing, row.AlignX, row.KeepsSizes) = (gap, AlignX.Middle, true);
        WidgetManager = ThingsPanel.Add<DialogDescriptionItemWidgetManager>();
        // Makes the cell for one thing. It is 116 high: 76 for the icon at the top and 36 for the
        // name at the bottom, which leaves 4 between them.
        WidgetManager.WidgetPrefab = one =>
        {
            var widget = one.Add<Prize>();
            one.Rect().Size = new(width, cell + name);
            widget.InteractiveIcon = one.Cell();
            widget.InteractiveIcon.Rect().Upper(0, cell, cell);
            widget.Name = one.WriteLong("", one.Skin().Small, AlignX.Middle, "Name");
            widget.Name.Rect().AlongBottom(name - 4);
            // The delay grows with the number of children in the panel, so each further thing
            // starts 0.16 s after the one before it. The time runs from the making of the cell,
            // not from the end of the window's animation.
            JumpOut(one, SecondsWrapped + ThingsPanel.Children.Count * SecondsBetweenThings);
            return widget;
        };
    }

    /// <summary>A thing with its name.</summary>
    private sealed class Prize : DialogDescriptionItemWidget
    {
        public Label Name { get; set; } = null!;

        public override void Initialize(DialogDescriptionItemMessage message)
        {
            base.Initialize(message);
            // Only for a thing is the id looked up as a thing's name; a prize of another type
            // keeps the empty label from the builder.
            if (message.ItemType == (int)EDialogDescriptionItemType.ITEM_TYPE_THING) Name.ShowNameOf(message.Id);
        }
    }

    private static void JumpOut(SceneObject thing, float after)
    {
        // The scale is set to zero at once, not after the delay, or the thing would be seen at
        // full size while it waits. Depth stays at 1.
        thing.Transform.LocalScale = new(0, 0, 1);
        thing.ScaleTo(1, SecondsToJump).With(Ease.Spring).After(after);
    }

    private void ShowAmounts(int experience, UserCashMessage? cash)
    {
        // Looks for the first currency that is given at all, not for an amount: with Talls null
        // and Gold 0 the chain yields 0, which is not null, so the cash counts as present. No
        // message, or one with all six null, gives false.
        var hasCash = cash is { } given && (given.Talls ?? given.Gold ?? given.ArtCrystals ?? given.Warrior ?? given.Trophy ?? given.Relicts) is not null;
        CashGroup.Active = experience != 0 || hasCash;
        Experience.Object.Active = experience != 0;
        Cash.Object.Active = hasCash;
        Experience.InitializeAsExperience(experience);
        // Runs after InitializeAsExperience because it overwrites the same label on the way up.
        // The cast cuts off fractions, so 59.9 is shown as +59.
        Experience.Object.Count(0, experience, SecondsToCount, now => Experience.Text.Text = string.Create(CultureInfo.InvariantCulture, $"+{(int)now}"));
        // The cash can't be null here, since hasCash is true only when the pattern above has
        // matched.
        if (hasCash) Cash.UpdatePrice(cash!.Convert());
    }
}
