namespace Ostrel.ContentBuilder.Core;

/// <summary>Lets one builder work in a folder, so that two games that start together don't have everything made twice.</summary>
public static class OneAtATime
{
    private const int MillisecondsToWait = 100;

    /// <summary>Returns when no other builder works in the folder, and keeps others out until the result is disposed.</summary>
    /// <param name="tell">Hears meanwhile how far the other one is.</param>
    public static async Task<IDisposable> Enter(string folder, Action<string> tell)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "lock");
        for (var told = ""; ; await Task.Delay(MillisecondsToWait))
        {
            try
            {
                var own = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                Progress.Forget(folder);
                return own;
            }
            catch (IOException) when (File.Exists(path)) { } // another builder holds it
            if (Progress.Read(folder) is { } line && line != told) tell(told = line);
        }
    }
}
