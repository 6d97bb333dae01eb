/*
 * Changes the size, full-screen state and keyboard layout of the real window, then polls with
 * Screen.Until, because the effect shows some time after the call. Dispose restores the usual size
 * for whichever test uses the screen next.
 */
namespace Ostrel.Tests.Play;

public sealed class WindowTests(GameScreen screen) : PlayTest(screen)
{
    private static readonly Vector2 Usual = new(1280, 720), WholeScreen = new(1920, 1080);

    public override void Dispose()
    {
        // A test that failed midway may have left full screen on, so it ends before the size is
        // set.
        Screen.Do(loop => { loop.Window.FullScreen = false; loop.Window.Resize(Usual); });
        Screen.Until("the usual size is back", () => Screen.Stage.Service<ISurface>().Size == Usual);
        base.Dispose();
    }

    [Fact]
    public void It_takes_a_new_size_fills_the_screen_and_comes_back()
    {
        Screen.Do(loop => loop.Window.Resize(new(900, 600)));
        Screen.Until("the new size", () => Screen.Stage.Service<ISurface>().Size == new Vector2(900, 600));
        Screen.Do(loop => loop.Window.FullScreen = true);
        Screen.Until("the whole screen", () => Screen.Stage.Service<ISurface>().Size == WholeScreen);
        Assert.Equal(Vector2.Zero, Screen.Do(loop => loop.Window.Position));
        Screen.Do(loop => loop.Window.FullScreen = false);
        // Leaving full screen must bring back 900 by 600, not the usual size.
        Screen.Until("the size before", () => Screen.Stage.Service<ISurface>().Size == new Vector2(900, 600));
    }

    [Fact]
    public void Keys_tell_what_is_printed_on_them()
    {
        Assert.Equal(("Q", "F5", "Escape"), Screen.Do(loop => (loop.Window.LabelOf(Key.Q), loop.Window.LabelOf(Key.F5), loop.Window.LabelOf(Key.Escape))));
        Hands.UseLayout(Hands.Russian);
        Screen.Until("the Russian letter", () => Screen.Stage.Service<IScreen>().LabelOf(Key.Q) == "Й");
        // Going back to English also keeps the Russian layout from reaching later tests.
        Hands.UseLayout(Hands.English);
        Screen.Until("the English letter", () => Screen.Stage.Service<IScreen>().LabelOf(Key.Q) == "Q");
    }
}
