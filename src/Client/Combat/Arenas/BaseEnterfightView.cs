namespace Ostrel.Client.Combat;

/// <summary>All fights that are announced in an arena, and the button to announce one. The server tells of each that comes or goes.</summary>
public abstract class BaseEnterfightView : WidgetManager<BaseEnterfightWidget, FightAnnounce>
{
    private const int AddOrShow = 1;

    /// <summary>The arena's name.</summary>
    public Label? Caption { get; internal set; }

    /// <summary>Null on a board where players can't announce fights.</summary>
    public Button? CreateButton { get; internal set; }

    /// <summary>Seen while there is nothing to join.</summary>
    public Label EmptyText { get; internal set; } = null!;

    /// <summary>Raised when the player wants to join the fight with this id.</summary>
    public event Action<int>? AnnounceSelectedEvent;

    public void SetCaption(string caption) => Caption?.Text = caption;

    public virtual void Update(FightAnnounce announce)
    {
        if (announce.Type != AddOrShow || !IsListed(announce)) RemoveWidgetById(announce.Id);
        else if (FindById(announce.Id) is { } known) known.Initialize(announce);
        else Add(announce);
        EmptyText.Object.Active = Count == 0;
    }

    public override BaseEnterfightWidget Add(FightAnnounce data)
    {
        var widget = base.Add(data);
        widget.EnterButton.Clicked += () => AnnounceSelectedEvent?.Invoke(widget.Id);
        return widget;
    }

    protected virtual bool IsListed(FightAnnounce announce) => true;
    protected virtual void OnCreateButtonClick() { }

    protected override void OnCreated() => CreateButton?.Clicked += OnCreateButtonClick;
}

/// <summary>The board of fights of all against all. A player who announces one chooses its terms.</summary>
public sealed class ChaoticEnterfightView : BaseEnterfightView
{
    private const int LongestWait = 21 * 60_000;

    public CreateChaoticCombatDialog CreateAnnouncePanel { get; internal set; } = null!;

    public event Action<ChaoticAnnounceRequestMessage>? AnnounceCreatedEvent;

    protected override void OnCreated()
    {
        base.OnCreated();
        CreateAnnouncePanel.Confirmed += terms => AnnounceCreatedEvent?.Invoke(terms);
    }

    protected override bool IsListed(FightAnnounce announce) => announce.Timeout is > 0 and <= LongestWait;
    protected override void OnCreateButtonClick() => CreateAnnouncePanel.Object.Active = true;
}

/// <summary>For a quest there is nothing to choose.</summary>
public sealed class QuestEnterFightView : BaseEnterfightView
{
    public event Action? AnnounceCreatedEvent;

    protected override void OnCreateButtonClick() => AnnounceCreatedEvent?.Invoke();
}

/// <summary>Fights between teams are announced by others: their two sides one after the other, which stand side by side.</summary>
public sealed class TeamEnterfightView : BaseEnterfightView
{
    public override void Update(FightAnnounce announce)
    {
        base.Update(announce);
        foreach (var (i, side) in Widgets.Index()) ((TeamSideButtonView)side).ShowSide(isSecond: i % 2 == 1);
    }
}
