using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>The names of all that answers in a place. Each is shown while the pointer is on its thing.</summary>
public sealed class NameSigns : Component
{
    private const int Order = -2; // below all panels, and below Iskra's words
    private const float Height = 34, SideRoom = 20, EdgeRoom = 8;

    /// <summary>The height of the hero's panel and the party at the window's upper edge.</summary>
    private const float TopRoom = 150;

    /// <summary>Where names stand on things that the place knows by itself.</summary>
    public IReadOnlyList<Caption> Captions { get; set; } = [];

    public static NameSigns Build(Stage stage, IReadOnlyList<Caption> captions)
    {
        var canvas = Canvas.Create(stage, "cityTextCanvas", Order);
        canvas.TakesInput = false;
        canvas.Object.Add<StaticCanvasFitter>();
        var signs = canvas.Object.Add<NameSigns>();
        signs.Captions = captions;
        return signs;
    }

    /// <param name="text">The name; a place may have a better one.</param>
    public void Add(SceneObject thing, string? text)
    {
        var caption = Captions.FirstOrDefault(caption => caption.Thing == thing.Name);
        var plate = Object.Surface("sign", caption.Name ?? thing.Name);
        var label = plate.Write(text ?? "", this.Skin().Heading.At(19), AlignX.Middle);
        label.Rect().Fill();
        foreach (var side in (float[])[0, 1]) plate.Show(this.Skin()["stone-bronze"], "Stone").Rect().At(new(side, 0.5f), new(side == 0 ? 5 : -5, 0), 10, 10);
        plate.Active = false;
        var sign = thing.Add<NameSign>();
        (sign.Plate, sign.Label, sign.At) = (plate, label, caption.Name is null ? null : caption.At);
    }

    /// <summary>Shows the name of its thing.</summary>
    private sealed class NameSign : Component, IHoverHandler
    {
        public SceneObject Plate { get; set; } = null!;
        public Label Label { get; set; } = null!;
        public Vector3? At { get; set; }

        public void OnEnter(PointerEvent e)
        {
            if (Label.Text == "" || Camera.Main(Stage) is not { } camera) return;
            Plate.Active = true;
            var width = Label.OwnSize.X + SideRoom * 2;
            Plate.Rect().At(new(0.5f), Vector2.Zero, width, Height);
            var (at, unit) = (camera.ToScreen(At ?? Above()), Plate.Transform.Scale.X);
            var (half, high) = ((width / 2 + EdgeRoom) * unit, At is null ? at.Y + Height / 2 * unit : at.Y);
            Plate.Transform.Position = new(Math.Clamp(at.X, half, MathF.Max(half, camera.Size.X - half)), MathF.Min(high, camera.Size.Y - TopRoom * unit), 0);
        }

        public void OnLeave(PointerEvent e) => Plate.Active = false;

        protected override void OnDisabled()
        {
            if (Plate.IsAlive()) Plate.Active = false;
        }

        private Vector3 Above()
        {
            if (Object.GetInTree<Collider>() is not { } body) return Transform.Position;
            var (low, high) = body.Bounds;
            return body.Transform.ToWorld(new Vector3((low.X + high.X) / 2, high.Y, (low.Z + high.Z) / 2));
        }
    }
}
