/*
 * Fills a column with a head, an optional description and the groups of an effect. Build lays out
 * the head alone; SetData writes icon and name into it and appends the rest below, with AddGroup
 * for the action lines and the time left. What is appended is not removed again, so another
 * message needs a freshly built panel.
 */
namespace Ostrel.Client.World;

/// <summary>The same for any place: icon and name of the effect, and a group for each time that it was cast.</summary>
public sealed class GlobalEnchantmentHintPanel : Component
{
    private const float Icon = 46;
    /// <summary>
    /// The first id without a text of its own: 99 gives "enchantment.about.99", 100 gives null.
    /// </summary>
    private const int FirstThing = 100;

    private Label _caption = null!;
    private StateIcon _icon = null!;

    public static GlobalEnchantmentHintPanel Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<Column>().Spacing = 10;
        var panel = on.Add<GlobalEnchantmentHintPanel>();
        var head = on.Add("Head");
        var row = head.Add<Row>();
        (row.Spacing, row.AlignY, row.Padding) = (12, AlignY.Middle, new(0, 0, 28, 0));
        panel._icon = head.Build("IconPanel", StateIcon.Build);
        panel._icon.Object.Fix(Icon);
        panel._caption = head.WriteLong("", skin.Letters("card-name"), name: "Caption");
        panel._caption.Object.Add<LayoutItem>().ShareOfWidth = 1;
        return panel;
    }

    /// <summary>The key of what is said about an effect beside its numbers. Things explain themselves.</summary>
    public static string? AboutOf(int effect) => effect < FirstThing ? $"enchantment.about.{effect}" : null;

    public void SetData(EnchantmentHintByGroupResponseMessage message)
    {
        _caption.Text = this.Resolve<ResourceStrings>().GetGlobalEnchantmentGroupName(message.Id);
        _icon.Show(EStateType.GlobalEnchantment, message.Id, (EHighlightingType)message.Frame);
        if (AboutOf(message.Id) is { } about) Object.WriteLong(this.Text(about), this.Skin().Letters("card-body"), name: "About");
        // An item without times still gets one group: DefaultIfEmpty supplies a single null, and
        // AddGroup then leaves out the time row. The cast to long? matters, since the default
        // would otherwise be 0 and show as a time. Times of 60 and 90 give two groups with the
        // same actions.
        foreach (var item in message.Items)
            foreach (var time in item.Times.Select(static time => (long?)time).DefaultIfEmpty()) AddGroup(item, time);
    }

    private void AddGroup(EnchantmentHintItem item, long? time)
    {
        var skin = this.Skin();
        var group = Object.Add("ItemGroup");
        group.Add<Column>();
        foreach (var (i, action) in item.Actions.Index())
        {
            var value = group.Quality(i + 1, this.Resolve<ResourceStrings>().GetGlobalEnchantmentActionName(action.Id), ValueOf(action));
            value.Style = value.Style.In(action.Value > 0 ? skin.Tone("gain") : skin.Tone("loss"));
        }
        if (time is not { } seconds) return;
        var left = group.Add("Expiration");
        var row = left.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(7, 3), 6, AlignY.Middle);
        left.Show(skin.Icon("time"), "Icon").Object.Add<LayoutItem>().PreferredWidth = 18;
        // GetTimeSpanMessage is given the time multiplied by 1000, so 90 is passed as 90000.
        left.Write(this.Resolve<ResourceStrings>().GetTimeSpanMessage(seconds * 1000).TrimStart(), skin.Letters("card-value").In(skin.Tone("paper-edge")), name: "ExpirationText");
    }

    /// <summary>
    /// A negative number brings its own minus, so just the plus is added: 5 in percent gives "+5%",
    /// -3 gives "-3", 0 stays "0", and no value gives an empty text.
    /// </summary>
    private static string ValueOf(EnchantmentHintAction action) =>
        action.Value is { } value ? $"{(value >= 1 ? "+" : "")}{value}{(action.Percent ? "%" : "")}" : "";
}
