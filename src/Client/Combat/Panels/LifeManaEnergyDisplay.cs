using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// The name above a fighter, in the colour of his side, with his life and mana, and with words about what happens to him. It follows him and
/// the camera, and stays below the panels when he is taller than the room there. It is hidden when he falls.
/// </summary>
public sealed class LifeManaEnergyDisplay : Component
{
    private const float Width = 78, BarHeight = 6, Raise = 10, WithoutFigure = 1.8f;
    private const int LongestLine = 24;

    private AbstractCharacter? _character;
    private Label _loginText = null!;
    private ProgressBar _life = null!, _mana = null!;
    private SceneObject? _speech, _warning;

    public Colour TeamColor
    {
        get;
        set
        {
            field = value;
            _loginText.Style = _loginText.Style.In(value.Mix(Colour.White, 0.4f)); // or it is lost on pale stone
        }
    }

    /// <summary>True while the fighter is about to strike a heavy blow: a word above him warns of it.</summary>
    public bool WarnsOfHeavyBlow
    {
        set
        {
            _warning.OrNull()?.Destroy();
            _warning = null;
            if (!value) return;
            var skin = this.Skin();
            var word = Object.Write(this.Text("combat.effect.heavy"), skin.Strong.At(15) with { Colour = skin.Material("fire").Light, Rim = skin.Tone("night") }, AlignX.Middle, "HeavyBlow");
            _warning = word.Object;
            _warning.Index = 0;
        }
    }

    public AbstractCharacter? Character
    {
        get => _character;
        set
        {
            _character?.Indicators.IndicatorsChangedEvent -= OnIndicatorsChanged;
            _character = value;
            if (value is null) return;
            value.Indicators.IndicatorsChangedEvent += OnIndicatorsChanged;
            _loginText.Text = value.Login;
            OnIndicatorsChanged();
        }
    }

    public static LifeManaEnergyDisplay Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().LowerLeft(0, 0, 0, 0).Pivot = new(0.5f, 0);
        var column = on.Add<Column>();
        (column.Spacing, column.AlignX, column.StretchesAcross) = (1, AlignX.Middle, false); // long words make no long life
        var size = on.Add<SizeFitter>();
        (size.Width, size.Height) = (Fit.Preferred, Fit.Preferred);
        var display = on.Add<LifeManaEnergyDisplay>();
        display._loginText = on.Write("", skin.Strong.At(14) with { Rim = skin.Tone("night") }, AlignX.Middle, "LoginText");
        display._loginText.ReadsMarkup = false;
        display._loginText.Object.Add<LayoutItem>().MinimumWidth = Width;
        (display._life, display._mana) = (Bar("Life", Liquid.Red), Bar("Mana", Liquid.Blue));
        return display;

        ProgressBar Bar(string name, Liquid liquid)
        {
            var bar = on.Bar(liquid, thin: true, name: name);
            var item = bar.Object.Add<LayoutItem>();
            (item.PreferredWidth, item.PreferredHeight) = (Width, BarHeight);
            return bar;
        }
    }

    /// <summary>Says something over the head, such as "Blocked". It rises and fades.</summary>
    public void ShowEffectText(string text) => Stage.Find<FieldSigns>()?.ShowText(_character!, text);

    /// <summary>Shows for a moment above the name what the fighter says to his side.</summary>
    public void Say(string words)
    {
        const float width = 210, seconds = 5;
        _speech.OrNull()?.Destroy();
        _speech = Object.Surface("hint", "TeamChatPanel");
        _speech.Index = 0;
        _speech.Add<Column>().Padding = new(12, 7);
        if (words.Length > LongestLine) _speech.Add<LayoutItem>().PreferredWidth = width;
        var label = words.Length > LongestLine ? _speech.WriteLong("", this.Skin().Body.At(14)) : _speech.Write("", this.Skin().Body.At(14), AlignX.Middle);
        (label.ReadsMarkup, label.Text) = (false, words);
        _speech.Destroy(after: seconds);
    }

    protected override void OnLateUpdate()
    {
        if (_character is null || Camera.Main(Stage) is not { } camera) return;
        Object.Need<Group>().Opacity = _character.IsDown ? 0 : 1;
        var (at, feet, unit) = (camera.ToScreen(_character.Initialized ? _character.Top : _character.position + new Vector3(0, WithoutFigure, 0)), camera.ToScreen(_character.position), Transform.Scale.X);
        var highest = CombatInterfaceView.HighestFor(this.Rect().Size.Y, unit, camera);
        var high = Math.Min(at.Y + Raise * unit, Math.Max(highest, feet.Y));
        foreach (var other in Object.Parent!.Children)
        {
            if (other == Object) break;
            if (Covers(other, at.X, high, unit)) high = other.Transform.Position.Y + other.Rect().Size.Y * unit;
        }
        Transform.Position = new(MathF.Round(at.X), MathF.Round(high), 0);
    }

    /// <summary>Of two who stand behind each other both names can be read: the later one makes room.</summary>
    private bool Covers(SceneObject other, float x, float y, float unit)
    {
        var (own, size, there) = (this.Rect().Size * unit, other.Rect().Size * unit, other.Transform.Position);
        return other.Get<Group>() is not { Opacity: 0 } && other.ActiveInTree && MathF.Abs(there.X - x) < (own.X + size.X) / 2 && there.Y < y + own.Y && y < there.Y + size.Y;
    }

    protected override void OnDestroyed() => Character = null;

    private void OnIndicatorsChanged()
    {
        var now = _character!.Indicators;
        _life.Show(now.CurrentLife, now.MaxLife);
        _mana.Object.Active = now.MaxMana > 0;
        _mana.Show(now.CurrentMana, now.MaxMana);
    }
}
