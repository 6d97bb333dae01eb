using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>The signs below the places of a travel map. They stay there while the camera moves.</summary>
public sealed class VertexSigns : Component
{
    private const int Order = -2; // below all panels, and below Iskra's words
    private const float BreastHeight = 1.2f;

    private readonly List<VertexSign> _signs = [];
    private (Vector3, Quaternion, Vector2) _seenFrom;

    /// <summary>The hero's figure: names that it walks behind are hidden. Null on a map without figures.</summary>
    public SceneObject? Hero { get; set; }

    /// <summary>What lies over the land, asked anew in each frame: names are gone before they slide below it.</summary>
    public IEnumerable<SceneObject> Panels { get; set; } = [];

    public static VertexSigns Build(Stage stage)
    {
        var canvas = Canvas.Create(stage, "VertexSigns", Order);
        canvas.Object.Add<StaticCanvasFitter>();
        return canvas.Object.Add<VertexSigns>();
    }

    /// <param name="at">Where its upper edge hangs in the world.</param>
    public VertexSign Add(SceneObject thing, string name, Vector3 at)
    {
        var sign = thing.Add<VertexSign>();
        sign.Build(Object, name, at);
        _signs.Add(sign);
        return sign;
    }

    /// <summary>No name hides the monster of another place: it moves aside.</summary>
    private void MakeRoomFor(Vector3 guard, VertexSign own)
    {
        foreach (var sign in _signs)
            if (sign != own) sign.StepAside(new(guard.X, guard.Y));
    }

    private void HideCovered(Vector3 hero)
    {
        Area[] panels = [.. Panels.Where(static panel => panel.ActiveInTree).Select(static panel => panel.Rect().InWindow)];
        foreach (var sign in _signs) sign.LetThrough(new(hero.X, hero.Y), panels);
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main(Stage) is not { } camera) return;
        HideCovered(Hero.OrNull() is { } hero ? camera.ToScreen(hero.Transform.ToWorld(new Vector3(0, BreastHeight, 0))) : new(float.NegativeInfinity));
        var seenFrom = (camera.Transform.Position, camera.Transform.Turn, camera.Size);
        if (_seenFrom == seenFrom) return;
        _seenFrom = seenFrom;
        foreach (var sign in _signs) sign.Follow(camera);
        foreach (var sign in _signs)
            if (sign.Guard.OrNull() is { } guard) MakeRoomFor(camera.ToScreen(guard.Transform.ToWorld(new Vector3(0, BreastHeight, 0))), sign);
    }
}

/// <summary>
/// A place's name, with a mark whose colour tells what can be done there: green is behind the hero, yellow lies before him, red is
/// closed. The sign can be clicked like the place itself.
/// </summary>
public sealed class VertexSign : Component, IHoverHandler
{
    private const float Mark = 34, Height = 25, Gap = 7, Room = 12, Light = 76, Emblem = 19;

    private Vector3 _at;
    private float _opacity = 1;

    /// <summary>The figure of the monster that keeps watch there; null without one.</summary>
    internal SceneObject? Guard { get; set; }
    private SceneObject _plate = null!, _plaque = null!;
    private Picture _selection = null!;
    private ClanEmblem _gerb = null!;
    private Label _name = null!;
    private SceneObject _light = null!;

    internal void Build(SceneObject canvas, string name, Vector3 at)
    {
        var skin = canvas.Skin();
        _at = at;
        _plate = canvas.Add(name);
        var light = _plate.Show(skin["glow"], "Light");
        (light.KeepsShape, light.Colour, _light) = (false, skin.Gold, light.Object);
        light.Rect().Around(new(0, 0.5f), new(Mark / 2, 0), Light, Light);
        _plaque = _plate.Surface("sign", "Plaque");
        _plaque.Rect().Fill(new Edges(Mark / 2, (Mark - Height) / 2, 0, (Mark - Height) / 2));
        _plaque.Active = name != "";
        _name = _plate.Write(name, skin.Heading.At(16), name: "Name");
        var width = Mark + Gap + _name.OwnSize.X + Room;
        _plate.Rect().At(new(0.5f), Vector2.Zero, width, Mark);
        _plate.Rect().Pivot = new(0.5f, 1);
        _name.Rect().Fill(new Edges(Mark + Gap, 0, 0, 0));
        var mark = _plate.Add("Mark");
        mark.Add<Picture>().Colour = Colour.Clear; // it can be clicked, too
        mark.Rect().At(new(0, 0.5f), Vector2.Zero, Mark, Mark);
        _selection = mark.Show(null, "selection");
        _selection.Rect().Fill();
        _gerb = _plate.Add("gerb").Add<ClanEmblem>();
        _gerb.Rect().At(new(1, 0.5f), new(-Room / 2, 0), Emblem, Emblem);
        _gerb.Object.Active = false;
        foreach (var part in (SceneObject[])[_plaque, mark])
        {
            var touched = part.Add<ColliderNotifyObject>();
            touched.NotifyEvent = () => Object.Get<ColliderNotifyObject>()?.NotifyEvent?.Invoke();
            touched.LongTapEvent = () => Object.Get<ColliderNotifyObject>()?.LongTapEvent?.Invoke();
        }
    }

