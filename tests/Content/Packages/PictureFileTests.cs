/*
 * Writes pictures with PictureFile and reads them back, whole and by the band, then checks that
 * broken files are refused. The patterns in Pictures reach from one colour to noise, because a
 * packed format may lose pixels in one kind of picture and not in another.
 */
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content.Packages;

public class PictureFileTests
{
    /// <summary>
    /// Each function gives the colour for a pixel's running number. The glow repeats one byte four
    /// times: pixel 3 is 0x03030303.
    /// </summary>
    public static TheoryData<string, Func<int, uint>> Pictures => new()
    {
        { "one colour, longer than any run", _ => 0xFF102030 },
        { "clear", _ => 0 },
        { "gentle steps", i => 0xFF000000 | (uint)(i * 0x010101 & 0xFFFFFF) },
        { "a glow that fades", i => (uint)(i & 255) * 0x01010101 },
        { "noise", i => (uint)i * 2654435761 },
        { "two colours in turn", i => i % 2 == 0 ? 0xFFFFFFFF : 0xFF0000FF },
    };

    [Theory, MemberData(nameof(Pictures))]
    public void A_picture_comes_back_pixel_for_pixel(string what, Func<int, uint> pixel)
    {
        // Four bytes make a pixel. The height must cover two whole bands, or the slice below would
        // run out of the array.
        const int width = 61, height = 137, band = PictureFile.BandRows * width * 4;
        byte[] rgba = [.. Enumerable.Range(0, width * height).SelectMany(i => BitConverter.GetBytes(pixel(i)))];

        var file = PictureFile.Write(width, height, rgba);

        Assert.Equal((width, height), PictureFile.SizeOf(file));
        Assert.True(rgba.SequenceEqual(PictureFile.Read(file)), what);
        // Bands count from 0, so band 1 begins after the first band's bytes.
        Assert.True(rgba.AsSpan(band, band).SequenceEqual(PictureFile.ReadBand(file, 1)), what);
    }

    [Fact]
    public void A_picture_that_is_cut_off_or_claims_to_be_gigantic_is_refused()
    {
        // 40 × 40 pixels of 4 bytes are 6400 bytes.
        var file = PictureFile.Write(40, 40, [.. Enumerable.Range(0, 6400).Select(i => (byte)(i * 31))]);

        for (var length = 0; length < file.Length - 8; length += 7)
            Assert.Throws<PackageException>(() => PictureFile.Read(file[..length]));
        // Changes the array itself, so it has to come after the cuts, which need the sound file.
        file[4] = 0x7F;
        Assert.Throws<PackageException>(() => PictureFile.Read(file));
    }
}
