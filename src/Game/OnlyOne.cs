using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Game;

/// <summary>
/// Allows one game for each player's folder, and one world: two would overwrite each other's settings, or heroes. A second start brings the
/// open window to the front.
/// </summary>
public sealed class OnlyOne : IDisposable
{
    private static readonly TimeSpan LongestKnock = TimeSpan.FromSeconds(2);

    private readonly FileStream _folder;
    private readonly CancellationTokenSource _end = new();

    private OnlyOne(FileStream folder, string door)
    {
        _folder = folder;
        _ = Listen(door);
    }

    /// <summary>Raised, on any thread, when the game was started once more.</summary>
    public event Action? Knocked;

    /// <summary>Null when one is open on this folder. It has been told.</summary>
    /// <exception cref="IOException">Nothing can be written in this folder; so does <see cref="UnauthorizedAccessException"/> say.</exception>
    /// <param name="what">Of what there is only one: "open" for games, "world" for worlds.</param>
    public static OnlyOne? In(string folder, string what = "open")
    {
        var door = "ostrel-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder) + (what == "open" ? "" : what))))[..16];
        Directory.CreateDirectory(folder);
        try { return new(new(Path.Combine(folder, what + ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), door); }
        catch (IOException error) when (IsTaken(error)) { Knock(door); }
        return null;
    }

    /// <summary>Another program holds the file: EAGAIN, and what Windows and macOS call it.</summary>
    private static bool IsTaken(IOException error) => (error.HResult & 0xFFFF) is 11 or 32 or 33 or 35;

    public void Dispose()
    {
        _end.Cancel();
        _folder.Dispose();
    }

    private static void Knock(string door)
    {
        using var knock = new NamedPipeClientStream(".", door, PipeDirection.Out, PipeOptions.CurrentUserOnly);
        try { knock.Connect(LongestKnock); }
        catch (Exception fault) when (fault is TimeoutException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidOperationException("Ostrel is open already, but does not answer.", fault);
        }
    }

    private async Task Listen(string door)
    {
        try
        {
            // One pipe for all: a knock between two of them would be lost.
            await using var pipe = new NamedPipeServerStream(door, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            while (true)
            {
                await pipe.WaitForConnectionAsync(_end.Token);
                _ = await pipe.ReadAsync(new byte[1], _end.Token); // Windows lets the other side ask whose the pipe is only as long as it is open
                pipe.Disconnect();
                Knocked?.Invoke();
            }
        }
        catch (Exception fault) when (fault is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // The game ends, or this system has no such doors: then a second start says that it can't go on.
        }
    }
}
