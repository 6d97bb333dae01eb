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

    /// <summary>True while Iskra speaks or an arrow points at something. Cards about progress wait until then.</summary>
    public bool IsGuiding => _helper.IsAlive() || Goal is not null;

    /// <summary>The point at which the arrow of the first steps points now, in pixels; null without an arrow.</summary>
    public Vector2? Goal { get; set; }

    public HelperBig ShowBigHelper(HelperData data) => Show<HelperBig>(data, EHelperType.Big);
    public HelperBig ShowBigHelperWithSkipTutorial(HelperData data) => Show<HelperBig>(data, EHelperType.BigWithSkipTutorial);
    public HelperSmall ShowSmallHelper(HelperData data) => Show<HelperSmall>(data, EHelperType.Small);

    public void Hide()
    {
        _helper.OrNull()?.Close();
        _helper = null;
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
        return made;
    }
}
