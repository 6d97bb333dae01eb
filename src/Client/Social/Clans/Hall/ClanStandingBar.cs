/*
 * Shows the player's own clan as emblem, post and name on the left, with the buttons on the right.
 * Build makes both faces of the left part, the clan's and the one for a player without a clan, and
 * Show switches between them. ShowEmblem can also be called alone when only the emblem has
 * changed. Neither touches the buttons: which of them fit the player's state is up to the owner of
 * the bar.
 */
namespace Ostrel.Client.Social;

/// <summary>Where the player belongs, and what he can do there.</summary>
public sealed class ClanStandingBar : Component
{
    private const float EmblemSize = 40, ButtonWidth = 168;

    private ClanEmblem _emblem = null!;
    private Label _label = null!, _name = null!, _alone = null!;

    public Button Attacks { get; private set; } = null!;
    public Button Create { get; private set; } = null!;
    internal GuardedButton Attributes { get; private set; } = null!;
    internal GuardedButton Leave { get; private set; } = null!;

    internal static ClanStandingBar Build(SceneObject on)
    {
        var skin = on.Skin();
        var bar = on.Add<ClanStandingBar>();
        var keys = on.Add<KeyGroup>();
        (keys.StopsAtEach, keys.IsLast) = (true, true);
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY) = (skin.Gap, AlignY.Middle);
        var who = on.Add("Who");
        // This part takes the width the buttons leave over, which pushes them to the right end.
        who.Add<LayoutItem>().ShareOfWidth = 1;
        bar._emblem = who.Emblem(EmblemSize);
        bar._emblem.Rect().At(new(0, 0.5f), Vector2.Zero, EmblemSize, EmblemSize);
        bar._label = who.Write("", skin.Small, name: "Label");
        // The texts begin at 52, the emblem's 40 and a gap of 12. The name below uses the same
        // inset, so both stay in line.
        bar._label.Rect().AlongTop(18, 3, EmblemSize + 12);
        bar._name = who.Write("", skin.Strong.At(17).In(skin.Gold), name: "Name");
        bar._name.ReadsMarkup = false;
        bar._name.Rect().AlongBottom(24, 1, EmblemSize + 12);
        bar._alone = who.WriteLong(on.Stage.Text("clans.alone"), skin.Body.In(skin.Soft), name: "Alone");
        bar._alone.AlignY = AlignY.Middle;
        bar._alone.Rect().Fill();
        bar.Attacks = on.LineButton("clans.button.attacks", "AttacksButton", icon: "horn");
        bar.Attacks.Object.Fix(ButtonWidth, skin.ButtonHeight);
        bar.Attributes = on.GuardedButton("clans.button.attr", "AttributesButton", "banner");
        bar.Attributes.Object.Fix(ButtonWidth, skin.ButtonHeight);
        bar.Leave = on.GuardedButton("clans.button.leave", "LeaveButton", "exit");
        bar.Leave.Object.Fix(ButtonWidth, skin.ButtonHeight);
        bar.Create = on.LineButton("clans.button.create", "CreateButton", icon: "banner");
        // Wider than the others: 168 * 1.25 = 210.
        bar.Create.Object.Fix(ButtonWidth * 1.25f, skin.ButtonHeight);
        return bar;
    }

    /// <param name="own">The player's clan; null without one.</param>
    /// <param name="post">The player's post in it; null until it is known.</param>
    public void Show(ClanMessage? own, string? post = null)
    {
        // A null or empty post gives the plain wording. The post is escaped because this label
        // reads markup; the name below needs no escaping, as its label has markup turned off.
        _label.Text = string.IsNullOrEmpty(post) ? this.Text("clans.own") : this.Text("clans.own.post", Markup.Escape(post));
        ShowEmblem(own);
        _name.Text = own?.Name ?? "";
        // The label and the name share one condition and the text for the clanless has its
        // opposite, so the two faces, which lie in the same place, never show together.
        _label.Object.Active = _name.Object.Active = own is not null;
        _alone.Object.Active = own is null;
    }

    /// <summary>
    /// Null clears nothing by itself here: the emblem is handed null for both icon and code and
    /// decides what to show.
    /// </summary>
    public void ShowEmblem(ClanMessage? own) => _emblem.ShowClan(own?.Icon, own?.IconCode);
}
