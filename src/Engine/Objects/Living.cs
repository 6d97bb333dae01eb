using System.Diagnostics.CodeAnalysis;

namespace Ostrel.Engine;

/// <summary>Something that can be destroyed while others still hold it. Ask <see cref="Life.IsAlive"/> before using what may be gone.</summary>
public abstract class Living
{
    public bool IsDestroyed { get; internal set; }

    /// <summary>True if it goes at the end of this frame. Until then it is still there and can be seen.</summary>
    public bool IsEnding { get; internal set; }
}

public static class Life
{
    /// <summary>False for null and for what was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Living? thing) => thing is { IsDestroyed: false };

    /// <summary>Null when it was destroyed, so that "?." and "??" treat both alike.</summary>
    public static T? OrNull<T>(this T? thing) where T : Living => thing.IsAlive() ? thing : null;
}
