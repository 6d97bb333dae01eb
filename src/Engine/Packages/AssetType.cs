namespace Ostrel.Engine.Packages;

/// <summary>Everything that a package may hold. Nothing else is read, and nothing in a package is ever run.</summary>
public enum AssetType
{
    /// <summary>Plain UTF-8 text.</summary>
    Text,
    /// <summary>What the game says in one language: a JSON list of Key and Value.</summary>
    Texts,
    /// <summary>Rows of named fields, as JSON.</summary>
    Table,
    /// <summary>Lists of names, as JSON.</summary>
    Strings,
    /// <summary>A rectangle of a picture.</summary>
    Sprite,
    /// <summary>A whole picture.</summary>
    Texture,
    /// <summary>A typeface.</summary>
    Font,
    /// <summary>A sound or a piece of music.</summary>
    Sound,
    Mesh,
    /// <summary>How a surface is drawn.</summary>
    Material,
    Skeleton,
    Clips,
    /// <summary>Meshes, skeleton and clips that belong together.</summary>
    Figure,
    /// <summary>A baked scene with its light.</summary>
    Place,
    /// <summary>What a spell or a blow looks like.</summary>
    Effect,
    /// <summary>The pictures that effects are made of.</summary>
    EffectSheet,
}
