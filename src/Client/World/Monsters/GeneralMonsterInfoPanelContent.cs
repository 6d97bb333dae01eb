/*
 * Fills the general page of the monster window: portrait on the left, and name, level, six
 * parameters and description on the right. MonsterInfoWindowController adds the panel through
 * Build and at once calls Init with the server's message. Init appends parameter rows without
 * clearing old ones, so it expects a freshly built panel.
 */
namespace Ostrel.Client.World;

/// <summary>The monster alive, and what it is made of.</summary>
public sealed class GeneralMonsterInfoPanelContent : BaseContentPanel
{
    private const float PortraitWidth = 372, Gap = 24, NameHeight = 40, RowHeight = 38;

    private Label _loginText = null!, _description = null!;
    private MonsterPortrait _monster = null!;
    private SceneObject _params = null!;

    public static GeneralMonsterInfoPanelContent Build(SceneObject on)
    {
        var panel = on.Add<GeneralMonsterInfoPanelContent>();
        panel._monster = on.Build("Monster", MonsterPortrait.Build);
        panel._monster.Rect().AlongLeft(PortraitWidth);
        panel._loginText = on.Write("", on.Skin().Title, name: "LoginText");
        panel._loginText.Rect().AlongTop(NameHeight, left: PortraitWidth + Gap);
        var paper = on.Surface("paper", "Params");
        // Six rows of 38 plus the padding of 14 above and below make 6 * 38 + 28 = 256. A seventh
        // parameter needs the 6 changed here and in the description's offset.
        paper.Rect().AlongTop(6 * RowHeight + 28, top: NameHeight + 12, left: PortraitWidth + Gap);
        panel._params = paper.Add("Rows");
        panel._params.Rect().Fill(new Edges(14, 14));
        panel._params.Add<Column>();
        panel._description = on.WriteLong("", on.Skin().Body.In(on.Skin().Soft), name: "Description");
        // The paper ends at 40 + 12 + 256 = 308 and the description starts at 40 + 228 + 56 = 324,
        // which leaves 16 between them.
        panel._description.Rect().AlongTop(80, top: NameHeight + 6 * RowHeight + 56, left: PortraitWidth + Gap);
        return panel;
    }

    public void Init(Tarvo3DMonsterInfoResponseMessage monster)
    {
        _loginText.Text = $"{this.Resolve<ResourceStrings>().GetRaceName(monster.Id)} [{monster.Level}]";
        _description.Text = this.Text($"races.race{monster.Id}.description");
        _monster.Show(monster.Id);
        (ECharacterParamType, int)[] rows =
        [
            (ECharacterParamType.RANGE, monster.Range), (ECharacterParamType.MOVE_RANGE, monster.MoveRange), (ECharacterParamType.ARMOR, monster.Armor),
            (ECharacterParamType.ASTRAL_MAGIC_PROTECTION, monster.Amp), (ECharacterParamType.BLACK_MAGIC_PROTECTION, monster.Bmp), (ECharacterParamType.WHITE_MAGIC_PROTECTION, monster.Wmp),
        ];
        // The layout item sits on the parent of what Param returns, so the height is set there.
        foreach (var (i, (type, value)) in rows.Index()) _params.Param(i, type, $"{value}").Object.Parent!.Get<LayoutItem>()!.PreferredHeight = RowHeight;
    }
}
