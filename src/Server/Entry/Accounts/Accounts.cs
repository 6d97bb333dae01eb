namespace Ostrel.Server;

/// <summary>Finds accounts by what lets people in, and gives them keys to the game.</summary>
public sealed class Accounts(Saves saves)
{
    private const int MostKeys = 10;

    /// <summary>The client forgets any other key when it is started again.</summary>
    private const string Lasting = "u_", ForOnce = "o_";

    public Account? OfKey(string? key) =>
        key is { Length: > 0 } && Secrets.Hash(key) is var hash ? saves.Accounts.Find(account => account.Keys.Contains(hash)) : null;

    public Account? OfMail(string email) => saves.Accounts.Find(account => email.Equals(account.Email, StringComparison.OrdinalIgnoreCase));

    public Account? Of(ESocialNetwork network, string? secret) =>
        secret is { Length: > 0 } && new Way(network, Secrets.Hash(secret)) is var way ? saves.Accounts.Find(account => account.Ways.Contains(way)) : null;

    /// <summary>The account to which the player's hero belongs.</summary>
    public Account Of(Player player) => saves.Accounts.First(account => account.Id == player.Hero.AccountId);

    public Account Create()
    {
        ForgetOldGuests();
        var account = new Account { Id = saves.NewId() };
        saves.Accounts.Add(account);
        return account;
    }

    public static void Link(Account account, ESocialNetwork network, string secret)
    {
        var way = new Way(network, Secrets.Hash(secret));
        if (!account.Ways.Contains(way)) account.Ways.Add(way);
    }

    public string GiveKey(Account account, bool staysSignedIn = true)
    {
        var key = (staysSignedIn ? Lasting : ForOnce) + Secrets.NewKey();
        account.Keys.Add(Secrets.Hash(key));
        if (account.Keys.Count > MostKeys) account.Keys.RemoveAt(0);
        return key;
    }

    public void TakeKey(string key) => OfKey(key)?.Keys.Remove(Secrets.Hash(key));

    /// <summary>True for an account that can be forgotten: without heroes, address and other networks.</summary>
    public bool IsPassing(Account account) => account.Email is null && account.Ways.All(way => way.Network == ESocialNetwork.ANDROID_DEVICE)
        && !saves.Heroes.Any(hero => hero.AccountId == account.Id);

    public void Forget(Account account) => saves.Accounts.Remove(account);

    private void ForgetOldGuests()
    {
        if (saves.Accounts.Count < Limits.GuestsWithoutHero) return;
        foreach (var old in saves.Accounts.Where(IsPassing).ToList().SkipLast(Limits.GuestsWithoutHero - 1)) Forget(old);
    }
}
