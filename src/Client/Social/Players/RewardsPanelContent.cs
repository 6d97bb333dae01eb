/*
 * Shows a hero's awards in a grid, each with picture, name, reason and quantity. The panel only
 * sets up the grid and the text for an empty list. RewardItemRenderer builds the parts of a cell
 * once, and its Show fills them for each award.
 */
namespace Ostrel.Client.Social;

/// <summary>A hero's awards, with what they were given for.</summary>
public sealed class RewardsPanelContent : BaseGridContentPanel<Tarvo3dUserInfoRewardsResponseItem>
{
    public static RewardsPanelContent Build(SceneObject on)
    {
        var panel = on.Add<RewardsPanelContent>();
        panel.ContentGrid = on.Grid(RewardItemRenderer.Size, new(8), RewardItemRenderer.Build);
        return panel;
    }

    protected override string GetEmptyContentString(bool contentFiltered) => "userinfo.rewards.empty";
}

public sealed class RewardItemRenderer : ItemRenderer<Tarvo3dUserInfoRewardsResponseItem>
{
    public static readonly Vector2 Size = new(360, 78);

    private const float Left = 76;

    private InteractiveIcon _icon = null!;
    private Label _name = null!, _description = null!;

    public static RewardItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var cell = on.Add<RewardItemRenderer>();
        on.SurfaceOf("row");
        cell._icon = on.Cell();
        cell._icon.Rect().At(new(0, 0.5f), new(12, 0), skin.Cell, skin.Cell);
        // The icon only shows the award, so it takes no clicks.
        cell._icon.SetInteractable(false);
        cell._name = on.Write("", skin.Strong.In(skin.Gold), name: "Name");
        cell._name.Rect().AlongTop(24, 9, Left, 12);
        cell._description = on.WriteLong("", skin.Body.At(14).In(skin.Soft) with { LineHeight = 1.25f }, name: "Description");
        // The description begins at 33, just where the name ends: 9 from the top plus its height
        // of 24.
        cell._description.Rect().Fill(new Edges(Left, 33, 12, 6));
        return cell;
    }

    protected override void Show(Tarvo3dUserInfoRewardsResponseItem? data)
    {
        // A cell without an award is hidden, and shown again as soon as it gets one.
        Object.Active = data is not null;
        if (data is null) return;
        _name.Text = data.Name ?? "";
        _description.ShowBegin(Object, data.Description ?? "");
        _icon.LoadThingImage(data.Image ?? "");
        _icon.SetCounter(data.Quantity);
    }
}
