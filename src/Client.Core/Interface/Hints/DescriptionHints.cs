/*
 * Shows hints whose words the caller hands over, so the id plays no part. Each provider's own
 * ShowHint keeps the data in a field and then calls the inherited one with ids of 0; GetString
 * makes the text from that field through the static Describe.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public sealed record NameDescriptionDto(string Name, string? Description);

/// <summary>Explains by a name and a description that the caller has.</summary>
public sealed class SimpleNameDescriptionHintProvider(Stage stage) : SimpleTextHintProvider(stage)
{
    private const int ShortestDescription = 4;

    private NameDescriptionDto? _dto;

    public SceneObject? ShowHint(NameDescriptionDto? description, Vector2 position, SceneObject? source)
    {
        if (description is null) return null;
        _dto = description;
        return ShowHint(EHintType.NAME_DESCRIPTION, 0, 0, position, source);
    }

    protected override string GetString(int id) => _dto is null ? "" : Describe(_dto);

    /// <summary>
    /// A null description, or one under 4 characters once trimmed, leaves the name alone: " abc "
    /// counts 3 and is dropped. Neither part is escaped here, so markup in them stays markup.
    /// </summary>
    public static string Describe(NameDescriptionDto what) =>
        $"<align=\"center\"><b>{what.Name}</b>{(what.Description?.Trim().Length >= ShortestDescription ? $"<br><br>{what.Description}" : "")}";
}

/// <summary>The words that came with a gift, and their author. Markup in them is shown as text.</summary>
public sealed class GiftHintProvider(Stage stage) : SimpleTextHintProvider(stage)
{
    private GiftDescription? _description;

    public SceneObject? ShowHint(GiftDescription? description, Vector2 position, SceneObject? source)
    {
        if (description is null) return null;
        _description = description;
        return ShowHint(EHintType.GIFT, 0, 0, position, source);
    }

    protected override string GetString(int id) => _description is null ? "" : Describe(_description);

    public static string Describe(GiftDescription gift) =>
        $"<align=\"center\">{Plain(gift.Description)}<br><br><align=\"right\"><size=90%><i><b>{Plain(gift.Login)}</b>, {Plain(gift.Date)}";

    /// <summary>
    /// Null becomes an empty text, so a missing author or date leaves the layout intact.
    /// </summary>
    private static string Plain(string? text) => Markup.Escape(text ?? "");
}
