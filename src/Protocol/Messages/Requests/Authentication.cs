namespace Transport.Messages.Requests.Authentication;

/// <summary>
/// ATTACH_SOCIAL_NETWORK_REQUEST: Links the account to a social network or to an e-mail account: the network, a value of
/// ESocialNetwork, the identifier to attach, the device identifier and, only when the network is EMAIL_ACCOUNT (3), that
/// account's password.
/// </summary>
[ProtoContract]
public sealed class AttachSocialNetworkRequestMessage
{
    public AttachSocialNetworkRequestMessage() { }

    public AttachSocialNetworkRequestMessage(int network, string? attachIdentificator, string? deviceIdentificator)
    {
        Network = network;
        AttachIdentificator = attachIdentificator;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1, IsRequired = true)] public int Network { get; set; }
    [ProtoMember(2)] public string? AttachIdentificator { get; set; }
    [ProtoMember(3)] public string? DeviceIdentificator { get; set; }
    [ProtoMember(4)] public string? EmailAccountPassword { get; set; }
}

/// <summary>
/// AUTHORIZATION_BY_INTERNAL_ACCOUNT_REQUEST, CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST: The account name, its password, the
/// device identifier and whether to stay signed in; and of request 397 (CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST), creating
/// such an account, where StayLogged is left unset.
/// </summary>
[ProtoContract]
public sealed class AuthorizationByInternalAccountRequestMessage
{
    public AuthorizationByInternalAccountRequestMessage() { }

    public AuthorizationByInternalAccountRequestMessage(string? account, string? password, string? deviceIdentificator)
    {
        Account = account;
        Password = password;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1)] public string? Account { get; set; }
    [ProtoMember(2)] public string? Password { get; set; }
    [ProtoMember(3)] public string? DeviceIdentificator { get; set; }
    [ProtoMember(4)] public bool? StayLogged { get; set; }
}

/// <summary>
/// CLIENT_SOCIAL_AUTHORIZATION_REQUEST: Signs in through a social network: the network's number, the user's id there, the
/// access token it issued and the device identifier.
/// </summary>
[ProtoContract]
public sealed class ClientSocialAuthorizationRequestMessage
{
    public ClientSocialAuthorizationRequestMessage() { }

    public ClientSocialAuthorizationRequestMessage(int socialNetworkId, string? uid, string? accessToken, string? deviceIdentificator)
    {
        SocialNetworkId = socialNetworkId;
        Uid = uid;
        AccessToken = accessToken;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1, IsRequired = true)] public int SocialNetworkId { get; set; }
    [ProtoMember(2)] public string? Uid { get; set; }
    [ProtoMember(3)] public string? AccessToken { get; set; }
    [ProtoMember(4)] public string? DeviceIdentificator { get; set; }
}

/// <summary>
/// CREATE_CHARACTER_REQUEST: A new character's race, name (Login), gender and class, with the game key and the device
/// identifier.
/// </summary>
[ProtoContract]
public sealed class CreateCharacterRequestMessage
{
    public CreateCharacterRequestMessage() { }

    public CreateCharacterRequestMessage(int raceId, string? login, int gender, int classId, string? gameKey, string? deviceIdentificator)
    {
        RaceId = raceId;
        Login = login;
        Gender = gender;
        ClassId = classId;
        GameKey = gameKey;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1, IsRequired = true)] public int RaceId { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Gender { get; set; }
    [ProtoMember(4, IsRequired = true)] public int ClassId { get; set; }
    [ProtoMember(5)] public string? GameKey { get; set; }
    [ProtoMember(6)] public string? DeviceIdentificator { get; set; }
}

/// <summary>
/// GET_ACCOUNT_CHARACTERS_REQUEST: Asks for the characters of the account that the stored game key belongs to, with the
/// device identifier.
/// </summary>
[ProtoContract]
public sealed class GetAccountCharactersRequestMessage
{
    public GetAccountCharactersRequestMessage() { }

    public GetAccountCharactersRequestMessage(string? gameKey, string? deviceIdentificator)
    {
        GameKey = gameKey;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1)] public string? GameKey { get; set; }
    [ProtoMember(2)] public string? DeviceIdentificator { get; set; }
}

/// <summary>
/// LOGIN_REQUEST: Enters the game with one character: the game key, the device identifier, the character's user id and
/// the number of the platform the client runs on. The client never sets Debug, so it is never written.
/// </summary>
[ProtoContract]
public sealed class LoginRequestMessage
{
    public LoginRequestMessage() { }

    public LoginRequestMessage(string? gameKey, string? deviceIdentificator, int userId)
    {
        GameKey = gameKey;
        DeviceIdentificator = deviceIdentificator;
        UserId = userId;
    }

    [ProtoMember(1)] public string? GameKey { get; set; }
    [ProtoMember(2)] public string? DeviceIdentificator { get; set; }
    [ProtoMember(3, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(4)] public bool? Debug { get; set; }
    [ProtoMember(5)] public int? Platform { get; set; }
}

/// <summary>
/// SOCIAL_AUTHORIZATION_STORE_GAMEKEY: The game key obtained through a social network's sign-in, with the device
/// identifier.
/// </summary>
[ProtoContract]
public sealed class SocialAuthorizationStoreGamekeyMessage
{
    public SocialAuthorizationStoreGamekeyMessage() { }

    public SocialAuthorizationStoreGamekeyMessage(string? gameKey, string? deviceIdentificator)
    {
        GameKey = gameKey;
        DeviceIdentificator = deviceIdentificator;
    }

    [ProtoMember(1)] public string? GameKey { get; set; }
    [ProtoMember(2)] public string? DeviceIdentificator { get; set; }
}
