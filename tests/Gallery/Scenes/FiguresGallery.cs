/*
 * Lines up a man and a woman of six races on one stone, in a window over the town ground. Build
 * lays the ground, the window and the pedestal; Steps then finds the window's stand, hangs the
 * characters on it and lets the wear engine load them. The picture waits until the engine has
 * reported as many characters as there are entries in Heroes.
 */
using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>All twelve figures, each dressed for a trade that its race takes to.</summary>
public sealed class FiguresGallery : GalleryScene
{
    /// <summary>
    /// At is the place from left to right, and the gaps are uneven, from 0.65 to 1.05. The length
    /// of the list is also the number of loads that Steps waits for, so a new entry needs no other
    /// count.
    /// </summary>
    private static readonly (ERaces Race, EGender Gender, ERPGClass Class, float At)[] Heroes =
    [
        (ERaces.RACE_DWARF, EGender.MALE, ERPGClass.SHIELD_MASTER, -4.75f), (ERaces.RACE_DWARF, EGender.FEMALE, ERPGClass.MAGE, -4.1f),
        (ERaces.RACE_HUMAN, EGender.MALE, ERPGClass.SHIELD_MASTER, -3.35f), (ERaces.RACE_HUMAN, EGender.FEMALE, ERPGClass.RANGER, -2.6f),
        (ERaces.RACE_ELF, EGender.MALE, ERPGClass.RANGER, -1.85f), (ERaces.RACE_ELF, EGender.FEMALE, ERPGClass.MAGE, -1.0f),
        (ERaces.RACE_VAMPIRE, EGender.MALE, ERPGClass.PRIEST, -0.15f), (ERaces.RACE_VAMPIRE, EGender.FEMALE, ERPGClass.MAGE, 0.6f),
        (ERaces.RACE_ORK, EGender.MALE, ERPGClass.JUGGERNAUT, 1.5f), (ERaces.RACE_ORK, EGender.FEMALE, ERPGClass.BARBARIAN, 2.4f),
        (ERaces.RACE_TROLL, EGender.MALE, ERPGClass.BARBARIAN, 3.4f), (ERaces.RACE_TROLL, EGender.FEMALE, ERPGClass.PRIEST, 4.45f),
    ];

    public override string Name => "figures";
    public override bool HasWorld => true;
    public override bool HasWords => false;

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas(hasGround: false);
        TownGround.Build(canvas);
        var window = canvas.Add("Figures").Add<Portrait>();
        window.Rect().Fill();
        (window.Light, window.Span) = (FigureStage.Light, (-1.6f, 4.3f));
        window.Stand.Add<Pedestal>();
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        var (engine, missing, stand) = (on.Get<CharacterWearEngine>(), Heroes.Length, on.Stage.Find<Portrait>()!.Stand);
        // Subscribed before the first character is added, so that one which loads at once is
        // counted too.
        engine.OnCharacterLoaded += _ => missing--;
        foreach (var (i, hero) in Heroes.Index())
        {
            // The numbers run from -1 to -12, so no two figures share one.
            var character = new PlayerCharacter(on.Stage, -i - 1, "", 0, hero.Gender, hero.Race, 1, "") { IsCloseUp = true };
            character.SetParent(stand, worldPositionStays: false);
            character.localPosition = new(hero.At, 0.146f, 0);
            engine.AddCharacter(character, EPriority.NORMAL, CreateCharacterWearSelector.GetWear(new(hero.Gender, hero.Class)));
        }
        // The pedestal and the town arrive separately from the characters, and the next line fails
        // if the pedestal isn't there.
        yield return Wait.Until(() => missing == 0 && on.Stage.Find("pedestal") is not null && on.Stage.Find("Town") is not null);
        on.Stage.Find("pedestal")!.Transform.LocalScale = new(11, 1, 7); // one stone for all
        yield return Wait.Seconds(0.7);
    }
}
