/*
 * Shows a small web page inside a game window, read from a string in one of two languages and not
 * fetched. The page has a heading, bold text, a list, links and escaped signs, so that one picture
 * covers them all.
 */
using Ostrel.Client.Pages;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A page of the game's web site, inside the game.</summary>
public sealed class PagesGallery : GalleryScene
{
    public override string Name => "page";

    public override void Build(GalleryStage on) => on.AddCanvas();

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        // The caption is looked up once, when the window is made, so its key has to be present
        // before that.
        yield return Wait.Until(() => on.Get<ResourceStrings>().IsKeyPresent("gui.webportal.captions.vkontakteauth"));
        var window = on.Stage.Find("Canvas")!.Window(on.Stage.Text("gui.webportal.captions.vkontakteauth"));
        window.Object.Rect().Middle(WebPortal.Width, WebPortal.Height);
        // The escaped signs around the word in the list item are to appear as text and not be read
        // as a tag.
        PageView.Build(window.Inside).Show(SimplePage.Read(on.Say(
            "<h1>VK</h1><p>Your <b>account</b> will be known here by <a href='/about'>this device</a>.</p><ul><li>It has a &lt;name&gt;.</li></ul><p><a href='/yes'>Sign in</a></p><p><a href='/no'>Cancel</a></p>",
            "<h1>VK</h1><p>Ваш <b>аккаунт</b> узнают по <a href='/about'>этому устройству</a>.</p><ul><li>У него есть &lt;имя&gt;.</li></ul><p><a href='/yes'>Войти</a></p><p><a href='/no'>Отменить</a></p>"),
            new("http://127.0.0.1/")));
    }
}
