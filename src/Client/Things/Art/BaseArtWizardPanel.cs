namespace Ostrel.Client.Things;

/// <summary>A step on the way to an artefact.</summary>
public abstract class BaseArtWizardPanel : Component
{
    /// <summary>Told whether all that this step asks for has been chosen.</summary>
    public event Action<bool>? PanelReadyEvent;

    public bool IsReady { get; private set; }

    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;

    protected void FirePanelReadyEvent(bool ready)
    {
        IsReady = ready;
        PanelReadyEvent?.Invoke(ready);
    }

    /// <summary>The highest level that an artefact can have: the hero's own, up to a limit.</summary>
    protected int GetMaxArtLevel() => Math.Min(this.Resolve<IUserData>().UserInfo?.Level ?? 0, ArtefactConsts.MAX_ART_LEVEL);

    /// <summary>Offers these levels, the highest chosen. When there are as many as before, the choice stays.</summary>
    protected static void UpdateLevels(DropDown dropdown, int minLevel, int maxLevel)
    {
        var count = Math.Max(0, maxLevel - minLevel + 1);
        if (dropdown.Texts.Count == count && count > 0 && dropdown.Texts[0] == $"{minLevel}") return;
        dropdown.Texts = [.. Enumerable.Range(minLevel, count).Select(static level => $"{level}")];
        dropdown.Chosen = count - 1;
        dropdown.Usable = count > 1;
    }

    /// <summary>Null while no level can be chosen.</summary>
    protected static int? LevelOf(DropDown dropdown) => dropdown.Texts.Count > 0 ? int.Parse(dropdown.Texts[dropdown.Chosen]) : null;
}
