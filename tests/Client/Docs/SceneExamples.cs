using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Quests;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Cell = Ostrel.Client.Combat.Cell;

// What docs/fights.md, docs/characters.md, docs/space.md and docs/quests.md show. DocsTests hold both together.
namespace Ostrel.Tests.Docs;

public sealed class FightExamples(IUserData user, AbstractCharacter wolf, OffsetCoord cell, Cell[] cells)
{
    public void Know()
    {
        #region fights.md
        var combat = user.Combat();                                  // the present fight, or null: who fights, the cells, the phase
        combat?.SelectedCharacter = wolf;                            // chooses the target; panels and cards follow by an event
        combat?.CharacterMoved(wolf.UserId, cell, isPaid: true);     // lets a fighter walk, around others in his way
        #endregion
    }

    public void Show(Stage stage, PlaceData data, AnimationProcessor processor, FightGround ground, AnimationResponseMessage message)
    {
        #region fights.md
        var field = FightField.Build(stage, data, size: 14);                     // place, cells and camera
        field.Add(wolf, cell);
        new GridSelection(cells, CellTones.Own).Lay();                           // tints cells, Lift() takes it back
        new FightScript(processor, ground).Add(message, round: 2);               // message 29
        #endregion
    }
}

public sealed class CharacterExamples(Stage stage, CharacterWearEngine engine, SceneObject ground, InventorySlotMessage[] slots, OffsetCoord[] cells)
{
    private const int UserId = 1;

    public void Show(CharacterIndicatorsMessage message)
    {
        #region characters.md
        var hero = new PlayerCharacter(stage, UserId, "Pip", team: 1, EGender.MALE, ERaces.RACE_DWARF, level: 3, avatar: "");
        hero.SetParent(ground, worldPositionStays: false);          // in a window of the interface: portrait.Stand
        engine.OnCharacterLoaded += character => Greet(character);  // his model stands
        engine.AddCharacter(hero, EPriority.HIGH, slots);           // CharacterWearEngine; slots as the server sends them

        engine.UpdateWear(UserId, slots, EPriority.HIGH, onlyWeapon: false);

        hero.HexGridPosition = new(3, 4);
        hero.MoveTo(cells);                                         // walks from cell to cell, with steps that can be heard
        hero.RotateTo(90);
        hero.Indicators.Assign(message);                            // without health he falls, with it he rises
        engine.RemoveCharacter(hero);
        #endregion
    }

    private static void Greet(AbstractCharacter who) => who.RotateTo(0);
}

public static class SpaceExamples
{
    public static void Show(Stage stage, PlaceData placeData, FigureData figureData, FigureData body, FigureData[] clothes, FigureData sword, SceneObject canvasObject, AbstractCharacter hero)
    {
        #region space.md
        var town = PlaceBuilder.Build(stage, placeData);            // with camera, floor, and an object for each clickable thing
        town.FindInTree("smithy")!.Add<ColliderNotifyObject>();     // gets a golden rim under the pointer by itself

        var smith = FigureBuilder.Build(stage, figureData, town);   // bones, clothes, movements, a living face
        smith.Get<Animator>()!.Set("greet", true);                  // an action: done once, then back to idle
        smith.Get<Bones>()!["Female_Hips_Anim"]!.Add("Name");       // bones are objects: anything hangs on them
        smith.Add<SoftShadow>();

        smith.Get<FigureDrawer>()!.Dress(body.Dressed(clothes, fine: false));       // may be prepared on any thread
        smith.Get<FigureDrawer>()!.Layers[2].Material.First = new(0.8f, 0.1f, 0.1f); // recoloured at once
        FigureBuilder.Hold(smith, sword, body.Size);

        var portrait = canvasObject.Add<Portrait>();                // a window of the interface with somebody alive in it
        hero.SetParent(portrait.Stand, worldPositionStays: false);
        portrait.Span = (1.4f, 1.95f);                              // only the face
        #endregion
    }
}

#region quests.md
public sealed class BagLesson(Stage stage) : TutorialStateBase(stage)
{
    protected override Advice? Look()
    {
        if (Stage.Find<UserMenuPanelContentWindow>() is not null) FireOncompleteEvent();
        return IsCovered ? null : new(EHelperArrowType.Inventory, "tutorial_state_10_1");
    }

    protected override void Lock(Advice advice, string instead) => LockPanel(but: null, instead);
}
#endregion
