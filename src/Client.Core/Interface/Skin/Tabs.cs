/*
 * Builds a row of toggles in one group and reports by number which one is on. The builder makes a
 * toggle for each name and hands it to Add, which ties its event to Changed. A click and a set of
 * Chosen so end in the same callback.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A row of tabs that share the width. One of them is chosen.</summary>
public sealed class TabRow : Component
{
    private readonly List<Toggle> _tabs = [];

    public IReadOnlyList<Toggle> Tabs => _tabs;

    /// <summary>Raised with the number of the tab, also from code.</summary>
    public Action<int>? Changed { get; set; }

    public int Chosen
    {
        // Gives -1 when no tab is on, as in a row without tabs.
        get => _tabs.FindIndex(static tab => tab.IsOn);
        set => _tabs[value].IsOn = true;
    }

    internal void Add(Toggle tab)
    {
        var number = _tabs.Count;
        _tabs.Add(tab);
        // Only turning on is passed on, so going from tab 0 to tab 2 reports just 2.
        tab.Changed += on => { if (on) Changed?.Invoke(number); };
    }
}

public static class TabRows
{
    /// <summary>Tabs with words on them, above a line in bronze.</summary>
    public static TabRow Tabs(this SceneObject on, IReadOnlyList<string> names, string name = "Tabs")
    {
        var skin = on.Skin();
        var holder = on.Add(name);
        var tabs = holder.Add<TabRow>();
        var group = holder.Add<ToggleGroup>();
        holder.Add<KeyGroup>();
        var row = holder.Add("Row").Add<Row>();
        row.Rect().Fill(new Edges(0, 0, 0, 1));
        (row.Spacing, row.StretchesAlong, row.AlignY) = (4, true, AlignY.Bottom);
        foreach (var text in names)
        {
            var body = row.Object.Add(text).Add<Picture>();
            body.Object.Add<LayoutItem>().PreferredWidth = 0;
            var tab = body.Object.Add<Toggle>();
            body.Object.Add<ButtonClickSound>();
            tab.Wear(body, skin.Looks.Tab);
            var words = body.Object.Write(text, skin.Body, AlignX.Middle);
            words.Rect().Fill(new Edges(10, 0));
            tab.Wear(words, skin.Looks.TabLetters);
            tab.Group = group;
            tabs.Add(tab);
        }
        holder.Spread("tab-line").Rect().AlongBottom(2);
        // Nobody can have set Changed yet, so the caller isn't told of this first choice and has
        // to show its content itself.
        if (names.Count > 0) tabs.Chosen = 0;
        return tabs;
    }
}
