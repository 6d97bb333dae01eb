using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>
/// The hero's figure on a travel map: his body, what he wears and what he rides. The loading screen stays until he stands there as
/// he is dressed.
/// </summary>
public sealed class TravellerFigure : IDependent
{
    /// <summary>On this map the hero is seen only when he rides.</summary>
    private const int MapOfRiders = 1007;

    private readonly Dictionary<int, InventorySlotMessage> _inventory = [];
    private MessageListeners _listeners = null!;
    private PlayerCharacter? _character;
    private TravelMap _map = null!;
    private bool _gameObjectInitialized, _isWearKnown;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public CharacterWearEngine Engine { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public AssetLoader Loader { get; init; } = null!;

    /// <summary>Null before the map stands.</summary>
    public AbstractCharacter? Character => _character;

    /// <summary>Raised when the figure can be shown, and again whenever the hero has changed clothes.</summary>
    public event Action? Ready;

    public void OnInjected()
    {
        _listeners = new(Connection);
        _listeners.On<InventoryWearResponseMessage>(INVENTORY_WEAR_RESPONSE, OnInventoryWear);
        _listeners.On<ThingContextActionResponseMessage>(THING_CONTEXT_ACTION_RESPONSE, OnThingAction);
        _listeners.On<TextMessage>(GLOBAL_MAP_TRANSPORT_RESPONSE, OnTransport);
        Engine.OnCharacterNotLoaded += OnNotLoaded;
    }

    /// <summary>Puts the hero on the map as soon as his body is loaded.</summary>
    public void ComeTo(TravelMap map)
    {
        if (UserData.UserInfo is not { } user) return;
        _map = map;
        _character = new(Stage, user.UserId, user.Login ?? "", team: 0, user.Gender, user.Race, user.Level, user.Image ?? "");
        _character.GameObjectChanged += OnGameObjectChanged;
        Engine.AddCharacter(_character, EPriority.HIGH);
        Connection.SendRequest(new InventoryWearRequest());
    }

    public void Leave()
    {
        _listeners.Dispose();
        Engine.OnCharacterNotLoaded -= OnNotLoaded;
        Engine.RemoveCharacter(_character);
    }

    private void OnGameObjectChanged()
    {
        var isFirst = !_gameObjectInitialized;
        _gameObjectInitialized = true;
        if (isFirst) Connection.SendRequest(new GlobalMapTransportRequest());
        if (isFirst && UserData.MapId != MapOfRiders)
        {
            _map.Traveller.Take(_character!);
            if (_isWearKnown) UpdateWear(); // otherwise the hero would appear in his shirt
            return;
        }
        _map.Traveller.ShowMovement(); // a new model knows nothing of it
        Ready.Tell();
    }

    private void OnNotLoaded(AbstractCharacter character)
    {
        if (character == _character) FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.SceneNotLoaded, $"There is no body for {character}");
    }

    private void OnInventoryWear(InventoryWearResponseMessage message)
    {
        _isWearKnown = true;
        foreach (var item in message.Items)
            if (ESlots.IsVisualSlot((SlotType)item.SlotId))
                _inventory[item.SlotId] = new(item.SlotId, item.Skin, item.ThingId) { InventoryId = item.InventoryId, Subtype = item.Subtype };
        UpdateWear();
    }

    private void OnThingAction(ThingContextActionResponseMessage message)
    {
        if (!message.Success) return;
        var changes = message.ChangesInSlots.Where(change => ESlots.IsVisualSlot((SlotType)change.SlotId)).ToArray();
        foreach (var change in changes)
        {
            if (change.IsDressed) _inventory[change.SlotId] = new(change.SlotId, change.Skin, thingId: 0) { InventoryId = change.InventoryId, Subtype = change.SubType };
            else _inventory.Remove(change.SlotId);
        }
        if (changes.Length > 0) UpdateWear();
    }

    private void UpdateWear()
    {
        if (_gameObjectInitialized) Engine.UpdateWear(_character!.UserId, [.. _inventory.Values], EPriority.HIGH, onlyWeapon: false);
    }

    private void OnTransport(TextMessage model) => Loader.LoadAssets([new AssetData($"bots/{model.Value}.assetbundle", EAssetType.Horse)], EPriority.HIGH, results =>
    {
        if (results.Assets[0].GetMainAsset<FigureData>() is { } mount) _map.Traveller.Mount(FigureBuilder.Build(Stage, mount));
    });
}
