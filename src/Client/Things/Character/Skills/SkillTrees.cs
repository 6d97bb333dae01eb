/*
 * Gives the skill ids of one tree for a class and a tab, read from a fixed table. The index of an
 * id in its array is also the index of the node in SkillTree that shows it. The arrays must
 * therefore keep the length and order of the places there: eight for a class way, six for the
 * elite tree.
 */
namespace Ostrel.Client.Things;

/// <summary>Which skills a class can learn, in the order of the places in its trees. Both ways of a class begin with the same skill.</summary>
public static class SkillTrees
{
    private static readonly Dictionary<ERPGClass, (int[] Left, int[] Right, int[] Elite)> Trees = new()
    {
        [ERPGClass.RANGER] = ([46, 47, 49, 108, 50, 81, 117, 80], [46, 48, 51, 107, 52, 79, 118, 82], [99, 135, 162, 100, 159, 136]),
        [ERPGClass.BARBARIAN] = ([53, 54, 56, 110, 57, 83, 115, 84], [53, 55, 58, 109, 59, 85, 116, 86], [102, 138, 160, 101, 158, 137]),
        [ERPGClass.SHIELD_MASTER] = ([60, 61, 63, 113, 64, 87, 121, 88], [60, 62, 65, 114, 66, 89, 122, 90], [98, 132, 154, 97, 153, 131]),
        [ERPGClass.JUGGERNAUT] = ([25, 26, 28, 111, 29, 67, 119, 68], [25, 27, 30, 112, 31, 69, 120, 70], [95, 134, 155, 96, 156, 133]),
        [ERPGClass.PRIEST] = ([32, 33, 35, 106, 36, 71, 123, 72], [32, 34, 37, 105, 38, 73, 124, 74], [93, 142, 157, 94, 161, 141]),
        [ERPGClass.MAGE] = ([39, 40, 42, 103, 43, 75, 126, 76], [39, 41, 44, 104, 45, 77, 125, 78], [91, 139, 152, 92, 151, 140]),
    };

    /// <summary>
    /// Unselected and General have no tree and throw. For a mage's RightClass, index 2 is skill 44,
    /// shown by the node at column -1, row 2.
    /// </summary>
    public static IReadOnlyList<int> Of(ERPGClass rpgClass, ESkillTab tab) => tab switch
    {
        ESkillTab.LeftClass => Trees[rpgClass].Left,
        ESkillTab.RightClass => Trees[rpgClass].Right,
        ESkillTab.Elite => Trees[rpgClass].Elite,
        _ => throw new ArgumentOutOfRangeException(nameof(tab)),
    };
}

/// <summary>
/// Unselected is 0, the default value, so a field of this type starts on no page.
/// </summary>
public enum ESkillTab { Unselected, General, LeftClass, RightClass, Elite }
