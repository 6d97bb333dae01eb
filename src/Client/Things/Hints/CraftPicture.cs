/*
 * Draws a recipe as a picture: six small cells for components, an arrow and a large cell for the
 * result. Build makes the cells once; Show puts a recipe into them, works out how often the
 * player's stock is enough and remembers the amounts in _shown. ShowCounters then rewrites the
 * numbers for any quantity from _shown and _resultCount, so the card can call it at each change of
 * quantity without the recipe. Show has to come first, or there is nothing to count.
 */
namespace Ostrel.Client.Things;

/// <summary>What a recipe takes, and what it makes: up to six things that lead to one.</summary>
internal sealed class CraftPicture : Component
{
    private const int MostComponents = 6, InRow = 3;
    private const float Height = 160, Cell = 50, Across = 58, Down = 70, Counter = 18, ResultCell = 78, FreePlace = 0.2f;

    private readonly List<(InteractiveIcon Icon, Label Counter)> _places = [];
    /// <summary>
    /// What ShowCounters needs of each component: its label, the amount for making the recipe once,
    /// and the player's stock. A null stock means that the needed amount is shown alone.
    /// </summary>
    private readonly List<(Label Counter, int ForOne, int? Owned)> _shown = [];
    private InteractiveIcon _result = null!;
    private int _resultCount;

    /// <summary>Told the kind of thing.</summary>
    public event Action<int>? Clicked;

    public static CraftPicture Build(SceneObject on)
    {
        var picture = on.Add<CraftPicture>();
        on.Add<LayoutItem>().PreferredHeight = Height;
        var ground = on.Show(on.Stage.Resolve<AtlasUtils>().GetCraftBackImage(), "CraftBackImage");
        ground.KeepsShape = false;
        ground.Rect().Fill();
        const float top = 11, left = 14;
        for (var i = 0; i < MostComponents; i++)
        {
            // Whole division gives the row and the remainder the column. The fifth place, i = 4,
            // is in column 1 of row 1, so x = 14 + 58 = 72 and y = 11 + 70 = 81.
            var (x, y) = (left + i % InRow * Across, top + i / InRow * Down);
            var icon = on.Cell($"CraftComponent{i + 1}");
            icon.Rect().UpperLeft(x, y, Cell, Cell);
            var counter = on.Write("", on.Skin().Letters("card-value").At(13), AlignX.Middle, "Counter");
            // Four units wider than the cell on either side makes 58, just the distance between
            // cells, so neighbouring counters touch but don't overlap.
            counter.Rect().UpperLeft(x - 4, y + Cell, Cell + 8, Counter);
            picture._places.Add((icon, counter));
        }
        on.Show(on.Skin().Icon("right"), "Arrow").Rect().At(new(1, 0.5f), new(-ResultCell - 18, 0), 30, 30);
        picture._result = on.Cell("CraftResult");
        picture._result.Rect().At(new(1, 0.5f), new(-12, 0), ResultCell, ResultCell);
        return picture;
    }

    /// <param name="owned">What the player has of each kind of thing; null when that does not matter.</param>
    /// <returns>How often that is enough; null when it is not known.</returns>
    public int? Show(GeneralPrescriptionInfoDescription recipe, int resultCanUse, IReadOnlyList<TwoIntMessage>? owned)
    {
        _resultCount = recipe.ResultThingCount;
        Display(_result, recipe.ResultThingId, recipe.ResultThingImage, recipe.ResultThingRarity, resultCanUse);
        int? enoughFor = null;
        // Zip ends with the shorter list, so a recipe of two components fills the first two places
        // and leaves the others to the loop below.
        foreach (var ((icon, counter), component) in _places.Zip(recipe.Components))
        {
            // Null stays null when the stock doesn't matter; a kind that is missing from the list
            // counts as 0.
            int? has = owned is null ? null : owned.FirstOrDefault(one => one.Value1 == component.ThingId)?.Value2 ?? 0;
            // Rounds down: 7 pieces at 3 each are enough for 2 times. A component with a count of
            // 0 gives 0 instead of a division by zero.
            var times = component.Count == 0 ? 0 : (has ?? 0) / component.Count;
            // The scarcest component decides: 2 times for one and 4 for another make 2. The first
            // component sets the starting value.
            enoughFor = Math.Min(enoughFor ?? times, times);
            Display(icon, component.ThingId, component.Image ?? "", component.Rarity, 0);
            _shown.Add((counter, component.Count, has));
        }
        foreach (var (free, _) in _places.Skip(recipe.Components.Count))
        {
            free.Clear();
            free.Button.Usable = false;
            free.Object.Need<Group>().Opacity = FreePlace;
        }
        ShowCounters(1);
        return enoughFor;
    }

    /// <summary>What it takes and makes so many times. What is missing is red.</summary>
    public void ShowCounters(int times)
    {
        var refused = Color32Convertor.Convert(this.Skin().Tone("refused"));
        foreach (var (counter, forOne, owned) in _shown)
        {
            // A quantity below 1 is shown as 1. With 3 for one and 2 times, 6 are needed: a stock
            // of 7 reads "7/6", a stock of 5 reads "5/6" with the 5 in red.
            var needed = forOne * Math.Max(1, times);
            counter.Text = owned is not { } has ? $"{needed}" : has >= needed ? $"{has}/{needed}" : $"<color={refused}>{has}</color>/{needed}";
        }
        _result.SetCounter(_resultCount * Math.Max(1, times), forceShow: true);
    }

    private void Display(InteractiveIcon icon, int thing, string image, int rarity, int canUse)
    {
        icon.Id = thing;
        icon.DisplayThing(image, rarity, canUse);
        // Assigned, not added, so showing another thing in the same cell replaces the handler.
        icon.ButtonClickEvent = id => Clicked?.Invoke(id);
        this.Resolve<GeneralThingInfoDescriptionManager>().Get(thing, about =>
        {
            // The description may come when the card is gone or the cell holds another thing; then
            // it is dropped.
            if (icon.IsAlive() && icon.Id == thing) icon.Object.Explain(about.Name, about.Description);
        });
    }
}
