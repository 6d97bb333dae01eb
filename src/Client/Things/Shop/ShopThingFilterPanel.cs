/*
 * Adds a reset button to the common thing filter. The button is visible only while the extended
 * filter is on, and each filter change decides whether it can be pressed.
 */
namespace Ostrel.Client.Things;

/// <summary>The filter of a shop, with a button that takes all conditions away at once.</summary>
public sealed class ShopThingFilterPanel : BaseThingFilterPanel<IThingTradeItem>
{
    public Button ShowAllButton { get; private set; } = null!;

    public override bool ExtendedFilter
    {
        get => base.ExtendedFilter;
        set
        {
            base.ExtendedFilter = value;
            ShowAllButton.Object.Active = value;
        }
    }

    public static ShopThingFilterPanel Build(SceneObject on)
    {
        const float height = 40;
        var panel = Build<ShopThingFilterPanel>(on);
        panel.ShowAllButton = on.Button(on.Stage.Text("messages.shop.thing_filter.show_all"), name: "ShowAllButton");
        panel.ShowAllButton.Object.Add<LayoutItem>().PreferredHeight = height;
        // Hidden until ExtendedFilter is set to true.
        panel.ShowAllButton.Object.Active = false;
        panel.ShowAllButton.Clicked += panel.ShowAll;
        panel.OnFilterChange += () => panel.ShowAllButton.Usable = panel.HidesSome;
        return panel;
    }

    /// <summary>
    /// True as soon as one condition departs from the state that ShowAll restores, so both must
    /// change together. Turning off AllLevelsToggle alone is enough to make the button usable.
    /// </summary>
    private bool HidesSome => ShowAvailableToggle.IsOn || !AllClassesToggle.IsOn || !AllLevelsToggle.IsOn || SearchInputField.Text != "";

    private void ShowAll()
    {
        SearchInputField.Text = "";
        (ShowAvailableToggle.IsOn, AllClassesToggle.IsOn, AllLevelsToggle.IsOn) = (false, true, true);
    }
}
