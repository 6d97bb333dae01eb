using Ostrel.Engine;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

/// <summary>A stage with a space that isn't drawn: 1280 x 720 pixels, and a list of what each frame was asked to draw.</summary>
internal sealed class World : ISpace
{
    public World()
    {
        Stage = new(Log, new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Log.Written += entry => { if (entry.Kind is LogKind.Error or LogKind.Exception) Errors.Add(entry.Message); };
        Stage.Provide<ISpace>(this);
    }

    public Log Log { get; } = new();
    public Stage Stage { get; }
    public List<string> Errors { get; } = [];

    /// <summary>Names of the cameras that drew in the last frame.</summary>
    public List<string> Drawn { get; } = [];

    /// <summary>Looks at what is drawn.</summary>
    public Action<View>? Drawing { get; set; }

    public Camera Camera(string name = "camera", Vector3 at = default, Vector3 target = default)
    {
        var camera = Stage.Create(name).Add<Camera>();
        camera.Transform.Position = at;
        camera.Transform.LookAt(target);
        return camera;
    }

    public void Turn(double seconds = 0.04)
    {
        Drawn.Clear();
        Stage.Turn(seconds);
        Assert.Empty(Errors);
    }

    bool ISpace.Draw(View view)
    {
        Drawn.Add(view.Camera.Object.Name);
        Drawing?.Invoke(view);
        return true;
    }
}
