namespace Ostrel.Tests.Gallery;

/// <summary>A screen, dialog or control shown alone: by a person in a window, by a test as a picture.</summary>
public abstract class GalleryScene
{
    /// <summary>What a person types, and the name of the picture: small letters and hyphens.</summary>
    public abstract string Name { get; }

    /// <summary>Whether a picture at 1920x1080 is wanted, too.</summary>
    public virtual bool AlsoLarge => false;

    /// <summary>Whether it shows words that differ in Russian.</summary>
    public virtual bool HasWords => true;

    /// <summary>Left out when all pictures are taken: it takes long, and shows what others show as well.</summary>
    public virtual bool OnlyWhenNamed => false;

    /// <summary>Whether a place of the world is to be seen. Its pictures are then taken in a window, which takes longer.</summary>
    public virtual bool HasWorld => false;

    /// <summary>Seconds that pass in each frame of a picture, for movements that have to be seen in fine steps. Null: as long as it takes.</summary>
    public virtual double? FrameSeconds => null;

    /// <summary>The world that the client talks to; null for a small one that accepts every player and knows prices and skills.</summary>
    public virtual WorldBeside? MakeWorld() => null;

    /// <summary>Makes the objects, as the game would.</summary>
    public abstract void Build(GalleryStage on);

    /// <summary>What a player would do before the picture is taken: press, type, wait.</summary>
    public virtual IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield break;
    }
}
