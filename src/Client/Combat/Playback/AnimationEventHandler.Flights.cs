/*
 * Shows the trail of a blade and sends arrows, spears and thrown weapons to their target, as the
 * marks in Moments call for it. ShowProjectile brings the projectile into sight and Loose hides it
 * and lets a likeness fly, while Throw does both with the weapon itself. Both use Fly, whose
 * callback calls Land, so that the blow lands when the flight ends. The trail and the borrowed
 * arrow are kept in fields from one mark to a later one.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

// Blades leave a trail; arrows, spears and axes leave the hand.
public sealed partial class AnimationEventHandler
{
    private const string LeftHand = "Female_LeftHand_weapon", RightHand = "Female_RightHand_weapon";
    private const string LeftThrow = "attack14", LeftBotThrow = "attack8";

    private static readonly Ink Edge = new(Vector3.One, 1, 1), Sweep = new(new(1, 0.8f, 0.42f), 0.85f, 0.5f);

    private BladeTrail? _trail;
    private SceneObject? _arrow;

    /// <summary>Everything that a fighter could strike with; a bow has its arrow behind it.</summary>
    private SceneObject[] Weapons => SourceWeapon?.WeaponGameObjects ?? Character?.RightWeaponGameObject ?? Character?.LeftWeaponGameObject ?? [];

    private void StartTrail()
    {
        if (SourceWeapon is not null) CurrentItem?.Source?.PlayCombatSound("weapon_threaten_common");
        if (Weapons is not [var weapon, ..] || Effects?.Templates.Pictures is not { } pictures || weapon.Get<MeshDrawer>()?.Mesh is not { } mesh) return;
        // The vertex farthest from the mesh's origin is taken for the tip, so the origin has to
        // lie near the grip. With a tip 1 unit away the trail spans from 0.35 to 1.04 units.
        var tip = mesh.Vertices.MaxBy(vertex => vertex.Position.LengthSquared()).Position;
        _trail = weapon.Add<BladeTrail>();
        (_trail.Sheet, _trail.Edge, _trail.Inks) = (pictures, (tip * 0.35f, tip * 1.04f), (Edge, Sweep));
    }

    private void StopTrail()
    {
        // Stops only the emission and leaves the component on the weapon. EndAction and a blocked
        // blow come here too, so there may be no trail at all.
        if (_trail.OrNull() is { } trail) trail.Emits = false;
        _trail = null;
    }

    private void SetWeaponVisibility(bool visible)
    {
        foreach (var weapon in (SceneObject[])[.. CurrentItem?.Source?.LeftWeaponGameObject ?? [], .. CurrentItem?.Source?.RightWeaponGameObject ?? []]) weapon.Active = visible;
    }

    /// <summary>Shows the arrow that is taken out of the quiver. Bows that come without one borrow a plain one.</summary>
    private void ShowProjectile(bool left)
    {
        if (FindProjectile(left) is { } projectile) projectile.Active = true;
        else if (Character?.FindRecursiveChildTransformByName(RightHand) is { } fingers && Character.FindRecursiveChildTransformByName(LeftHand) is { } bow)
        {
            // Loose falls back on this arrow when FindProjectile has none. If either hand isn't
            // found no arrow is made, and the shot starts from the centre of the body.
            _arrow = fingers.Add("Arrow");
            _arrow.Add<NockedArrow>().Bow = bow;
            ArrowShape.Build(_arrow);
        }
    }

    /// <summary>
    /// With a SourceWeapon the projectile is its second object, whichever side is asked for. The
    /// side matters only for a bot without one, where the first object in that hand is taken.
    /// </summary>
    private SceneObject? FindProjectile(bool left) => SourceWeapon is { } weapon ? weapon.WeaponGameObjects?.ElementAtOrDefault(1)
        : Character is { IsBot: true } bot ? (left ? bot.LeftWeaponGameObject : bot.RightWeaponGameObject)?.FirstOrDefault() : null;

    private void Loose(bool left)
    {
        if (CurrentItem is not { Source: { } source, Target: { } target } item) return;
        var held = FindProjectile(left) ?? _arrow.OrNull();
        held?.Active = false;
        _arrow.OrNull()?.Destroy();
        var from = held?.Transform.Position ?? EffectPlacements.BodyCentreOf(source);
        var arrow = Fly(item, from, EffectPlacements.BodyCentreOf(target), "arrow", Flight.Fast, flight =>
        {
            // Has to come before Land, which starts the wounds and thereby empties this list:
            // afterwards the count would be 0 and no arrow would stick.
            if (item.Group.Wounds is { Count: > 0 }) Stick(flight.Transform, target);
            Land(item);
        });
        if (held is not null && held.Get<NockedArrow>() is null && held.Get<MeshDrawer>() is { } drawer) Copy(drawer, arrow.Object);
        else ArrowShape.Build(arrow.Object);
        source.PlayCombatSound("weapon_threaten_arrow");
    }

    /// <summary>Throws the weapon: it leaves the hand, turns over in the air, and is back when it has struck.</summary>
    private void Throw()
    {
        // Unlike CurrentItem, _action still holds the last strike when a step of another kind has
        // followed it.
        if (_action is not { Source: { } source, Target: { } target } item) return;
        var isLeft = item.Step.Animation == (source.IsBot ? LeftBotThrow : LeftThrow);
        if ((isLeft ? source.LeftWeaponGameObject : source.RightWeaponGameObject) is not [var weapon, ..]) return;
        weapon.Active = false;
        var flight = Fly(item, weapon.Transform.Position, EffectPlacements.BodyCentreOf(target), "throw", Flight.Thrown, _ =>
        {
            weapon.Active = true;
            Land(item);
        });
        if (weapon.Get<MeshDrawer>() is not { } drawer) return;
        // The copy turns on a child object, so that the flight's own direction stays as LookAt has
        // set it. Its turning lasts as long as the flight, whose Seconds are read after Fly has
        // begun it.
        var turning = flight.Object.Add("Turning");
        Copy(drawer, turning);
        turning.TurnBy(new(380, 0, 0), flight.Seconds).With(Ease.Linear);
    }

    private Flight Fly(AnimationItem item, Vector3 from, Vector3 to, string trail, float speed, Action<Flight> arrived)
    {
        var thing = Stage.Create(trail);
        thing.Transform.Position = from;
        thing.Transform.LookAt(to);
        // The effect is optional: without it the thing still flies and arrived is still called, so
        // the blow isn't lost.
        if (item.Group.Ground.Effects?.PlaceAt(from, trail) is { } effect) effect.Object.SetParent(thing, keepWorldPlace: true);
        var flight = thing.Add<Flight>();
        flight.Begin(to, speed, () => arrived(flight));
        return flight;
    }

    /// <summary>An arrow that has struck can be seen for a moment longer.</summary>
    private void Stick(Transform arrow, AbstractCharacter target)
    {
        const float deep = 0.3f, seconds = 2.5f;
        if (target.FindRecursiveChildTransformByName("Female_Chest_Anim") is not { } chest) return;
        var stuck = Stage.Create("Arrow");
        // The flight was aimed at the centre of the body, so this arrow is set back by 0.3 against
        // its direction. As a child of the chest it follows the victim's movements until it is
        // destroyed.
        ArrowShape.Build(stuck);
        (stuck.Transform.Position, stuck.Transform.Turn) = (arrow.Position - arrow.Forward * deep, arrow.Turn);
        stuck.SetParent(chest, keepWorldPlace: true);
        stuck.Destroy(after: seconds);
    }

    private static void Copy(MeshDrawer from, SceneObject to)
    {
        var drawer = to.Add<MeshDrawer>();
        (drawer.Mesh, drawer.Material) = (from.Mesh, from.Material);
        to.Transform.LocalScale = from.Transform.Scale;
    }
}
