using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ostrel.Tests.Play.Screen;

/// <summary>A screen that nobody sees, with a window manager. It picks its own number and becomes this program's screen.</summary>
public sealed partial class VirtualScreen : IDisposable
{
    private readonly List<Process> _processes = [];

    /// <summary>Null where there is a real screen already.</summary>
    public static VirtualScreen? OpenIfNeeded() =>
        Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } ? null : new VirtualScreen();

    private VirtualScreen()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Dispose();
        // The screen writes its number to descriptor 1 as soon as programs may come.
        var screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", "1920x1080x24", "-noreset", "-nolisten", "tcp");
        Tell("DISPLAY", $":{screen.StandardOutput.ReadLine()}");
        Tell("SDL_VIDEO_DRIVER", "x11"); // not the real screen, where that has another system
        Start("openbox", "--sm-disable");
    }

    public void Dispose()
    {
        foreach (var process in Enumerable.Reverse(_processes))
            if (!process.HasExited) process.Kill();
        _processes.Clear();
    }

    /// <summary>Libraries in C don't see what .NET notes in its own copy of the environment.</summary>
    private static void Tell(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetVariable(name, value, 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    private Process Start(string program, params string[] arguments)
    {
        try
        {
            var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            process.BeginErrorReadLine(); // or it would wait for somebody to read
            _processes.Add(process);
            return process;
        }
        catch (System.ComponentModel.Win32Exception fault)
        {
            throw new InvalidOperationException($"{program} is needed for a screen that nobody sees. ./test installs it on Debian.", fault);
        }
    }
}
