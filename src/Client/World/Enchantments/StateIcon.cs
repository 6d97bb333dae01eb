namespace Ostrel.Client.World;

/// <summary>Something that works on a hero or monster, in a frame that tells whether it helps or harms.</summary>
public sealed class StateIcon : Component, IWidget<StateGroup>
{
    private Picture _image = null!, _frame = null!;

    public int Id { get; private set; }

    public static StateIcon Build(SceneObject on)
    {
        var icon = on.Add<StateIcon>();
        icon._image = on.Add("Image").Add<Picture>(); // it takes the click
        icon._image.Rect().Fill();
        icon._frame = on.Show(null, "Frame");
        icon._frame.Rect().Fill();
        return icon;
    }

    public void Initialize(StateGroup data) => Show((EStateType)data.StateType, data.StateId, (EHighlightingType)data.Highlighting);

    public void Show(EStateType type, int id, EHighlightingType frame)
    {
        var atlases = this.Resolve<AtlasUtils>();
        Id = id;
        _image.Sprite = atlases.GetStateSprite(type, id);
        _frame.Sprite = atlases.GetStateHighlightingSprite(frame);
        _frame.Object.Active = _frame.Sprite is not null;
    }
}
