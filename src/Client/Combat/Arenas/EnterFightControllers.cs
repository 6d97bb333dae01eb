using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Keeps the board of an arena as the server says it is, and asks to join a fight.</summary>
/// <param name="build">Lays the board over the place.</param>
public abstract class AbstractEnterFightController<TView>(Func<SceneObject, TView> build) : Controller where TView : BaseEnterfightView
{
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public HelperFactory Helpers { get; init; } = null!;

    protected TView View { get; private set; } = null!;

    protected override void OnStarted()
    {
        View = build(Stage.Find<StaticLocationView>()!.Object);
        var caption = $"location.caption.{UserData.MapId}";
        if (Texts.IsKeyPresent(caption)) View.SetCaption(Texts.GetString(caption));
        View.AnnounceSelectedEvent += id => Send(new FightJoinRequest(id));
        On<FightAnnounce>(UPDATE_FIGHT_ANONCE, View.Update);
        On<TextMessage>(FIGHT_JOIN_RESPONCE, answer => Helpers.ShowBigHelper(new(answer.Value ?? "")));
    }
}

/// <summary>The board of fights of all against all.</summary>
public sealed class ChaoticEnterFightController() : AbstractEnterFightController<ChaoticEnterfightView>(ArenaLayout.BuildChaotic)
{
    protected override void OnStarted()
    {
        base.OnStarted();
        View.AnnounceCreatedEvent += terms => Send(new ChaoticAnnounceRequest(terms.Timeout, terms.Time, terms.FighterCount, terms.Elite));
    }
}

/// <summary>Two sides.</summary>
public sealed class TeamEnterFightController() : AbstractEnterFightController<TeamEnterfightView>(ArenaLayout.BuildTeam);

/// <summary>Help with a quest.</summary>
public sealed class QuestEnterFightController() : AbstractEnterFightController<QuestEnterFightView>(ArenaLayout.BuildQuest)
{
    protected override void OnStarted()
    {
        base.OnStarted();
        View.AnnounceCreatedEvent += () => Send(new QuestCombatAnnounceRequest());
    }
}
