using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Fills one picture of a view: from an atlas when it is there, else from the web. It is empty while the new picture loads, so that no row
/// shows another one's face. Only the last request counts, and none after <see cref="Dispose"/>.
/// </summary>
public sealed class SingleImageLoader(Picture image) : IDisposable
{
    private const int LastPlayerRace = (int)ERaces.RACE_HUMAN;

    private readonly Stage _stage = image.Stage;
    private readonly Vector2 _referenceImageSize = image.Rect().Size;
    private int _request;

    private AtlasUtils Atlases => _stage.Resolve<AtlasUtils>();
    private FileLocationConsts Locations => _stage.Resolve<FileLocationConsts>();

    /// <param name="spriteName">Of a player; monsters have the face of their race.</param>
    public void LoadAvatarImage(int race, string spriteName, Action? afterSuccessLoaded, bool roundAvatar)
    {
        if (race > LastPlayerRace) LoadMonster(race, afterSuccessLoaded);
        else if (roundAvatar)
            Load(Atlases.GetRaceRoundAvatar(StringUtils.NormalizeExtension(spriteName, "")), Locations.ROUND_AVATAR_PATH, spriteName, ".png", false, afterSuccessLoaded);
        else
            Load(Atlases.GetDefaultSquareAvatar(spriteName), Locations.RECTANGLE_AVATAR_PATH, spriteName, ".jpg", false, afterSuccessLoaded);
    }

    public void LoadThingImage(string spriteName, Action? afterSuccessLoaded) =>
        Load(Atlases.GetThingSprite(spriteName), Locations.THINGS_IMAGES, spriteName, ".png", true, afterSuccessLoaded);

    public void LoadGiftImage(string spriteName, Action? afterSuccessLoaded) =>
        Load(Atlases.GetThingSprite(spriteName), Locations.GIFTS_IMAGES, spriteName, ".png", true, afterSuccessLoaded);

    /// <summary>From the web only.</summary>
    public void RemoteLoad(string remotePath, Action? afterSuccessLoaded, Action<string>? onLoadFail = null)
    {
        var request = ++_request;
        _stage.Resolve<RemoteImageLoader>().Load(remotePath, sprite =>
        {
            if (request == _request) SetImage(sprite, isNativeSize: false, afterSuccessLoaded);
        }, onLoadFail);
    }

    /// <summary>What is still on its way no longer changes the picture.</summary>
    public void Clear() => _request++;

    public void Dispose() => Clear();

    private void Load(Sprite? ready, string folder, string name, string extension, bool isNativeSize, Action? afterSuccessLoaded)
    {
        Forget();
        // The name may come from another player: it stays one name in this folder, whatever is in it.
        if (ready is not null) SetImage(ready, isNativeSize, afterSuccessLoaded);
        else if (name != "") RemoteLoad(folder + Uri.EscapeDataString(StringUtils.NormalizeExtension(name, extension)), afterSuccessLoaded);
    }

    private void LoadMonster(int race, Action? afterSuccessLoaded)
    {
        Forget();
        if (_stage.Resolve<RaceDatabase>().GetData(race) is not { } row) return;
        if (Atlases.GetRaceRoundAvatar(row.AvatarAtlasSpriteName) is { } face) SetImage(face, isNativeSize: false, afterSuccessLoaded);
        else _stage.Log.Error($"Can't load avatar:\"{row.AvatarAtlasSpriteName}\" for race {race}");
    }

    private void Forget()
    {
        Clear();
        image.Enabled = false;
    }

    private void SetImage(Sprite sprite, bool isNativeSize, Action? afterSuccessLoaded)
    {
        if (!image.IsAlive()) return;
        image.Sprite = sprite;
        if (isNativeSize) image.TakeOwnSize();
        else image.Rect().Size = _referenceImageSize;
        image.Enabled = true;
        image.Object.Active = true;
        afterSuccessLoaded?.Invoke();
    }
}
