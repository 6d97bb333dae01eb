namespace Ostrel.Client.World;

public enum EHelperType { Big, Small, BigWithSkipTutorial }

public enum EHelperButtonType { Fight }

/// <param name="Text">In the player's language already.</param>
public sealed record HelperData(string Text, IReadOnlyList<EHelperButtonType>? Buttons = null);

/// <summary>
/// Lets Iskra speak to a newcomer. There is one window of hers at most: a new text takes the place of the old one, and only another
/// kind of window opens anew.
/// </summary>
public sealed class HelperFactory
{
    internal const string WithSkip = "HelperBigWithSkipTutorial";

    private HelperBase? _helper;

    [Dependency] public DialogFactory Dialogs { get; init; } = null!;

    /// <summary>She speaks, or points at a button. Whatever else shines over the place makes room for that.</summary>
    public bool IsLeading => _helper.IsAlive() || Arrow.IsAlive();

    /// <summary>She or what she points with may need the lower right corner of the window, where the chest of the day stands.</summary>
    public bool NeedsCorner => Arrow.IsAlive() || _helper.OrNull() is HelperBig or HelperSmall { IsInCorner: true };

    /// <summary>How wide and high the chest is there, from the corner of the window. For a short sentence she stands beside it or, where there is no room, above it.</summary>
    public Func<Vector2> CornerRoom { get; set; } = static () => Vector2.Zero;

    /// <summary>She begins, ends, or goes to the other side.</summary>
    public event Action? LeadingChanged;

    /// <summary>What she points with.</summary>
    public Component? Arrow
    {
        get;
        set
        {
            field = value;
            LeadingChanged.Tell();
        }
    }

    public HelperBig ShowBigHelper(HelperData data) => Show<HelperBig>(data, EHelperType.Big);
    public HelperBig ShowBigHelperWithSkipTutorial(HelperData data) => Show<HelperBig>(data, EHelperType.BigWithSkipTutorial);
    public HelperSmall ShowSmallHelper(HelperData data) => Show<HelperSmall>(data, EHelperType.Small);

    /// <summary>She has gone to the other side.</summary>
    internal void Moved() => LeadingChanged.Tell();

    public void Hide()
    {
        _helper.OrNull()?.Close();
        _helper = null;
        LeadingChanged.Tell();
    }

    private T Show<T>(HelperData data, EHelperType type) where T : HelperBase
    {
        if (_helper.OrNull() is T open)
        {
            open.InitializeDialogWithoutShow(data);
            return open;
        }
        Hide();
        var made = Dialogs.Show<T, HelperData>(data, ECanvasType.Helper, type == EHelperType.BigWithSkipTutorial ? WithSkip : null);
        _helper = made;
        LeadingChanged.Tell();
        return made;
    }
}
