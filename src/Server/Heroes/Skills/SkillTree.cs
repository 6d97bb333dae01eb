namespace Ostrel.Server;

/// <summary>The skills of a hero's class: in which order they can be learned, and at what price.</summary>
public sealed class SkillTree(Hero hero)
{
    /// <summary>The highest level of a skill.</summary>
    public const int Best = 5;

    /// <summary>Below it a class keeps its secrets.</summary>
    public const int FirstLevel = 8;

    /// <summary>For each node of a tree the one that comes before it, as the client draws them.</summary>
    private static readonly int[] Ways = [0, 1, 2, 3, 2, 5, 4, 6], EliteWays = [0, 1, 1, 1, 4, 4];

    private readonly Learned _learned = hero.Get<Learned>();
    private readonly TableRow[] _skills = [.. hero.World.Tables["abilities"].Rows.Where(row => row["kind"] == "class" && row.Int("class") == (int)hero.Class)];

    /// <summary>Points that can still be spent.</summary>
    public int FreePoints => 2 * Math.Max(0, hero.Level - FirstLevel + 1) - _learned.OfClass.Where(skill => !IsElite(Find(skill.Key)!)).Sum(skill => skill.Value * (skill.Value + 1) / 2);

    /// <summary>The skills that could be learned or raised now, with enough points.</summary>
    public IEnumerable<int> Open => _skills.Where(skill => WhyNot(skill) is null).Select(skill => skill.Id);

    /// <summary>Learns a skill, or raises it by a level.</summary>
    public void Learn(int id)
    {
        var skill = Find(id) ?? throw new Refusal("world_stumbled");
        if (WhyNot(skill) is { } refusal) throw refusal;
        var next = _learned.OfClass.GetValueOrDefault(id) + 1;
        if (IsElite(skill)) hero.Pay(new(Trophies: 1));
        else if (FreePoints < next) throw new Refusal("skill_few_points", ("count", next));
        _learned.OfClass[id] = next;
    }

    public bool HasSpentPoints => LearnedForPoints.Any();

    /// <summary>Gives back all points. What was earned with trophies stays.</summary>
    public void Forget()
    {
        foreach (var skill in LearnedForPoints.ToArray()) _learned.OfClass.Remove(skill);
    }

    private IEnumerable<int> LearnedForPoints => _learned.OfClass.Keys.Where(skill => !IsElite(Find(skill)!));

    private TableRow? Find(int id) => Array.Find(_skills, skill => skill.Id == id);

    private static bool IsElite(TableRow skill) => skill["tree"] == "elite";

    private Refusal? WhyNot(TableRow skill)
    {
        if (hero.Level < FirstLevel) return new("skill_too_early", ("level", FirstLevel));
        if (_learned.OfClass.GetValueOrDefault(skill.Id) >= Best) return new("skill_full");
        var before = (IsElite(skill) ? EliteWays : Ways)[skill.Int("node") - 1];
        if (before == 0) return null;
        var first = _skills.First(other => other.Int("node") == before && (other["tree"] == skill["tree"] || other["tree"] == "both" && !IsElite(skill)));
        return _learned.OfClass.ContainsKey(first.Id) ? null : new("skill_closed", ("skill", first.Said("name", hero.Language)));
    }
}
