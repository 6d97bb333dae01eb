using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Blows and blocks, chosen on the fighters themselves: a click on the enemy says where to strike, a click on the hero what to
/// cover. At the right stand the two hands with what they are to do, and the stones that it costs.
/// </summary>
public sealed class AttackDescription : Component
{
    private const float Height = 292, HandsWidth = 228;

    private readonly Dictionary<Hand, HandCard> _hands = [];
    private HandPlan _plan = null!;
    private BodyMap _foe = null!, _hero = null!;
    private PointStones _points = null!;

    public static AttackDescription Build(SceneObject on)
    {
        var skin = on.Skin();
        on.Add<LayoutItem>().PreferredHeight = Height;
        on.Add<Row>().Spacing = skin.Space;
        var attack = on.Add<AttackDescription>();
        attack._foe = on.Build("Kicks", one => BodyMap.Build(one, 1, "combat.gui.attacks", "fight", "crimson"));
        attack._hero = on.Build("Blocks", one => BodyMap.Build(one, 2, "combat.gui.blocks", "shield", "teal"));
        attack.AddHands(on);
        return attack;
    }

    /// <summary>Raised when the player has changed the plan, with whether anything is left to do.</summary>
    public event Action<bool>? Changed;

    /// <summary>Begins anew, with both hands free.</summary>
    public void SetTimeUnits(HandTerms terms)
    {
        _plan = new(terms);
        ShowPlan();
    }

    public void ShowFighters(AbstractCharacter hero, AbstractCharacter enemy)
    {
        _foe.Figure.Show(enemy);
        _hero.Figure.Show(hero);
    }

    /// <summary>What the hero holds; null for an empty hand.</summary>
    public void ShowWeapons(Sprite? left, Sprite? right) => (_hands[Hand.Left].Weapon, _hands[Hand.Right].Weapon) = (left, right);

    public BlocksMessage GetBlocks() => new()
    {
        Blockhead = Guard(TargetBody.Head), Blockbody = Guard(TargetBody.Body), Blocklegs = Guard(TargetBody.Legs),
        Blocklefthand = Guard(TargetBody.LeftHand), Blockrighthand = Guard(TargetBody.RightHand),
    };

    public KickMessage? GetLeftHandKick() => GetKick(Hand.Left, actionType: 4);
    public KickMessage? GetRightHandKick() => GetKick(Hand.Right, actionType: 3);

    protected override void OnCreated()
    {
        (_foe.Clicked, _hero.Clicked) = (part => Change(() => _plan.Strike(part)), part => Change(() => _plan.Cover(part)));
        foreach (var (hand, card) in _hands) card.Clicked = () => Change(() => _plan.Free(hand));
    }

    private int? Guard(TargetBody part) => _plan.Blocks.TryGetValue(part, out var hand) ? (int)hand : null;

    /// <summary>The blow of a hand, or null. The caller fills in the target.</summary>
    private KickMessage? GetKick(Hand hand, int actionType) =>
        _plan.Kicks.TryGetValue(hand, out var part) ? new(actionType, target: 0) { TargetBody = (int)part } : null;

    private void Change(Action change)
    {
        change();
        ShowPlan();
    }

    private void ShowPlan()
    {
        foreach (var part in Enum.GetValues<TargetBody>())
        {
            var blows = _plan.Kicks.Values.Count(at => at == part);
            _foe.Show(part, blows, _plan.CanStrike);
            _hero.Show(part, _plan.Blocks.ContainsKey(part) ? 1 : 0, _plan.CanCover(part));
        }
        foreach (var (hand, card) in _hands) card.Show(_plan, hand, _foe, _hero);
        _points.Show(_plan);
        Changed?.Invoke(_plan.Kicks.Count + _plan.Blocks.Count > 0);
    }

    private void AddHands(SceneObject on)
    {
        const float card = 66;
        var skin = on.Skin();
        var column = on.Add("Hands");
        column.Add<Column>().Spacing = skin.Gap;
        var size = column.Add<LayoutItem>();
        (size.MinimumWidth, size.PreferredWidth, size.ShareOfWidth) = (HandsWidth, HandsWidth, 0);
        column.Write(on.Stage.Text("combat.gui.attack.hands"), skin.Heading, name: "Caption").Object.Add<LayoutItem>().PreferredHeight = BodyMap.HeadHeight;
        foreach (var hand in (Hand[])[Hand.Right, Hand.Left])
        {
            _hands[hand] = column.Build($"{hand}", one => HandCard.Build(one, hand));
            _hands[hand].Object.Add<LayoutItem>().PreferredHeight = card;
        }
        _points = PointStones.Build(column);
    }
}
