namespace Ostrel.Client.Quests;

/// <summary>What a newcomer is to do at this moment.</summary>
/// <param name="Arrow">What the arrow points at; null when there is nothing to touch.</param>
/// <param name="Text">What Iskra says, such as "tutorial_state_1". Without it there is only the arrow.</param>
/// <param name="Phase">Tells moments apart that look alike, when buttons were made anew between them.</param>
public sealed record Advice(EHelperArrowType? Arrow, string? Text = null, int Phase = 0);
