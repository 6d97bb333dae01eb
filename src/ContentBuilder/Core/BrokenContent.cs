namespace Ostrel.ContentBuilder.Core;

/// <summary>A mistake in what people wrote under content/. The place is a file, or file:line.</summary>
public sealed class BrokenContent(string place, string message) : Exception($"{place}: {message}");
