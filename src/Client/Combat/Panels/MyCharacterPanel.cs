/*
 * Shows the hero through the layout of the town's top panel, and adds a strip of states below it.
 * The layout is made in the build step, and all other members read from it, so the panel must be
 * made there.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>The hero in a fight, as he is known from the town.</summary>
public sealed class MyCharacterPanel : AbstractCharacterPanel
{
    private TopPanelLayout _shown = null!;

    /// <summary>How near the next level is.</summary>
    public ProgressBar ExpProgress => _shown.Experience;

    protected override Picture AvatarImage => _shown.Avatar;
    protected override Label LoginText => _shown.Login;

    public static MyCharacterPanel Build(SceneObject on)
    {
        var panel = on.Add<MyCharacterPanel>();
        panel._shown = TopPanelLayout.Build(on);
        panel.States = StatesStrip.Build(on, AlignX.Left);
        panel.States.Rect().UpperLeft(120, 122, 300, StatesStrip.Icon);
        // Stays hidden until someone else activates it.
        on.Active = false;
        return panel;
    }

    protected override void ShowFighter(AbstractCharacter fighter)
    {
        // The base goes first, so the name and level set here are the ones that remain.
        base.ShowFighter(fighter);
        (_shown.Login.ReadsMarkup, _shown.Login.Text, _shown.Level.Text) = (true, NameOf(fighter), $"{fighter.Level}");
    }

    protected override void OnIndicatorsChanged() => _shown.Show(Character!.Indicators);
}
