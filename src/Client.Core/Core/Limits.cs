namespace Ostrel.Client;

/// <summary>
/// A server may name any number. What is drawn, kept or downloaded for it ends here, so that a wrong one costs neither the picture nor
/// the machine's memory. All of these numbers stand here, and no real game comes near one.
/// </summary>
public static class Limits
{
    /// <summary>Stones for the steps and blows of a phase.</summary>
    public const int TimeUnits = 50;

    /// <summary>Levels of a profession, and of a clan's buildings.</summary>
    public const int Levels = 100;

    /// <summary>Places in a team for a tournament.</summary>
    public const int TeamPlaces = 50;

    /// <summary>Places of a map. Each pair of them may be joined by a way.</summary>
    public const int MapPlaces = 1024;

    /// <summary>Letters that a box shows. With more it would hide its own buttons.</summary>
    public const int BoxLetters = 1500;

    /// <summary>The longer side of a picture from the web. Faces are small.</summary>
    public const int PictureSide = 2048;

    /// <summary>Bytes of news, a picture or a list of files, also when it is unpacked.</summary>
    public const int AnswerBytes = 16 << 20;

    /// <summary>Bytes of a page that is shown inside the game.</summary>
    public const int PageBytes = 1 << 20;

    /// <summary>Bytes of a download, which may hold many packages, and of one package on the disk.</summary>
    public const int DownloadBytes = 1 << 30, PackageBytes = 1 << 28;
}
