namespace Ostrel.Client;

public static class SystemConsts
{
    /// <summary>Seconds.</summary>
    public const int KEEPALIVE_INTERVAL = 60, KEEPALIVE_REPEAT_INTERVAL = 60;

    /// <summary>Seconds until a hint opens: held with a finger, or under a resting mouse.</summary>
    public const float HINT_LONG_TAP_DELAY = 0.5f, STANDALONE_HINT_DELAY = 1;

    /// <summary>Pixels that the mouse has to move before a press becomes a drag.</summary>
    public const int STANDALONE_DRAG_THRESHOLD = 2;

    public const string WINDOW_GAMEOBJECT_LAYER = "WindowGameObjectsLayer";
    public const int DIRECT_CONNECTION_SERVER_PORT = 2000;

    public static readonly Vector2 MIN_CHAT_SIZE = new(725, 200);
    public static readonly IReadOnlyList<string> SUPPORTED_LOCALES = ["ru", "en"];
}
