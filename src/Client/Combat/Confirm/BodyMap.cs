/*
 * Draws a fighter's figure with a clickable spot for each TargetBody value, and reports clicks by
 * part. Build makes the spots at once but leaves them hidden; when the figure raises Loaded,
 * PlaceSpots reads where the parts lie, spreads crowded ones and reveals them. The map keeps no
 * choices: a click goes out through Clicked, and the caller answers with Show, which passes count
 * and availability to the BodySpot. Each spot also carries an unseen BodySpotGround, which widens
 * its clickable area without taking clicks nearer to another spot.
 */
namespace Ostrel.Client.Combat;

/// <summary>A fighter whose head, body, arms and legs can be clicked.</summary>
public sealed class BodyMap : Component
{
    /// <summary>
    /// AttackDescription gives the caption above the hands this height too, so the headings match.
    /// </summary>
    public const float HeadHeight = 28;
    /// <summary>
    /// Both the side of a spot and the least distance KeepApart wants between two centres.
    /// </summary>
    private const float Spot = 34;
    /// <summary>
    /// Passes over all pairs, as parting one pair may crowd a third spot. The fixed number bounds
    /// the work, even if some overlap remains.
    /// </summary>
    private const int Nudges = 8;

    private readonly Dictionary<TargetBody, BodySpot> _spots = [];

    public FighterFigure Figure { get; private set; } = null!;
    public Action<TargetBody>? Clicked { get; set; }

    /// <param name="step">First the one, then the other: a newcomer reads them in their order.</param>
    /// <param name="material">Crimson for what hurts, teal for what protects.</param>
    public static BodyMap Build(SceneObject on, int step, string caption, string sign, string material)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().ShareOfWidth = 1;
        var map = on.Add<BodyMap>();
        var head = on.Add("Caption").Add<Row>();
        (head.Spacing, head.AlignX, head.AlignY) = (8, AlignX.Middle, AlignY.Middle);
        head.Rect().AlongTop(HeadHeight);
        var number = head.Object.Surface("medal", "Step");
        number.Add<LayoutItem>().PreferredWidth = 26;
        number.Write($"{step}", skin.Letters("number").In(skin.Material(material).Light), AlignX.Middle).Rect().Fill();
        head.Object.Write(on.Stage.Text(caption), skin.Heading, name: "Text");

        var room = on.Surface("well", "Room");
        room.Rect().Fill(new Edges(0, HeadHeight + 6, 0, 0));
        var light = room.Show(skin["glow"], "Light");
        (light.KeepsShape, light.Colour) = (false, skin.Material(material).Middle.Fade(0.45f));
        light.Rect().Fill(new Edges(-20, -10));
        room.Add<Mask>();
        map.Figure = room.Build("Figure", FighterFigure.Build);
        map.Figure.Rect().Fill();
        var spots = room.Add("Spots");
        spots.Rect().Fill();
        spots.Add<Canvas>(); // above the figure, which has one of its own
        // Every part gets its spot now, so that Show finds its key even before the figure is
        // loaded.
        foreach (var part in Enum.GetValues<TargetBody>()) map.AddSpot(spots, part, sign, material);
        return map;
    }

    /// <summary>The name of the part of this body, within a sentence: an arm or a paw.</summary>
    public string NameOf(TargetBody part) => this.Text(KeyOf(part)).ToLowerInvariant();

    /// <param name="times">How often this part was chosen.</param>
    public void Show(TargetBody part, int times, bool isPossible) => _spots[part].Show(times, isPossible);

    protected override void OnCreated()
    {
        Figure.Loaded += PlaceSpots;
        // Clicked is read at the moment of the click, so its handler may be set or replaced later.
        foreach (var (part, spot) in _spots) spot.Button.Clicked += () => Clicked?.Invoke(part);
    }

    /// <summary>
    /// The number of the enum value is part of the text key, so renumbering TargetBody changes the
    /// texts. On four legs, only values above Body take the ".beast" key.
    /// </summary>
    private string KeyOf(TargetBody part) => $"combat.gui.body.{(int)part}{(Figure.IsOnFourLegs && part > TargetBody.Body ? ".beast" : "")}";

    private void AddSpot(SceneObject room, TargetBody part, string sign, string material)
    {
        _spots[part] = room.Build($"{part}", on => BodySpot.Build(on, sign, $"stone-{material}", on.Skin().Material(material).Light));
        // With the pivot in the middle, AnchoredPosition is the centre of the spot, which
        // KeepApart and BodySpotGround measure from.
        _spots[part].Rect().LowerLeft(0, 0, Spot, Spot).Pivot = new(0.5f);
        _spots[part].Object.Active = false;
    }

    /// <summary>
    /// Each load starts from the figure's own positions, so pushes from an earlier one don't add
    /// up. A part that Find doesn't know is left out, and its spot stays as it was.
    /// </summary>
    private void PlaceSpots()
    {
        var places = _spots.Keys.Where(part => Figure.Find(part) is not null).ToDictionary(part => part, part => Figure.Find(part)!.Value);
        for (var i = 0; i < Nudges; i++) KeepApart(places);
        foreach (var (part, at) in places)
        {
            _spots[part].Rect().AnchoredPosition = at;
            _spots[part].Object.Active = true;
            _spots[part].Object.Explain(KeyOf(part));
        }
    }

    /// <summary>The parts of a wolf lie near each other, and each has to be hit with the pointer.</summary>
    private static void KeepApart(Dictionary<TargetBody, Vector2> places)
    {
        // Takes each pair once, by enum order, over copied keys because the loop writes to the
        // dictionary.
        foreach (var one in places.Keys.ToArray())
            foreach (var other in places.Keys.Where(other => other > one).ToArray())
            {
                var way = places[other] - places[one];
                var lacks = Spot - way.Length();
                if (lacks <= 0) continue;
                // Each gives way by half: centres 10 apart lack 24, so both move 12 and end 34
                // apart. Coinciding centres have no direction to normalize and part sideways.
                var push = (way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way)) * lacks / 2;
                (places[one], places[other]) = (places[one] - push, places[other] + push);
            }
    }
}

