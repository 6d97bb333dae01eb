using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>Hangs at the name of a place where the hero has something to do or somebody waits for him, and says what it is about.</summary>
public sealed class ErrandMark : Component
{
    private const float Side = 34;

    private readonly List<(int Quest, Sprite? Sign, string Words)> _errands = [];
    private Picture _picture = null!;

    public bool IsEmpty => _errands.Count == 0;

    /// <summary>Over the right end of a name.</summary>
    public static ErrandMark Build(SceneObject on)
    {
        var mark = on.Add<ErrandMark>();
        on.Rect().Around(new(1, 0.5f), new(Side / 4, 0), Side, Side);
        mark._picture = on.Add<Picture>();
        return mark;
    }

    /// <summary>Each quest stands there once, with what was said of it last.</summary>
    public void Add(int quest, Sprite? sign, string words)
    {
        _errands.RemoveAll(errand => errand.Quest == quest);
        _errands.Add((quest, sign, words));
        (_picture.Sprite, Object.Active) = (_errands[0].Sign, true);
        Object.Explain(string.Join("\n", _errands.Select(static errand => errand.Words)));
    }

    /// <summary>The same place on another map.</summary>
    public void AddAll(ErrandMark other) => other._errands.ForEach(errand => Add(errand.Quest, errand.Sign, errand.Words));

    public void Clear()
    {
        _errands.Clear();
        Object.Active = false;
    }
}
