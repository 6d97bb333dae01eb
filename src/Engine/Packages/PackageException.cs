namespace Ostrel.Engine.Packages;

/// <summary>A package that can't be read: damaged, cut off, or of a newer kind.</summary>
public sealed class PackageException(string message, Exception? cause = null) : Exception(message, cause);
