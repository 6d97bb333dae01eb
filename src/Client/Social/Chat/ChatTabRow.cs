namespace Ostrel.Client.Social;

/// <summary>The tabs that the player has now. One of them is chosen. None moves when another is: without room for all names, that of the chosen one stands behind them.</summary>
public sealed class ChatTabRow : Component, IResizeHandler
{
    private const float Gap = 2;

    private readonly List<ChatTabButton> _tabs = [];
    private ChatTabButton? _chosen;
    private Label? _name;

    /// <summary>Told of each newly chosen tab, the first one included.</summary>
    public event Action<EChatTab>? OnTabSelected;

    /// <summary>Raised when the player has clicked on a tab, whether it was open or not.</summary>
    public event Action? Clicked;

    /// <summary>0 while there are no tabs. One that is not there can't be chosen.</summary>
    public EChatTab SelectedTab
    {
        get => _chosen?.Tab ?? 0;
        set
        {
            if (_chosen?.Tab == value || _tabs.Find(tab => tab.Tab == value) is not { } tab) return;
            _chosen?.SetSelection(false);
            (_chosen = tab).SetSelection(true);
            _name?.Text = this.Text(ChatTabButton.KeyOf(value));
            OnTabSelected.Tell(value);
        }
    }

    public static ChatTabRow Build(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (Gap, AlignY.Bottom, false);
        var tabs = on.Add<ChatTabRow>();
        on.Add<KeyGroup>().Entry = () => tabs._chosen?.Object;
        return tabs;
    }

    /// <summary>Shows these tabs. One that was there and pulses goes on.</summary>
    /// <param name="selected">The first one is chosen when it is not among them.</param>
    public void SetTabs(IReadOnlyList<EChatTab> tabs, EChatTab selected)
    {
        var news = _tabs.FindAll(static tab => tab.HasNews).ConvertAll(static tab => tab.Tab);
        foreach (var tab in _tabs)
        {
            tab.Object.Active = false; // its place is free at once
            tab.Object.Destroy();
        }
        _tabs.Clear();
        _name?.Object.Parent!.Destroy();
        _chosen = null;
        foreach (var tab in tabs)
        {
            var button = Object.Build($"{tab}", on => ChatTabButton.Build(on, tab));
            button.Button.Clicked += () =>
            {
                SelectedTab = tab;
                Clicked?.Invoke();
            };
            _tabs.Add(button);
        }
        var behind = Object.Add("Chosen");
        (behind.Add<Row>().Padding, behind.Get<Row>()!.AlignY) = (new(6, 0), AlignY.Middle);
        behind.Add<LayoutItem>().PreferredHeight = ChatTabButton.Height;
        _name = behind.Write("", this.Skin().Strong.At(15).In(this.Skin().Gold), name: "Name");
        SelectedTab = tabs.Contains(selected) ? selected : tabs.FirstOrDefault();
        news.ForEach(ShowNews);
        ShowNames();
    }

    void IResizeHandler.OnResized() => ShowNames();

    /// <summary>A line for the player has come. The tab that is open says so itself.</summary>
    public void ShowNews(EChatTab tab)
    {
        if (tab != SelectedTab) _tabs.Find(one => one.Tab == tab)?.ShowNews();
    }

    private void ShowNames()
    {
        var hasRoom = _tabs.Sum(static tab => tab.FullWidth + Gap) <= this.Rect().Width;
        foreach (var tab in _tabs) tab.ShowName(hasRoom);
        _name?.Object.Parent!.Active = !hasRoom;
    }
}
