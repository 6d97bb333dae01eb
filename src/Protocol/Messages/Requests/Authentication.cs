namespace Transport.Messages.Requests.Authentication;

/// <summary>The password is for an e-mail account only.</summary>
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

/// <summary>Signs in by e-mail, or makes such an account; then StayLogged stays unset.</summary>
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

/// <summary>Signs in by the account of a social network, or by the device alone.</summary>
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

/// <summary>Enters the world with one character of the account.</summary>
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

/// <summary>Turns what a web page or a platform gave the player into a key of the game.</summary>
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
