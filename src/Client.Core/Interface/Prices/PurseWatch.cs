namespace Ostrel.Client.Interface;

/// <summary>Keeps true what an object says of the hero's purse: silver may come or go while it can be seen.</summary>
public sealed class PurseWatch : Component
{
    private Action<ICash> _tell = static _ => { };
    private UserCash? _purse;

    /// <summary>Says it now, and whenever the purse changes. Another call for the same object takes the place of this one.</summary>
    public static void Follow(SceneObject on, Action<ICash> tell)
    {
        (on.Get<PurseWatch>() ?? on.Add<PurseWatch>())._tell = tell;
        tell(on.Stage.Resolve<IUserData>().Cash);
    }

    /// <summary>An object that was hidden until now may say something old.</summary>
    protected override void OnCreated()
    {
        _purse = this.Resolve<IUserData>().Cash;
        _purse.UserCashChangedEvent += Tell;
        Tell(_purse);
    }

    protected override void OnDestroyed() => _purse!.UserCashChangedEvent -= Tell;

    private void Tell(ICash purse) => _tell(purse);
}
