/*
 * Shows, on one temporary folder, that a second call of OnlyOne.In gives null and raises Knocked
 * on the first holder, and that disposing this holder frees the folder.
 */
using Ostrel.Game;

namespace Ostrel.Tests.Core;

public sealed class OnlyOneTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-one-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_second_start_calls_the_first_and_a_later_one_plays()
    {
        using var knocks = new SemaphoreSlim(0);
        using (var first = OnlyOne.In(_folder))
        {
            first!.Knocked += () => knocks.Release();
            for (var again = 0; again < 3; again++)
            {
                Assert.Null(OnlyOne.In(_folder));
                // Release is counted, so a knock that comes before this wait isn't lost.
                Assert.True(knocks.Wait(TimeSpan.FromSeconds(10), TestContext.Current.CancellationToken));
            }
        }
        using var later = OnlyOne.In(_folder);
        Assert.NotNull(later);
    }
}
