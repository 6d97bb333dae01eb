using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// Makes the models of characters, and makes them anew after a change of clothes. Both happen beside the game: until the new model is
/// finished the old one stays, and of several wishes for one character the last counts.
/// </summary>
public sealed class CharacterWearEngine
{
    private readonly Dictionary<int, AbstractCharacter> _characters = [];
    private readonly Dictionary<AbstractCharacter, int> _wishes = [];
    private int _lastWish;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public CharacterPackages Packages { get; init; } = null!;
    [Dependency] public CharacterModels Models { get; init; } = null!;

    /// <summary>The first model of a character stands.</summary>
    public event Action<AbstractCharacter>? OnCharacterLoaded;

    /// <summary>Raised when a character has put on or taken off something.</summary>
    public event Action<AbstractCharacter>? OnRecreateCharacter;

    /// <summary>Raised when a character gets no model, because its body is missing.</summary>
    public event Action<AbstractCharacter>? OnCharacterNotLoaded;

    /// <param name="slots">What it wears; monsters wear nothing.</param>
    public void AddCharacter(AbstractCharacter character, EPriority priority, IReadOnlyList<InventorySlotMessage>? slots = null)
    {
        if (!_characters.TryAdd(character.UserId, character)) return;
        (character as PlayerCharacter)?.Wear(slots);
        Make(character, priority);
    }

    /// <param name="onlyWeapon">True if the character has only taken another weapon, and is to show that.</param>
    public void UpdateWear(int userId, IReadOnlyList<InventorySlotMessage> slots, EPriority priority, bool onlyWeapon)
    {
        if (_characters.GetValueOrDefault(userId) is not PlayerCharacter character) return;
        character.WaitingForWeaponChange = onlyWeapon;
        character.Wear(slots);
        Make(character, priority);
    }

    /// <summary>Reads and dresses a character in advance. Characters that look the same then appear at once.</summary>
    public IEnumerator<Wait> Prepare(AbstractCharacter character, EPriority priority)
    {
        string[] packages = [character.AssetBundlePath, .. (character as PlayerCharacter)?.BodyParts.Select(part => part.Package) ?? []];
        Packages.Load(packages, priority);
        while (!Packages.AreSettled(packages)) yield return Wait.Frame;
        if (BodyOf(character) is not { } body) yield break;
        for (var dressing = Models.Dress(character, body); !dressing.IsCompleted;) yield return Wait.Frame;
    }

    public void RemoveCharacter(int userId) => RemoveCharacter(_characters.GetValueOrDefault(userId));

    /// <summary>Takes its model away, or the wish for one.</summary>
    public void RemoveCharacter(AbstractCharacter? character)
    {
        if (character is null) return;
        character.IsDisabled = true;
        if (_characters.GetValueOrDefault(character.UserId) == character) _characters.Remove(character.UserId);
        _wishes.Remove(character);
        character.RemoveCharacterGameObject();
    }

    /// <summary>Forgets all characters and packages. Models that stand belong to their characters and stay.</summary>
    public void Clear()
    {
        _characters.Clear();
        _wishes.Clear();
        Packages.Clear();
        Models.Clear();
    }

    private void Make(AbstractCharacter character, EPriority priority)
    {
        var wish = _wishes[character] = ++_lastWish;
        // It outlives every scene, as this does. A character's own place may be hidden meanwhile.
        Stage.Prefabs().Run(Make(character, priority, () => _wishes.GetValueOrDefault(character) == wish));
    }

    private IEnumerator<Wait> Make(AbstractCharacter character, EPriority priority, Func<bool> isWanted)
    {
        for (var preparing = Prepare(character, priority); preparing.MoveNext();)
        {
            yield return preparing.Current;
            if (!isWanted()) yield break;
        }
        if (BodyOf(character) is { } body)
        {
            HandOver(character, Models.Build(character, body));
            yield break;
        }
        Stage.Log.Error($"There is no body {character.AssetBundlePath} for {character}");
        OnCharacterNotLoaded.Tell(character);
    }

    private FigureData? BodyOf(AbstractCharacter character) => Packages.Find(character.AssetBundlePath) is { Skeleton: not null } body ? body : null;

    private void HandOver(AbstractCharacter character, SceneObject model)
    {
        var before = character.CharacterAnimator;
        if (before is not null) model.Get<Animator>()!.TakeOver(before);
        character.RemoveCharacterGameObject();
        character.SetCharacterGameObject(model);
        if (before is null) OnCharacterLoaded.Tell(character);
        else OnRecreateCharacter?.Invoke(character);
    }
}
