/*
 * Shows hints and notifications in their various shapes. HintsGallery lets the pointer bring up
 * one hint and opens the rest directly through their providers at computed places, since a single
 * pointer can rest on only one thing. The toast scenes share one Open and differ in Show. Effects
 * is also used by other scenes that need the description of an effect.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Short texts beside what they explain. In the game there is one at a time; here each stays where it opened.</summary>
public sealed class HintsGallery : DialogGallery
{
    public override string Name => "hints";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var canvas = on.Stage.Find("Canvas")!;
        var bag = canvas.PictureButton(on.Drawing("bag"));
        bag.Rect().UpperLeft(40, 104, 56, 56);
        // Gives the object a hotkey owner before the hint is attached, so the key name B is there
        // when the hint is asked for.
        bag.Object.Add<BagButton>();
        // The platform is set by hand, so the hint doesn't depend on the machine the gallery runs
        // on.
        HintManager.InitHint(bag.Object, EHintType.BUTTONS, 2).Platform = EPlatform.Standalone;
        var bar = canvas.Bar(Liquid.Green, thin: true);
        bar.Rect().UpperLeft(40, 300, 120, 8);
        bar.Value = 0.64f;
        var silver = canvas.Build("Silver", static one => one.Amount<DialogPrice>());
        silver.Rect().UpperLeft(40, 470, 90, 34);
        silver.Initialize(ECurrencyType.Talls, 350, addHint: true);
        // Rests on the bag, which covers 40 to 96 across and 104 to 160 down. The wait after it
        // gives the hint time to open.
        on.Hand?.Point(76, 138);
        yield return Wait.Seconds(0.7);
        // Placed over the silver price made above. This and the following hints are shown without
        // the pointer, which stays on the bag.
        on.Get<HintManager>().GetHintProvider(EHintType.CURRENCY)!.ShowHint(EHintType.CURRENCY, 1, 0, PlaceOf(on, 76, 482), null);
        // Only 30 above the lower edge, where a long text has little room, so the hint has to find
        // a place inside the window.
        on.Get<HintManager>().GetHintProvider(EHintType.NAME_DESCRIPTION)!.ShowHint(PlaceOf(on, 1270, 690), null, on.Stage.Text("tooltip.toppanel.3", 640, 1000));
        on.Get<HintManager>().GetHintProvider(EHintType.COMMON)!.ShowHint(PlaceOf(on, 76, 304), null, on.Stage.Text("tooltip.toppanel.3", 640, 1000));
        var skill = on.Stage.Prefabs().Make<SkillHintDialog>();
        // Set before ShowDialog, so that the hint opens in its place and doesn't have to move
        // there.
        skill.Object.Get<HintPositioner>()!.Position = PlaceOf(on, 480, 140);
        skill.ShowDialog(new(on.Get<AtlasUtils>().GetSquareSkillIcon(68), 2, $"{on.Get<ResourceStrings>().GetSkillName(68)}\n({on.Get<ResourceStrings>().GetMasteryLevelName(2)})",
            on.Get<DynamicHintHelper>().PrepareActionDescription(on.Stage.Text("abilities.ability68.description"), Effects(12))), ECanvasType.Hint);
    }

    /// <summary>
    /// Smallest and largest effect are the same, so the description has one number to show and not
    /// a range.
    /// </summary>
    internal static ActionEffectDescriptionMessage Effects(int effect) => new() { ActionEffectItems = [new() { EffectType = 2, MinEffect = effect, MaxEffect = effect }] };

    /// <summary>
    /// Turns a place counted from the top left, on a canvas 720 high, into surface units counted
    /// from the bottom. With a surface twice as wide as the canvas, 480, 140 becomes 480, 580 and
    /// then 960, 1160. Both axes use the scale of the width, which holds as long as the surface
    /// keeps the canvas's proportions.
    /// </summary>
    private static Vector2 PlaceOf(GalleryStage on, float x, float y) => new Vector2(x, 720 - y) * on.Stage.Service<ISurface>().Size.X / Canvas.Width;

    /// <summary>
    /// Exists only to give the bag a key name for its hint.
    /// </summary>
    private sealed class BagButton : Component, IHotkeyOwner
    {
        public string KeyName => "B";
    }
}

/// <summary>A spell that can be learned, although there is too little mana for it.</summary>
public sealed class SpellHintGallery : DialogGallery
{
    public override string Name => "hints-spell";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The two masks are independent: one says that mana is lacking for use, the other that
        // learning is offered. That is how both can appear in one hint.
        on.Stage.Dialogs().Show<ContextQuickButtonHintDialog, ContextQuickButtonHintDialogParams>(new(new()
        {
            HintType = (int)EHintType.SPELL, Id = 16, Phase = 2, Side = 2, Probability = 90, AddRank = 12, Manacost = 20,
            CanUseMask = (int)ERequiredUseThingConditions.MANA_REQUIRED, ActionsMask = (int)EThingActionButton.LEARN_MAGIC,
            ActionEffectMessage = HintsGallery.Effects(27),
        }, EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION, new() { Talls = 350 }, null));
        yield break;
    }
}

/// <summary>The server has refused, in words of its own.</summary>
public class ToastGallery : DialogGallery
{
    public override string Name => "toast";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        // The call goes to the derived class, so a new kind of toast needs only its own Show.
        Show(on);
        yield break;
    }

    protected virtual void Show(GalleryStage on) => on.Stage.ShowErrorNotification("messages.underground.level", 14);
}

/// <summary>
/// Uses the information notification where the base scene shows an error, so the two looks can be
/// compared.
/// </summary>
public sealed class ToldGallery : ToastGallery
{
    public override string Name => "toast-told";
    public override bool AlsoLarge => false;
    protected override void Show(GalleryStage on) => on.Stage.ShowInformationNotification("tournament.empty");
}

/// <summary>Longer than two thirds of the window, and with markup that has to be shown as text.</summary>
public sealed class LongToastGallery : ToastGallery
{
    public override string Name => "toast-long";
    public override bool HasWords => false;
    /// <summary>
    /// Passes the sentence itself where the base scene passes a key with an argument. The tags have
    /// to survive as visible characters.
    /// </summary>
    protected override void Show(GalleryStage on) => on.Stage.ShowErrorNotification(
        "<size=300%>You can't</size> put a <b>horse</b> into the chest while somebody is sitting on it, and certainly not while he is still arguing with the guard about the price of hay.");
}
