using System.Text.RegularExpressions;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Ostrel.Client.Pages;

/// <summary>A web page as the game shows it: headings, paragraphs and links, without looks or scripts.</summary>
/// <param name="Links">Where links inside the texts lead: each text names them by their number.</param>
public sealed partial record SimplePage(IReadOnlyList<PagePart> Parts, IReadOnlyList<Uri> Links)
{
    private const string Readable = "h1, h2, h3, :not(li) > p, li";

    public static SimplePage Read(string html, Uri address)
    {
        List<PagePart> parts = [];
        List<Uri> links = [];
        foreach (var element in new HtmlParser().ParseDocument(html).QuerySelectorAll(Readable))
        {
            var words = element.TextContent.Trim();
            if (words == "") continue;
            if (element.Children is [{ LocalName: "a" } only] && only.TextContent.Trim() == words && TargetOf(only) is { } target) parts.Add(new(EPagePart.Link, words, target));
            else parts.Add(new(element.LocalName switch { "p" => EPagePart.Text, "li" => EPagePart.Item, _ => EPagePart.Heading }, Read(element).Trim()));
        }
        return new(parts, links);

        string Read(INode node) => string.Concat(node.ChildNodes.Select(child => child switch
        {
            IText text => Markup.Escape(Blanks().Replace(text.Data, " ")),
            IElement { LocalName: "a" } link when TargetOf(link) is { } target => LinkTo(target, Read(link)),
            IElement { LocalName: "br" } => "<br>",
            IElement { LocalName: "b" or "strong" } => $"<b>{Read(child)}</b>",
            _ => Read(child),
        }));

        string LinkTo(Uri target, string text)
        {
            links.Add(target);
            return $"<link={links.Count - 1}><u>{text}</u></link>";
        }

        Uri? TargetOf(IElement link) => Uri.TryCreate(address, link.GetAttribute("href"), out var target) && target.Scheme is "http" or "https" ? target : null;
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}

public enum EPagePart { Heading, Text, Item, Link }

/// <param name="Text">With tags of <see cref="Markup"/>; on a link as it stands.</param>
/// <param name="Link">Where a link leads that stands alone.</param>
public sealed record PagePart(EPagePart Kind, string Text, Uri? Link = null);
