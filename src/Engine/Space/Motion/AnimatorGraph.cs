/*
 * Puts array positions in the place of an animator's names, so that Animator can walk its states
 * by number in each frame. Of gives the graph for a piece of data and makes it at the first
 * request. The numbers are positions in the data's Parameters and States, the same ones by which
 * Animator indexes its values and its present state. Names and ways are read once, so later
 * changes to them in the data are not noticed.
 */
using System.Runtime.CompilerServices;

namespace Ostrel.Engine.Space;

/// <summary>An animator's data with numbers instead of names, made once for all figures that share it.</summary>
internal sealed class AnimatorGraph
{
    /// <summary>
    /// Keyed by the data object itself, not by equal content; an entry doesn't keep its data alive.
    /// </summary>
    private static readonly ConditionalWeakTable<AnimatorData, AnimatorGraph> Known = [];

    private readonly Dictionary<string, int> _parameters = [], _states = [];

    private AnimatorGraph(AnimatorData data)
    {
        Data = data;
        for (var i = 0; i < data.Parameters.Length; i++) _parameters[data.Parameters[i].Name] = i;
        for (var i = 0; i < data.States.Length; i++) _states[data.States[i].Name] = i;
        // Needs both dictionaries filled, since ToWay looks names up in them. A change that comes
        // from two states becomes a way of each. Order counts: Animator takes the first open way.
        Ways = [.. data.States.Select(state => data.Changes.Where(change => change.From.Contains(state.Name)).Select(ToWay).ToArray())];
    }

    public AnimatorData Data { get; }

    /// <summary>The ways out of each state, in their order.</summary>
    public Way[][] Ways { get; }

    public static AnimatorGraph Of(AnimatorData data) => Known.GetValue(data, static data => new(data));

    /// <summary>The parameter's number; -1 for an unknown one.</summary>
    public int Parameter(string name) => _parameters.GetValueOrDefault(name, -1);
    public int State(string name) => _states.GetValueOrDefault(name, -1);

    public bool IsTrigger(int parameter) => Data.Parameters[parameter].Kind == ParameterKind.Trigger;

    /// <summary>
    /// Every comparison other than Is becomes Equal = false: a test for 1 then holds for 0 and 2,
    /// but not for 1.
    /// </summary>
    private Way ToWay(AnimatorChange change) => new(
        Need(State(change.To), change.To), change.Fade, change.AtEnd,
        [.. change.When.Select(when => new Test(Need(Parameter(when.Parameter), when.Parameter), when.Comparison == Comparison.Is, when.Value))]);

    /// <summary>
    /// Stops an unknown name here, before its -1 could be used as an index.
    /// </summary>
    private int Need(int number, string name) =>
        number >= 0 ? number : throw new InvalidDataException($"The animator \"{Data.Name}\" speaks of \"{name}\", which it doesn't have.");

    public sealed record Way(int To, float Fade, bool AtEnd, Test[] Tests);

    public readonly record struct Test(int Parameter, bool Equal, int Value);
}
