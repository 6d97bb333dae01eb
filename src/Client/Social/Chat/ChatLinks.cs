namespace Ostrel.Client.Social;

/// <summary>A part of a line that leads somewhere. Its number is unique among all lines, and stands in the line's markup.</summary>
public abstract record BaseChatLink(int Id);

/// <summary>The name of a player: a click makes him the addressee.</summary>
public sealed record PlayerChatLink(int Id, int PlayerId, string Login) : BaseChatLink(Id);

/// <summary>To the tournaments that one can join.</summary>
public sealed record TournamentChatLink(int Id) : BaseChatLink(Id);
