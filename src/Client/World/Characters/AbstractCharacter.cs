using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// A hero or monster in the world. It has a place from the start; its model comes when <see cref="CharacterWearEngine"/> has made it, and may
/// be exchanged for another one at any time. To move the character, move its place.
/// </summary>
public abstract partial class AbstractCharacter
{
    private static readonly Quaternion RIGHT_TEAM_ROTATION = Angles.FromDegrees(new(0, 270, 0)), LEFT_TEAM_ROTATION = Angles.FromDegrees(new(0, 90, 0));

    private readonly SceneObject _container;
    private SceneObject? _model, _selectionObject;
    private CharacterMover? _mover;
    private float _originalCapsuleHeight;

    protected AbstractCharacter(Stage stage, int userId, string login, int team, EGender gender, int race, string assetBundlePath, int level)
    {
        (Stage, UserId, Login, Team, Gender, Race, Level, AssetBundlePath) = (stage, userId, login, team, gender, race, level, assetBundlePath);
        _container = stage.Create($"container_{login}");
        _combatSounds = stage.Resolve<CombatSoundManager>();
        Indicators = new(this);
    }

    /// <summary>Raised when the character has another model.</summary>
    public event Action? GameObjectChanged;

    public event Action<AbstractCharacter, PointerEvent>? PointerClickEvent;
    public event Action? HexPositionChangedEvent;

    public int UserId { get; }
    public string Login { get; set; }
    public int Team { get; }
    public EGender Gender { get; }

    /// <summary>One of <see cref="ERaces"/>, or the race of a monster.</summary>
    public int Race { get; }
    public int Level { get; }

    /// <summary>Shown beside the name in a fight.</summary>
    public int Rank { get; set; }

    /// <summary>The package of its body.</summary>
    public string AssetBundlePath { get; }

    /// <summary>Looked in the face by the player, so that it needs its finest meshes.</summary>
    public bool IsCloseUp { get; init; }

    public CharacterIndicators Indicators { get; }
    public CharacterStates CharacterStates { get; } = new();
    public bool Dead => Indicators.IsDead;

    /// <summary>True after the character was removed: a model that is still being made for it is not wanted any more.</summary>
    public bool IsDisabled { get; set; }

    public abstract bool IsBot { get; }
    public virtual bool IsFitment => false;
    public abstract SceneObject[]? LeftWeaponGameObject { get; }
    public abstract SceneObject[]? RightWeaponGameObject { get; }

    /// <summary>True if the character has its model.</summary>
    public bool Initialized => _model.IsAlive();

    /// <summary>The model, with its bones and all that hangs on them.</summary>
    public SceneObject? GameObject => _model.OrNull();
    public Animator? CharacterAnimator => GameObject?.Get<Animator>();
    public CapsuleCollider? CharacterCollider => GameObject?.Get<CapsuleCollider>();

    protected Stage Stage { get; }

    public Vector3 position { get => _container.Transform.Position; set => _container.Transform.Position = value; }
    public Vector3 localPosition { get => _container.Transform.LocalPosition; set => _container.Transform.LocalPosition = value; }
    public Quaternion rotation { get => _container.Transform.Turn; set => _container.Transform.Turn = value; }
    public Quaternion localRotation { get => _container.Transform.LocalTurn; set => _container.Transform.LocalTurn = value; }

    /// <summary>What the character stands on: a fighting ground, a map, a stage of the interface.</summary>
    public SceneObject? parent => _container.Parent;

    /// <summary>The character's cell on a fighting ground; null elsewhere.</summary>
    public OffsetCoord? HexGridPosition
    {
        get;
        set
        {
            field = value;
            HexPositionChangedEvent.Tell();
        }
    }

    /// <summary>Takes a finished model, which belongs to the character from now on.</summary>
    public virtual void SetCharacterGameObject(SceneObject model)
    {
        _model = model;
        (model.Transform.Position, model.Transform.Turn) = (position, rotation);
        model.SetParent(_container, keepWorldPlace: true);
        model.SetLayerInTree(_container.Layer);
        _mover = model.Get<CharacterMover>();
        if (_mover is not null) _mover.Owner = this;
        _originalCapsuleHeight = CharacterCollider?.Height ?? 0;
        ValidateGameObjectPosition(duringInitialization: true);
        GameObjectChanged.Tell();
        HasFallen = false;
        if (Dead) PlayDeathAnimation();
        else PlayIdle();
    }

    public void RemoveCharacterGameObject()
    {
        if (GameObject is { } model)
        {
            model.Active = false; // it would be drawn once more, beside the next one
            model.Destroy();
        }
        (_model, _mover) = (null, null);
    }

    /// <summary>Removes the character's model and sounds. Its place stays until the scene ends.</summary>
    public void Destroy()
    {
        Indicators.IsDead = true;
        RemoveSelection();
        RemoveCharacterGameObject();
        _combatSounds.Clear();
    }

    /// <summary>Puts the character onto its cell, whatever it was doing.</summary>
    public void ValidateGameObjectPosition(bool duringInitialization)
    {
        _mover?.Reset();
        if (HexGridPosition is not { } cell) return;
        if (parent is { } grid) position = HexUtils.offsetToPixelInWordSpace(grid.Transform, cell);
        else if (!duringInitialization) Stage.Log.Error("Can't validate position because parent is null");
    }

    public void SetParent(SceneObject newParent, bool worldPositionStays) => _container.SetParent(newParent, worldPositionStays);

    /// <summary>Lets something go wherever the character goes.</summary>
    public void MakeCharacterAsParentForGameObject(SceneObject child, bool worldPositionStays) => child.SetParent(_container, worldPositionStays);

    /// <summary>The character's place, its model, a bone or anything that hangs on one, active or not.</summary>
    public SceneObject? FindRecursiveChildTransformByName(string objectName) => _container.FindInTree(objectName);

    public T? GetComponentInChildren<T>() where T : class => _container.GetInTree<T>();

    /// <summary>Decides which cameras see it.</summary>
    public void SetGameObjectLayer(int layer) => _container.SetLayerInTree(layer);

    public void Hide()
    {
        if (Initialized) _container.Active = false;
    }

    public void Show() => _container.Active = true;

    /// <summary>Turns each team toward the other one.</summary>
    public void SetDefaultCharacterRotation() => rotation = position.X > 0 ? RIGHT_TEAM_ROTATION : LEFT_TEAM_ROTATION;

    /// <summary>Marks the character with a copy of this, in place of any other mark.</summary>
    public void AttachSelection(SceneObject template)
    {
        RemoveSelection();
        _selectionObject = template.Copy();
        _selectionObject.Transform.Position = position;
        _selectionObject.SetParent(_container, keepWorldPlace: true);
    }

    public void RemoveSelection()
    {
        _selectionObject.OrNull()?.Destroy();
        _selectionObject = null;
    }

    public static bool IsCharacterGameObjectsIdentical(AbstractCharacter character1, AbstractCharacter character2) => character1.GameObject == character2.GameObject;
    public static bool IsCharacterGameObjectIdentical(AbstractCharacter? character, SceneObject go) => character is { Initialized: true } && character.GameObject == go;

    public override string ToString() => $"{UserId} {Login}";

    internal void FirePointerClickEvent(PointerEvent eventData) => PointerClickEvent?.Invoke(this, eventData);
}
