/*
 * Lets the player leaf through the heroes of an account and enter with one, or ask for a new one.
 * Build wires the buttons, and UpdateCharacters brings the list and starts at its first hero. The
 * list and the index are the shared state: the arrows move the index, UpdateCurrentUserWidget
 * draws the hero there, and Play reports that hero's user id.
 */
namespace Ostrel.Client.Entry;

/// <summary>The heroes of an account, one at a time, the one who played last first.</summary>
public sealed class CharacterSelectorComponent : Component
{
    private IReadOnlyList<AvailableCharactersResponseMessageItem> _items = [];
    private int _selectedIndex;
    private SingleImageLoader _singleImageLoader = null!;

    public event Action<int>? OnCharacterSelected;
    public event Action? OnNewCharacterCreate;

    public Button LeftSelectorArrow { get; set; } = null!;
    public Button RightSelectorArrow { get; set; } = null!;
    public Button LoginButton { get; set; } = null!;
    public Button NewCharacterButton { get; set; } = null!;
    public Label LoginText { get; set; } = null!;
    public Label ClassAndLevelText { get; set; } = null!;
    public Label LastLoggedTimeDescriptionText { get; set; } = null!;
    public Picture ClassImage { get; set; } = null!;
    public Picture AvatarImage { get; set; } = null!;

    public static CharacterSelectorComponent Build(SceneObject canvas)
    {
        var selector = CharacterSelectorLayout.Build(canvas);
        // The loader works on the avatar picture, so the layout must have been built first.
        selector._singleImageLoader = new(selector.AvatarImage);
        selector.LeftSelectorArrow.Clicked += () => selector.ChangeSelectedCharacter(-1);
        selector.RightSelectorArrow.Clicked += () => selector.ChangeSelectedCharacter(1);
        selector.LoginButton.Clicked += selector.Play;
        selector.NewCharacterButton.Clicked += () => selector.OnNewCharacterCreate?.Invoke();
        return selector;
    }

    public void UpdateCharacters(AvailableCharactersResponseMessage message)
    {
        (_items, _selectedIndex) = (message.Items, 0);
        // When no more heroes can be made, the button stays visible and explains why it can't be
        // used.
        NewCharacterButton.Usable = message.CanCreateNewCharacters;
        NewCharacterButton.Object.Explain(message.CanCreateNewCharacters ? null : "scenes.launchscene.characterselect.no_room_hint");
        // With one hero or none there is nothing to leaf through, so both arrows go.
        LeftSelectorArrow.Object.Active = RightSelectorArrow.Object.Active = _items.Count > 1;
        // An empty list has no item 0 to draw.
        if (_items.Count > 0) UpdateCurrentUserWidget();
    }

    protected override void OnDestroyed() => _singleImageLoader.Dispose();

    private void Play()
    {
        // With an empty list the index is 0 and not below the count, so a click on the button does
        // nothing.
        if (_selectedIndex < _items.Count) OnCharacterSelected?.Invoke(_items[_selectedIndex].UserId);
    }

    private void ChangeSelectedCharacter(int indexDelta)
    {
        if (_items.Count == 0) return;
        // Goes round at both ends. Of three heroes, one step left from 0 gives (0 - 1 + 3) % 3 =
        // 2, and one step right from 2 gives 6 % 3 = 0. Without the added count the step left
        // would give -1, as % keeps the sign.
        _selectedIndex = (_selectedIndex + indexDelta + _items.Count) % _items.Count;
        UpdateCurrentUserWidget();
    }

    private void UpdateCurrentUserWidget()
    {
        var hero = _items[_selectedIndex];
        LoginText.Text = hero.Login ?? "";
        ClassAndLevelText.Text = DescriptionOf(hero.ClassId ?? 0, hero.Level);
        var (text, colour) = LastPlayed.Of(hero.LastEnterTime ?? 0, Stage.Time.Utc);
        LastLoggedTimeDescriptionText.Text = this.Text(text);
        LastLoggedTimeDescriptionText.Style = this.Skin().Body.In(this.Skin().Tone(colour));
        // A missing class compares as false, so a hero without one shows no icon; the sprite is
        // then left as it was.
        ClassImage.Object.Active = hero.ClassId > 0;
        if (hero.ClassId is > 0 and { } classId) ClassImage.Sprite = this.Resolve<AtlasUtils>().GetSmallClassIcon((ERPGClass)classId);
        _singleImageLoader.LoadAvatarImage(-1, hero.Avatar ?? "", null, roundAvatar: false);
    }

    /// <summary>
    /// Class 3 takes the text "character.params.class.3", and 0, which also stands for a missing
    /// class, takes "without_class". The result has two lines with tags for bold and colour, so the
    /// label that shows it has to read markup.
    /// </summary>
    private string DescriptionOf(int classId, int level)
    {
        var name = this.Text(classId > 0 ? $"character.params.class.{classId}" : "character.params.class.without_class");
        return $"<b>{name}</b>\n<color={Color32Convertor.Convert(this.Skin().Soft)}>{this.Text("things.level")} {level}</color>";
    }
}
