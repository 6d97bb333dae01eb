namespace Ostrel.Client.World;

/// <summary>Shows the long effects on the hero at the edge of the window, and explains them.</summary>
public sealed class GlobalEnchantmentsController : Controller
{
    [Dependency] public IUserData UserData { get; init; } = null!;

    protected override void OnStarted()
    {
        if (Stage.Find<EnchantmentsPanel>() is { } panel)
            panel.Grid.OnItemClick += item => { if (item.Data is { } effect) Send(new GlobalEnchantmentsRequest(UserData.UserInfo?.UserId ?? 0, effect.Id)); };
        On<EnchantmentHintByGroupResponseMessage>(USER_ENCHANTMENTS_HINT_BY_GROUP_RESPONSE, message =>
        {
            Stage.Find<GlobalEnchantmentHintDialog>()?.Close(); // the player has clicked twice
            Stage.Dialogs().Show<GlobalEnchantmentHintDialog, EnchantmentHintByGroupResponseMessage>(message, ECanvasType.Hint);
        });
    }
}

/// <summary>Asks what a long effect does, and how long it will last. There is no answer when it has just ended.</summary>
public sealed class GlobalEnchantmentsRequest(int userId, int enchantmentId)
    : BaseRequest(USER_ENCHANTMENTS_HINT_BY_GROUP_REQUEST, new TwoIntMessage(userId, enchantmentId));
