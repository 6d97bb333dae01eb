namespace Ostrel.Client.Entry;

/// <summary>Signs in with what a network, or the device itself, says of the player.</summary>
/// <param name="accessToken">The name that the device had before, or nothing.</param>
public sealed class ClientSocialAuthorizationRequest(ESocialNetwork network, string uid, string accessToken, string deviceUid)
    : BaseRequest(CLIENT_SOCIAL_AUTHORIZATION_REQUEST, new ClientSocialAuthorizationRequestMessage((int)network, uid, accessToken, deviceUid));

/// <summary>Changes what a sign-in page has given for a game key.</summary>
public sealed class SocialAuthorizationStoreGamekeyRequest(string gamekey, string deviceUid)
    : BaseRequest(SOCIAL_AUTHORIZATION_STORE_GAMEKEY, new SocialAuthorizationStoreGamekeyMessage(gamekey, deviceUid));

public sealed class AuthorizationByInternalAccountRequest(string account, string password, string deviceUid, bool stayLogged)
    : BaseRequest(AUTHORIZATION_BY_INTERNAL_ACCOUNT_REQUEST, new AuthorizationByInternalAccountRequestMessage(account, password, deviceUid) { StayLogged = stayLogged });

/// <summary>Makes a new account.</summary>
public sealed class CreateEmailAccountTarvo3DRequest(string account, string password, string deviceUid)
    : BaseRequest(CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST, new AuthorizationByInternalAccountRequestMessage(account, password, deviceUid));

/// <summary>Asks by which networks the account can be reached. <see cref="ESocialNetworkExtention"/> reads the answer.</summary>
public sealed class GetAttachedSocialNetworksRequest()
    : BaseRequest<SingleIntMessage>(GET_ATTACHED_SOCIAL_NETWORKS_REQUEST, GET_ATTACHED_SOCIAL_NETWORKS_RESPONSE);

/// <summary>Lets the player reach this account by another way, too.</summary>
/// <param name="emailAccountPassword">Only counts for an e-mail account.</param>
public sealed class AttachSocialNetworkRequest(ESocialNetwork network, string attachIdentificator, string deviceUid, string? emailAccountPassword = null)
    : BaseRequest<BooleanStringIntegerMessage>(ATTACH_SOCIAL_NETWORK_REQUEST, ATTACH_SOCIAL_NETWORK_RESPONSE)
{
    public override object GenerateMessage() => new AttachSocialNetworkRequestMessage((int)network, attachIdentificator, deviceUid)
    {
        EmailAccountPassword = network == ESocialNetwork.EMAIL_ACCOUNT ? emailAccountPassword : null,
    };
}
