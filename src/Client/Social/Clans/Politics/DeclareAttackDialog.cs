/*
 * Asks for the hour of an attack on the named clan and hands over date and hour as one string.
 * InitializeDialog works out the date from the server's clock and fills the list of hours; Confirm
 * joins the two. The date is kept nowhere but in DateText, so the text of that label is also what
 * gets sent.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>The own clan will attack another one tomorrow, at an hour that the player chooses.</summary>
public sealed class DeclareAttackDialog : ClanDialog<string>
{
    private const float Width = 460, HourWidth = 130;
    /// <summary>
    /// The choices run from 1:00 to 23:00, without midnight.
    /// </summary>
    private const int Hours = 23;

    /// <summary>Shows who attacks whom.</summary>
    public ClanPair Clans { get; private set; } = null!;
    public Label ClanName => Clans.OtherName;
    public Label DescriptionText { get; private set; } = null!;
    public Label DateText { get; private set; } = null!;
    public Label HoursText { get; private set; } = null!;
    public DropDown HoursDropdown { get; private set; } = null!;

    /// <summary>Told the date and hour as the server reads them: "24.12.2026 9:00".</summary>
    public event Action<string>? OkButtonClickEvent;

    public static DeclareAttackDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<DeclareAttackDialog>();
        var frame = on.ClanWindow(dialog, "clans.declareattack.caption", Width);
        dialog.Clans = frame.Inside.Pair();
        dialog.DescriptionText = frame.Inside.WriteLong(on.Stage.Text("clans.declareattack.description"), skin.Body.In(skin.Soft), AlignX.Middle, "DescriptionText");
        var line = frame.Inside.Add("When");
        line.Add<LayoutItem>().PreferredHeight = skin.FieldHeight;
        line.Add<Row>().Spacing = 10;
        line.Sign("Calendar", 30, skin.Icon("clock"));
        dialog.DateText = line.Write("", skin.Strong.At(17), name: "DateText");
        dialog.DateText.Object.Add<LayoutItem>().ShareOfWidth = 1;
        dialog.HoursText = line.Write(on.Stage.Text("clans.declareattack.hours"), skin.Body.In(skin.Muted), name: "HoursText");
        dialog.HoursDropdown = line.DropDown("HoursDropdown");
        dialog.HoursDropdown.Object.Fix(HourWidth, skin.FieldHeight);
        dialog.OkButton = frame.Inside.Answers().Answer("clans.button.declareattack", Role.Danger, "OkButton", "fight");
        return dialog;
    }

    protected override void InitializeDialog(string clanName)
    {
        const int evening = 19;
        ClanName.Text = clanName;
        // The day is added after the change to local time, so it is the player's tomorrow: 22:30
        // UTC on the 23rd is 0:30 on the 24th at UTC+2, which gives the 25th. The invariant
        // culture keeps the format the same whatever the player's language.
        DateText.Text = this.Resolve<GameTime>().CurrentServerUTCTime.ToLocalTime().AddDays(1).ToString("dd.MM.yyyy", CultureInfo.InvariantCulture);
        HoursDropdown.Texts = [.. Enumerable.Range(1, Hours).Select(HourText)];
        // The list begins with hour 1, so an index is one less than its hour: 19:00 has index 18,
        // and Confirm adds the 1 again.
        HoursDropdown.Chosen = evening - 1;
        Clans.ShowBetween(this.Skin().RelationSign((int)EClanRelations.RELATION_WARFARE));
        OkButton.Clicked += Confirm;
    }

    /// <summary>
    /// Serves both the list and the answer, so the hour sent reads just like the one chosen.
    /// </summary>
    private static string HourText(int hour) => string.Create(CultureInfo.InvariantCulture, $"{hour}:00");

    private void Confirm()
    {
        if (OkButtonClickEvent is null) return;
        Close();
        OkButtonClickEvent($"{DateText.Text} {HourText(HoursDropdown.Chosen + 1)}");
    }
}
