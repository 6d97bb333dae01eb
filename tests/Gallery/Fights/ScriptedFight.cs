/*
 * Plays the server in a fight of one hero against one wolf, driven wholly by the client's
 * requests. Begin sends the map; when the client has loaded it, Introduce sends the fighters,
 * their wear and buttons, and starts the first phase. Walking and striking phases alternate, and
 * blows gather in a script until the turn ends. EndPhase sends that script, and when the client
 * reports the animation's end, GoOn sends the new lives and either starts the next phase or ends
 * the fight.
 */
using Ostrel.Client.Entry;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// The server's half of a small fight between a hero and a wolf, without rules: each blow takes twelve lives, and the wolf always
/// blocks or bites. Tests see what the client asks for, and may send it anything.
/// </summary>
public sealed class ScriptedFight(ERPGClass trade = ERPGClass.SHIELD_MASTER) : IWorldPart
{
    public const int HeroId = 101, WolfId = -1, MostLife = 40;
    private const int Size = 12, Walk = 1, Blows = 2;

    /// <summary>
    /// Groups gathered during a phase, sent together and emptied by EndPhase.
    /// </summary>
    private readonly List<AnimationGroupMessage> _script = [];
    /// <summary>
    /// The wolf's 40 lives go 28, 16, 4, -8, so the fourth blow kills it.
    /// </summary>
    private int _phase, _life = MostLife, _heroLife = 60;
    /// <summary>
    /// Set by each request before its answer runs, so the answers can send without being handed the
    /// player.
    /// </summary>
    private Player _player = null!;

    /// <summary>All requests that belong to the fight, as the client has written them.</summary>
    public List<(short Id, object Message)> Asked { get; } = [];

    /// <summary>
    /// Throws if no message of that type has been asked yet.
    /// </summary>
    public T Last<T>() => Asked.Select(request => request.Message).OfType<T>().Last();

    public void Answer(RequestTable requests)
    {
        On<EmptyMessage>(MAP_LOADED_REQUEST, _ => Introduce());
        // Each move is granted as asked, without a look at distance or at who stands there.
        On<CombatMoveRequestMessage>(COMBAT_MOVE_REQUEST, move => _player.Send(MOVE_CONFIRM_RESPONCE, new ConfirmMoveResponseMessage { UserId = HeroId, Status = true, X = move.X, Y = move.Y }));
        On<CombatRequestMessage>(COMBAT_REQUEST, Strike);
        On<UseQuickButtonRequestMessage>(USE_DODGE_REQUEST, move =>
        {
            // Confirmed at once, while the dodge itself is shown only with the phase's script.
            _player.Send(USE_BUTTON_RESPONCE, new UseButtonResponseMessage { RoundNum = _phase, QuickButtonType = 1, ButtonId = move.ButtonId, RefreshIndicators = true });
            _script.Add(Scripts.Dodge(HeroId, move.ButtonId));
        });
        On<GetActionEffectDescriptionRequestMessage>(GET_ACTION_EFFECT_DESCRIPTION_REQUEST, what => _player.Send(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, new GetActionEffectDescriptionResponseMessage
        {
            ButtonType = what.ButtonType, ButtonId = what.ButtonId, TargetId = what.TargetId, TargetBlackMagicProtection = 8,
            ActionEffectMessage = new() { Duration = 2, ActionEffectItems = [new() { EffectType = 3, MinEffect = 13, MaxEffect = 17 }] },
        }));
        On<SingleIntMessage>(END_TURN_REQUEST, _ => EndPhase());
        On<SingleIntMessage>(END_COMBAT_ANIMATION_REQUEST, _ => GoOn());
        On<SingleIntMessage>(GET_STATE_GROUPS_ON_USER_REQUEST, user => _player.Send(STATE_GROUPS_ON_USER_RESPONSE, new StateGroupsOnUserResponseMessage { UserId = user.Value }));
        // Needs no reply, but is registered so that it still lands in Asked.
        On<SingleSignIntMessage>(USER_ENCHANTMENTS_REQUEST, _ => { });

        // Wraps each answer so that the player is remembered and the request recorded before the
        // answer is given.
        void On<T>(short id, Action<T> answer) where T : class => requests.On<T>(id, (player, message, _) =>
        {
            _player = player;
            Asked.Add((id, message));
            answer(message);
        });
    }

    /// <summary>Fetches the player into the fight.</summary>
    public void Begin(Player player, string ground = "forest_edge") => player.Send(MAP_RESPONCE, new LocationResponseMessage
    {
        LocationXml = $"""
            <Map size="{Size}" mapType="1" id="9003"/><tarvoElement path="{ground}"/><element id="1" passable="1"/>
            <element id="10" fighter="1" race="13" gender="1"/><element id="11" fighter="1" bot="1" model3d="wolf_grey"/>
            {string.Concat(from x in Enumerable.Range(1, Size) from y in Enumerable.Range(1, Size) select $"<p id=\"1\" X=\"{x}\" Y=\"{y}\"/>")}
            """,
    });

