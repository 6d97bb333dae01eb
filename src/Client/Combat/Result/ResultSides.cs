/*
 * Lists the names of the winners and the losers under two captions. Build makes a section for each
 * side, and Show divides the participants between them by the winning team.
 */
namespace Ostrel.Client.Combat;

/// <summary>The result for an onlooker: which side has won, and against whom.</summary>
public sealed class ResultSides : Component
{
    private Label _winners = null!, _losers = null!;

    public static ResultSides Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("well");
        var column = on.Add<Column>();
        (column.Padding, column.Spacing) = (new(16, 14), skin.Space);
        var sides = on.Add<ResultSides>();
        sides._winners = Side("Winners", "combat.result.header.win", skin.Ivory);
        sides._losers = Side("Losers", "combat.result.header.lose", skin.Soft);
        return sides;

        Label Side(string name, string caption, Colour colour)
        {
            var side = on.Section(name, caption);
            side.Get<Column>()!.Spacing = 2;
            return side.WriteLong("", skin.Strong.At(18).In(colour), name: "Names");
        }
    }

    public void Show(CombatResultResponseMessage message)
    {
        Name(_winners, won: true);
        Name(_losers, won: false);

        void Name(Label names, bool won)
        {
            // For the winners this keeps those whose team is the winning one, for the losers
            // everyone else, whatever their team.
            var side = message.Participants.Where(one => (one.Team == message.WinnerTeam) == won).Select(static one => one.Login);
            // Leaves out participants without a login, and escapes the others so that signs in a
            // name aren't read as markup.
            names.Text = string.Join(", ", side.OfType<string>().Select(Markup.Escape));
            // The parent is the section, so a side without names disappears together with its
            // caption.
            names.Object.Parent!.Active = names.Text != "";
        }
    }
}
