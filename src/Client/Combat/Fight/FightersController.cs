/*
 * Turns the server's messages about fighters into changes of the shared CombatData and of the
 * field. Both Add methods build a character through Make and hand him to Join, which enters him in
 * Combat; OnAdded puts him on the ground when CharacterAddedEvent is raised. Later messages reach
 * fighters through Combat, by user id or as MyCharacter. Clicks run the other way, from a figure
 * to Combat.SelectedCharacter or to a cell of the View. The base OnStarted has to run first, since
 * it fills Combat and View.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Lets fighters come and go, dresses them, and lets the player choose one with a click.</summary>
public sealed class FightersController : FightController
{
    [Dependency] public CharacterWearEngine WearEngine { get; init; } = null!;
    [Dependency] public RaceDatabase Races { get; init; } = null!;
    [Dependency] public EffectPlacements Effects { get; init; } = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        On<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE, all => all.Players.ForEach(Add));
        On<SummonCreatureResponseMessage>(SUMMON_CREATURE_RESPONCE, Add);
        On<WearResponseMessage>(WEAR_RESPONCE, wear => WearEngine.UpdateWear(wear.UserId, wear.Slots, EPriority.HIGH, wear.ExchangeWeapon ?? false));
        On<IndicatorsResponseMessage>(COMBAT_INDICATORS_RESPONSE, now => Combat.UpdateIndicators(now.Indicators, isWhole: false));
        // Same message type as above under another command; only this one is passed on as a whole
        // set.
        On<IndicatorsResponseMessage>(BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE, now => Combat.UpdateIndicators(now.Indicators, isWhole: true));
        On<TeleportResponseMessage>(TELEPORT_RESPONCE, OnTeleportResponse);
        On<RefreshRangeResponseMessage>(REFRESH_RANGE_RESPONSE, OnRefreshRangeResponse);
        On<BuyExpowerResponseMessage>(BUY_EXPOWER_RESPONSE, OnBuyExpowerResponse);
        After<TwoIntMessageList>(TARVO3D_COMBAT_REFRESH_STATE_VISUAL_EFFECTS, OnVisualEffectResponse);
        Combat.CharacterAddedEvent += OnAdded;
    }

    /// <summary>
    /// Adds a fighter from his description. If Combat already knows the user id, the message is
    /// logged and dropped, so the first figure and its state stay.
    /// </summary>
    private void Add(PlayerDescMessage message)
    {
        if (Combat.GetCharacter(message.UserId) is not null)
        {
            Stage.Log.Warning($"Duplicate PlayersDescResponse for character {message.UserId}");
            return;
        }
        // A monster's figure comes from the map element with the same ElementId; if there is none,
        // the path is null and Make falls back to the model of the race.
        var fighter = Make(message.UserId, message.Login, message.Team, message.Gender, message.Race, message.Level, message.Avatar, message.Bot,
            Combat.Elements.FirstOrDefault(element => element.ElementId == message.ElementId)?.Path);
        // Set before Join, so that listeners who hear of the new fighter find his aura. A missing
        // range counts as 0.
        if (fighter is BotCharacter bot && message.GoodEffect is { } good) bot.FitmentAura = new(message.Range ?? 0, good);
        Join(fighter, message.Rank, message.X, message.Y);
    }

    /// <summary>Adds a fighter who was called while the fight ran. His indicators come in the same message.</summary>
    private void Add(SummonCreatureResponseMessage message)
    {
        if (Combat.GetCharacter(message.UserId) is not null) return;
        var fighter = Make(message.UserId, message.Login, message.Team, message.Gender, message.Race, message.Level, message.Avatar, message.Bot, message.AssetBundle);
        if (fighter is BotCharacter bot && message.GoodEffect is { } good) bot.FitmentAura = new(message.Range ?? 0, good);
        Join(fighter, message.Rank, message.X, message.Y);
        // Comes after Join, so that Combat already holds the fighter to whom these numbers belong.
        Combat.UpdateIndicators(
        [
            new()
            {
                UserId = message.UserId, CurrentLife = message.CurrentLife, MaxLife = message.MaxLife, CurrentMana = message.CurrentMana, MaxMana = message.MaxMana,
                CurrentStamina = message.CurrentStamina, MaxStamina = message.MaxStamina, CurrentExpower = message.CurrentExpower, MaxExpower = message.MaxExpower,
            },
        ], isWhole: false);
    }

    /// <param name="model">A monster's figure, when it isn't that of its race.</param>
    private AbstractCharacter Make(int id, string? login, int team, int gender, int race, int level, string? avatar, bool isBot, string? model = null) => isBot
        ? new BotCharacter(Stage, id, team, (EGender)gender, race, CombatLocationLoadController.AssetOfBot(model ?? Races.GetData(race)?.Model), level)
        : new PlayerCharacter(Stage, id, login ?? "", team, (EGender)gender, (ERaces)race, level, avatar ?? "");

    /// <summary>
    /// Rank and click handler are set before the fighter enters Combat. MyCharacter is set only
    /// afterwards, and only for a player whose id is that of the logged-in user.
    /// </summary>
    private void Join(AbstractCharacter fighter, int rank, int x, int y)
    {
        fighter.Rank = rank;
        fighter.PointerClickEvent += OnFighterClick;
        Combat.AddCharacter(fighter, OffsetCoord.createByServerCoords(x, y));
        if (fighter is PlayerCharacter hero && hero.UserId == UserData.UserInfo?.UserId) Combat.MyCharacter = hero;
    }

    private void OnAdded(AbstractCharacter fighter) => View.Field?.Add(fighter, fighter.HexGridPosition!);

    /// <summary>Chooses the fighter. One who is chosen already lets the click through, to the next fighter or the cell behind him.</summary>
    private void OnFighterClick(AbstractCharacter clicked, PointerEvent e)
    {
        // With fighters A and B in line and A chosen, a single click on A skips A's own hit and
        // chooses B. The second click of a double click is not passed on.
        if (clicked != Combat.SelectedCharacter) Combat.SelectedCharacter = clicked;
        else if (e.Clicks == 1)
            foreach (var hit in View.MakePhisycsRaycast(e.At))
            {
                if (HexGridControl.FighterOn(hit.Object) is not { } other)
                {
                    // A hit that has no effect as a cell click doesn't end the search; the next
                    // one behind it is tried.
                    if (View.HandleCellClick(hit)) return;
                }
                else if (other != clicked)
                {
                    Combat.SelectedCharacter = other;
                    return;
                }
            }
    }

    /// <summary>Moves a fighter at once, or after the script that is being played: it shows him where he was.</summary>
    private void OnTeleportResponse(TeleportResponseMessage message)
    {
        if (Combat.GetCharacter(message.UserId) is not { } fighter) return;
        // Kept now, because the effect may finish loading after the fighter has moved.
        var from = fighter.position;
        Effects.Templates.Preload(["teleport_source"], () => Effects.PlaceAt(from, "teleport_source"));
        var (processor, to) = (Combat.AnimationProcessor, OffsetCoord.createByServerCoords(message.X, message.Y));
        if (processor.Active) processor.AnimationFinishedEvent += Arrive;
        else Arrive(0);

        void Arrive(int round)
        {
            // Unsubscribing first makes the move happen once, at the first finish reported,
            // whichever round that is. When called directly there is nothing to remove.
            processor.AnimationFinishedEvent -= Arrive;
            Combat.CharacterTeleported(fighter.UserId, to);
        }
    }

    private void OnRefreshRangeResponse(RefreshRangeResponseMessage message)
    {
        Combat.MyCharacter?.UpdateWeaponRanges(message.Ranges);
        Combat.RefreshActionSelection();
    }

    private void OnBuyExpowerResponse(BuyExpowerResponseMessage message)
    {
        // A value of 0 or less means refusal and shows the error; otherwise it replaces the
        // current amount and is not added to it.
        if (message.Value <= 0) Stage.ShowErrorNotification(message.Error);
        else Combat.MyCharacter?.Indicators.CurrentExpower = message.Value;
    }

    private void OnVisualEffectResponse(TwoIntMessageList marks)
    {
        // Value1 is the fighter's user id, Value2 the effect to hang on him; ids unknown to Combat
        // are skipped.
        foreach (var mark in marks.Item)
            if (Combat.GetCharacter(mark.Value1) is { } fighter) Effects.HangEffect(fighter, mark.Value2);
    }
}
