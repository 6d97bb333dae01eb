/*
 * Checks when the lists report a change, counted in _told, and what a filter lets through.
 */
using Ostrel.Client;

namespace Ostrel.Tests.Interface;

public sealed class ListTests
{
    private int _told;

    /// <summary>
    /// Content is filled directly, past the list's own methods, so EndUpdate has to notice it.
    /// Empty before and after counts as no change.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(2, 3, 1)]
    [InlineData(2, 0, 1)]
    [InlineData(0, 0, 0)]
    public void A_list_that_is_filled_anew_tells_so_once(int before, int after, int told)
    {
        var list = new ListWrapper<int>([.. Enumerable.Range(0, before)]);
        list.OnChange += () => _told++;
        list.BeginUpdate();
        list.Clear();
        list.Content.AddRange(Enumerable.Range(0, after));
        Assert.Equal(0, _told);
        list.EndUpdate();
        Assert.Equal(told, _told);
    }

    [Fact]
    public void A_filtered_list_tells_of_what_can_be_seen_only()
    {
        var list = new FilteredListWrapper<int>([1, 2, 3, 4]) { Filter = new Even() };
        list.OnChange += () => _told++;
        list.AddItem(5);
        list.RemoveItem(1);
        Assert.Equal(0, _told);
        list.AddItem(0, index: 0);
        list.RemoveItemAt(1);
        // Count covers hidden items too: 0, 3, 4 and 5 are in the list, while Content shows only 0
        // and 4.
        Assert.Equal((2, 4), (_told, list.Count));
        Assert.Equal([0, 4], list.Content);
        list.Filter = null;
        Assert.Equal([0, 3, 4, 5], list.Content);
        list.Clear();
        // Taking the filter away and clearing add just one report between them.
        Assert.Equal((3, 0, 0), (_told, list.Count, list.Content.Count));
    }

    private sealed class Even : IItemFilter<int>
    {
        public bool IsItemValid(int item) => item % 2 == 0;
    }
}
