namespace Ostrel.Client.Entry;

/// <summary>The game service of the device, such as phones have one.</summary>
public interface ISocialPlatform
{
    /// <summary>The key of a text that says why it can't be asked; null where it can.</summary>
    string? WhyNot { get; }

    /// <summary>Asks who the player is. The answer is the player's id, or null and the key of a text that says why not.</summary>
    void Authenticate(Action<string?, string?> answer);
}

/// <summary>For computers, which have no such service.</summary>
public sealed class NoSocialPlatform : ISocialPlatform
{
    public string WhyNot => "messages.errors.authorization.no_platform";
    public void Authenticate(Action<string?, string?> answer) => answer(null, WhyNot);
}
