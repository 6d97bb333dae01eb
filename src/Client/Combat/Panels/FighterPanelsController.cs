using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Shows the hero, the chosen fighter, and all names over the field.</summary>
public sealed class FighterPanelsController : FightController
{
    /// <summary>The colours of other sides when there are several. With two, the others are crimson.</summary>
    private static readonly Colour[] Sides =
    [
        .. new[] { 0xFF0000, 0x00CCFF, 0xD8D800, 0xFFFFCC, 0xFF9933, 0x3399FF, 0x993300, 0x999933, 0x663366, 0xFF6666, 0x663300, 0x9999FF, 0xCC9999, 0x666699, 0x66FFFF }
            .Select(static rgb => new Colour((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f)),
    ];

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
            foreach (var caption in _captions.Values) caption.WarnsOfHeavyBlow = false; // the blow has fallen
        };
        Combat.HeavyBlowEvent += fighter => _captions.GetValueOrDefault(fighter)?.WarnsOfHeavyBlow = true;
        Combat.TimeUnitsManager.TimeUnitsChangedEvent += Panels.TimerBar.TimeUnits.Show;
        Panels.PhaseTimer.EndPhaseEvent += Combat.EndPhase;
        On<GetActionEffectDescriptionResponseMessage>(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, OnOdds);
        Panels.SelectedCharacter.AvatarButton.Clicked += () =>
        {
            if (Combat.SelectedCharacter is { IsBot: true } monster) Stage.ResolveController<MonsterInfoWindowController>()?.ShowMonsterInfoDialog(monster.Race);
        };
    }

    /// <summary>Shows how often a blow at the chosen enemy lands. A server may tell it unasked, as the effect of a button without a type; without that nothing is shown.</summary>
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

    /// <summary>Colours names and cells by side. For an onlooker the first side counts as his own.</summary>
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
        if (fighter == Combat.MyCharacter) return skin.Gold;
        if (fighter.Team == OwnTeam) return skin.Material("teal").Light;
        var hasMany = Combat.Characters.DistinctBy(static other => other.Team).Count() > 2;
        return hasMany && fighter.Team >= 0 && fighter.Team < Sides.Length ? Sides[fighter.Team] : skin.Material("crimson").Light;
    }
}
