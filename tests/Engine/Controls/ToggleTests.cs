/*
 * Checks toggles by clicking them: the choice within a group, the look and the clicks under a
 * Group that is unusable or takes no input, and what a copied template has for itself. Each test
 * places its own boxes, and its click points follow from those places. Clicks are followed by Turn
 * before a result is read, while IsOn and Usable act at once when set in code.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class ToggleTests
{
    private readonly Player _player = new();

    [Fact]
    public void Of_a_group_one_is_on_and_the_new_choice_is_told_last()
    {
        var group = _player.Canvas.Object.Add<ToggleGroup>();
        var told = new List<string>();
        var toggles = new Toggle[3];
        for (var i = 0; i < 3; i++)
        {
            // A for loop has one i that its lambdas share, so each handler needs a copy made in
            // its own round.
            var name = $"{i}";
            toggles[i] = _player.Box<Toggle>(i * 100, 0, 50, 50);
            toggles[i].Group = group;
            toggles[i].Changed += on => told.Add($"{name} {on}");
        }
        toggles[0].IsOn = true;
        // The first click switches 0 off before 2 is told; the second changes nothing, as the
        // group does not let its choice be switched off.
        _player.Click(220, 20).Click(220, 20).Turn();
        Assert.Equal(["0 True", "0 False", "2 True"], told);
        toggles[2].IsOn = false;
        Assert.True(toggles[2].IsOn);

        toggles[2].Object.Destroy();
        _player.Turn();
        toggles[1].IsOn = true;
        Assert.Equal([false, true], [toggles[0].IsOn, toggles[1].IsOn]);
    }

    [Fact]
    public void What_cannot_be_used_is_dressed_so_and_ignores_the_player_but_keeps_the_click_from_what_lies_behind()
    {
        var behind = 0;
        _player.Box<Button>(0, 0, 400, 400).Clicked += () => behind++;
        var panel = _player.Box(0, 0, 200, 200);
        var group = panel.Add<Group>();
        var toggle = _player.Box<Toggle>(0, 0, 50, 50, panel);
        var picture = toggle.Object.Get<Picture>()!;
        toggle.Wear(picture, new(new(Colour: Colour.White)) { Disabled = new(Colour: Colour.Black) });

        group.Usable = false;
        Assert.Equal(Colour.Black, picture.Colour);
        _player.Click(20, 20).Turn();
        Assert.False(toggle.IsOn);

        group.Usable = true;
        Assert.Equal(Colour.White, picture.Colour);
        _player.Click(20, 20).Turn();
        Assert.True(toggle.IsOn);
        // This covers both clicks: the unusable toggle did not react to the first but still
        // stopped it.
        Assert.Equal(0, behind);

        group.TakesInput = false;
        _player.Click(20, 20).Turn();
        Assert.Equal(1, behind);
    }

    [Fact]
    public void A_copied_template_has_handlers_marks_and_look_of_its_own()
    {
        var row = _player.Box(0, 0, 200, 50);
        var toggle = _player.Box<Toggle>(0, 0, 50, 50, row);
        toggle.OnMark = _player.Box(10, 10, 30, 30, toggle.Object);
        toggle.OnMark.Get<Picture>()!.TakesInput = false;
        toggle.Wear(toggle.Object.Get<Picture>()!, new(new(Colour: Colour.White)) { Selected = new(Colour: Colour.Black, Lower: 3) });
        // Switched off, the template cannot take the click that is meant for the copy in the same
        // place.
        row.Active = false;

        var copy = row.Copy(_player.Canvas.Object);
        copy.Active = true;
        _player.Click(20, 20).Turn();
        var copied = copy.GetInTree<Toggle>()!;
        Assert.True(copied.IsOn && copied.OnMark!.Active && !toggle.IsOn && !toggle.OnMark.Active);
        Assert.Equal(Colour.Black, copied.Object.Get<Picture>()!.Colour);
        // The toggle was placed at 0, and the Selected look lowers it by 3.
        Assert.Equal(-3, copied.Rect().AnchoredPosition.Y);
        Assert.Equal(Colour.White, toggle.Object.Get<Picture>()!.Colour);
    }
}
