/*
 * Holds the addressee of the next message and shows him as a button with a menu and a cross.
 * SetRecipient is the one way to change him: it stores the data, shows or hides the panel and then
 * raises Changed, and the cross goes the same way with null.
 */
namespace Ostrel.Client.Social;

/// <summary>The addressee of the next message, before the words that are being written.</summary>
public sealed class RecipientPanel : Component
{
    private const float Widest = 190, Cross = 26;

    private UserContextMenuResolver? _menuResolver;

    public Label LoginText { get; private set; } = null!;
    public Button MenuButton { get; private set; } = null!;
    public Button RemoveButton { get; private set; } = null!;

    /// <summary>The addressee; null while the next message has none.</summary>
    public UserContextMenuData? ContextMenuData { get; private set; }

    /// <summary>Told when there is another one, or none any more.</summary>
    public event Action? Changed;

    public static RecipientPanel Build(SceneObject on)
    {
        var skin = on.Skin();
        var panel = on.Add<RecipientPanel>();
        var plate = on.Add<Picture>();
        panel.MenuButton = on.Add<Button>();
        panel.MenuButton.Wear(plate, skin.Looks.Button(Role.Secondary));
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY) = (new(10, 0, 4, 0), 4, AlignY.Middle);
        on.Add<LayoutItem>().MaximumWidth = Widest;
        on.Sign("Arrow", 14, skin["chevron-right"]).Colour = skin.Gold;
        panel.LoginText = on.Write("", skin.Strong.At(15).In(Colour.Parse("88B8FF")), name: "LoginText");
        // The login is shown letter for letter, so marks in a name have no effect.
        panel.LoginText.ReadsMarkup = false;
        panel.RemoveButton = on.Cross(skin.Muted);
        panel.RemoveButton.Object.Fix(Cross);
        return panel;
    }

    /// <summary>
    /// Everything is set before Changed is raised, so listeners see the new state. It is raised on
    /// each call, even if the addressee is the same.
    /// </summary>
    public void SetRecipient(UserContextMenuData? data, UserContextMenuResolver? menuResolver)
    {
        (ContextMenuData, _menuResolver, LoginText.Text) = (data, menuResolver, data?.Login ?? "");
        Object.Active = data is not null;
        Changed?.Invoke();
    }

    /// <summary>
    /// Uses both buttons, so Build must have assigned them before this runs.
    /// </summary>
    protected override void OnCreated()
    {
        MenuButton.Clicked += () =>
        {
            if (ContextMenuData is { } data && _menuResolver is { } resolver) ContextMenu.ShowContextMenu(Object, resolver, data, EContextMenuSide.Top);
        };
        RemoveButton.Clicked += () => SetRecipient(null, null);
        // Hides the panel directly and not through SetRecipient, so Changed stays silent at the
        // start.
        Object.Active = false;
    }
}
