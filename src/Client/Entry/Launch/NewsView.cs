/*
 * Builds a news plate in the lower left corner, hidden until Show fills it, and lets the player
 * open and shut it. Show makes the plate active but transparent and puts it 60 lower, then waits
 * for the picture; SlideIn raises it by the same 60 and fades it in. From then on Toggle and the
 * drag handler go through Animate, and _currentState tells them which way to go or that a movement
 * is still running.
 */
namespace Ostrel.Client.Entry;

/// <summary>
/// One piece of news. It slides in as high as a button, with its title only; a click or a drag upwards opens it.
/// </summary>
public sealed class NewsView : Component, IDragHandler
{
    private const float Seconds = 0.5f, PictureHeight = 112, Bottom = 14, Below = 60;

    private enum State { HeaderOnly, Full, Animation }

    private State _currentState;
    private SceneObject _arrow = null!, _more = null!;
    private Label _newsHeader = null!, _newsDescription = null!, _newsDate = null!;

    public Picture NewsImage { get; private set; } = null!;

    public static NewsView Build(SceneObject on)
    {
        var skin = on.Skin();
        var plate = on.Surface("plate", "News");
        plate.Rect().LowerLeft(skin.Margin, skin.Margin, FirstScreen.Column, skin.BigButtonHeight);
        var view = plate.Add<NewsView>();
        plate.Add<Button>().Clicked += view.Toggle;
        plate.Add<ButtonClickSound>();

        var inside = plate.Add("Inside");
        inside.Rect().Fill(new Edges(skin.Space, 0));
        // More lies below the head, outside a plate of button height; the mask hides it until
        // Animate makes the plate taller.
        inside.Add<Mask>();
        var head = inside.Add("Head");
        head.Rect().AlongTop(skin.BigButtonHeight);
        head.Show(skin.Icon("trophy"), "Icon").Rect().At(new(0, 0.5f), Vector2.Zero, 32, 32);
        view._newsHeader = head.Write("", skin.Strong, name: "Header");
        view._newsHeader.Rect().Fill(new Edges(44, 0, 30, 0));
        var arrow = head.Show(skin["chevron-up"], "Arrow");
        (arrow.Colour, view._arrow) = (skin.Gold, arrow.Object);
        arrow.Rect().At(new(1, 0.5f), Vector2.Zero, 16, 16);
        (arrow.Rect().Pivot, arrow.Rect().AnchoredPosition) = (new(0.5f), new(-8, 0));
        view.AddMore(inside);
        plate.Active = false;
        return view;
    }

    private void AddMore(SceneObject inside)
    {
        var skin = this.Skin();
        _more = inside.Add("More");
        _more.Rect().AlongTop(0, top: skin.BigButtonHeight);
        var lines = _more.Add<Column>();
        lines.Spacing = skin.Gap;
        _more.Add<SizeFitter>().Height = Fit.Preferred;
        NewsImage = _more.Add("Image").Add<Picture>();
        NewsImage.TakesInput = false;
        NewsImage.Object.Add<LayoutItem>().PreferredHeight = PictureHeight;
        NewsImage.Object.Show(skin["photo-frame"], "Frame").Rect().Fill();
        _newsDescription = _more.WriteLong("", skin.Body.At(14).In(skin.Soft), name: "Description");
        _newsDate = _more.Write("", skin.Small.In(skin.Gold), name: "Date");
    }

    /// <param name="imageUrl">A picture on the web, if there is one. The panel comes when it is there, or without it.</param>
    public void Show(string header, string text, string? imageUrl, DateTime date)
    {
        (_newsHeader.Text, _newsDescription.Text, _newsDate.Text) = (header, text, this.Resolve<ResourceStrings>().DateToString(date));
        Object.Active = true;
        Object.Need<Group>().Opacity = 0;
        // The move is relative: each lowering needs one SlideIn to take it back, or the plate
        // comes to rest in the wrong place.
        this.Rect().AnchoredPosition -= new Vector2(0, Below);
        // An address that is null, relative or of another scheme, such as file, is not loaded.
        if (Uri.TryCreate(imageUrl, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            new SingleImageLoader(NewsImage).RemoteLoad(imageUrl, SlideIn, _ => SlideInWithoutPicture());
        else SlideInWithoutPicture();
    }

    public void Toggle()
    {
        // During State.Animation neither branch applies, so a click then is dropped and two size
        // changes can't overlap.
        if (_currentState == State.HeaderOnly) Animate(State.Full);
        else if (_currentState == State.Full) Animate(State.HeaderOnly);
    }

    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e) { }

    void IDragHandler.OnDragEnd(PointerEvent e)
    {
        var up = e.At.Y - e.PressedAt.Y;
        // Pressed at 100 and released at 140 gives 40, which opens a shut plate; -40 shuts an open
        // one, and 0 does nothing.
        if (up > 0 && _currentState == State.HeaderOnly || up < 0 && _currentState == State.Full) Toggle();
    }

    private void SlideInWithoutPicture()
    {
        NewsImage.Object.Active = false;
        SlideIn();
    }

    private void SlideIn()
    {
        // The picture may arrive after the view is gone.
        if (!this.IsAlive()) return;
        Object.MoveTo(this.Rect().AnchoredPosition + new Vector2(0, Below), Seconds);
        Object.FadeTo(1, Seconds);
    }

    private void Animate(State to)
    {
        _currentState = State.Animation;
        _arrow.TurnBy(new(0, 0, 180), Seconds);
        // More is measured now because its height follows the text: at 200 the open plate is the
        // button height plus 214, the shut one just the button height.
        var height = this.Skin().BigButtonHeight + (to == State.Full ? _more.Rect().Height + Bottom : 0);
        Object.SizeTo(this.Rect().Size with { Y = height }, Seconds).Then(() => _currentState = to);
    }
}
