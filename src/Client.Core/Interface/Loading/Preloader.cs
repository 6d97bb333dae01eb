using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Covers the window on the way to another place. It outlives the change of scene: the scene loader reports progress to it, and the new
/// place closes it when it can be seen.
/// </summary>
public sealed class Preloader
{
    private const float SecondsToFade = 0.2f;

    private PlacePicture? _picture;
    private LoadingScreen? _shown, _leaving;
    private bool _hasAskedToLink;

    [Dependency] public Stage Stage { get; init; } = null!;

    /// <summary>The player's account would be lost with this device; every other hint says so.</summary>
    public bool NeedAddLinkToAccounts { get; set; }

    /// <param name="isNewScene">Off: only the bar is shown, over what the window shows already.</param>
    /// <param name="hint">The key of a text; any hint without one.</param>
    public void Show(bool isNewScene, float initialProgress, string? hint = null)
    {
        if (isNewScene && _shown.OrNull() is { HasGround: false } bar)
        {
            bar.Object.Destroy();
            _shown = null;
        }
        _shown = _shown.OrNull() ?? LoadingScreen.Build(Stage, isNewScene ? Picture : null, isNewScene ? hint is null ? AnyHint() : Stage.Text(hint) : null);
        _shown.Progress = initialProgress;
    }

    public void UpdateMainIndicator(float progress) => Show(isNewScene: true, progress);

    /// <summary>Gets the picture behind it ready, so that it is there at once when it is needed.</summary>
    public void Prepare() => _ = Picture;

    public bool HasPicture => _picture.OrNull()?.Sprite is not null;

    /// <summary>True while the loading screen hides all else.</summary>
    public bool IsShown => _shown.IsAlive();

    /// <summary>All has loaded, and the place will be seen in a moment.</summary>
    public bool IsSettingUp => _shown.IsAlive() && _shown.IsSettingUp;

    /// <summary>All has loaded, and the place is being set up.</summary>
    public void Wait()
    {
        if (_shown.IsAlive()) _shown.IsSettingUp = true;
    }

    public void Close()
    {
        if (_shown.IsAlive())
        {
            _shown.Progress = 1;
            _shown.Object.Need<Group>().TakesInput = false; // what lies under it can be used already
            if (_shown.HasGround) _shown.Object.FadeTo(0, SecondsToFade);
            _shown.Object.Destroy(after: _shown.HasGround ? SecondsToFade : 0);
        }
        (_shown, _leaving) = (null, _shown);
    }

    /// <summary>Hides a closed screen that still fades, so that a picture of the place can be taken.</summary>
    public void Vanish()
    {
        if (_leaving.IsAlive()) _leaving.Object.Active = false;
    }

    private PlacePicture Picture
    {
        get
        {
            if (_picture.IsAlive()) return _picture;
            _picture = Stage.AddPersistent<PlacePicture>();
            _picture.Name = "magic_tower";
            return _picture;
        }
    }

    /// <summary>
    /// A hint of the loading screen. For players without a linked account every other one may ask them to link it, but never two running.
    /// </summary>
    private string AnyHint()
    {
        var texts = Stage.Resolve<ResourceStrings>();
        _hasAskedToLink = NeedAddLinkToAccounts && !_hasAskedToLink && Random.Shared.Next(2) == 0;
        return _hasAskedToLink ? texts.GetString("gui.static_hints.needlinkaccount") : texts.GetPreloaderHint();
    }
}
