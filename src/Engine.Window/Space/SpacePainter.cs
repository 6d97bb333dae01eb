using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws the world with OpenGL: for each camera its place, and what stands in it.</summary>
/// <param name="isPatient">Finishes each frame, instead of spreading work over several: for pictures that are looked at one by one.</param>
public sealed class SpacePainter(GlSurface surface, GL gl, bool isPatient = false) : ISpace, IDisposable
{
    private readonly Tools _tools = new(gl, isPatient);

    public bool Draw(View view)
    {
        // A place is brought to the graphics card even then: the game may wait for it.
        if (surface.IsHidden && view.Camera.Picture is null && view.Place is not { IsReady: false }) return true;
        _tools.Tidy();
        var target = surface.Interrupt();
        if (view.Place is not { Data: not null } place)
        {
            Keep(view, static tools => new StudioPicture(tools)).Draw(view, target);
            return true;
        }
        target.AddDepth();
        var scenery = (Scenery)(place.DrawingData ??= new Scenery(_tools, place));
        if (!Keep(view, static tools => new Backdrop(tools)).Draw(view, scenery, target)) return false;
        if (view.Camera.Blur > 0) Soften(target, view.Camera.Blur);
        if (!place.IsReady && !isPatient) GiveBackMemory();
        return true;
    }

    /// <summary>Reading a place leaves more behind than it keeps. It is cleared away while a loading screen still covers the view.</summary>
    private void GiveBackMemory()
    {
        // It comes back by itself if another shader is needed. Drivers that know no OpenGL 4.1 may lack the command.
        if (gl.Context.TryGetProcAddress("glReleaseShaderCompiler", out _)) gl.ReleaseShaderCompiler();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        LargeBlocks.Tidy();
    }

    private void Soften(FrameBuffer picture, float blur)
    {
        using var soft = _tools.Blur.Soften(picture, blur);
        soft.CopyTo(picture);
    }

    /// <summary>What this camera needs from frame to frame. Another kind takes its place when a place comes or goes.</summary>
    private T Keep<T>(View view, Func<Tools, T> make) where T : class, IDisposable
    {
        if (view.DrawingData is T kept) return kept;
        view.DrawingData?.Dispose();
        view.DrawingData = kept = make(_tools);
        return kept;
    }

    public void Dispose() => _tools.Dispose();
}
