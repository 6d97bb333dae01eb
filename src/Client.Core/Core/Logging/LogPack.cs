namespace Ostrel.Client;

/// <summary>
/// The logs in one file for the support: a tar in a gzip. A routine waits for it; then it has a file name or an error. The caller deletes
/// the file.
/// </summary>
public sealed class LogPack : Wait
{
    private volatile bool _ready;

    public override bool IsOver => _ready;
    public string? FileName { get; private set; }
    public string? Error { get; private set; }

    internal void Finish(string? fileName, string? error)
    {
        (FileName, Error) = (fileName, error);
        _ready = true;
    }
}
