/*
 * Lets checks run on past a mistake: Add and Expect only note a line, and ThrowIfAny later throws
 * all lines as one BrokenContent, or returns quietly without any.
 */
namespace Ostrel.ContentBuilder.Core;

/// <summary>Collects mistakes, so that one build names all of them.</summary>
public sealed class Faults
{
    private readonly List<string> _lines = [];

    public IReadOnlyList<string> Lines => _lines;

    public void Add(string place, string fault) => _lines.Add($"{place}: {fault}");

    public void Expect(bool sound, string place, string fault)
    {
        if (!sound)
            Add(place, fault);
    }

    public void ThrowIfAny()
    {
        if (_lines.Count > 0)
            throw new BrokenContent(string.Join('\n', _lines));
    }
}
