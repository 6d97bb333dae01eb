namespace Ostrel.Client.Entry;

/// <summary>The server tells an account's networks as one number with a bit for each.</summary>
public static class ESocialNetworkExtention
{
    public static int GetMaskBySocialNetwork(ESocialNetwork network) =>
        Enum.IsDefined(network) && network != ESocialNetwork.UNKNOWN ? 1 << (int)network - 1 : throw new ArgumentOutOfRangeException(nameof(network));

    public static bool IsNetworkAttached(ESocialNetwork socialNetwork, int mask) => (mask & GetMaskBySocialNetwork(socialNetwork)) > 0;
}
