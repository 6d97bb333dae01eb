namespace Ostrel.Engine.Space;

/// <summary>The side that draws the world: the window's graphics card, or a test that only looks at what it is given.</summary>
public interface ISpace
{
    /// <summary>
    /// Draws what one camera sees into whatever the surface draws into at this moment. False while a place is still on its
    /// way to the graphics card, which may take several frames: then nothing is drawn.
    /// </summary>
    bool Draw(View view);
}
