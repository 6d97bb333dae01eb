/*
 * Opens and closes the piece of news on the first screen, once with its picture and once without.
 * Sizes are measured only after a pause of 0.6 seconds, when the movement is over.
 */
using Ostrel.Client.Entry;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>One piece of news on the first screen.</summary>
public sealed class NewsTests : IDisposable
{
    private const string Title = "Long Sausage Day", Story = "a whole year of mustard";

    private readonly Playthrough _game = new Playthrough().Agree();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_comes_with_its_picture_and_opens_upwards()
    {
        _game.Start().Until(() => _game.Says(Title), "there is news");
        var news = _game.Stage.Find<NewsView>()!;
        _game.Until(() => news.NewsImage.Sprite.IsAlive(), "the picture is there").Pass(0.6);
        var (closed, foot) = (news.Rect().Height, news.Rect().ToWorld(Vector2.Zero));

        _game.Click("News").Click("News").Pass(0.6); // the second click comes while it still opens
        Assert.True(news.Rect().Height > closed + 150);
        // The lower edge has stayed where it was, so the added height went upwards.
        Assert.Equal(foot, news.Rect().ToWorld(Vector2.Zero));
        Assert.True(_game.Says(Story));
        _game.Click("News").Pass(0.6);
        Assert.Equal(closed, news.Rect().Height, 0.1f);
    }

    [Fact]
    public void A_picture_that_is_not_there_keeps_nobody_from_reading()
    {
        _game.Site.Damage("about/news/fair.jpg");
        // The order counts: the view is looked up only once its title is seen, so it is there to
        // be found.
        _game.Start().Until(() => _game.Says(Title) && !_game.Stage.Find<NewsView>()!.NewsImage.Object.Active, "there is news without it").Pass(0.6);
        _game.Click("News").Pass(0.6);
        Assert.True(_game.Says(Story));
        // Without this the logged error would fail the test in Dispose.
        _game.ExpectError("Error loading asset");
    }
}
