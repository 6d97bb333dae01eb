namespace Ostrel.Client.Interface;

/// <summary>Shows hints of one or more types.</summary>
public interface IHintProvider
{
    /// <summary>Shows the hint with this id at a point of the window. Gives it back, unless it opens later or elsewhere.</summary>
    /// <param name="source">What the hint belongs to, if it stands on the screen.</param>
    SceneObject? ShowHint(EHintType hintType, int id, int subId, Vector2 position, SceneObject? source);

    /// <summary>Shows a text that is ready.</summary>
    SceneObject? ShowHint(Vector2 position, SceneObject? source, string text) => null;
}
