using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Combat;

/// <summary>Lets fighters come and go, dresses them, and lets the player choose one with a click.</summary>
public sealed class FightersController : IController, IDependent
{
    private MessageListeners _listeners = null!;
    private CombatData _combat = null!;
    private CombatLocationView _view = null!;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public CharacterWearEngine WearEngine { get; init; } = null!;
    [Dependency] public RaceDatabase Races { get; init; } = null!;
    [Dependency] public EffectPlacements Effects { get; init; } = null!;

    public void OnInjected()
    {
        (_combat, _view) = (UserData.Get<CombatData>(), Stage.Location<CombatLocationView>()!);
        _listeners = new(Connection);
        _listeners.On<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE, all => all.Players.ForEach(Add));
        _listeners.On<SummonCreatureResponseMessage>(SUMMON_CREATURE_RESPONCE, Add);
        _listeners.On<WearResponseMessage>(WEAR_RESPONCE, wear => WearEngine.UpdateWear(wear.UserId, wear.Slots, EPriority.HIGH, wear.ExchangeWeapon ?? false));
        _listeners.On<IndicatorsResponseMessage>(COMBAT_INDICATORS_RESPONSE, now => _combat.UpdateIndicators(now.Indicators, isWhole: false));
        _listeners.On<IndicatorsResponseMessage>(BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE, now => _combat.UpdateIndicators(now.Indicators, isWhole: true));
        _listeners.On<TeleportResponseMessage>(TELEPORT_RESPONCE, OnTeleportResponse);
        _listeners.On<RefreshRangeResponseMessage>(REFRESH_RANGE_RESPONSE, OnRefreshRangeResponse);
        _listeners.On<BuyExpowerResponseMessage>(BUY_EXPOWER_RESPONSE, OnBuyExpowerResponse);
        _listeners.After<TwoIntMessageList>(TARVO3D_COMBAT_REFRESH_STATE_VISUAL_EFFECTS, OnVisualEffectResponse);
        _combat.CharacterAddedEvent += OnAdded;
    }

    public void OnDestroy() => _listeners.Dispose();

    private void Add(PlayerDescMessage message)
    {
        if (_combat.GetCharacter(message.UserId) is not null)
        {
            Stage.Log.Warning($"Duplicate PlayersDescResponse for character {message.UserId}");
            return;
        }
        var fighter = Make(message.UserId, message.Login, message.Team, message.Gender, message.Race, message.Level, message.Avatar, message.Bot,
            _combat.Elements.FirstOrDefault(element => element.ElementId == message.ElementId)?.Path);
        if (fighter is BotCharacter bot && message.GoodEffect is { } good) bot.FitmentAura = new(message.Range ?? 0, good);
        Join(fighter, message.Rank, message.X, message.Y);
    }

    /// <summary>Somebody has been called into the fight.</summary>
    private void Add(SummonCreatureResponseMessage message)
    {
        if (_combat.GetCharacter(message.UserId) is not null) return;
        var fighter = Make(message.UserId, message.Login, message.Team, message.Gender, message.Race, message.Level, message.Avatar, message.Bot, message.AssetBundle);
        if (fighter is BotCharacter bot && message.GoodEffect is { } good) bot.FitmentAura = new(message.Range ?? 0, good);
        Join(fighter, message.Rank, message.X, message.Y);
        _combat.UpdateIndicators(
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
        ? new BotCharacter(Stage, id, team, (EGender)gender, race, $"bots/{model ?? Races.GetData(race)?.Model}.assetbundle", level)
        : new PlayerCharacter(Stage, id, login ?? "", team, (EGender)gender, (ERaces)race, level, avatar ?? "");

    private void Join(AbstractCharacter fighter, int rank, int x, int y)
    {
        fighter.Rank = rank;
        fighter.PointerClickEvent += OnFighterClick;
        _combat.AddCharacter(fighter, OffsetCoord.createByServerCoords(x, y));
        if (fighter is PlayerCharacter hero && hero.UserId == UserData.UserInfo?.UserId) _combat.MyCharacter = hero;
    }

    private void OnAdded(AbstractCharacter fighter) => _view.Field?.Add(fighter, fighter.HexGridPosition!);

    /// <summary>The chosen fighter lets clicks through, to whoever stands behind him and to the ground.</summary>
    private void OnFighterClick(AbstractCharacter clicked, PointerEvent e)
    {
        var isThrough = false;
        foreach (var hit in _view.MakePhisycsRaycast(e.At))
        {
            if (_combat.Characters.FirstOrDefault(fighter => AbstractCharacter.IsCharacterGameObjectIdentical(fighter, hit.Object)) is not { } fighter)
            {
                if (isThrough && _view.HandleCellClick(hit)) return;
            }
            else if (fighter == _combat.SelectedCharacter) isThrough = true;
            else if (isThrough)
            {
                _combat.SelectedCharacter = fighter;
                return;
            }
        }
        _combat.SelectedCharacter = clicked;
    }

    /// <summary>What is still played shows him where he was.</summary>
    private void OnTeleportResponse(TeleportResponseMessage message)
    {
        if (_combat.GetCharacter(message.UserId) is not { } fighter) return;
        Effects.Templates.Preload(["teleport_source"], () => Effects.AttachToBottom(fighter, "teleport_source"));
        var (processor, to) = (_combat.AnimationProcessor, OffsetCoord.createByServerCoords(message.X, message.Y));
        if (processor.Active) processor.AnimationFinishedEvent += Arrive;
        else Arrive(0);

        void Arrive(int round)
        {
            processor.AnimationFinishedEvent -= Arrive;
            _combat.CharacterTeleported(fighter.UserId, to);
        }
    }

    private void OnRefreshRangeResponse(RefreshRangeResponseMessage message)
    {
        _combat.MyCharacter?.UpdateWeaponRanges(message.Ranges);
        _combat.RefreshActionSelection();
    }

    private void OnBuyExpowerResponse(BuyExpowerResponseMessage message)
    {
        if (message.Value <= 0) Stage.ShowErrorNotification(message.Error);
        else _combat.MyCharacter?.Indicators.CurrentExpower = message.Value;
    }

    private void OnVisualEffectResponse(TwoIntMessageList marks)
    {
        foreach (var mark in marks.Item)
            if (_combat.GetCharacter(mark.Value1) is { } fighter) Effects.HangEffect(fighter, mark.Value2);
    }
}
