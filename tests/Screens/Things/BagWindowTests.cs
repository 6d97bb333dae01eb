using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Things;

/// <summary>A player among his things, in the whole world.</summary>
public sealed class BagWindowTests : IDisposable
{
    private const int Staff = 112, BetterStaff = 128, Tonic = 401;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private Hero Hero => _journey.Hero.Hero;

    private T[] All<T>() where T : class
    {
        List<T> found = [];
        foreach (var root in _journey.Stage.Roots) root.GetAllInTree(found);
        return [.. found];
    }

    private UserMenuController Open()
    {
        var menu = _journey.Get<UserMenuController>();
        menu.Open(EUserMenuTabs.Inventory);
        _journey.Until(() => All<InteractiveIcon>().Any(icon => icon.Id == Hero.Body.All[0].Id));
        _journey.Turn(30);
        return menu;
    }

    private InteractiveIcon IconOf(int id) => All<InteractiveIcon>().First(icon => icon.Id == id);

    [Fact]
    public void A_click_on_what_he_wears_opens_its_card()
    {
        Open();
        _journey.Click(IconOf(Hero.Body.At(SlotType.RIGHTHANDSLOT)!.Id));
        _journey.Until(() => All<ThingHintDialog>().Length > 0);
        _journey.Turn(30);
        var card = All<ThingHintDialog>().Single();
    }

    private static IEnumerable<SceneObject> Up(SceneObject? one)
    {
        for (; one is not null; one = one.Parent) yield return one;
    }
}
