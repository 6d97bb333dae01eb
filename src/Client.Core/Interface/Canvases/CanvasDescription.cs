namespace Ostrel.Client.Interface;

public sealed class IntRange(int minimum, int maximum) : AbstractRange<int>(minimum, maximum)
{
    protected override int ChangeValue(int currentValue, bool isIncriment) => currentValue + (isIncriment ? 1 : -1);
}

/// <summary>A kind of canvas: what it is called, which orders it may take, and whether the pointer sees what lies on it.</summary>
public sealed class CanvasDescription(string name, int minimum, int maximum, bool takesInput = true)
{
    public string Name => name;
    public IntRange Range { get; } = new(minimum, maximum);
    public bool TakesInput => takesInput;
}
