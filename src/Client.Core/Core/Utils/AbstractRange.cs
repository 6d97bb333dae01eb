/*
 * Hands out the present value and then moves it: both stepping methods go through Step, which asks
 * the subclass for the next value and clamps it.
 */
namespace Ostrel.Client;

/// <summary>A value that steps between two ends and stays at them. Any thread may step it.</summary>
public abstract class AbstractRange<T> where T : IComparable<T>
{
    private readonly Lock _lock = new();
    private T _currentValue;

    protected AbstractRange(T minimum, T maximum)
    {
        // Equal ends pass; the value then stays where it is.
        if (minimum.CompareTo(maximum) > 0)
            throw new ArgumentException($"Maximum of range need be bigger then minimum. Minimum: {minimum}, maximum: {maximum}");
        (Minimum, Maximum, _currentValue) = (minimum, maximum, minimum);
    }

    public T Minimum { get; }
    public T Maximum { get; }

    public bool ContainsValue(T value) => value.CompareTo(Minimum) >= 0 && value.CompareTo(Maximum) <= 0;

    public T GetCurrentValueAndIncrement() => Step(true);
    public T GetCurrentValueAndDecrement() => Step(false);

    /// <summary>
    /// Called under the lock; the result may overshoot, because Step clamps it.
    /// </summary>
    protected abstract T ChangeValue(T currentValue, bool isIncriment);

    private T Step(bool up)
    {
        lock (_lock)
        {
            var before = _currentValue;
            var next = ChangeValue(before, up);
            // With ends 1 and 3 and steps of one, increments return 1, 2, 3, 3.
            _currentValue = next.CompareTo(Minimum) < 0 ? Minimum : next.CompareTo(Maximum) > 0 ? Maximum : next;
            return before;
        }
    }
}
