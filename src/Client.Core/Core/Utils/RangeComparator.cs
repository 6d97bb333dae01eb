namespace Ostrel.Client;

/// <summary>Tells what belongs to a number, by ranges that include their upper end only. The first range that fits counts.</summary>
public sealed class RangeComparator<T> where T : class
{
    private readonly List<(double Min, double Max, T Result)> _results = [];

    public void Add(double minValue, double maxValue, T result)
    {
        var known = _results.FindIndex(range => range.Min == minValue && range.Max == maxValue);
        if (known < 0) _results.Add((minValue, maxValue, result));
        else _results[known] = (minValue, maxValue, result);
    }

    public T? GetResult(double key) => _results.Find(range => range.Min < key && key <= range.Max).Result;

    public void Clear() => _results.Clear();
}
