using Ostrel.Client.Interface;

namespace Ostrel.Client.World;

/// <summary>Shows the long effects on the hero at the edge of the window, and explains them.</summary>
public sealed class GlobalEnchantmentsController : IController, IDependent
{
    private MessageListeners _listeners = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;

    public void OnInjected()
    {
        if (Stage.Find<EnchantmentsPanel>() is { } panel)
            panel.Grid.OnItemClick += item => { if (item.Data is { } effect) Connection.SendRequest(new GlobalEnchantmentsRequest(UserData.UserInfo?.UserId ?? 0, effect.Id)); };
        _listeners = new(Connection);
        _listeners.On<EnchantmentHintByGroupResponseMessage>(USER_ENCHANTMENTS_HINT_BY_GROUP_RESPONSE,
            message => Stage.Dialogs().Show<GlobalEnchantmentHintDialog, EnchantmentHintByGroupResponseMessage>(message, ECanvasType.Hint));
    }

    public void OnDestroy() => _listeners.Dispose();
}

/// <summary>Asks what a long effect does, and how long it will last.</summary>
public sealed class GlobalEnchantmentsRequest(int userId, int enchantmentId) : BaseRequest(USER_ENCHANTMENTS_HINT_BY_GROUP_REQUEST)
{
    public override object GenerateMessage() => new TwoIntMessage(userId, enchantmentId);
}
