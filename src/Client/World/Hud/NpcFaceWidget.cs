/*
 * Draws one quest giver as a cell of a grid: a glow, a portrait, a background and a status icon.
 * Build creates these parts once, and Show refills them from each message it is given. Show also
 * starts the Blink routine, which pulses the portrait for as long as the message asks for it.
 */
namespace Ostrel.Client.World;

/// <summary>The face of a person with a quest. For a new quest it lights up now and then, until the player has looked at it.</summary>
public sealed class NpcFaceWidget : ItemRenderer<NpcFaceMessageWrapper>
{
    private const double SecondsBetweenBlinks = 2;
    private const float SecondsOfBlink = 0.7f, Grown = 1.08f;

    private Picture _avatarImage = null!, _statusImage = null!, _background = null!, _glow = null!;
    private Routine? _blinking;

    public static NpcFaceWidget Build(SceneObject on)
    {
        var widget = on.Add<NpcFaceWidget>();
        on.Add<Button>(); // keys reach it
        widget._glow = on.Show(on.Skin()["glow"], "BlinkedFace");
        widget._glow.Rect().Fill(-20);
        widget._avatarImage = on.Add("Avatar").Add<Picture>();
        widget._avatarImage.Rect().Fill();
        widget._background = on.Show(null, "Background");
        widget._background.Rect().Fill();
        widget._statusImage = on.Show(null, "Status");
        widget._statusImage.Rect().LowerRight(-5, -7, 30, 30);
        return widget;
    }

    protected override void Show(NpcFaceMessageWrapper? data)
    {
        Object.Active = data is not null;
        if (data is null) return;
        var atlases = this.Resolve<AtlasUtils>();
        _avatarImage.Sprite = atlases.GetNpcAvatar(data.FaceMessage.Image);
        _background.Sprite = atlases.GetQuestNpcFaceBackground();
        _statusImage.Sprite = atlases.GetQuestStatusIcon((EQuestStatus)data.FaceMessage.Status);
        // A status without an icon hides the picture, and a later status that has one brings it
        // back.
        _statusImage.Object.Active = _statusImage.Sprite is not null;
        if (data.FaceMessage.NpcId is { } npcId) Object.Explain($"npc.{npcId}.name");
        // Only status 0 glows, at 0.6. For other statuses the glow stays in place but is faded to
        // 0.
        _glow.Colour = this.Skin().Material("amber").Light.Fade(data.FaceMessage.Status == 0 ? 0.6f : 0);
        // A cell can be shown again with another message. Without this stop, two routines would
        // scale the same portrait, and the old one would go on reporting to the old message.
        _blinking?.Stop();
        _blinking = Run(Blink(data));
    }

    private IEnumerator<Wait> Blink(NpcFaceMessageWrapper face)
    {
        while (face.NeedBlinked)
        {
            yield return Wait.Seconds(SecondsBetweenBlinks);
            // The flag may have been cleared during the wait, so it is read again before a pulse
            // starts.
            if (!face.NeedBlinked) yield break;
            _avatarImage.Object.ScaleTo(Grown, SecondsOfBlink / 2);
            yield return Wait.Seconds(SecondsOfBlink / 2);
            _avatarImage.Object.ScaleTo(1, SecondsOfBlink / 2);
            yield return Wait.Seconds(SecondsOfBlink / 2);
            // The message hears of a pulse only after the portrait is back at size 1. One round
            // takes 2 + 0.35 + 0.35 = 2.7 seconds.
            face.Blink();
        }
    }
}