    private void Introduce()
    {
        _player.Send(PLAYERS_DESC_RESPONCE, new PlayersDescResponseMessage
        {
            Players =
            [
                new() { ElementId = 10, Level = 12, Team = 1, UserId = HeroId, Gender = 1, Race = 13, X = 4, Y = 6, Login = "Ratibor", Avatar = "avatar_13_h", Rank = 3 },
                new() { ElementId = 11, Level = 5, Team = 2, UserId = WolfId, Gender = 1, Race = 40, Bot = true, X = 8, Y = 6 },
            ],
        });
        _player.Send(WEAR_RESPONCE, new WearResponseMessage { UserId = HeroId, Slots = [.. CreateCharacterWearSelector.GetWear(new(EGender.MALE, trade))!.Select(Reaching)] });
        TellIndicators();
        _player.Send(SPELLBOOK_RESPONCE, new SpellbookResponseMessage { Spells = [new() { Id = 17, Side = 1, Phase = 2, Target = 2, TargetCondition = 1, ManaCost = 12, Probability = 90 }] });
        _player.Send(DODGES_LIST_RESPONSE, new UpdateButtonsResponseMessage
        {
            Buttons = [new() { Id = 2, RefreshType = int.MaxValue, Phase = 2, Target = 4, TargetCondition = 1, ExpowerCost = 1, Recharge = 2, CanActivate = true, Turn = 0, Enabled = true }],
        });
        // Sent after the fighters, wear, lives and buttons, and before the first phase.
        _player.Send(COMBAT_INITIALIZED_RESPONSE);
        StartPhase();
    }

    /// <summary>
    /// Copies the worn thing and gives it a reach of 1, or 0 for a shield.
    /// </summary>
    private static InventorySlotMessage Reaching(InventorySlotMessage worn) => new(worn.SlotId, worn.ImageSkin, worn.ThingId) { Subtype = worn.Subtype, Range = worn.Subtype == (int)EThingSubType.SHIELD ? 0 : 1 };

    private void StartPhase()
    {
        // Raised before the test, so the first phase is 1, a walk with four movement units, and
        // the second is 2, for blows with none.
        var isWalk = ++_phase % 2 == 1;
        _player.Send(NEW_ROUND_RESPONCE, new NewRoundResponseMessage { RoundNum = _phase, Time = 30_000, RoundType = isWalk ? Walk : Blows, MovementTimeUnits = isWalk ? 4 : 0, ActionTimeUnits = 4, MaxTimeUnits = 4 });
    }

    private void Strike(CombatRequestMessage request)
    {
        // One request may hold several blows; each takes 12 lives, as a spell if it names one and
        // as a plain hit otherwise.
        foreach (var kick in request.Kicks)
        {
            _life -= 12;
            _script.Add(kick.SpellId is { } spell ? Scripts.Cast(HeroId, WolfId, spell, 12) : Scripts.Hit(HeroId, WolfId, 12));
        }
    }

    private void EndPhase()
    {
        // A walk has no animation to wait for, so the next phase follows at once.
        if (_phase % 2 == 1)
        {
            StartPhase();
            return;
        }
        // Only a living wolf bites, after the hero's blows. With one blow in each striking phase
        // the hero goes 53, 46, 39 and keeps 39, as the fourth kills the wolf.
        if (_life > 0) _heroLife -= 7;
        if (_life > 0) _script.Add(Scripts.Hit(WolfId, HeroId, 7));
        // The groups are copied into the message, so that clearing the list doesn't empty what is
        // sent.
        _player.Send(ANIMATION_RESPONCE, new AnimationResponseMessage { EndBattlePhase = true, Groups = [.. _script] });
        _script.Clear();
    }

    private void GoOn()
    {
        // Sent only now, so that the lives change after the blows have been seen.
        TellIndicators();
        if (_life > 0)
        {
            StartPhase();
            return;
        }
        // The way to the next place goes out before the result, marked as delayed.
        _player.Send(MAP_RESPONCE, new LocationResponseMessage { LocationXml = """<Map id="13"/><tarvoElement path="smithy"/>""", Delayed = true });
        _player.Send(NEW_COMBAT_RESULT_RESPONCE, new CombatResultResponseMessage
        {
            WinnerTeam = 1, Participants = [new() { Id = HeroId, Login = "Ratibor", Team = 1, Cash = 12.5, Exp = 340 }, new() { Id = WolfId, Team = 2 }],
        });
    }

    private void TellIndicators() => _player.Send(BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE, new IndicatorsResponseMessage
    {
        Indicators =
        [
            new() { UserId = HeroId, CurrentLife = _heroLife, MaxLife = 60, CurrentMana = 20, MaxMana = 20, CurrentStamina = 20, MaxStamina = 20, CurrentExpower = 5, MaxExpower = 20 },
            new() { UserId = WolfId, CurrentLife = Math.Max(0, _life), MaxLife = MostLife, Dead = _life <= 0 },
        ],
    });
}
