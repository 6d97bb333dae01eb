/*
 * Checks how ResourceStrings turns keys, numbers and spans of time into text. The constructor
 * writes a language package, starts the client, looks at the built-in texts and then loads the
 * package, so a test begins with the external texts in place.
 */
using Ostrel.Client;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content;

public sealed class TextTests : IDisposable
{
    private readonly TestClient _client = new();

    public TextTests()
    {
        TestContent.WritePackage(Path.Combine(_client.Settings.DataFolder, "files/languages/lang_en.assetbundle"), to =>
        {
            to.Main = "lang_en";
            to.Add("lang_en", AssetType.Texts, """
                [{"Key":"declination.day._1","Value":"день"},{"Key":"declination.day._2","Value":"дня"},{"Key":"declination.day._3","Value":"дней"},
                 {"Key":"declination.hour._1","Value":"час"},{"Key":"declination.minutes._1","Value":"минута"},{"Key":"declination.minutes._3","Value":"минут"},
                 {"Key":"greeting","Value":"Hail, {0}!"},{"Key":"broken","Value":"Hail, {1}!"},
                 {"Key":"initialize_game.autoupdatesystem.finished","Value":"Done"},{"Key":"preloader_hints.1","Value":"Eat."}]
                """u8.ToArray());
        });
        var read = false;
        _client.Start();
        // Before the package is read this key has its built-in text, which the package later
        // replaces with "Done", and there are no hints yet.
        Assert.Equal("Ready", Texts.GetString("initialize_game.autoupdatesystem.finished"));
        Assert.Equal("", Texts.GetPreloaderHint());
        Texts.InitializeExternalStringResources(_ => read = true);
        _client.Until(() => read);
    }

    private ResourceStrings Texts => _client.Get<ResourceStrings>();

    /// <summary>
    /// The last digit decides: 1 takes _1, 2 to 4 take _2, the rest _3. Numbers ending in 11 to 14
    /// are the exception and take _3, so 21 gives день but 111 gives дней.
    /// </summary>
    [Theory]
    [InlineData("день", 1, 21, 101, 131)]
    [InlineData("дня", 2, 3, 4, 22, 104)]
    [InlineData("дней", 0, 5, 11, 12, 14, 19, 20, 25, 111)]
    public void A_noun_fits_its_number(string noun, params int[] numbers) =>
        Assert.All(numbers, number => Assert.Equal(noun, Texts.Declination(number, "declination.day")));

    [Theory]
    [InlineData("greeting", "Hail, Ann!")]
    [InlineData("nobody.wrote.this", "nobody.wrote.this")]
    [InlineData("initialize_game.autoupdatesystem.finished", "Done")]
    public void A_key_becomes_its_text(string key, string text) => Assert.Equal(text, Texts.GetString(key, "Ann"));

    [Fact]
    public void A_text_with_a_wrong_place_for_words_is_shown_as_it_is()
    {
        // {1} asks for a second argument where one was given, so formatting fails; the raw text is
        // shown and the error names the key.
        Assert.Equal("Hail, {1}!", Texts.GetString("broken", "Ann"));
        _client.ExpectError("broken");
        Assert.Equal("Eat.", Texts.GetPreloaderHint());
    }

    /// <summary>
    /// 90,061,000 ms is 1 day, 1 hour, 1 minute and 1 second, and the second is dropped. Parts that
    /// are zero are left out, but 30 seconds still count as one minute.
    /// </summary>
    [Theory]
    [InlineData(90_061_000, " 1 день 1 час 1 минута")]
    [InlineData(30_000, " 1 минута")]
    [InlineData(86_400_000 * 2L + 300_000, " 2 дня 5 минут")]
    public void A_span_of_time_is_told_in_words(long milliseconds, string words) => Assert.Equal(words, Texts.GetTimeSpanMessage(milliseconds));

    /// <summary>
    /// Decimals go when the value lies closer than 0.01 to a whole number. The float 2.01f is
    /// slightly less than 2.01 and becomes 2, while 0.01f keeps its decimals.
    /// </summary>
    [Theory]
    [InlineData(3, "3")]
    [InlineData(2.999f, "3")]
    [InlineData(2.5f, "2.50")]
    [InlineData(0.01f, "0.01")]
    [InlineData(2.01f, "2")]
    public void Numbers_have_two_decimals_or_none(float value, string text) => Assert.Equal(text, ResourceStrings.FloatToString(value));

    public void Dispose() => _client.Dispose();
}
