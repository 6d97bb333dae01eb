namespace Ostrel.Client.Entry;

/// <summary>A field with its label above, and room below for what is wrong with it, so that nothing moves when a message comes.</summary>
public sealed class CredentialField : Component
{
    private const float LabelHeight = 20, Gap = 6, FaultHeight = 26;

    private TextField _inputField = null!;
    private Label _validationText = null!;

    public TextField Field => _inputField;
    public string Text { get => _inputField.Text; set => _inputField.Text = value; }

    /// <param name="label">The key of a text.</param>
    public static CredentialField Build(SceneObject on, string label, bool isPassword = false)
    {
        var skin = on.Skin();
        var holder = on.Add(label);
        holder.Add<LayoutItem>().PreferredHeight = LabelHeight + Gap + skin.FieldHeight + FaultHeight;
        var field = holder.Add<CredentialField>();
        holder.Write(on.Stage.Text(label), skin.Body.At(14).In(skin.Soft), name: "Label").Rect().AlongTop(LabelHeight);
        field._inputField = isPassword ? holder.PasswordField() : holder.Field();
        field._inputField.Rect().AlongTop(skin.FieldHeight, LabelHeight + Gap);
        field._inputField.Changed += _ => field.Clear();
        field._validationText = holder.Write("", skin.Small.In(skin.Bad), name: "ValidationText");
        field._validationText.Rect().AlongBottom(FaultHeight, left: 2);
        return field;
    }

    /// <summary>Shows what is wrong, if anything is. What the player types next then takes its place.</summary>
    /// <param name="fault">The key of a text, or null.</param>
    public bool Accept(string? fault)
    {
        (_validationText.Text, _inputField.ShowsError) = (fault is null ? "" : this.Text(fault), fault is not null);
        if (fault is null) return true;
        Select();
        _inputField.SelectAll();
        return false;
    }

    public void Clear() => (_validationText.Text, _inputField.ShowsError) = ("", false);

    public void Select() => _inputField.Select();
}
