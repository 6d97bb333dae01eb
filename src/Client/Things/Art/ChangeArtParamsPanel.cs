/*
 * Lets the player turn an artefact's points into qualities. Setting ArtefactInfo works out the
 * total, gives each input its limit and value, and fills the card. From then on an input reports a
 * change to Spend, which books it in that same message object, and ShowPoints redraws the rest and
 * tells the dialog whether the step is ready. As the message is edited in place, whoever reads
 * ArtefactInfo later gets the player's choices.
 */
namespace Ostrel.Client.Things;

/// <summary>The second step: the artefact's points become qualities. It is ready when none is left.</summary>
public sealed class ChangeArtParamsPanel : BaseArtWizardPanel
{
    private const float Column = 350, Gap = 18, Points = 54, Caption = 28;

    private readonly List<ArtQualityInput> _inputs = [];
    private ArtefactInfoResponseMessage? _artefactInfo;
    private ArtPoints _points = null!;
    private ArtefactCard _card = null!;
    /// <summary>
    /// Points left plus points already spent. It stays the same while the player spends: with 20
    /// left and 30 spent it is 50, and one more at a cost of 3 only changes the split to 17 and 33.
    /// </summary>
    private int _all;

    public SceneObject EnergyPanel { get; private set; } = null!;
    public IReadOnlyList<ArtQualityInput> Inputs => _inputs;

    /// <summary>What the server said, with what the player has made of it.</summary>
    public ArtefactInfoResponseMessage? ArtefactInfo
    {
        get => _artefactInfo;
        set
        {
            _artefactInfo = value;
            if (value is not null) UpdateArtefactInfo(value);
        }
    }

    /// <summary>A name that is given can't be changed.</summary>
    public string ArtName
    {
        get => _card.NameInput.Text;
        set => _card.FixName(value);
    }

    /// <summary>The artefact's picture; by default that of its kind.</summary>
    public Sprite? Picture { set => _card.Picture = value; }

    public static ChangeArtParamsPanel Build(SceneObject on)
    {
        var panel = on.Add<ChangeArtParamsPanel>();
        panel._points = on.Build("Points", ArtPoints.Build);
        panel._points.Rect().UpperLeft(0, 0, 2 * Column + Gap, Points);
        var left = AddColumn("Left", 0);
        panel.AddGroup(left, "ParamsCaption", "messages.usermenu.params.caption", ArtQuality.Params);
        panel.EnergyPanel = panel.AddGroup(left, "EnergyCaption", "character.params.name.stamina", ArtQuality.Energy);
        var right = AddColumn("Right", Column + Gap);
        panel.AddGroup(right, "ArmorCaption", "things.armor.armor", ArtQuality.Armor);
        panel.AddGroup(right, "ProtectionCaption", "messages.usermenu.params.protection", ArtQuality.Protection);
        panel._card = on.Build("Artefact", ArtefactCard.Build);
        // Starts right of both columns and their gaps: 2 * (350 + 18) = 736.
        panel._card.Rect().Fill(new Edges(2 * (Column + Gap), 0, 0, 0));
        panel._card.NameInput.Changed += _ => panel.ShowPoints();
        return panel;

        SceneObject AddColumn(string name, float x)
        {
            var column = on.Add(name);
            column.Rect().AlongLeft(Column, x);
            // Lowers the top by 54 + 10 = 64, so that the columns begin below the points.
            column.Rect().OffsetMax -= new Vector2(0, Points + 10);
            column.Add<Column>();
            return column;
        }
    }

    private SceneObject AddGroup(SceneObject on, string name, string caption, ArtQuality[] qualities)
    {
        var group = on.Add(name);
        group.Add<Column>();
        var title = group.Write(on.Stage.Text(caption), on.Skin().Heading.At(18), name: name);
        title.Object.Add<LayoutItem>().PreferredHeight = Caption;
        foreach (var quality in qualities)
        {
            var input = group.Build($"{quality.Name}Input", one => ArtQualityInput.Build(one, quality));
            input.Changed = value => Spend(quality, value);
            _inputs.Add(input);
        }
        return group;
    }

    private void UpdateArtefactInfo(ArtefactInfoResponseMessage info)
    {
        _all = info.PointsCount + ArtQuality.SpentOn(info);
        // Energy can be given to these two kinds only; for others the group is hidden.
        EnergyPanel.Active = (EThingSubType)info.ThingSubtype is EThingSubType.EARING or EThingSubType.RELIQUIAE;
        foreach (var input in _inputs) input.Initialize(input.Quality.Most(info), input.Quality.Get(info) ?? 0);
        _card.Show(info);
        ShowPoints();
    }

    private void Spend(ArtQuality quality, int value)
    {
        // With 10 left and a cost of 3, going from 2 to 5 leaves 10 + 3 * (2 - 5) = 1. Going to 6
        // would leave -2 and is refused; going back down returns points.
        var left = _artefactInfo!.PointsCount + quality.Cost * ((quality.Get(_artefactInfo) ?? 0) - value);
        if (left < 0)
        {
            _points.Refuse();
            // Thrown before anything is written, so points and quality stay as they were; the
            // exception goes back to the input that reported the value.
            throw new ValidationException();
        }
        _artefactInfo.PointsCount = left;
        quality.Set(_artefactInfo, value);
        ShowPoints();
    }

    private void ShowPoints()
    {
        // The name field can report a change before any numbers have come.
        if (_artefactInfo is null) return;
        var left = _artefactInfo.PointsCount;
        _points.Show(left, _all, needsName: !_card.NameInput.ReadOnly && ArtName.Length < TextLimits.ShortestArtefactName);
        foreach (var input in _inputs) input.ShowRoom(left);
        _card.ShowQualities(_artefactInfo);
        // A name that is too short doesn't hold back readiness; the dialog checks it when the
        // player goes on.
        FirePanelReadyEvent(left == 0);
    }
}
