using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Shows the hero, the chosen fighter, and all names over the field.</summary>
public sealed class FighterPanelsController : FightController
{
    /// <summary>No kind of button: a blow has none.</summary>
    private const int Blow = 0;

    private readonly Dictionary<AbstractCharacter, LifeManaEnergyDisplay> _captions = [];

    private CombatInterfaceView Panels => View.Interface;

    protected override void OnStarted()
    {
        base.OnStarted();
        Panels.Active = false;
        On<ChatResponseMessage>(CHAT_RESPONCE, OnChat);
        Combat.CharacterSelectionEvent += _ => ShowFighters();
        Combat.CharacterKnownEvent += AddCaption;
        Combat.CharacterRemovedEvent += RemoveCaption;
        Combat.NewRoundEvent += phase =>
        {
            if (Combat.MyCharacter is null) ShowSides();
            if (phase != RoundType.WALK_ROUND) return;
            foreach (var caption in _captions.Values) caption.LiftsArms = false; // the blow has fallen
        };
        Combat.HeavyBlowEvent += fighter => _captions.GetValueOrDefault(fighter)?.LiftsArms = true;
        Combat.TimeUnitsManager.TimeUnitsChangedEvent += Panels.TimerBar.TimeUnits.Show;
        Panels.PhaseTimer.EndPhaseEvent += Combat.EndPhase;
        On<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, OnOdds);
        Panels.SelectedCharacter.AvatarButton.Clicked += () =>
        {
            if (Combat.SelectedCharacter is { IsBot: true } monster) Stage.ResolveController<MonsterInfoWindowController>()?.ShowMonsterInfoDialog(monster.Race);
        };
    }

    /// <summary>Nobody has asked: the server tells how often a blow at the chosen enemy lands, when it knows.</summary>
    private void OnOdds(GetActionEffectDescriptionResponseMessage message)
    {
        if (message is { ButtonType: Blow, ActionEffectMessage.ActionEffectItems: [var odds, ..] } && message.TargetId == Combat.SelectedCharacter?.UserId) Panels.SelectedCharacter.ShowOdds(odds.MinEffect);
    }

    private void ShowFighters()
    {
        if (Panels.MyCharacter.Character is null && Combat.MyCharacter is { } hero) ShowHero(hero);
        var chosen = Combat.SelectedCharacter;
        if (chosen is not null) Panels.SelectedCharacter.Ally = Combat.IsAlly(chosen);
        Panels.SelectedCharacter.Character = chosen;
        View.Field?.Grid.Chosen = chosen;
        ShowDistance();
    }

    private void ShowHero(PlayerCharacter hero)
    {
        Panels.MyCharacter.Character = hero;
        if (UserData.UserInfo is { } user) Panels.MyCharacter.ExpProgress.Show(user.Experience, user.NextLevelExperience);
        hero.Indicators.IndicatorsChangedEvent += () => Panels.Active = !hero.Dead;
        hero.HexPositionChangedEvent += ShowDistance;
        hero.AttackRangeChangedEvent += ShowDistance;
        View.Field?.Grid.Hero = hero;
        ShowSides();
    }

    /// <summary>Whoever only looks on sees the first side as a hero sees his own.</summary>
    private void ShowSides()
    {
        View.Field?.Grid.OwnTeam = OwnTeam;
        foreach (var (fighter, caption) in _captions) caption.TeamColor = ColourOf(fighter);
    }

    private int OwnTeam => (Combat.MyCharacter ?? Combat.Characters.FirstOrDefault())?.Team ?? 0;

    /// <summary>Only between foes does it matter.</summary>
    private void ShowDistance()
    {
        if (Combat is { MyCharacter: { HexGridPosition: { } own } hero, SelectedCharacter.HexGridPosition: { } other } && !Panels.SelectedCharacter.Ally)
            Panels.SelectedCharacter.ShowDistance(HexUtils.range(own, other), hero.StrikeRange);
    }

    private void AddCaption(AbstractCharacter fighter)
    {
        _captions[fighter] = Panels.AddCaption(fighter, ColourOf(fighter));
        fighter.HexPositionChangedEvent += () =>
        {
            if (fighter == Combat.SelectedCharacter) ShowDistance();
            SortCaptions();
        };
        SortCaptions();
    }

    /// <summary>Of two who stand behind each other the nearer one keeps his name over his head, and that of the other makes room.</summary>
    private void SortCaptions()
    {
        var index = 0;
        foreach (var (_, caption) in _captions.OrderByDescending(one => one.Key.HexGridPosition is { } at ? CellUtils.Find(Combat.Cells, at)?.Middle.Z : null)) caption.Object.Index = index++;
    }

    private void OnChat(ChatResponseMessage message)
    {
        if (message.Type != (int)EChatMessageType.MSG_TEAM) return;
        if (Combat.GetCharacter(message.SenderId) is { } fighter && _captions.GetValueOrDefault(fighter) is { } caption) caption.Say(message.Text ?? "");
    }

    private void RemoveCaption(AbstractCharacter fighter)
    {
        if (_captions.Remove(fighter, out var caption)) caption.Object.Destroy();
    }

    private Colour ColourOf(AbstractCharacter fighter)
    {
        var skin = View.Skin();
        return fighter == Combat.MyCharacter ? skin.Gold : skin.Material(fighter.Team == OwnTeam ? "teal" : "crimson").Light;
    }
}
