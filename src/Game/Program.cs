/*
 * Reads the arguments, then runs either the world alone or the whole game, and turns the outcome
 * into an exit code: 0 after a normal end, 1 after an error, 2 for arguments that make no sense.
 */
using Ostrel.Engine;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Window;
using Ostrel.Game;

var log = new Log();
log.Written += entry => { if (entry.Kind != LogKind.Info) Console.Error.WriteLine(entry.Message); };
try
{
    if (Options.Read(args) is not { } options)
    {
        using var help = new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("help")!);
        Console.Error.Write(help.ReadToEnd());
        return 2;
    }
    if (options.OnlyWorld) WorldAlone.Run(options, log);
    else
    {
        OwnTerminal.Close();
        WholeGame.Run(options, log);
    }
    return 0;
}
catch (Exception error)
{
    var fault = error switch
    {
        PackageException => LastWords.ProgramIsDamaged(error),
        NoWindowException => LastWords.WindowIsClosed(error),
        _ => error,
    };
    Console.Error.WriteLine(fault is InvalidDataException or LastWords ? fault.Message : fault);
    // Asks the raw arguments, because options don't exist here if reading them threw.
    if (!args.Contains("--world")) LastWords.Show(fault);
    return 1;
}
