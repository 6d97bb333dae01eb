/*
 * Registers the requests by which a guest gets a game key, and those by which a player sees or
 * adds ways of signing in. By device or by mail, the outcome is an account or the tail of an error
 * text, which Answer turns into a fresh key or a message. Passwords are hashed and checked through
 * world.Beside, whose second function receives the result, so the methods around it answer through
 * a callback instead of returning. The Pace fields keep counts between requests: Allows is asked
 * first, and Count is called before the slow work starts.
 */
using System.Text.RegularExpressions;

namespace Ostrel.Server;

/// <summary>Lets people in: by their device, by e-mail and password, or through a sign-in page.</summary>
public sealed partial class AccountsPart(World world, Accounts accounts, WebTickets tickets) : IWorldPart
{
    /// <summary>
    /// Faults are passed around as tails of this prefix: "wrong_password" goes out as
    /// messages.errors.authorization.wrong_password.
    /// </summary>
    private const string Errors = "messages.errors.authorization.";
    /// <summary>
    /// Both ends are allowed: a password has 8 to 200 characters, a device identifier 16 to 200.
    /// </summary>
    private const int ShortestPassword = 8, ShortestDevice = 16, LongestText = 200;

    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly Pace<string> _guesses = new(world, Limits.WrongPasswords, Pause, StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Counted by player, so that trying many addresses, each only once, is held back too.
    /// </summary>
    private readonly Pace<Player> _guessers = new(world, Limits.WrongPasswordsOfLine, Pause), _newcomers = new(world, Limits.Registrations, Pause);

    public void Answer(RequestTable requests)
    {
        requests.OnGuest<ClientSocialAuthorizationRequestMessage>(CLIENT_SOCIAL_AUTHORIZATION_REQUEST, (_, who, reply) => Answer(reply, ByDevice(who)));
        requests.OnGuest<AuthorizationByInternalAccountRequestMessage>(AUTHORIZATION_BY_INTERNAL_ACCOUNT_REQUEST, (player, who, reply) =>
            ByMail(player, who.Account ?? "", who.Password ?? "", result => Answer(reply, result, who.StayLogged ?? false)));
        requests.OnGuest<AuthorizationByInternalAccountRequestMessage>(CREATE_EMAIL_ACCOUNT_TARVO3D_REQUEST, (player, who, reply) =>
            Register(player, who, result => Answer(reply, result)));
        requests.OnGuest<SocialAuthorizationStoreGamekeyMessage>(SOCIAL_AUTHORIZATION_STORE_GAMEKEY, AnswerTicket);
        requests.OnGuest<TextMessage>(LOGOUT_FROM_ACCOUNT, (player, key, _) =>
        {
            accounts.TakeKey(key.Value ?? "");
            player.Leave();
        });
        // Registered with On, not OnGuest, because accounts.Of(player) reads the player's hero,
        // and a guest has none.
        requests.On<EmptyMessage>(GET_ATTACHED_SOCIAL_NETWORKS_REQUEST, (player, _, reply) =>
            reply(GET_ATTACHED_SOCIAL_NETWORKS_RESPONSE, new SingleIntMessage(MaskOf(accounts.Of(player)))));
        requests.On<AttachSocialNetworkRequestMessage>(ATTACH_SOCIAL_NETWORK_REQUEST, (player, what, reply) => Attach(player, what, fault =>
            reply(ATTACH_SOCIAL_NETWORK_RESPONSE, fault is null ? new BooleanStringIntegerMessage { Success = true, Value = what.Network } : new() { Message = Errors + fault })));
    }

    private void Answer(Reply reply, (Account? Account, string? Fault) result, bool staysSignedIn = true) =>
        reply(SOCIAL_AUTHORIZATION_RESPONSE, result.Account is { } account
            ? new BooleanStringMessage { Success = true, Message = accounts.GiveKey(account, staysSignedIn) }
            : new BooleanStringMessage { Message = Errors + result.Fault });

    /// <summary>Signs in by the device. Other networks can't be asked from here, so they are refused.</summary>
    private (Account?, string?) ByDevice(ClientSocialAuthorizationRequestMessage who)
    {
        const ESocialNetwork device = ESocialNetwork.ANDROID_DEVICE;
        if (who is not { SocialNetworkId: (int)device, Uid: { Length: >= ShortestDevice and <= LongestText } uid }) return (null, "socialloginerror");
        // An account linked under the access token is found when the uid is still unknown; linking
        // the uid afterwards lets the first lookup succeed next time. A missing token matches
        // nothing, and then a new account is made.
        var account = accounts.Of(device, uid) ?? accounts.Of(device, who.AccessToken) ?? accounts.Create();
        Accounts.Link(account, device, uid);
        return (account, null);
    }

    /// <summary>A guess counts before it is looked at: looking takes a while, and many may come at once.</summary>
    private void ByMail(Player player, string email, string password, Action<(Account?, string?)> answer)
    {
        if (!_guesses.Allows(email) || !_guessers.Allows(player))
        {
            answer((null, "too_many_attempts"));
            return;
        }
        _guesses.Count(email);
        _guessers.Count(player);
        var account = accounts.OfMail(email);
        // Null for an unknown address as well as for an account without a password. IsPassword
        // does its full work even then and says no, so isRight implies that there is an account.
        var known = account?.Password;
        world.Beside(() => Secrets.IsPassword(password, known), isRight =>
        {
            // Only the count of the address is cleared; that of the player stays.
            if (isRight) _guesses.Forget(email);
            answer(isRight ? (account, null) : (null, "wrong_password"));
        });
    }

    /// <summary>
    /// Makes an account by e-mail. It also belongs to the device where it was made, so that no hero is lost with a forgotten password.
    /// </summary>
    private void Register(Player player, AuthorizationByInternalAccountRequestMessage who, Action<(Account?, string?)> answer) =>
        OpenByMail(player, who.Account ?? "", who.Password ?? "", accounts.Create, result =>
        {
            if (result.Account is { } account && who.DeviceIdentificator is { Length: >= ShortestDevice and <= LongestText } device) GiveDevice(account, device);
            answer(result);
        });

    /// <summary>Sets address and password of an account. Hashing a password takes a while, so each line may do this only a few times.</summary>
    private void OpenByMail(Player player, string email, string password, Func<Account> which, Action<(Account? Account, string? Fault)> answer)
    {
        // FaultOf comes first, so a malformed or taken address is refused without counting as a
        // registration.
        if ((FaultOf(email, password) ?? (_newcomers.Allows(player) ? null : "too_many_attempts")) is { } fault)
        {
            answer((null, fault));
            return;
        }
        _newcomers.Count(player);
        world.Beside(() => Secrets.HashPassword(password), hash =>
        {
            // FaultOf has looked already, but hashing took time. Only after this second look is
            // which() called, so a lost race leaves no empty account behind.
            if (accounts.OfMail(email) is not null)
            {
                answer((null, "email_taken")); // by another player, meanwhile
                return;
            }
            var account = which();
            (account.Email, account.Password) = (email, hash);
            answer((account, null));
        });
    }

    /// <summary>Links a device to an account, unless it belongs to one with heroes already.</summary>
    private void GiveDevice(Account account, string device)
    {
        if (accounts.Of(ESocialNetwork.ANDROID_DEVICE, device) is { } before)
        {
            // An address or another network also keeps the old account, not only heroes. A passing
            // one is forgotten before the link is made, so the device doesn't lead to both.
            if (!accounts.IsPassing(before)) return;
            accounts.Forget(before);
        }
        Accounts.Link(account, ESocialNetwork.ANDROID_DEVICE, device);
    }

    private string? FaultOf(string email, string password)
    {
        if (email.Length > LongestText || !Email().IsMatch(email)) return "emaildialog.wrong_email";
        if (password.Length is < ShortestPassword or > LongestText) return "emaildialog.small_password";
        return accounts.OfMail(email) is null ? null : "email_taken";
    }

    private void AnswerTicket(Player player, SocialAuthorizationStoreGamekeyMessage message, Reply reply)
    {
        var account = accounts.OfKey(message.GameKey);
        // The field GameKey may hold a key or a ticket from a sign-in page. A valid key is taken
        // first and spends no ticket, and the device is checked before Redeem because redeeming
        // uses the ticket up.
        if (account is null && message.DeviceIdentificator is { Length: >= ShortestDevice and <= LongestText } device && tickets.Redeem(message.GameKey) is { } network)
        {
            // The device identifier is the secret within this network, so the same device coming
            // back through the same network finds its account again.
            account = accounts.Of(network, device) ?? accounts.Create();
            Accounts.Link(account, network, device);
        }
        if (account is null) Answer(reply, (null, "socialloginerror"));
        else reply(SOCIAL_AUTHORIZATION_STORE_GAMEKEY_RESPONSE, new TextMessage(accounts.GiveKey(account)));
    }

    /// <summary>Links another way of signing in to the player's account.</summary>
    /// <param name="answer">Told what is wrong with it, or null.</param>
    private void Attach(Player player, AttachSocialNetworkRequestMessage what, Action<string?> answer)
    {
        // With an address and a password this sets both on the present account. Otherwise the
        // conditions run in order: a bad device identifier leaves the ticket unspent, while a
        // ticket of the wrong network, or a device already linked in that network, is refused with
        // the ticket used up.
        var account = accounts.Of(player);
        if (what is { Network: (int)ESocialNetwork.EMAIL_ACCOUNT, AttachIdentificator: { } email, EmailAccountPassword: { } password })
            OpenByMail(player, email, password, () => account, result => answer(result.Fault));
        else if (what.DeviceIdentificator is not { Length: >= ShortestDevice and <= LongestText } device || tickets.Redeem(what.AttachIdentificator) is not { } network
            || (int)network != what.Network || accounts.Of(network, device) is not null) answer("socialloginerror");
        else
        {
            Accounts.Link(account, network, device);
            answer(null);
        }
    }

    /// <summary>
    /// Network n sets bit n - 1, since the subtraction binds tighter than the shift: networks 1 and
    /// 3 give 1 | 4 = 5. Several devices of one network set the same bit once.
    /// </summary>
    private static int MaskOf(Account account) => account.Ways.Select(way => way.Network)
        .Concat(account.Email is null ? [] : [ESocialNetwork.EMAIL_ACCOUNT])
        .Aggregate(0, (mask, network) => mask | 1 << (int)network - 1);

    [GeneratedRegex(@"^[^\s@]+@[^\s@]+\.[^\s@]{2,}$")]
    private static partial Regex Email();
}
