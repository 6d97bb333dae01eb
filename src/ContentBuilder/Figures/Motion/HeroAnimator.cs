/*
 * Builds the state graph of one figure from the clips it has. Make picks the actions that those
 * clips can play, gives each a state, and lists the changes between states with the parameters
 * that set them off. Clip, state and parameter are tied by name alone, so a text changed in one
 * place must change wherever it is matched. The idle parameter holds the number of a stance, and
 * Home uses it to lead back to the idle that fits.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Which clip follows which. The names of the parameters are those that the game sets.</summary>
public static class HeroAnimator
{
    private const string Idle = "idle", Saddle = "ride";
    private const float Quick = 0.1f;

    /// <summary>Actions by their parameter, with the clip that each plays.</summary>
    private static readonly (string Parameter, string Clip)[] Actions =
    [
        ("ability4", "stance"), ("wound", "wound"), ("block", "block"), ("block1", "block"), ("block2", "block"), ("block3", "block"),
        ("evade", "evade"), ("evade1", "evade"), ("evade2", "evade"), ("evade3", "evade"),
        ("attack1", "strike"), ("attack2", "strike_left"), ("attack3", "cleave"), ("attack4", "shoot"), ("attack13", "throw"), ("attack14", "throw_left"),
        ("cast", "cast"), ("cast_1", "cast_flying"), ("cast_2", "cast"), ("cast_4", "cast_flying"), ("cast_5", "cast"), ("cast_6", "cast"),
        ("ability1", "cast"), ("ability2", "cast"), ("ability3", "cast"), ("greet", "greet"),
        ("throw_flask", "throw_flask"), ("drink", "drink"), ("cheer", "cheer"), ("dance", "dance"),
    ];

    /// <summary>
    /// Held states last as long as their switch is on. The order in Sitting counts: the first is
    /// entered from alive, the second follows when the first ends.
    /// </summary>
    private static readonly string[] Held = ["run", "turn_left", "turn_right"], Sitting = ["sit_down", "sit"];

    /// <summary>The states of a body that knows these clips. A body with a single way to strike also uses it for spells and throws.</summary>
    public static AnimatorData Make(string name, ClipData[] clips)
    {
        bool Knows(string clip) => clips.Any(known => known.Name == clip);
        (string Parameter, string Clip)[] actions = [.. Actions.Select(act => Knows(act.Clip)
            || !IsOffence(act.Parameter) ? act : act with { Clip = "strike" }).Where(act => Knows(act.Clip))];
        // Changes from alive cannot start in death, lying or sitting, so a fallen figure takes no
        // blow or step until its death switch is off.
        string[] idles = [.. clips.Select(clip => clip.Name).Where(clip => clip.StartsWith("idle_"))],
            acts = [.. actions.Select(act => act.Parameter)], alive = [.. idles, .. Held, .. acts];
        // Reads one digit: "idle_2" gives 2. Home rebuilds the state's name from it, so a stance
        // must have a number from 0 to 9.
        int[] stances = [.. idles.Select(idle => idle["idle_".Length] - '0')];
        // An action's state bears the name of its parameter, not its clip: block1 and block2 stay
        // two states that both play "block".
        AnimatorState[] states =
        [
            .. idles.Select(idle => new AnimatorState(idle, idle, Idle)), .. Held.Select(way => new AnimatorState(way, way)),
                .. actions.Select(act => new AnimatorState(act.Parameter, act.Clip)),
            // Whoever lies counts as idle: healers need not wait for him.
            new("death", "death"), new("lying", "lying", Idle), .. Sitting.Where(Knows).Select(clip => new AnimatorState(clip, clip)),
                .. clips.Where(clip => clip.Name == Saddle).Select(_ => new AnimatorState(Saddle, Saddle, Idle)),
        ];
        // Makes one change for each stance and adds the stance to the conditions. With stances 0
        // and 2, Off("death") gives a way to idle_0 while idle is 0 and one to idle_2 while it is
        // 2.
        IEnumerable<AnimatorChange> Home(string[] from, bool atEnd, params AnimatorCondition[] when) =>
            stances.Select(stance => new AnimatorChange(from, $"idle_{stance}", 0.2f, atEnd, [.. when, new(Idle, Comparison.Is, stance)]));
        AnimatorChange[] SitDown() =>
            [new(alive, Sitting[0], 0.15f, false, [On("beaten")]), new([Sitting[0]], Sitting[1], 0.1f, true, []), .. Home(Sitting, false, Off("beaten"))];
        AnimatorChange[] changes =
        [
            new(alive, "death", Quick, false, [On("death")]), new(["death"], "lying", 0, true, []),
            .. Home(["death", "lying"], false, Off("death")),
            .. Sitting.All(Knows) ? SitDown() : [],
            .. clips.Where(clip => clip.Name == Saddle).Select(_ => new AnimatorChange(alive, Saddle, Quick, false, [On("is_saddle")])),
            // A parried blow ends at once.
            .. Home([.. acts.Where(act => act.StartsWith("attack"))], false, On("attack_break")),
            .. acts.Select(act => new AnimatorChange(alive, act, Quick, false, [On(act)])),
            .. Held.Select(way => new AnimatorChange([.. idles, .. Held.Where(other => other != way)], way, 0.15f, false, [On(way)])),
            .. Held.SelectMany(way => Home([way], false, Off(way))),
            .. Home(acts, true),
            .. stances.Select(stance =>
                new AnimatorChange([.. idles.Where(idle => idle != $"idle_{stance}")],
                $"idle_{stance}", 0.2f, false, [new(Idle, Comparison.Is, stance)])),
        ];
        return new(name, Parameters(acts), states, changes);
    }

    /// <summary>
    /// Decides who may fall back on "strike": without a "shoot" clip attack4 strikes, but without
    /// "dance" the dance is dropped.
    /// </summary>
    private static bool IsOffence(string action) => action.StartsWith("attack") || action.StartsWith("cast") || action is "ability1" or "ability2" or "ability3" or "throw_flask";

    /// <summary>
    /// Switches are tested for on and off, triggers only for on. Actions that were dropped get no
    /// parameter.
    /// </summary>
    private static AnimatorParameter[] Parameters(string[] acts) =>
    [
        new(Idle, ParameterKind.Number), new("death", ParameterKind.Switch), new("beaten", ParameterKind.Switch),
            .. Held.Select(name => new AnimatorParameter(name, ParameterKind.Switch)),
        new("is_saddle", ParameterKind.Trigger), new("attack_break", ParameterKind.Trigger), .. acts.Select(name => new AnimatorParameter(name, ParameterKind.Trigger)),
    ];

    private static AnimatorCondition On(string parameter) => new(parameter, Comparison.Is, 1);
    private static AnimatorCondition Off(string parameter) => new(parameter, Comparison.Is, 0);
}
