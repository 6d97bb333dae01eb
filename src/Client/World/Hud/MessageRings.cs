namespace Ostrel.Client.World;

/// <summary>The mark for news: rings that leave a button, one after another, while something behind it waits to be read.</summary>
public sealed class MessageRings : Component
{
    private const int Count = 3;
    private const float Farthest = 13, SecondsToFade = 2.1f;

    public static MessageRings Build(SceneObject button)
    {
        var rings = button.Add("Rings");
        rings.Rect().Fill();
        rings.Add<Canvas>().TakesInput = false; // of its own, so that nothing else is drawn anew
        for (var i = 0; i < Count; i++) rings.Show(rings.Skin()["ring"], "Ring");
        rings.Active = false;
        return rings.Add<MessageRings>();
    }

    protected override void OnEnabled() => OnUpdate();

    protected override void OnUpdate()
    {
        for (var i = 0; i < Count; i++)
        {
            var away = (float)(Stage.Time.RealNow / SecondsToFade + (float)i / Count) % 1;
            var ring = Object.Children[i];
            ring.Rect().Fill(-Farthest * away);
            ring.Get<Picture>()!.Colour = Colour.White.Fade(1 - away);
        }
    }
}
