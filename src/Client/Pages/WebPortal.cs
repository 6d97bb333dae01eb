using System.Net;

namespace Ostrel.Client.Pages;

/// <summary>Called when the player reaches one of the awaited pages.</summary>
/// <param name="path">The one of <see cref="WebPortalInitializeParams.PathsForCheck"/> with which its address begins.</param>
public delegate void PathMatchedHandler(WebPortal page, string path, Uri address);

/// <param name="Caption">The key of a text.</param>
/// <param name="PathsForCheck">Beginnings of the awaited pages' addresses, such as "/common/authorization/mobile/success".</param>
public sealed record WebPortalInitializeParams(string Caption, Uri Url, PathMatchedHandler? PathMatchedHandler, IReadOnlyList<string> PathsForCheck);

/// <summary>
/// Shows simple pages of the game's own web site inside the game, and tells its owner when the player has come to a page that
/// matters. All other addresses open in the system's browser. It keeps no cookies after it is closed.
/// </summary>
public sealed class WebPortal : BaseModalDialogWithCloseButton<WebPortalInitializeParams>
{
    public const float Width = 560, Height = 420;

    private WebPortalInitializeParams _initializeParams = null!;
    private SiteVisit _visit = null!;
    private Routine? _loading;

    public Label CaptionText { get; private set; } = null!;

    /// <summary>Shows the text of the page.</summary>
    public PageView Page { get; private set; } = null!;

    public static WebPortal Build(SceneObject on)
    {
        var portal = on.Add<WebPortal>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("");
        window.Object.Rect().Middle(Width, Height);
        (portal.DialogWindow, portal.CaptionText, portal.CloseButton) = (window.Object, window.Title, window.Close);
        portal.Page = PageView.Build(window.Inside);
        portal.Page.LinkFollowed += portal.Open;
        return portal;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(WebPortalInitializeParams dialogParams)
    {
        _initializeParams = dialogParams;
        CaptionText.Text = this.Text(dialogParams.Caption);
        _visit = new(new(this.Resolve<ClientSettings>().WebSite), this.Resolve<GameSettings>().ClientLanguage);
    }

    protected override void OnAnimationComplite() => Open(_initializeParams.Url);

    protected override void OnDestroyed()
    {
        _visit?.Dispose();
        base.OnDestroyed();
    }

    private void Open(Uri address)
    {
        _loading?.Stop();
        _loading = Run(Load(address));
    }

    private IEnumerator<Wait> Load(Uri address)
    {
        Page.ShowLoading();
        var answer = _visit.Open(address);
        yield return answer;
        if (answer.Error is { } error) Page.Say(this.Text("gui.webportal.failed", Markup.Escape(error)));
        else if (answer.Value is { Page.Parts.Count: > 0 } found) OnLoadComplete(found);
        else
        {
            // A page of another site, or one that needs its scripts.
            this.Resolve<IProgram>().OpenAddress(answer.Value.Address.AbsoluteUri);
            Page.Say(this.Text("gui.webportal.opened_outside"));
        }
    }

    private void OnLoadComplete(SiteAnswer found)
    {
        Page.Show(found.Page!);
        if (found.Status != HttpStatusCode.OK) return;
        foreach (var path in _initializeParams.PathsForCheck)
            if (found.Address.AbsolutePath.StartsWith(path, StringComparison.Ordinal)) _initializeParams.PathMatchedHandler?.Invoke(this, path, found.Address);
    }
}

public static class WebPortalDialogs
{
    /// <summary>Opens a page inside the game. The handler has to close it.</summary>
    public static WebPortal ShowWebPortal(this DialogFactory dialogs, string caption, Uri url, PathMatchedHandler? pathMatchedHandler = null, params IReadOnlyList<string> pathsForCheck) =>
        dialogs.Show<WebPortal, WebPortalInitializeParams>(new(caption, url, pathMatchedHandler, pathsForCheck), ECanvasType.WebPortal);

    /// <summary>Opens a page of the game's site in the browser, and inside the game where there is no browser.</summary>
    public static void ShowPage(this DialogFactory dialogs, string caption, string address)
    {
        if (!dialogs.Stage.Resolve<IProgram>().OpenAddress(address)) dialogs.ShowWebPortal(caption, new(address));
    }
}
