/*
 * Draws one companion as a row and estimates his bars between two messages of the server. Build
 * creates the parts, Initialize binds a member and draws him, and OnUpdate draws again once more
 * than two seconds have passed. Show takes the time once, and Grow adds to each bar what should
 * have regenerated since ITroop was last told of this member.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

public sealed class TroopPanelWidgetManager : WidgetManager<TroopPanelWidget, TroopMember>;

/// <summary>A companion: face, name, and three bars that grow by what he regenerates since the server last spoke of him.</summary>
public sealed class TroopPanelWidget : Component, IWidget<TroopMember>, IClickHandler, IPointerShaper
{
    private const float Height = 44, Face = 40, Left = 50;
    private const double SecondsToRefresh = 2;

    /// <summary>
    /// Set by Initialize, which must run before the first update: Id, Login and Show all read it.
    /// </summary>
    private TroopMember _data = null!;
    private RoundFace _face = null!;
    private Label _loginText = null!;
    private ProgressBar _lifeIndicator = null!, _manaIndicator = null!, _staminaIndicator = null!;
    private double _refreshed;

    public int Id => _data.Id;
    public string Login => _data.Login ?? "";
    public PointerShape Shape => PointerShape.Hand;

    /// <summary>Raised when the player wants something of this companion.</summary>
    public event Action? Clicked;

    public static TroopPanelWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().PreferredHeight = Height;
        // Transparent, but it gives the row a surface over its whole area.
        on.Add<Picture>().Colour = Colour.Clear;
        var widget = on.Add<TroopPanelWidget>();
        widget._face = RoundFace.Build(on, Face);
        widget._face.Rect().At(new(0, 0.5f), new(1, 0), Face, Face);
        widget._loginText = on.Write("", skin.Strong.At(14), name: "LoginText");
        widget._loginText.ReadsMarkup = false;
        widget._loginText.Rect().AlongTop(19, left: Left);
        widget._lifeIndicator = Bar("LifeIndicator", 20, Liquid.Red);
        widget._manaIndicator = Bar("ManaIndicator", 28, Liquid.Blue);
        widget._staminaIndicator = Bar("StaminaIndicator", 36, Liquid.Amber);
        return widget;

        // Bars 7 high start 8 apart, and the last ends at 43, within the row's height of 44.
        ProgressBar Bar(string name, float top, Liquid liquid)
        {
            var bar = on.Bar(liquid, thin: true, name: name);
            bar.Rect().AlongTop(7, top, Left);
            return bar;
        }
    }

    void IClickHandler.OnClick(PointerEvent e) => Clicked.Tell();

    public void Initialize(TroopMember data)
    {
        (_data, _loginText.Text) = (data, data.Login ?? "");
        // A member without an avatar leaves the face as it is.
        if (data.AvatarImage is { } avatar) _face.Show(null, avatar);
        Show();
    }

    protected override void OnUpdate()
    {
        if (Stage.Time.RealNow - _refreshed > SecondsToRefresh) Show();
    }

    public void Show()
    {
        // Must come first: Grow uses it as the present time, so the three bars are reckoned for
        // the same moment.
        _refreshed = Stage.Time.RealNow;
        Grow(_lifeIndicator, _data.CurrentLife, _data.MaxLife);
        Grow(_manaIndicator, _data.CurrentMana, _data.MaxMana);
        Grow(_staminaIndicator, _data.CurrentStamina, _data.MaxStamina);
    }

    private void Grow(ProgressBar bar, int current, int max)
    {
        // The share of a full bar regained so far, with RegenerationTime in milliseconds; 0 or
        // less means no growth. With 50 of 200, a time of 60000 and news 15 seconds old, the share
        // is 0.25, which adds 50 and shows 100.
        var share = _data.RegenerationTime > 0 ? (_refreshed - this.Resolve<ITroop>().ToldAt(Id)) * 1000 / _data.RegenerationTime : 0;
        // Growth stops at the maximum. If current is already above max, the inner Math.Max keeps
        // the upper bound at 0, since Math.Clamp throws when it lies below the lower one.
        bar.Show(current + (int)Math.Clamp(Math.Round(max * share), 0, Math.Max(0, max - current)), max);
    }
}
