/*
 * Completes descriptions that hold a $ in two steps. Complete asks the server and notes the button
 * and its view under type and id; OnAnswer takes that entry out again and writes the finished text
 * into the view. An answer for which nothing is noted is dropped.
 */
namespace Ostrel.Client.Combat;

/// <summary>Asks the server for the numbers in descriptions of actions, and writes them in as they come.</summary>
public sealed class ActionNumbers : IDisposable
{
    /// <summary>
    /// Type belongs to the key because two kinds may use the same id.
    /// </summary>
    private readonly Dictionary<(int Type, int Id), (IQuickButton Button, SubButtonView View)> _asked = [];
    private readonly INetworkConnection _connection;
    private readonly DynamicHintHelper _numbers;
    private readonly MessageListeners _listeners;

    public ActionNumbers(INetworkConnection connection, DynamicHintHelper numbers)
    {
        (_connection, _numbers, _listeners) = (connection, numbers, new(connection));
        _listeners.On<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, OnAnswer);
    }

    public void Dispose() => _listeners.Dispose();

    public void Complete(SubButtonView view, IQuickButton button, int target)
    {
        if (!button.ParameterizedDescription) return;
        // Asking again before the answer replaces the view, so the text goes to the latest one.
        _asked[((int)button.QuickButtonType, button.Id)] = (button, view);
        _connection.SendRequest(new GetActionEffectDescriptionRequest(button, target));
    }

    private void OnAnswer(GetActionEffectDescriptionResponseMessage answer)
    {
        if (_asked.Remove((answer.ButtonType, answer.ButtonId), out var asked))
            asked.View.Description = _numbers.PrepareActionDescription(asked.Button.Description, answer.ActionEffectMessage);
    }
}
