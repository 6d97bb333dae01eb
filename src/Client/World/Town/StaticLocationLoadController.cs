/*
 * Turns a location map into a place that answers clicks. GetAssetDataToLoad must run before
 * AssetDataLoaded, because it stores the scene objects that the click handlers, the coming and
 * going of people and the waiting talk all look up. AssetDataLoaded builds the places, then their
 * name signs, then gives each scene object its action. Journeys to another place go through
 * Depart, which lets one request out at a time and is opened again by Stay.
 */
using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>
/// Builds towns, their rooms and all other places where one only looks around, and lets everything in them answer. What the
/// features of a place do stands in <see cref="Doors"/>.
/// </summary>
public sealed class StaticLocationLoadController : Controller, ILocationLoadController
{
    /// <summary>
    /// Both level limits are inclusive and apply only when leaving Windford: level 14 may still go
    /// underground and 15 may not, while level 5 is kept from the outer world and 6 may go.
    /// </summary>
    private const int Windford = 2, Underground = 1000, OuterWorld = 1002, HighestForUnderground = 14, HighestWithoutWorld = 5;

    private IReadOnlyList<SceneObjectInfo> _sceneObjectInfos = [];
    private IBottomPanel? _bottomPanel;
    private NameSigns? _signs;
    /// <summary>
    /// Set while a journey is under way. Only Stay clears it, so after a successful departure this
    /// controller sends no second request.
    /// </summary>
    private bool _linkActivated;

    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ISceneLoader Loader { get; init; } = null!;
    [Dependency] public AtlasUtils Atlases { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public Doors Doors { get; init; } = null!;

    /// <summary>Asked before the player leaves for another place.</summary>
    public event Action<ChangeLocationValidationData>? ChangeLocationEvent;

    protected override void OnStarted()
    {
        // The loader is a singleton and outlives this controller. Without the removal at the end,
        // a controller of a place already left would still be called.
        Loader.OnComplete += GreetWhoWaits;
        AtEnd(() => Loader.OnComplete -= GreetWhoWaits);
        On<NpcInfoResponseMessage>(GET_NPC_INFO_RESPONSE, UserData.AddNpcInfo);
        On<GamersUpdateResponseMessage>(GAMERS_UPDATE, ComeOrGo);
        _bottomPanel = Stage.Find<IBottomPanel>();
    }

    public IReadOnlyList<AssetData> GetAssetDataToLoad(LocationMap map)
    {
        // Writes the normalized path back into the map element, and the query below depends on it.
        // Elements with a Fighter other than 0 are normalized too, but not loaded.
        foreach (var element in map.MapElements)
            if (element.IsTarvoElement) element.Path = StringUtils.NormalizeAssetName(element.Path!);
        _sceneObjectInfos = map.SceneObjects;
        return [.. map.MapElements.Where(element => element is { IsTarvoElement: true, Fighter: 0 }).Select(element => new AssetData(element.Path!, EAssetType.SceneObject))];
    }

    public void AssetDataLoaded(AssetLoadResults results)
    {
        // Assets whose main asset is not a PlaceData drop out here.
        var places = results.Assets.Select(asset => asset.GetMainAsset<PlaceData>()).OfType<PlaceData>().ToArray();
        foreach (var place in places)
        {
            var built = PlaceBuilder.Build(Stage, place);
            // A stand without a name is kept as a free spot. A named one is built only if a scene
            // object bears the same name, so no model is loaded for somebody the map does not
            // list.
            Townsfolk.Build(built, [.. place.Stands.Where(stand => stand.Name == "" || _sceneObjectInfos.Any(info => info.SceneObjectName == stand.Name))]);
            built.GetInTree<Camera>()!.Object.Add<WholeView>().Eye = place.Eye;
        }
        // One set of signs serves all places. It has to exist before the handlers are registered,
        // since FindInteractionObject adds the names of things to it.
        _signs = NameSigns.Build(Stage, [.. places.SelectMany(place => place.Captions)]);
        RegisterInteractionHandlers();
    }

    public bool AfterLocationLoaded() => true;

    /// <summary>
    /// A drawer or townsfolk that does not exist counts as ready; only one that exists and is still
    /// loading holds the place back. Without a space there is nothing to wait for.
    /// </summary>
    public bool IsSeen => Stage.Optional<ISpace>() is null || Stage.Find<PlaceDrawer>() is not { IsReady: false } && Stage.Find<Townsfolk>() is not { IsReady: false };

    private void RegisterInteractionHandlers()
    {
        foreach (var info in _sceneObjectInfos)
        {
            try
            {
                // The thing to click is looked up first, because ActionOf may already send a
                // request for a person's details. A person with nothing to click causes none.
                if (FindInteractionObject(info) is { } answers && ActionOf(info) is { } action) answers(action);
            }
            catch (Exception error)
            {
                // One broken feature doesn't close the others.
                Stage.Log.Exception(error, $"Opening {info.ObjectType}");
            }
        }
    }

    /// <summary>Gives what takes the action of a click; null when the place has no such thing.</summary>
    private Action<Action>? FindInteractionObject(SceneObjectInfo info)
    {
        // Each case also checks that its target exists, so a missing button, thing or panel falls
        // through to null and the scene object is skipped.
        switch (info.InteractionType)
        {
            case EInteractionType.SceneButton when Stage.Find(info.SceneObjectName ?? "")?.Get<Button>() is { } sign:
                return action => sign.Clicked += action;
            case EInteractionType.Collider when Stage.Find(info.SceneObjectName ?? "") is { } thing:
                _signs?.Add(thing, info.Text is null ? null : Texts.GetString(info.Text));
                // A click into the opening of a gate counts, too.
                if (info.ObjectType == EObjectType.LeaveTown && thing.Get<MeshCollider>() is { } gate) gate.CatchesWholeBox = true;
                return action => thing.Need<ColliderNotifyObject>().NotifyEvent += action;
            case EInteractionType.BottomPanelButton or EInteractionType.BottomPanelReturnButton when _bottomPanel is not null:
                var type = info.InteractionType == EInteractionType.BottomPanelButton ? EBottomPanelButtonType.General : EBottomPanelButtonType.Return;
                var button = _bottomPanel.AddButton(type, Atlases.GetBottomPanelSprite(info.AtlasType, info.SpriteName),
                    info.Text is null ? null : Texts.GetString(info.Text), info.ObjectType, info.HintId ?? HintOf(info.ObjectType));
                return action => button.Clicked += action;
            default:
                return null;
        }
    }

    private Action? ActionOf(SceneObjectInfo info)
    {
        switch (info.ObjectType)
        {
            case EObjectType.Npc:
                RequestNpcDetail(info.Id);
                return () => Talk(info.Id);
            case EObjectType.Link:
                return () => Follow(info.Id);
            case EObjectType.LeaveTown:
                return () => Leave(info.Id);
            case EObjectType.Custom or EObjectType.ArtCreate or EObjectType.ArtUpdate or EObjectType.ArtReshoe:
            // Catches numbers that have no name in the enum, so that they are logged here and do
            // not reach Doors.
            case var other when !Enum.IsDefined(other):
                Stage.Log.Error("Invalid scene object type");
                return null;
            default:
                return Doors.Open(info.ObjectType);
        }
    }

    /// <summary>A hero of the world who stood here leaves his spot, and finds it free when he comes back.</summary>
    private void ComeOrGo(GamersUpdateResponseMessage message)
    {
        // Only type 1 shows the person; any other value hides him. Users who are not among the
        // people of this map are ignored.
        if (_sceneObjectInfos.FirstOrDefault(info => info.ObjectType == EObjectType.Npc && info.Id == message.UserId)?.SceneObjectName is { } name)
            Stage.Find<Townsfolk>()?.Show(name, message.Type == 1);
    }

    /// <summary>Asks for a person's name and face, once.</summary>
    private void RequestNpcDetail(int npcId)
    {
        if (UserData.GetNpcInfo(npcId) is not null) return;
        // An entry with nothing but the id is stored before the request goes out, so a second
        // scene object with the same person finds it and does not ask again. The response handler
        // set in OnStarted adds the full details.
        UserData.AddNpcInfo(new() { NpcId = npcId });
        Send(new GetNpcDetailRequest(npcId));
    }

    /// <summary>Opens the talk that was set before the journey, if its speaker is here. Called when the place has appeared.</summary>
    private void GreetWhoWaits()
    {
        // If the speaker is not in this place, the id stays set.
        if (UserData.NpcIdForOpenOnLocationLoad is not { } npcId || !_sceneObjectInfos.Any(info => info.ObjectType == EObjectType.Npc && info.Id == npcId)) return;
        // Cleared before talking, or the next completed load would open the same talk again.
        UserData.NpcIdForOpenOnLocationLoad = null;
        Talk(npcId);
    }

    /// <summary>A cart takes the hero to where his task goes on.</summary>
    /// <param name="greets">The id of the person whose talk opens on arrival; null for none.</param>
    public void Travel(int mapId, bool isPaid, int? greets = null)
    {
        // Stored before departing because it is read on arrival, by GreetWhoWaits. Passing null
        // also removes a greeting set earlier.
        UserData.NpcIdForOpenOnLocationLoad = greets;
        Depart(new ChangeMapRequest(mapId, isPaid));
    }

    private void Talk(int npcId) => SendAndWait(new QuestDialogRequest(npcId), QUEST_DIALOG_RESPONCE, QUEST_REWARD_RESPONSE, MAP_RESPONCE);

    private void Follow(int mapId)
    {
        if (CheckChangeLocationEvent(mapId)) Depart(new ChangeMapRequest(mapId));
    }

    private void Leave(int exitId)
    {
        if (!CheckChangeLocationEvent(exitId)) return;
        // Missing user info counts as level 0, which is refused for the outer world and admitted
        // underground.
        var level = UserData.UserInfo?.Level ?? 0;
        if (UserData.CurrentLocationId == Windford && exitId == Underground && level > HighestForUnderground) Stage.ShowErrorNotification("messages.underground.level");
        else if (UserData.CurrentLocationId == Windford && exitId == OuterWorld && level <= HighestWithoutWorld) Stage.ShowErrorNotification("messages.outworld.level");
        else if (Depart(new LeaveTownRequest(exitId))) Stage.Log.Info($"LeaveTown sent {exitId}");
    }

    /// <summary>Sends a request for another place. False for a second one, which means the same journey.</summary>
    private bool Depart(BaseRequest request)
    {
        if (_linkActivated) return false;
        _linkActivated = true;
        Send(request);
        // Both ways of failing call Stay, so the player can try again; only the loader giving up
        // also shows an error box.
        Loader.AwaitLocation(gaveUp: () =>
        {
            Stay();
            Stage.Dialogs().ShowErrorMessageBox("messages.errors.place.silence");
        }, refused: Stay);
        return true;
    }

    /// <summary>
    /// Forgets the waiting talk as well, so that a failed journey does not open it at some later
    /// arrival.
    /// </summary>
    private void Stay() => (_linkActivated, UserData.NpcIdForOpenOnLocationLoad) = (false, null);

    private bool CheckChangeLocationEvent(int id)
    {
        var question = new ChangeLocationValidationData(id);
        // Handlers run before Invoke returns, so an objection must be in the question by then.
        // With no handlers, the question's initial validity decides.
        ChangeLocationEvent?.Invoke(question);
        return question.IsValid;
    }

    /// <summary>Explains a button of the panel when its place does not.</summary>
    private static int? HintOf(EObjectType type) => type switch
    {
        EObjectType.Npc => 24,
        EObjectType.Link => 19,
        EObjectType.Shop => 25,
        EObjectType.RepairAllThings => 22,
        EObjectType.RepairWornThings => 23,
        EObjectType.MarketBuy => 16,
        EObjectType.MarketSell => 17,
        EObjectType.MagicBuy => 26,
        EObjectType.MarketOwnOffers => 18,
        EObjectType.PersonalStorageGet => 29,
        EObjectType.PersonalStoragePut => 28,
        EObjectType.ArtCreate => 61,
        EObjectType.ArtUpdate => 62,
        EObjectType.ArtReshoe => 63,
        EObjectType.TournamentRegistration => 66,
        EObjectType.AltarOfLifeCleaning => 67,
        EObjectType.AltarOfDeathOffence => 68,
        _ => null,
    };
}
