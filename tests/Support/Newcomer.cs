using Ostrel.Client;

namespace Ostrel.Tests;

/// <summary>Signs in with a new device, makes a hero and enters the world with him, as the first screens do for a player.</summary>
public sealed class Newcomer
{
    private readonly INetworkConnection _connection;
    private readonly string _device = Guid.NewGuid().ToString(), _name, _language;
    private string? _key;

    private readonly ERPGClass _trade;
    private readonly ERaces _race;

    private Newcomer(INetworkConnection connection, string name, ERPGClass trade, ERaces race, string language) =>
        (_connection, _name, _trade, _race, _language) = (connection, name, trade, race, language);

    /// <summary>Signs in, makes a hero and enters. That is done after both sides have been turned a few times.</summary>
    public static void Enter(INetworkConnection connection, string name = "Ratibor", ERPGClass trade = ERPGClass.MAGE, ERaces race = ERaces.RACE_HUMAN, string language = "en")
    {
        var newcomer = new Newcomer(connection, name, trade, race, language);
        connection.AddMessageListener(SOCIAL_AUTHORIZATION_RESPONSE, newcomer.OnSignedIn);
        connection.AddMessageListener(CREATE_CHARACTER_RESPONCE, newcomer.OnHeroMade);
        connection.ConnectEvent += newcomer.OnConnected;
        connection.Connect();
    }

    private void OnConnected(bool success, string? message)
    {
        Send(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(_language));
        Send(CLIENT_SOCIAL_AUTHORIZATION_REQUEST, new ClientSocialAuthorizationRequestMessage((int)ESocialNetwork.ANDROID_DEVICE, _device, "", _device));
    }

    private void OnSignedIn(object? message)
    {
        _key = ((BooleanStringMessage)message!).Message;
        Send(CREATE_CHARACTER_REQUEST, new CreateCharacterRequestMessage((int)_race, _name, (int)EGender.MALE, (int)_trade, _key, _device));
    }

    private void OnHeroMade(object? message) => Send(LOGIN_REQUEST, new LoginRequestMessage(_key, _device, ((BooleanStringIntegerMessage)message!).Value!.Value));

    private void Send(short id, object message) => _connection.SendRequest(new Request(id, message));

    private sealed class Request(short id, object message) : BaseRequest(id)
    {
        public override object GenerateMessage() => message;
    }
}
