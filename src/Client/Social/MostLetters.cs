namespace Ostrel.Client.Social;

/// <summary>No field takes more than the world does, so that nothing is refused after it was written.</summary>
public static class MostLetters
{
    public const int InLine = 300, InLetter = 1000, WithGift = 300, InClanName = 20, InRoleName = 30;
}
