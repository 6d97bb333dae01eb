/*
 * Shows a caption and a player count above a grid, and keeps the count in step with the list.
 * Build makes the parts once; Initialize then swaps list, menu and caption at each choice of a
 * tab. The grid's DataProvider is the only record of the current list, and the subscription to its
 * changes goes by it.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>The players who belong to the chosen tab. A click on one opens what can be done with him.</summary>
public sealed class ChatUserListPanelContent : Component
{
    public const float Width = 226;

    private const float Head = 26, BarRoom = 16;

    private Grid<UserRowInfoMessage> _grid = null!;
    private Label _caption = null!, _count = null!;

    public static ChatUserListPanelContent Build(SceneObject on)
    {
        var skin = on.Skin();
        var panel = on.Add<ChatUserListPanelContent>();
        var head = on.Add("Head");
        head.Rect().AlongTop(Head);
        panel._caption = head.Write("", skin.Heading.At(17), name: "Caption");
        panel._caption.Rect().Fill(new Edges(8, 0, 60, 0));
        panel._count = head.Write("", skin.Strong.At(14).In(skin.Muted), AlignX.Right, "Count");
        panel._count.Rect().Fill(new Edges(120, 0, BarRoom + 6, 0));
        var list = on.Add("List");
        // Rows start at 28, which is 2 below the header of 26.
        list.Rect().Fill(new Edges(0, Head + 2, BarRoom, 0));
        panel._grid = list.Grid(new(0, UserRowWidget.Height - 3), new(0, 2), UserRowWidget.Build);
        panel._grid.ContextMenuSide = EContextMenuSide.Left;
        return panel;
    }

    /// <param name="caption">The key of what the list is called.</param>
    public void Initialize(ListWrapper<UserRowInfoMessage> list, IContextMenuResolver? menu, string caption)
    {
        // Has to come before DataProvider is replaced, or the old list would go on calling
        // ShowCount.
        Leave();
        _caption.Text = this.Text(caption);
        _grid.ContextMenuResolver = menu;
        _grid.DataProvider = list;
        list.OnChange += ShowCount;
        ShowCount();
    }

    protected override void OnDestroyed() => Leave();

    private void Leave()
    {
        // Null before the first Initialize, when there is nothing to unsubscribe from.
        if (_grid.DataProvider is { } list) list.OnChange -= ShowCount;
    }

    private void ShowCount() => _count.Text = _grid.DataProvider!.Count.ToString(CultureInfo.InvariantCulture);
}