/// <summary>A part of the body: a glowing stone while it can be chosen, a sign when it is.</summary>
public sealed class BodySpot : Component
{
    private const float Stone = 18;

    private Picture _stone = null!, _light = null!, _sign = null!;
    private Label _times = null!;

    public Button Button { get; private set; } = null!;

    public static BodySpot Build(SceneObject on, string sign, string stone, Colour colour)
    {
        var skin = on.Skin();
        var spot = on.Add<BodySpot>();
        on.Add("Around").Add<BodySpotGround>().Rect().Middle(BodySpotGround.Size, BodySpotGround.Size);
        spot.Button = on.Add<Button>();
        on.Add<ButtonClickSound>();
        spot._light = on.Show(skin["glow"], "Light");
        spot._light.Rect().Fill(-12);
        spot.Button.Wear(spot._light, new(new(Colour: colour.Fade(0.55f))) { Hover = new(Colour: colour), Disabled = new(Colour: Colour.Clear) });
        spot._stone = on.Show(skin[stone], "Stone");
        spot._stone.Rect().Middle(Stone, Stone);
        spot.Button.Wear(spot._stone, new(new(skin[stone], Colour.White)) { Disabled = new(skin["stone-ash"], Colour.White.Fade(0.5f)) });
        spot._sign = on.Show(skin.Icon(sign), "Sign");
        spot._sign.Rect().Fill();
        spot._times = on.Write("", skin.Letters("count"), AlignX.Right, "Times");
        spot._times.Rect().LowerRight(-4, -5, 30, 18);
        spot.Show(0, isPossible: true);
        return spot;
    }

    /// <summary>
    /// Zero shows the stone, one the sign, two the sign with "×2". The sign stays on a chosen part
    /// that can't be chosen again, since only light and stone follow the button's state.
    /// </summary>
    public void Show(int times, bool isPossible)
    {
        Button.Usable = isPossible;
        _stone.Object.Active = times == 0;
        _sign.Object.Active = times > 0;
        _times.Text = times > 1 ? $"×{times}" : "";
    }
}

/// <summary>The clickable ground around a part's stones: a click beside them means the nearest.</summary>
public sealed class BodySpotGround : Graphic
{
    public const float Size = 180;

    /// <summary>
    /// Where grounds overlap, one answers: 20 from one centre and 40 from another, the first takes
    /// the click. Hidden spots don't compete, but unusable ones do, so a click beside them isn't
    /// passed to a neighbour.
    /// </summary>
    public override bool Covers(Vector2 point)
    {
        var (own, world) = (Object.Parent!, this.Rect().ToWorld(point));
        var room = own.Parent!;
        var at = room.Rect().FromWorld(world);
        return room.Rect().Contains(world) && room.Children.Where(static other => other.Active && other.Get<BodySpot>() is not null)
            .MinBy(other => Vector2.Distance(other.Rect().AnchoredPosition, at)) == own;
    }

    /// <summary>
    /// Nothing is drawn; the ground exists only to be hit.
    /// </summary>
    protected override void Paint(Painter painter) { }
}
