/*
 * Fills the first page about a hero from the server's answer. GeneralUserInfoLayout builds the
 * widgets and sets the internal properties, which must be done before Show or ShowActions is
 * called. Show writes texts, pictures and protection and can be repeated for new data, while
 * ShowActions adds a button for each action that the menu offers. The page owns the loader of the
 * avatar and disposes of it when it is destroyed.
 */
namespace Ostrel.Client.Social;

/// <summary>
/// The first page about a hero: face, name and trade, the clan and its relation to the player's own, deeds, and what protects the hero.
/// </summary>
public sealed class GeneralUserInfoPanelContent : BaseContentPanel
{
    private SingleImageLoader _singleImageLoader = null!;

    internal Picture AvatarImage { get; set; } = null!;
    internal Picture ClassImage { get; set; } = null!;
    internal Label ClassName { get; set; } = null!;
    internal Label LoginText { get; set; } = null!;
    internal Label LevelText { get; set; } = null!;
    internal ClanEmblem ClanIconImage { get; set; } = null!;
    internal Label ClanName { get; set; } = null!;
    internal Label ClanRelationText { get; set; } = null!;
    internal Label RankText { get; set; } = null!;
    internal Label TournamentRankText { get; set; } = null!;
    internal Label WinsText { get; set; } = null!;
    internal Label KarmaText { get; set; } = null!;
    internal CharacterParamRow[] ParamRows { get; set; } = [];

    /// <summary>What can be done with the hero.</summary>
    internal SceneObject Actions { get; set; } = null!;

    public static GeneralUserInfoPanelContent Build(SceneObject on) => GeneralUserInfoLayout.Build(on);

    /// <param name="menu">Each of its actions gets a button, except writing to oneself.</param>
    public void ShowActions(Tarvo3DUserInfoResponseMessage info, UserContextMenuResolver menu)
    {
        var hero = new UserContextMenuData(info.UserId, info.Login ?? "");
        // Leaves out UserInfo, because this page already shows it, and Ignore. Buttons are added
        // to those already there, so call this once for a page.
        foreach (var item in menu.GetItems(hero).Where(static item => item.MenuItemId is not ((int)EUserContextMenuAction.UserInfo or (int)EUserContextMenuAction.Ignore)))
        {
            var button = Actions.Button(item.Name, icon: item.Icon, letters: this.Skin().Strong.At(14), name: "ActionButton");
            button.Object.Add<LayoutItem>().PreferredHeight = 36;
            // An action that is already done, such as inviting a member of the troop, keeps its
            // button, but it can't be pressed and explains why.
            button.Usable = item.WhyNot is null;
            button.Object.Explain(item.WhyNot);
            button.Clicked += () => menu.DoContextMenuActionCallback(hero, item);
        }
    }

    public void Show(Tarvo3DUserInfoResponseMessage info)
    {
        (LoginText.Text, LevelText.Text) = (info.Login ?? "", $"{this.Text("things.level")} {info.Level}");
        ClassImage.Sprite = this.Resolve<AtlasUtils>().GetBigClassIcon((ERPGClass)info.ClassId, enabled: true);
        ClassName.Text = this.Text($"character.params.class.{info.ClassId}");
        _singleImageLoader.LoadAvatarImage(info.Race, info.Avatar ?? "", null, roundAvatar: false);
        ShowClan(info);
        (RankText.Text, TournamentRankText.Text, WinsText.Text, KarmaText.Text) = ($"{info.Rank}", $"{info.TournamentRank}", $"{info.Wins}", info.Karma ?? "0");
        // The mean of five parts in whole numbers, with the fraction dropped: 10, 20, 30, 40 and
        // 52 make 152, and 152 / 5 gives 30.
        ShowParam(0, ECharacterParamType.ARMOR, (info.HeadArmor + info.LeftHandArmor + info.RightHandArmor + info.BodyArmor + info.LagsArmor) / 5, "userinfo.armour"); // the bag shows the sum
        ShowParam(1, ECharacterParamType.ASTRAL_MAGIC_PROTECTION, info.AstralMagicProtection);
        ShowParam(2, ECharacterParamType.BLACK_MAGIC_PROTECTION, info.BlackMagicProtection);
        ShowParam(3, ECharacterParamType.WHITE_MAGIC_PROTECTION, info.WhiteMagicProtection);
    }

    /// <summary>
    /// The loader is given the picture that AvatarImage holds at this moment, so the layout must
    /// have set it by then.
    /// </summary>
    protected override void OnCreated() => _singleImageLoader = new(AvatarImage);
    protected override void OnDestroyed() => _singleImageLoader.Dispose();

    private void ShowClan(Tarvo3DUserInfoResponseMessage info)
    {
        const int warfare = 5, alliance = 1;
        var hasClan = info.ClanName is not null;
        // Without a clan this label carries the caption and the words for having none.
        ClanName.Text = info.ClanName ?? $"{this.Text("userinfo.clan.caption")}: {this.Text("userinfo.notinclan")}";
        ClanIconImage.Show(hasClan ? info.ClanIcon : null, hasClan ? info.ClanIconCode : null);
        // Read after Show, so that the holder follows the emblem's final state and an inactive
        // emblem leaves no gap in the line.
        ClanIconImage.Object.Parent!.Active = ClanIconImage.Object.Active;
        // Hidden for a hero without a clan and on the player's own page. While the player's own
        // data is missing, the comparison with null lets it show.
        ClanRelationText.Object.Active = hasClan && info.UserId != this.Resolve<IUserData>().UserInfo?.UserId;
        ClanRelationText.Text = $"{this.Text("userinfo.relation.caption")}: {this.Text($"userinfo.relation.text.{info.ClanRelation}")}";
        var skin = this.Skin();
        // The relation's number picks both text and colour: 5 is bad, 1 is good, and any other is
        // muted.
        ClanRelationText.Style = ClanRelationText.Style.In(info.ClanRelation switch { warfare => skin.Bad, alliance => skin.Good, _ => skin.Muted });
    }

    /// <summary>
    /// Rows are counted from 0 in the array, but Initialize gets the number from 1: row 0 passes 1,
    /// and row 3 passes 4.
    /// </summary>
    private void ShowParam(int row, ECharacterParamType type, int value, string? label = null) =>
        ParamRows[row].Initialize(ECharacterParamRowType.Simple, type, value, row + 1, label);
}
