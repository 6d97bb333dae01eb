using Ostrel.ContentBuilder.Sound.Effects;
using Ostrel.ContentBuilder.Sound.Music;
using Ostrel.ContentBuilder.Sound.Scores;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound;

/// <summary>Everything that can be heard, by the names in sounds.tsv: pieces of music and short sounds.</summary>
public static class Tunes
{
    /// <summary>In LUFS. All pieces are equally loud; how loud each place plays its own stands in sounds.tsv.</summary>
    private const double Loudness = -18;

    private static readonly (string Name, Func<Song> Write)[] Songs =
    [
        ("fight", () => Lively.Fight(1)), ("town-day", () => Lively.TownDay(1)), ("travel", () => Lively.Travel(1)), ("smithy", () => Lively.Smithy(1)),
        ("launch", () => Quiet.Launch(1)), ("town-dusk", () => Quiet.TownDusk(1)), ("tower", () => Quiet.Tower(1)),
    ];

    public static IReadOnlyDictionary<string, Func<Stereo>> All { get; } = Songs
        .Select(song => (song.Name, Make: (Func<Stereo>)(() => song.Write().Render(Loudness))))
        .Concat(AllSounds.Takes())
        .ToDictionary(sound => sound.Name, sound => sound.Make);
}
