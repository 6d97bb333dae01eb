using Ostrel.Engine.Window;

namespace Ostrel.Game;

/// <summary>
/// An error for which the game can't begin, and about which the player has to do something. There are no texts yet, and perhaps no window, so
/// both languages stand here. English follows the Russian words, because not every system's box has letters for these.
/// </summary>
internal sealed class LastWords(string english, string russian, Exception cause)
    : Exception($"{(IsRussian ? russian + "\n\n" : "")}{english}\n\n{cause.Message}", cause)
{
    private static bool IsRussian => GameWindow.Languages.FirstOrDefault() == "ru";

    /// <summary>Shows them in a box of the system.</summary>
    public static void Show(Exception fault) => GameWindow.ShowError("Ostrel", string.Join('\n',
        (fault is LastWords ? fault.Message : $"{(IsRussian ? "Игре пришлось закончиться. The game had to end." : "The game had to end.")}\n{fault.Message}").Split('\n').SelectMany(Break)));

    /// <summary>Breaks a line that may be wider than the screen, since not every system does.</summary>
    private static IEnumerable<string> Break(string line)
    {
        const int longest = 80;
        while (line.Length > longest && line.LastIndexOf(' ', longest) is > 0 and var at)
        {
            yield return line[..at];
            line = line[(at + 1)..];
        }
        yield return line;
    }

    public static LastWords WindowIsClosed(Exception cause) => new("The game's window can't open.", "Окно игры не открывается.", cause);

    public static LastWords FolderIsClosed(string folder, Exception cause) => new(
        $"Ostrel keeps heroes and settings in {folder}, but can't write there. Make the folder writable, or name another one as DataFolder in settings.json: --help tells where that file lies.",
        $"Ostrel хранит героев и настройки в {folder}, но не может туда записать. Откройте папку для записи или укажите другую как DataFolder в settings.json: где лежит этот файл, расскажет --help.", cause);

    /// <summary>A damaged table is one of the program's own files; anything else has to do with the heroes'.</summary>
    public static LastWords WorldIsClosed(Exception cause) => cause is InvalidDataException ? ProgramIsDamaged(cause) : new(
        "The world of this game can't open. Your heroes are as you left them.",
        "Мир этой игры не открывается. С героями ничего не случилось.", cause);

    public static LastWords PortIsTaken(int port, int webPort, Exception cause) => new(
        $"The world can't open: another program listens at port {port} or {webPort}. End it, or choose other ports: GamePort and ContentServer in the settings.",
        $"Мир не открывается: порт {port} или {webPort} занят другой программой. Закройте её или выберите другие порты: GamePort и ContentServer в настройках.", cause);

    public static LastWords ProgramIsDamaged(Exception cause) => new(
        "Some of the game's own files are damaged. Install it anew, or if you have built it yourself, delete the folder \"artifacts\" among its sources and build it again. Your heroes lie elsewhere.",
        "Часть файлов самой игры повреждена. Установите её заново, а если собирали сами, удалите папку «artifacts» среди исходников и соберите снова. Герои лежат в другом месте.", cause);
}
