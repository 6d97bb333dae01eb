namespace Ostrel.Client;

/// <summary>What a web server answers, read into something useful. A routine waits for it, then looks at <see cref="Error"/>.</summary>
public sealed class WebAnswer<T>(Task<T> task) : Wait
{
    public override bool IsOver => task.IsCompleted;

    /// <summary>Null when the answer is good.</summary>
    public string? Error => task.Exception?.InnerException?.Message;

    public T Value => task.Result;
}
