using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// Takes the portraits in content/faces: heads of people as their figures are now, see-through around them, without
/// what they hold.
/// </summary>
public static class FaceCamera
{
    private const int Pixels = 256, Triangles = 34000;

    /// <summary>From the front left, and bright around: a face has to be read at the size of a thumbnail.</summary>
    private static readonly FigureLight Light = new(
        Vector3.Normalize(new(-0.55f, 0.50f, 1.0f)), new(1.42f, 1.17f, 0.90f), new(0.50f, 0.58f, 0.72f), new(0.34f, 0.26f, 0.19f), new(1.2f, 1.45f, 1.7f));

    /// <param name="keys">Of the table of people.</param>
    public static void Take(IEnumerable<string> keys)
    {
        foreach (var key in keys)
        {
            var (figure, turn) = (People.All[key](Detail.Near), People.All.Keys.ToList().IndexOf(key) % 2 == 0 ? 24 : -24);
            var (data, head) = Posed(key, figure, turn);
            // What a half clear pixel takes from its ground tells how clear it is.
            var (onBlack, onWhite) = (Shoot(data, figure, head, turn, Colour.Black), Shoot(data, figure, head, turn, Colour.White));
            Save(Repository.PathOf($"content/faces/{key}.png"), onBlack, onWhite);
        }
    }

    private static (FigureData Data, Vector3 Head) Posed(string key, Figure figure, float turn)
    {
        var pose = figure.Idle with
        {
            Spine = figure.Idle.Spine * 0.3f, Head = new(2, turn * 0.25f, -2), HipsTurn = Vector3.Zero, Left = Clips.Loose, Right = Clips.Loose,
        };
        var clip = Tracks.Bake("portrait", figure.Solver, 1, true, _ => figure.Solver.Solve(pose));
        var mesh = figure.Merge(held: false).Dyed(figure.Tints).Thinned(Triangles).Mesh(key);
        return (new(key, [new(mesh, MaterialData.Plain, Fine: true)])
        {
            Skeleton = figure.Body.Skeleton.Data(), Clips = [clip], Animator = new("portrait", [], [new("portrait", "portrait")], []),
        }, figure.Solver.PlaceOf(Bone.Head));
    }

    private static byte[] Shoot(FigureData data, Figure figure, Vector3 head, float turn, Colour ground)
    {
        var stage = new Stage(new Log());
        using var camera = new WindowCamera(stage, Pixels, Pixels) { FrameSeconds = 0.1 };
        stage.Provide(camera.Surface);
        stage.Parts.Add(new CanvasSystem(stage, camera.Surface));
        var canvas = Canvas.Create(stage, "Canvas", 0).Object;
        canvas.Add<Picture>().Colour = ground;
        var window = canvas.Add("Portrait").Add<Portrait>();
        window.Rect().Fill();
        (window.Light, window.Span) = (Light, SpanOf(figure, head.Y));
        var body = FigureBuilder.Build(stage, data, fine: true);
        body.SetParent(window.Stand);
        var way = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        (body.Transform.LocalTurn, body.Transform.LocalPosition) = (way, new(-Vector3.Transform(head, way).X, 0, 0));
        for (var i = 0; i < 4; i++) camera.Turn();
        return camera.Surface.Read(out _, out _);
    }

    /// <summary>From the shoulders to a little above hair or hat. Very tall hats lose their tips.</summary>
    private static (float, float) SpanOf(Figure figure, float head)
    {
        var (size, rest) = (figure.Body.Build.Head, figure.Body.Skeleton[Bone.Head].Y);
        var top = (figure.Merge(held: false).Vertices.Max(v => v.Position.Y) - rest) / size;
        return (head - 0.43f * size, head + Math.Clamp(top + 0.1f, 1.27f, 1.46f) * size);
    }

    private static void Save(string path, byte[] onBlack, byte[] onWhite)
    {
        using var picture = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        var to = picture.GetPixelSpan();
        for (var i = 0; i < to.Length; i += 4)
        {
            onBlack.AsSpan(i, 3).CopyTo(to[i..]);
            to[i + 3] = (byte)Math.Clamp(255 - onWhite[i + 1] + onBlack[i + 1], 0, 255);
        }
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
