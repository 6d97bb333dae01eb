using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// Shows the fighters who wait: each on a place of the room, dressed as he is, with his name above. He keeps his place until he goes, also
/// while his model changes.
/// </summary>
public sealed class WaitCombatController : Controller
{
    /// <summary>Free places of one side are also used by the other.</summary>
    private const int PlacesOfASide = 4;

    private readonly Dictionary<int, int> _usersTeam = [];
    private readonly Dictionary<int, Waiting> _characters = [];

    /// <summary>A fighter on his standing place.</summary>
    private sealed record Waiting(PlayerCharacter Character, int Place)
    {
        public WaitCombatCharacterLabel? Label { get; set; }
        public bool IsDressed { get; set; }
    }

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public CharacterWearEngine WearEngine { get; init; } = null!;

    /// <summary>How many are here.</summary>
    public event Action<int>? CountChanged;

    protected override void OnStarted()
    {
        On<TwoIntMessageList>(TARVO3D_COMBAT_PARTICIPANT_RESPONSE, sides =>
        {
            foreach (var side in sides.Item) _usersTeam[side.Value1] = side.Value2;
        });
        On<GamersUpdateResponseMessage>(GAMERS_UPDATE, OnGamersUpdate);
        After<FightAnnounce>(UPDATE_FIGHT_ANONCE, _ => AddOwnHero());
        On<InventoryWearResponseMessage>(INVENTORY_WEAR_RESPONSE, OnInventoryWear);
        WearEngine.OnRecreateCharacter += Appear;
        AtEnd(() => WearEngine.OnRecreateCharacter -= Appear);
    }

    protected override void OnDestroyed()
    {
        foreach (var id in _characters.Keys.ToArray()) Remove(id);
    }

    private void OnGamersUpdate(GamersUpdateResponseMessage message)
    {
        if (message is not { Type: 1, UserInfo: { } user }) Remove(message.UserId);
        else if (!_characters.ContainsKey(message.UserId)) Add(message.UserId, user);
    }

    /// <summary>Adds the player's own hero: the server tells only of the others.</summary>
    private void AddOwnHero()
    {
        if (UserData.UserInfo is { } me && !_characters.ContainsKey(me.UserId))
            Add(me.UserId, new() { Login = me.Login, Level = me.Level, Race = (int)me.Race, Gender = (int)me.Gender, Avatar = me.Image });
    }

    private void Add(int id, UserRowInfoMessage user)
    {
        var places = Stage.Find<Townsfolk>()?.FreeSpots ?? [];
        var team = _usersTeam.GetValueOrDefault(id);
        var free = Enumerable.Range(0, places.Count).Where(place => _characters.Values.All(other => other.Place != place)).ToArray();
        if (free.Length == 0) return; // without a free place he isn't shown, but fights all the same
        var place = free.MinBy(place => (place / PlacesOfASide != team, MathF.Abs(places[place].Transform.Position.X)));
        var character = new PlayerCharacter(Stage, id, user.Login ?? "", team, (EGender)(user.Gender ?? 1), (ERaces)(user.Race ?? 0), user.Level, user.Avatar ?? "") { Rank = user.Rank ?? 0 };
        character.SetParent(places[place], worldPositionStays: false);
        _characters.Add(id, new(character, place));
        character.GameObjectChanged += () => OnModel(id);
        WearEngine.AddCharacter(character, EPriority.NORMAL);
        CountChanged?.Invoke(_characters.Count);
    }

    /// <summary>Shows a fighter as soon as he is dressed. The plain model that comes first stays hidden.</summary>
    private void OnModel(int id)
    {
        if (_characters.GetValueOrDefault(id) is not { } waiting) return;
        if (waiting.Character.HasOwnFigure || waiting.IsDressed)
        {
            Appear(waiting.Character);
            return;
        }
        waiting.Character.Hide();
        Send(new InventoryWearRequest(id));
    }

    private void OnInventoryWear(InventoryWearResponseMessage message)
    {
        if (_characters.GetValueOrDefault(message.UserId) is not { } waiting) return;
        waiting.IsDressed = true;
        if (message.Items.Count == 0) Appear(waiting.Character);
        else WearEngine.UpdateWear(message.UserId, [.. message.Items.Where(item => ESlots.IsVisualSlot((SlotType)item.SlotId)).Select(item =>
            new InventorySlotMessage(item.SlotId, item.Skin, item.ThingId) { InventoryId = item.InventoryId, Subtype = item.Subtype })], EPriority.HIGH, onlyWeapon: false);
    }

    private void Appear(AbstractCharacter character)
    {
        if (_characters.GetValueOrDefault(character.UserId) is not { } waiting || waiting.Character != character) return;
        character.Show();
        waiting.Label ??= WaitCombatCharacterLabel.Attach(Stage, character.position, character.CharacterCollider?.Height ?? 0, character.Login, character.Rank);
    }

    private void Remove(int id)
    {
        if (!_characters.Remove(id, out var waiting)) return;
        WearEngine.RemoveCharacter(id);
        waiting.Label?.Object.Parent!.Destroy();
        CountChanged?.Invoke(_characters.Count);
    }
}
