/*
 * Checks when the answers of a quest need a scroll bar.
 */
using Ostrel.Client.Quests;

namespace Ostrel.Tests.Quests;

public sealed class QuestDialogTests
{
    /// <summary>
    /// One answer of 275 letters still fits, 276 are too many.
    /// </summary>
    [Theory]
    [InlineData(false, 40, 40, 80)]
    [InlineData(true, 300)]
    [InlineData(false, 275)]
    [InlineData(true, 276)]
    public void Answers_scroll_when_they_would_take_too_much_room(bool scrolls, params int[] lengths) =>
        Assert.Equal(scrolls, QuestDialog.NeedsScrolling(lengths.Select(length => new QuestForward { ForwardText = new('a', length) })));
}