    /// <summary>The sign of a place; null until the map is built.</summary>
    public static VertexSign? Of(GlobalMapVertex? place) => place?.VertexGameObject.OrNull()?.Get<VertexSign>();

    /// <summary>Lets the sign of a place tell its state.</summary>
    public static void ShowStateOf(GlobalMapVertex? place) => Of(place)?.ShowState(place!.Icon, place.State);

    public void ShowState(EGlobalMapVertexIcon icon, EGlobalMapVertexState state)
    {
        var skin = this.Skin();
        var closed = state == EGlobalMapVertexState.Closed;
        _selection.Sprite = this.Resolve<AtlasUtils>().GetVertexIcon(icon);
        _selection.Colour = state switch
        {
            EGlobalMapVertexState.Completed => skin.Material("leaf").Light,
            EGlobalMapVertexState.Available => skin.Gold,
            _ => skin.Material("crimson").Light,
        };
        _name.Style = _name.Style.In(closed ? skin.Muted : state == EGlobalMapVertexState.Available ? skin.Gold : skin.Ivory);
        _opacity = closed ? 0.8f : 1;
        _light.Active = state == EGlobalMapVertexState.Available;
    }

    /// <summary>What one reads who rests the pointer on it.</summary>
    public void Explain(string? words) => _plaque.Explain(words);

    /// <summary>A mine carries the emblem of those who own it, behind its name.</summary>
    public void ShowOwner(string? icon, int? code)
    {
        _gerb.Show(icon, code);
        _plate.Rect().Width = Mark + Gap + _name.OwnSize.X + Room + (_gerb.Object.Active ? Emblem : 0);
    }

    internal void Follow(Camera camera)
    {
        var at = camera.ToScreen(_at);
        _plate.Active = at.Z > 0;
        _plate.Transform.Position = new(MathF.Round(at.X), MathF.Round(at.Y), 0);
    }

    /// <summary>Hides the sign while it lies over the hero, and before it slides below a panel or over the edge of the window.</summary>
    internal void LetThrough(Vector2 figure, Area[] panels)
    {
        const float room = 14, way = 20;
        var (at, size, unit) = (_plate.Transform.Position, _plate.Rect().Size, _plate.Transform.Scale.X);
        var hides = MathF.Abs(figure.X - at.X) < (size.X / 2 + room) * unit && figure.Y < at.Y + room * unit && figure.Y > at.Y - (size.Y + room) * unit;
        var (own, window) = (_plate.Rect().InWindow, _plate.Parent!.Rect().Size * unit);
        var left = MathF.Min(MathF.Min(own.X, own.Y), MathF.Min(window.X - own.Right, window.Y - own.Top));
        foreach (var panel in panels)
            left = MathF.Min(left, MathF.Max(MathF.Max(panel.X - own.Right, own.X - panel.Right), MathF.Max(panel.Y - own.Top, own.Y - panel.Top)));
        var group = _plate.Need<Group>();
        group.Opacity = (hides ? 0 : _opacity) * Math.Clamp(left / (way * unit), 0, 1);
        group.TakesInput = group.Opacity > 0; // clicks go through a hidden sign, to the hero or the ground
    }

    internal void StepAside(Vector2 figure)
    {
        const float room = 20;
        var (at, size, unit) = (_plate.Transform.Position, _plate.Rect().Size, _plate.Transform.Scale.X);
        if (figure.Y > at.Y + room * unit || figure.Y < at.Y - (size.Y + room) * unit) return;
        var (away, needed) = (at.X - figure.X, (size.X / 2 + room) * unit);
        if (MathF.Abs(away) < needed) _plate.Transform.Position += new Vector3(MathF.Round((away < 0 ? -needed : needed) - away), 0, 0);
    }

    /// <summary>The name of the place under the pointer lies above all others.</summary>
    void IHoverHandler.OnEnter(PointerEvent e) => _plate.Index = _plate.Parent!.Children.Count - 1;
    void IHoverHandler.OnLeave(PointerEvent e) { }
}
