/*
 * Lays a SimplePage out as a column of labels and buttons in a scroll area. Build makes the frame
 * once and sets the fields that all else relies on. After that ShowLoading shows the indicator in
 * place of the text, and Show or Say brings the text back with new rows. Followed links are only
 * reported through LinkFollowed; the subscriber loads them and calls back in.
 */
using System.Globalization;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Pages;

/// <summary>A sheet of paper with a web page on it. Links that stand alone are buttons; others are underlined in their text.</summary>
public sealed class PageView : Component
{
    private const float Compass = 64, Padding = 8;

    private SceneObject _text = null!, _loading = null!;
    private ScrollArea _scroll = null!;

    public event Action<Uri>? LinkFollowed;

    public static PageView Build(SceneObject on)
    {
        var skin = on.Skin();
        var paper = on.Surface("paper", "Page");
        paper.Rect().Fill();
        var view = paper.Add<PageView>();
        view._scroll = paper.Scroll();
        // The column inside adds Padding again, so the insets are that much smaller and the text
        // still starts at skin.Wide and skin.Space.
        view._scroll.Object.Parent!.Rect().Fill(new Edges(skin.Wide - Padding, skin.Space - Padding, Padding, skin.Space - Padding));
        view._text = view._scroll.Content!.Object;
        var rows = view._text.Add<Column>();
        (rows.Spacing, rows.Padding) = (10, new(Padding));
        view._text.Add<SizeFitter>().Height = Fit.Preferred;

        view._loading = paper.Add("Loading");
        view._loading.Rect().Middle(300, 120);
        view._loading.LoadingIndicator(Compass).Rect().Upper(0, Compass, Compass);
        view._loading.Write(on.Stage.Text("gui.webportal.loading"), skin.Paper, AlignX.Middle).Rect().AlongBottom(24);
        return view;
    }

    /// <summary>
    /// The old rows stay, hidden, until Show empties them.
    /// </summary>
    public void ShowLoading() => (_loading.Active, _scroll.Object.Parent!.Active) = (true, false);

    /// <summary>
    /// The text is read as markup, so words from elsewhere must be escaped by the caller. With no
    /// links on the page, its label gets no PageLinks.
    /// </summary>
    public void Say(string text) => Show(new([new(EPagePart.Text, text)], []));

    public void Show(SimplePage page)
    {
        (_loading.Active, _scroll.Object.Parent!.Active) = (false, true);
        _text.Empty();
        foreach (var part in page.Parts) Add(part, page.Links);
        _scroll.Offset = Vector2.Zero;
    }

    private void Add(PagePart part, IReadOnlyList<Uri> links)
    {
        var skin = this.Skin();
        // The text of a lone link comes raw and is escaped here. Other parts already hold tags
        // from SimplePage.Read, and escaping them again would show those tags as words.
        if (part.Link is { } target)
        {
            var button = _text.Button(Markup.Escape(part.Text), name: "Link");
            button.Object.Add<LayoutItem>().PreferredHeight = skin.ButtonHeight;
            button.Clicked += () => LinkFollowed?.Invoke(target);
            return;
        }
        var label = _text.WriteLong(part.Kind == EPagePart.Item ? $"•  {part.Text}" : part.Text, part.Kind == EPagePart.Heading ? skin.Letters("card-name") : skin.Paper);
        // Link numbers count through the whole page, not through one text: a click on "<link=2>"
        // follows links[2], whichever label holds it.
        if (links.Count > 0) label.Object.Add<PageLinks>().Follow = link => LinkFollowed?.Invoke(links[link]);
    }

    /// <summary>Lets the links inside a text be clicked.</summary>
    private sealed class PageLinks : Component, IClickHandler, IPointerShaper
    {
        public Action<int> Follow { get; set; } = null!;

        PointerShape IPointerShaper.Shape => LinkAt(Stage.Service<PointerSystem>().At) is null ? PointerShape.Arrow : PointerShape.Hand;

        void IClickHandler.OnClick(PointerEvent e)
        {
            if (LinkAt(e.At) is { } link) Follow(int.Parse(link, CultureInfo.InvariantCulture));
        }

        /// <summary>
        /// Needs the label to be on the same object already, so add this component only after the
        /// text is written.
        /// </summary>
        protected override void OnCreated() => Object.Get<Label>()!.TakesInput = true;

        private string? LinkAt(Vector2 at) => Object.Get<Label>()!.LinkAt(at);
    }
}
