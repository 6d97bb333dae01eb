/*
 * Lets a new player enter a complete world and takes pictures of what he meets there.
 * JourneyGallery holds the common path: MakeWorld sets up the server's side, Steps brings the hero
 * in, Tell sends him the state of an experienced player, and LookAround is the part that each
 * derived scene fills in. Tell must come after the arrival, since it needs the player whom the
 * server has by then. HotKeysGallery stands apart: it only opens a dialog and needs no journey.
 */
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A hero who has been around for a while arrives in the whole world.</summary>
public abstract class JourneyGallery : GalleryScene
{
    public override bool HasWorld => true;

    /// <summary>
    /// A derived scene may change the world here before anybody enters it, as EveningGallery does
    /// with the clock.
    /// </summary>
    public override WorldBeside MakeWorld()
    {
        var beside = new WorldBeside();
        beside.World.AddAll();
        return beside;
    }

    /// <summary>
    /// Nothing is put on the stage by hand: it fills when the hero enters in Steps.
    /// </summary>
    public override void Build(GalleryStage on) { }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return on.IsReady;
        Newcomer.Enter(on.Get<INetworkConnection>(), on.Say("Ratibor", "Ратибор"), language: on.Say("en", "ru"));
        yield return on.Arrival();
        // Single fails unless exactly one player is in the world, so this has to stay behind the
        // arrival.
        Tell(on, on.World.Players.Single());
        // The troop is the last thing that Tell sends, so its members show that the messages have
        // got through. While Members is null the comparison is false, and the wait goes on.
        yield return Wait.Until(() => on.Get<ITroop>().Members?.Count > 1);
        yield return Wait.Seconds(0.5);
        for (var more = LookAround(on); more.MoveNext();) yield return more.Current;
    }

    protected abstract IEnumerator<Wait> LookAround(GalleryStage on);

    /// <summary>
    /// The door is the name of an object on the stage, and it must exist there, or the click has no
    /// target.
    /// </summary>
    protected static IEnumerator<Wait> Enter(GalleryStage on, string door)
    {
        // Asked for before the click, so that the wait is already set up when the new place comes.
        var arrival = on.Arrival();
        on.Pointer.Click(on.Stage.Find(door)!);
        yield return arrival;
        yield return Wait.Seconds(0.5);
    }

    /// <summary>
    /// Sends the messages straight to the hero's client. The values are only told to him: nothing
    /// here changes the server's own player to match.
    /// </summary>
    private static void Tell(GalleryStage on, Player hero)
    {
        hero.Send(ResponseConsts.USER_PANEL_RESPONSE, new UserPanelResponceMessage { Level = 5, Exp = 640, NextLevelExp = 1000 });
        hero.Send(ResponseConsts.UPDATE_USER_INDICATORS_RESPONSE, new UpdateUserIndicatorsResponseMessage
        {
            Indicators = new() { CurrentLife = 58, MaxLife = 74, CurrentMana = 31, MaxMana = 40, CurrentEnergy = 12, MaxEnergy = 16, CurrentCharges = 11, MaxCharges = 20 },
        });
        hero.Send(ResponseConsts.REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE, new RefreshEnchantmentsPanelResponseMessage
        {
            Enchantments = [new() { Add = true, Id = 422, Frame = 1 }, new() { Add = true, Id = 423, Frame = 1 }],
        });
        hero.Send(ResponseConsts.NPC_FACES_LIST_RESPONSE, new NpcFacesResponseMessage { Faces = [Quest(501, isNew: true), Quest(503), Quest(502)] });
        // The hero is listed too, by his id alone, so the troop counts three and passes the "more
        // than one" test in Steps.
        hero.Send(ResponseConsts.TARVO3D_TROOP_MEMBERS_RESPONSE, new TroopMembersResponceMessage
        {
            TroopMember = [new() { Id = hero.UserId }, Companion(9001, on.Say("Alda", "Алда"), "alda", 90, 55, 70), Companion(9002, on.Say("Grom", "Гром"), "grom", 48, 30, 95)],
        });
    }

    /// <summary>
    /// One number serves as quest, person and picture: 501 gives "npc_501". A new quest has status
    /// 0, the others 1.
    /// </summary>
    private static NpcFaceMessage Quest(int person, bool isNew = false) => new() { QuestId = person, NpcId = person, Image = $"npc_{person}", Status = isNew ? 0 : 1 };

    /// <summary>
    /// The maxima are all 100, so the numbers passed in can be read as per cent.
    /// </summary>
    private static TroopMember Companion(int id, string name, string face, int life, int mana, int energy) => new()
    {
        Id = id, Login = name, AvatarImage = face, CurrentLife = life, MaxLife = 100, CurrentMana = mana, MaxMana = 100, CurrentStamina = energy, MaxStamina = 100,
    };
}

/// <summary>Windford at noon, with the mouse on a building, and a call to talk.</summary>
public sealed class TownGallery : JourneyGallery
{
    public override string Name => "town";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        on.World.Players.Single().Send(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage { Type = 2, Sender = "Alda", Text = "Anybody for the cellars?" });
        on.Hand?.Point(574, 296);
        yield return Wait.Seconds(1);
    }
}

/// <summary>The same in the evening.</summary>
public sealed class EveningGallery : JourneyGallery
{
    public override string Name => "town-dusk";

    public override WorldBeside MakeWorld()
    {
        var beside = base.MakeWorld();
        // The time passes before the hero enters, so he arrives in the evening and sees no change
        // of light on the way.
        beside.Clock.Pass(TimeSpan.FromHours(8));
        return beside;
    }

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        yield return Wait.Seconds(1.5); // until all people stand there
    }
}

/// <summary>A room of the town, and the way out of it.</summary>
public sealed class RoomGallery : JourneyGallery
{
    public override string Name => "room";
    protected override IEnumerator<Wait> LookAround(GalleryStage on) => Enter(on, "blacksmith");
}

/// <summary>
/// Differs from RoomGallery only in the door that is clicked.
/// </summary>
public sealed class TowerGallery : JourneyGallery
{
    public override string Name => "tower";
    protected override IEnumerator<Wait> LookAround(GalleryStage on) => Enter(on, "magic_tower");
}

/// <summary>An invitation opens by itself, so its main button shows its key.</summary>
public sealed class InvitationGallery : JourneyGallery
{
    public override string Name => "invitation";

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        // Comes as a server message, and no click follows: the client opens the invitation on its
        // own.
        on.World.Players.Single().Send(ResponseConsts.TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = on.Say("Alda", "Алда") });
        yield return Wait.Seconds(0.6);
    }
}

/// <summary>One action waits for its new key.</summary>
public sealed class HotKeysGallery : DialogGallery
{
    public override string Name => "hot-keys";

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        on.Stage.Dialogs().ShowHotkeysDialog();
        yield return Wait.Seconds(0.4);
        // Starts the change of a key at a fixed point of the dialog. No key is pressed afterwards,
        // so the action keeps waiting.
        on.Hand?.Click(400, 308);
    }
}
