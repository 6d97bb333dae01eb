namespace Ostrel.Server;

/// <summary>What every client needs, signed in or not: the check of its version, its language, the time, signs of life, the goodbye.</summary>
public sealed class SessionPart(int minimumVersion = 0) : IWorldPart
{
    public void Answer(RequestTable requests)
    {
        requests.OnGuest<ClientVersionCheckRequestMessage>(CLIENT_VERSION_CHECK_REQUEST, (_, client, reply) =>
            reply(CLIENT_VERSION_CHECK_RESPONSE, new SingleBoolMessage(client.Version >= minimumVersion))).Always();
        requests.OnGuest<TextMessage>(TARVO3D_CLIENT_LOCALE_REQUEST, (player, language, _) =>
        {
            player.Language = language.Value == "ru" ? "ru" : "en";
            if (player.World.Saves is not { Damage: { } damage } saves) return;
            player.World.Log($"A damaged save was set aside in {saves.Folder}"); // when it happened, the game's log had not begun yet
            player.Tell("saves_damaged", damage, ("folder", saves.Folder));
        }).Always();
        requests.OnGuest<EmptyMessage>(SERVER_DATETIME_REQUEST, (player, _, reply) =>
            reply(SERVER_DATETIME_RESPONSE, new SingleLongMessage(player.World.Now.ToUnixTimeMilliseconds()))).Always();
        requests.OnGuest<EmptyMessage>(KEEP_ALIVE_REQUEST, (_, _, reply) => reply(KEEP_ALIVE_RESPONSE)).Always();
        requests.OnGuest<EmptyMessage>(QUIT_REQUEST, (player, _, _) => player.Cut()).Always();
    }

    /// <summary>Forgets that a save was damaged: the player has read it, so it isn't said again.</summary>
    public void Arrived(Player player) => player.World.Saves.Damage = null;
}
