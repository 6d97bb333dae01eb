/*
 * Sets five name plates into the world before the camera, each farther and higher than the last,
 * to show how text reads at a distance.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Names that stand in the world, near and far, straight and at a slant.</summary>
public sealed class SignsScene : GalleryScene
{
    public override string Name => "signs";
    public override bool HasWorld => true;

    public override void Build(GalleryStage on) => FirstScreen.Create(on.Stage, "half_price_halt");

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => Camera.Main(on.Stage) != null);
        var camera = Camera.Main(on.Stage)!.Transform;
        for (var i = 0; i < 5; i++)
        {
            var sign = Canvas.CreateInWorld(on.Stage, $"Sign{i}");
            sign.Rect().Size = new(240, 40);
            sign.Transform.LocalScale = new(0.012f);
            // Sign 0 stands 9 ahead, moved by (3, 0); sign 4 stands 29 ahead, moved by (-3, 2).
            // The shift follows the axes of the world, not those of the camera.
            sign.Transform.Position = camera.Position + camera.Forward * (9 + i * 5) + new Vector3(3 - i * 1.5f, i * 0.5f, 0);
            sign.Transform.Turn = camera.Turn;
            // Only the last sign is slanted. This must follow the line above, which would
            // overwrite the extra turn.
            if (i == 4) sign.Transform.LocalTurn *= Angles.FromDegrees(new(0, 40, 0));
            var plate = sign.Object.Surface("plate");
            plate.Rect().Fill();
            plate.Write(on.Say($"Alda, level {i + 7}", $"Ратибор, уровень {i + 7}"), on.Skin.Strong, AlignX.Middle).Rect().Fill(new Edges(12, 0));
        }
    }
}
