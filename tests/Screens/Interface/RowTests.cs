/*
 * Checks which part of a grid row takes a click, and that the selection outlives a change of the
 * data. The constructor fills a selectable grid with three wares, whose rows Row.Build makes, and
 * notes the name of each clicked row in _clicked. Tests find a row by its ware's name, click its
 * parts and compare that list or the grid's selection.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

/// <summary>A row with all that rows have: a picture of a thing, a price that explains itself, a button.</summary>
public sealed class RowTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Grid<Ware> _grid;
    private readonly List<string> _clicked = [];

    public RowTests()
    {
        var list = _player.Canvas.Add("List");
        list.Rect().UpperLeft(100, 50, 500, 400);
        _grid = list.Grid(new(0, 80), Vector2.Zero, Row.Build);
        _grid.DataProvider = new([new(1, "Axe"), new(2, "Bow"), new(3, "Cap")]);
        _grid.Selectable = true;
        _grid.OnItemClick += cell => _clicked.Add(cell.Data!.Name);
        _player.Turn(2);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_click_on_what_does_nothing_itself_is_a_click_on_the_row()
    {
        var row = RowOf("Bow");
        // Neither part acts by itself here, so both clicks count for the row. The price brings no
        // hint on a click, though it does when the pointer rests on it.
        _player.Click(row.Icon).Click(row.Price);
        Assert.Equal(["Bow", "Bow"], _clicked);
        Assert.Empty(_player.All<SimpleHintDialog>());
        // The pointer leaves and comes back, so that the wait begins with a new arrival.
        _player.Hand.Point(900, 600);
        _player.Turn();
        var (x, y) = _player.PlaceOf(row.Price.Object);
        _player.Hand.Point(x, y);
        _player.Pass(1.2);
        Assert.Single(_player.All<SimpleHintDialog>());

        _player.Hand.Point(900, 600); // the hint lies over the button
        _player.Turn(2);
        row.Button.Clicked += () => _clicked.Add("key");
        _player.Click(row.Button);
        // With a handler of its own the icon keeps the click: "icon" is added and no further
        // "Bow".
        row.Icon.ButtonClickEvent = _ => _clicked.Add("icon");
        _player.Click(row.Icon);
        Assert.Equal(["Bow", "Bow", "key", "icon"], _clicked);
    }

    [Fact]
    public void The_chosen_row_stays_chosen_when_its_list_comes_again()
    {
        _player.Click(RowOf("Cap"));
        // Just the Id 3 is shared with the chosen "Cap"; name and position differ. The selection
        // therefore follows the Id, both in a replaced list and in a new provider.
        _grid.DataProvider!.Replace([new(3, "Cap of tin"), new(4, "Drum")]);
        Assert.Equal("Cap of tin", _grid.SelectedItem?.Name);
        _grid.DataProvider = new([new(7, "Gem"), new(3, "Cap of gold")]);
        _player.Turn();
        Assert.Equal("Cap of gold", Assert.Single(_grid.ItemRenderers, cell => ((Row)cell).IsChosen).Data?.Name);
    }

    /// <summary>
    /// Single throws if no row or more than one carries the name.
    /// </summary>
    private Row RowOf(string name) => (Row)_grid.ItemRenderers.Single(cell => cell.Data?.Name == name);

    private sealed record Ware(int Id, string Name);

    private sealed class Row : ItemRenderer<Ware>, IGridItemSelection
    {
        public InteractiveIcon Icon { get; private set; } = null!;
        public DialogPrice Price { get; private set; } = null!;
        public Button Button { get; private set; } = null!;
        public bool IsChosen { get; private set; }

        /// <summary>
        /// The grid calls this for its rows. It fills Icon, Price and Button before the row is
        /// returned, which is why they can be declared as never null.
        /// </summary>
        public static Row Build(SceneObject on)
        {
            on.Add<Picture>();
            var row = on.Add<Row>();
            row.Icon = on.Cell();
            row.Icon.Rect().UpperLeft(4, 4, 70, 70);
            row.Price = on.Build("Price", static one => one.Amount<DialogPrice>());
            row.Price.Rect().UpperLeft(150, 20, 90, 30);
            row.Price.Initialize(ECurrencyType.Gold, 3, addHint: true);
            row.Button = on.Button("Buy");
            row.Button.Rect().UpperLeft(300, 20, 90, 40);
            return row;
        }

        /// <summary>
        /// Keeps what the grid last said, so that a test can count the chosen rows.
        /// </summary>
        public void SetSelection(bool selected) => IsChosen = selected;
        /// <summary>
        /// Draws nothing, since the tests read the ware from Data.
        /// </summary>
        protected override void Show(Ware? data) { }
    }
}
