/*
 * Turns all pieces of the skin into one page of pictures with a sprite for each, and adds the
 * views and the tables to the same package. Make first measures how far each piece paints beyond
 * its control, then reserves that much on the page, arranges it, and writes sprites from the
 * places found. Pieces and rooms are matched by position, so their order must stay the same
 * throughout.
 */
namespace Ostrel.ContentBuilder.Skin;

/// <summary>Every frame, button and mark of the interface, and the tables of its colours, lengths and letters.</summary>
sealed class SkinRecipe : IRecipe
{
    private const string Page = "frames";
    /// <summary>
    /// Goes to the page and into each sprite alike, so that both name the same sizes.
    /// </summary>
    private static readonly float[] Scales = [1, 1.5f, 2, 3];
    /// <summary>
    /// Each name is both the file in content/skin and the asset in the package.
    /// </summary>
    private static readonly string[] Tables = ["materials", "colours", "lengths", "letters"];

    public string Name => "skin/skin";
    public string[] Inputs => ["content/skin", Views.Folder, .. PicturePage.Sources, "faces"];
    public Shelf Shelf => Shelf.First;

    public static readonly SkinPiece[] Pieces = [.. Surfaces.Pieces, .. Buttons.Pieces, .. Choices.Pieces, .. Bars.Pieces, .. Cells.Pieces, .. Marks.Pieces, .. Emblem.Pieces, .. Guides.Pieces, .. ClanBanner.Pieces];

    public void Make(PackageWriter to, Quality quality)
    {
        var page = new PicturePage();
        // Pieces are drawn on several threads here, so a drawing must not change shared state.
        // AsOrdered keeps each room beside its piece for Zip.
        var rooms = Pieces.AsParallel().AsOrdered().Select(RoomAround).ToArray();
        foreach (var (piece, room) in Pieces.Zip(rooms))
            page.Add(piece.Name, piece.Width + room.Left + room.Right, piece.Height + room.Top + room.Bottom, (canvas, place) =>
                piece.Draw(canvas, Layout.Box(place.Left + room.Left, place.Top + room.Top, piece.Width, piece.Height)));

        // Only after the last Add, since the places depend on all sizes.
        var places = page.Arrange();
        foreach (var (piece, room) in Pieces.Zip(rooms))
            to.Add(SpriteOf(piece, room, places[piece.Name]));
        page.Save(to, Page, Scales);
        Views.AddTo(to);

        foreach (var table in Tables)
            to.Add(table, AssetType.Table, SheetJson.Write(Sheet.Read($"content/skin/{table}.tsv")));
    }

    /// <summary>
    /// The rectangle includes the room, while the cuts hold the margin alone.
    /// </summary>
    private static Asset SpriteOf(SkinPiece piece, SKRectI room, SKRectI place) => new(piece.Name, AssetType.Sprite, Page)
    {
        Scales = Scales,
        Rect = [place.Left, place.Top, place.Width, place.Height],
        Cuts = piece.Margin == 0 ? null : [piece.Margin, piece.Margin, piece.Margin, piece.Margin],
        Outside = room == SKRectI.Empty ? null : [room.Left, room.Top, room.Right, room.Bottom],
    };

    /// <summary>How far shadow and glow reach on each side, in even units.</summary>
    private static SKRectI RoomAround(SkinPiece piece)
    {
        // What reaches farther than this falls off the trial surface and is not counted.
        const int most = 48;
        using var surface = SKSurface.Create(new SKImageInfo(piece.Width + 2 * most, piece.Height + 2 * most, SKColorType.Rgba8888, SKAlphaType.Premul));
        piece.Draw(surface.Canvas, Layout.Box(most, most, piece.Width, piece.Height));
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        // Counts the empty pixels on each side. Starting at 48 keeps the room at zero for a piece
        // that stays inside its box or paints nothing.
        int left = most, top = most, right = most, bottom = most;
        var rgba = pixels.GetPixelSpan();
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
                if (rgba[(y * pixels.Width + x) * 4 + 3] > 0)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Min(right, pixels.Width - 1 - x), Math.Min(bottom, pixels.Height - 1 - y));
        // Rounds up to even, which is still whole pixels at scale 1.5: 46 free means a reach of 2
        // and stays 2, 45 means 3 and becomes 4.
        static int Room(int free) => (most - free + 1) / 2 * 2;
        return new SKRectI(Room(left), Room(top), Room(right), Room(bottom));
    }
}
