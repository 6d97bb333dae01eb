namespace Ostrel.Client;

/// <summary>An amount in the game's currencies: a price, a reward, a wallet.</summary>
public interface ICash
{
    float Talls { get; }
    float Gold { get; }
    float Warrior { get; }
    int Relicts { get; }
    int Trophy { get; }
    int ArtCrystals { get; }
    int Crystalls { get; }
}
