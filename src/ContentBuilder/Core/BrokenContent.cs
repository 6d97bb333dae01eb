namespace Ostrel.ContentBuilder.Core;

/// <summary>Mistakes in what people wrote under content/, a line for each. A place is a file, or file:line.</summary>
public sealed class BrokenContent(string message) : Exception(message)
{
    public BrokenContent(string place, string fault) : this($"{place}: {fault}") { }
}
