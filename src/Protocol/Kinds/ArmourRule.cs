namespace Ostrel.Protocol;

/// <summary>How much of a blow armour takes off.</summary>
public static class ArmourRule
{
    private const double Half = 50;

    /// <summary>Of a blow on a part of the body with so much armour.</summary>
    public static double HarmBehind(double armour, double harm) => harm * Half / (Half + armour);

    /// <summary>About how much of 100 all armour of a hero takes off. Most of it covers one part of five, gloves and boots cover two.</summary>
    public static int PercentOff(int allArmour) => (int)Math.Round(100 - HarmBehind(allArmour / 4.0, 100));
}
