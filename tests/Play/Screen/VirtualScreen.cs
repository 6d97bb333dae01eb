using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ostrel.Tests.Play.Screen;

/// <summary>An invisible screen with a window manager. It picks its own number and becomes this program's screen.</summary>
public sealed partial class VirtualScreen : IDisposable
{
    // Ends the program as soon as nobody is left to talk to it: also when the tests crash.
    private const string Leash = "command -v \"$1\" >/dev/null || exit; \"$@\" & read _; kill $!";

    private readonly Process _screen, _manager;

    /// <summary>Null where there is a real screen already: always on Windows and macOS.</summary>
    public static VirtualScreen? OpenIfNeeded() =>
        !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } ? null : new VirtualScreen();

    private VirtualScreen()
    {
        // It writes its number to descriptor 1 as soon as programs may come.
        _screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", "1920x1080x24", "-noreset", "-nolisten", "tcp");
        Tell("DISPLAY", $":{WaitForWord(_screen)}");
        Tell("SDL_VIDEO_DRIVER", "x11"); // not the real screen, where that has another system
        // A window that opens before the manager is ready waits for it for ever.
        _manager = Start("openbox", "--sm-disable", "--startup", "echo ready");
        WaitForWord(_manager);
    }

    public void Dispose()
    {
        _manager.StandardInput.Close();
        _screen.StandardInput.Close();
        _screen.WaitForExit();
    }

    private static Process Start(params string[] command)
    {
        var process = Process.Start(new ProcessStartInfo("sh", ["-c", Leash, "sh", .. command])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        process.BeginErrorReadLine(); // without a reader the process would stop at a full pipe
        return process;
    }

    private static string WaitForWord(Process from) => from.StandardOutput.ReadLine()
        ?? throw new InvalidOperationException("Tests with a window need Xvfb and openbox. ./test installs them on Debian.");

    /// <summary>Libraries in C don't see what .NET notes in its own copy of the environment.</summary>
    private static void Tell(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetVariable(name, value, 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
