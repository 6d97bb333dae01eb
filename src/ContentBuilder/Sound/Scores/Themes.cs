/*
 * Holds the tunes and their chords as text for the score methods, which pass Chords to a section
 * and Tune to its melodies. The two strings of a theme belong together bar by bar: each has eight
 * bars parted by upright strokes, and a bar of the tune has one mark for each cell of the song's
 * bar, eight in the launch, smithy, travel and fight themes and six in the town and tower themes.
 * The same Tune also goes to the part below a melody, so an edit here reaches every pass of the
 * theme.
 */
namespace Ostrel.ContentBuilder.Sound.Scores;

/// <summary>A tune over its chords, written as <see cref="Music.Notation"/> says. Strong beats carry a note of the chord.</summary>
public sealed record Theme(string Chords, string Tune);

/// <summary>
/// All tunes of Ostrel. Every first theme opens with the same call: ground note, leap to the fifth, one step above it
/// (1 - 5 - 6). Only scale, metre and pace change, so a player knows the world from three notes.
/// </summary>
public static class Themes
{
    /// <summary>
    /// The first half stops on E5, open over Am; the second closes on the ground note D5.
    /// </summary>
    public static readonly Theme Launch = new(
        "Dm | G | F | Am | Dm | F | C | Dm",
        """
        D5 - - - A5 - - - | B5 - - A5 G5 - - - | A5 - - G5 F5 - E5 F5 | E5 - - - - - . . |
        D5 - - - A5 - - - | C6 - - B5 A5 - - - | G5 - - F5 E5 - C5 -  | D5 - - - - - . .
        """);

    /// <summary>
    /// Climbs from A5 through C6 and D6 to E6 at the start of bar six, its highest note. It ends on
    /// Am, and the score follows it with Dm.
    /// </summary>
    public static readonly Theme LaunchHope = new(
        "F | C | G | Am | F | C | G | Am",
        """
        A5 - - - C6 - - A5 | G5 - - - E5 - - - | G5 - - A5 B5 - - G5 | A5 - - - - - . . |
        A5 - - - C6 - - D6 | E6 - - D6 C6 - - - | B5 - - A5 G5 - B5 - | A5 - - - - - . .
        """);

    /// <summary>
    /// The C6 in bar six sits on the C chord; a C# there would leave the song's scale.
    /// </summary>
    public static readonly Theme TownDay = new(
        "D | D | G | Am | D | C | G | D",
        """
        D5 - - A5 - B5 | A5 - F#5 D5 - F#5 | G5 - A5 B5 - G5 | A5 - - E5 - . |
        D5 - - A5 - B5 | C6 - B5 G5 - A5   | B5 - A5 G5 - E5 | D5 - - - - .
        """);

    /// <summary>
    /// Has no D chord, the home of the piece, and so ends away from it on Am.
    /// </summary>
    public static readonly Theme TownDayLane = new(
        "Em | Bm | C | G | Em | Am | C | Am",
        """
        G5 - F#5 E5 - -  | D5 - E5 F#5 - - | E5 - D5 C5 - E5 | D5 - - - - . |
        G5 - F#5 E5 - G5 | A5 - B5 C6 - A5 | G5 - - E5 - G5  | A5 - - - - .
        """);

    public static readonly Theme TownDayWell = new(
        "G | D | C | D | G | D | Am | D",
        """
        B4 - C5 D5 - G5  | F#5 - E5 D5 - A4 | C5 - D5 E5 - G5 | F#5 - - D5 - - |
        G5 - F#5 G5 - B5 | A5 - F#5 D5 - -  | E5 - D5 C5 - A4 | D5 - - - - .
        """);

    /// <summary>
    /// The notes D5, A5, B5, A5, G5 of Launch in bars of six, over the same first five chords.
    /// </summary>
    public static readonly Theme TownDusk = new(
        "Dm | G | F | Am | Dm | C | Am | Dm",
        """
        D5 - - - A5 - | B5 - A5 - G5 - | A5 - G5 - F5 - | E5 - - - - . |
        D5 - - - A5 - | C6 - A5 - G5 - | A5 - G5 - E5 - | D5 - - - - .
        """);

    /// <summary>
    /// The chords are those of LaunchHope, but the line falls where that one climbs: C6, A5, F5,
    /// the three tones of F.
    /// </summary>
    public static readonly Theme TownDuskWindow = new(
        "F | C | G | Am | F | C | G | Am",
        """
        C6 - A5 - F5 - | G5 - - - E5 - | D5 - G5 - B5 - | A5 - - - - . |
        C6 - A5 - F5 - | E5 - G5 - C6 - | B5 - A5 - G5 - | A5 - - - - .
        """);

