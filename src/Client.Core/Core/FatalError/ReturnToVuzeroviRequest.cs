namespace Ostrel.Client;

/// <summary>Takes the character back to the first town.</summary>
/// <param name="isInvalidLocation">The place where it is can't be shown.</param>
internal sealed class ReturnToVuzeroviRequest(bool isInvalidLocation) : BaseRequest(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage { Value = isInvalidLocation });
