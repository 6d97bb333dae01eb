/*
 * Fills the description page of the monster window with face, name and story, centred on a sheet
 * of paper. Init needs only the race: the name comes from ResourceStrings, the story from a text
 * key such as races.race7.description, and the face from an image loader.
 */
namespace Ostrel.Client.World;

/// <summary>What people tell of a kind of monster, on a sheet of paper with its face.</summary>
public sealed class MonsterInfoDescriptionPanelContent : BaseContentPanel
{
    private const float Face = 168;

    private Picture _face = null!;
    private Label _name = null!, _description = null!;

    public static MonsterInfoDescriptionPanelContent Build(SceneObject on)
    {
        var skin = on.Skin();
        var panel = on.Add<MonsterInfoDescriptionPanelContent>();
        var paper = on.Surface("paper");
        paper.Rect().Fill();
        panel._face = paper.Show(null, "Face");
        panel._face.Rect().Upper(40, Face, Face);
        // The ring is 4 larger than the face and starts 2 higher, so it stands out by 2 on all
        // sides.
        paper.Show(skin["portrait"], "Ring").Rect().Upper(38, Face + 4, Face + 4);
        panel._name = paper.Write("", skin.Letters("card-name").At(32), AlignX.Middle, "Name");
        panel._name.Rect().AlongTop(40, top: Face + 52, left: 30, right: 30);
        panel._description = paper.WriteLong("", skin.Letters("card-body").At(21), AlignX.Middle, "Description");
        panel._description.Rect().Fill(new Edges(60, Face + 100, 60, 12));
        return panel;
    }

    public void Init(int race)
    {
        _name.Text = this.Resolve<ResourceStrings>().GetRaceName(race);
        _description.Text = this.Text($"races.race{race}.description");
        new SingleImageLoader(_face).LoadAvatarImage(race, "", null, roundAvatar: true);
    }
}