    /// <summary>
    /// Bars one and three hold two chords each, so the harmony changes inside the bar while the
    /// count of bars stays at eight. The F#5 in the middle of bar one is the third of D.
    /// </summary>
    public static readonly Theme Smithy = new(
        "Am D | Am | C G | Em | Am D | Am | G | Am",
        """
        A4 - E5 - F#5 E5 D5 - | E5 - C5 - A4 - - . | C5 - E5 - D5 C5 B4 - | B4 - G4 - E4 - . . |
        A4 - E5 - F#5 E5 D5 - | E5 - G5 - E5 - - . | D5 - B4 - G4 - B4 -  | A4 - - - - - . .
        """);

    /// <summary>
    /// Comes to rest on A4 over Am, the note and chord on which the first theme starts again.
    /// </summary>
    public static readonly Theme SmithyBellows = new(
        "C | G | D | Am | C | G | Em | Am",
        """
        E5 - - D5 C5 - - - | D5 - - C5 B4 - - - | A4 - D5 - F#5 - E5 D5 | E5 - - - - - . . |
        E5 - - D5 C5 - G4 - | B4 - D5 - G5 - - - | E5 - G5 - E5 - B4 - | A4 - - - - - . .
        """);

    /// <summary>
    /// After the leap from C5 to G5 the line steps down to F#5, the raised fourth that sets this
    /// scale apart from C major.
    /// </summary>
    public static readonly Theme Tower = new(
        "C | D/C | Em | Bm | C | D | Bm | C",
        """
        C5 - - - G5 - | F#5 - - - A5 - | G5 - - - B5 -  | F#5 - - - - . |
        C5 - - - G5 - | A5 - - - F#5 - | D5 - - - F#5 - | E5 - - - - .
        """);

    /// <summary>
    /// The chords come home to C, but the tune stops on G5, its fifth, and so stays open at the
    /// join of the loop.
    /// </summary>
    public static readonly Theme TowerStars = new(
        "Am | Em | D | G | Am | Em | D | C",
        """
        E6 - C6 - A5 - | B5 - - - G5 -  | A5 - F#5 - D5 - | B4 - D5 - - . |
        E6 - C6 - A5 - | G5 - B5 - E6 - | D6 - A5 - F#5 - | G5 - - - - .
        """);

    /// <summary>
    /// The F5 of bar two, over an F chord, shows the scale: G with F in place of F#.
    /// </summary>
    public static readonly Theme Travel = new(
        "G | F | C | Dm | G | F | C | G",
        """
        G4 - - D5 - - E5 - | F5 - - E5 C5 - - - | E5 - - D5 C5 - E5 - | D5 - - - - - . . |
        G4 - - D5 - - E5 - | F5 - - G5 A5 - - - | G5 - - E5 C5 - A4 - | G4 - - - - - . .
        """);

    /// <summary>
    /// None of the eight chords is G, so home is heard again only when the first theme returns.
    /// </summary>
    public static readonly Theme TravelHills = new(
        "Am | Em | F | C | Am | Em | F | Dm",
        """
        E5 - - - C5 - D5 - | E5 - - - B4 - - - | C5 - - D5 F5 - - -   | E5 - - - - - . . |
        E5 - - - C5 - D5 - | E5 - - - G5 - - - | A5 - - G5 F5 - C5 -  | D5 - - - - - . .
        """);

    /// <summary>
    /// C#5 belongs to the opening call and is also the third of the A chord in bars four and seven.
    /// </summary>
    public static readonly Theme Fight = new(
        "Em | Em | G | A | Em | D | A | Bm",
        """
        E4 - - B4 - - C#5 - | B4 - - G4 - - E4 -  | G4 - - A4 B4 - D5 -    | C#5 - - - - - . . |
        E4 - - B4 - - C#5 - | D5 - - E5 F#5 - D5 - | E5 - - C#5 A4 - C#5 - | B4 - - - - - . .
        """);

    /// <summary>
    /// Runs G, D, A, Bm twice without the home chord Em. The tune peaks on A5 in bar six and stops
    /// on D5 over Bm, and the score follows it with Em both times.
    /// </summary>
    public static readonly Theme FightCharge = new(
        "G | D | A | Bm | G | D | A | Bm",
        """
        B4 - - C#5 D5 - - - | D5 - - C#5 A4 - - - | C#5 - - D5 E5 - - -   | D5 - - C#5 B4 - - - |
        B4 - - D5 G5 - - -  | F#5 - - G5 A5 - - - | E5 - - F#5 E5 - C#5 - | D5 - - - - - . .
        """);
}
