using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A portrait in a small ring.</summary>
public sealed class RoundFace : Component
{
    private SingleImageLoader _loader = null!;

    public Picture AvatarImage { get; private set; } = null!;

    /// <summary>Builds a face of a fixed size.</summary>
    public static RoundFace Build(SceneObject on, float size)
    {
        var face = on.Add("Face").Fix(size).Add<RoundFace>();
        face.Rect().Size = new(size);
        face.AvatarImage = face.Object.Show(null, nameof(AvatarImage));
        face.AvatarImage.KeepsShape = true;
        face.AvatarImage.Rect().Middle(size - 2, size - 2);
        face.Object.Show(on.Skin()["portrait-small"], "Ring").Rect().Middle(size, size);
        face._loader = new(face.AvatarImage);
        return face;
    }

    /// <param name="race">Without a picture of its own a race has one for all; nothing is a human.</param>
    public void Show(int? race, string? avatar) => _loader.LoadAvatarImage(race ?? (int)ERaces.RACE_HUMAN, avatar ?? "", null, roundAvatar: true);

    protected override void OnDestroyed() => _loader.Dispose();
}
