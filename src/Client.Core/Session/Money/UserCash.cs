/*
 * Stores the amounts and raises UserCashChangedEvent when a new value differs from the stored one.
 * A single setter goes through Change and raises one event for itself; Assign writes the whole
 * wallet first, so a listener never sees half of an update. UserData makes a new wallet when it is
 * cleared, and subscriptions to the old one do not move over.
 */
namespace Ostrel.Client;

/// <summary>The player's wallet: what the server last said. The client never counts by itself.</summary>
public sealed class UserCash : ICash
{
    private float _talls, _gold, _warrior;
    private int _relicts, _trophy, _artCrystals;

    public event Action<ICash>? UserCashChangedEvent;

    public float Talls { get => _talls; set => Change(ref _talls, value); }
    public float Gold { get => _gold; set => Change(ref _gold, value); }
    public float Warrior { get => _warrior; set => Change(ref _warrior, value); }
    public int Relicts { get => _relicts; set => Change(ref _relicts, value); }
    public int Trophy { get => _trophy; set => Change(ref _trophy, value); }
    public int ArtCrystals { get => _artCrystals; set => Change(ref _artCrystals, value); }
    public int Crystalls => 0;

    /// <summary>Changes all amounts at once, with one event if any differs.</summary>
    public void Assign(float talls, float gold, int artCrystals, float warrior, int trophy, int relicts)
    {
        // Trophy comes before relicts here, but after them in Cash; both are int, so the compiler
        // does not notice a swap.
        if ((_talls, _gold, _artCrystals, _warrior, _trophy, _relicts) == (talls, gold, artCrystals, warrior, trophy, relicts)) return;
        (_talls, _gold, _artCrystals, _warrior, _trophy, _relicts) = (talls, gold, artCrystals, warrior, trophy, relicts);
        UserCashChangedEvent.Tell(this);
    }

    private void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        UserCashChangedEvent.Tell(this);
    }
}
