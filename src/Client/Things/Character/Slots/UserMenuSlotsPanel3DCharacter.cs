using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>The hero as he is dressed now, alive before the wall that is painted behind him. The player turns him by dragging.</summary>
public sealed class UserMenuSlotsPanel3DCharacter : FigureStage
{
    /// <summary>Shares of the picture's height: the feet stand on the painted stone, and the head has room above it.</summary>
    private const float Floor = 0.15f, Headroom = 0.13f;
    private const float LeastTall = 1.65f;
    private const int Heading = 20;

    private PlayerCharacter? _character;

    /// <summary>The hero's figure has appeared for the first time.</summary>
    public event Action? OnCharacterLoaded;

    public static UserMenuSlotsPanel3DCharacter Build(SceneObject on)
    {
        var figure = on.Add<UserMenuSlotsPanel3DCharacter>();
        figure.StandIn(on);
        on.Add<Turntable>().Turned = degrees => figure._character?.rotation *= Angles.FromDegrees(new(0, degrees, 0));
        return figure;
    }

    /// <summary>Makes the hero at the first call, and later only changes his clothes.</summary>
    public void UpdateWear(EGender gender, ERaces race, IReadOnlyList<InventorySlotMessage> slots)
    {
        if (_character is not null)
        {
            Engine.UpdateWear(_character.UserId, slots, EPriority.HIGH, onlyWeapon: false);
            return;
        }
        _character = Doubles.MakeHero(Stage, gender, race);
        Enter(_character, Vector3.Zero, Heading, slots);
    }

    protected override void OnCreated() => Engine.OnCharacterLoaded += OnLoaded;

    protected override void OnStarted() => Object.Get<Picture>()!.TakesInput = true; // it can be dragged

    protected override void OnDestroyed()
    {
        Engine.OnCharacterLoaded -= OnLoaded;
        base.OnDestroyed();
    }

    private void OnLoaded(AbstractCharacter character)
    {
        if (character != _character) return;
        var tall = Math.Max(LeastTall, character.CharacterCollider?.Height ?? 0);
        var seen = tall / (1 - Floor - Headroom);
        Portrait.Span = (-Floor * seen, (1 - Floor) * seen);
        OnCharacterLoaded.Tell();
    }
}
