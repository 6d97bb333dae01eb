using System.Globalization;
using System.Text;

namespace Ostrel.Client;

/// <summary>How numbers, dates and times are written, for each language. The program runs without the system's own formats.</summary>
public sealed partial class ResourceStrings
{
    private const long MillisecondsInMinute = 60_000, SecondsInMinute = 60, MinutesInHour = 60, MinutesInDay = 24 * MinutesInHour;
    private static readonly int[] DECLINATION_CASES = [2, 0, 1, 1, 1, 2];

    private bool IsRussian => GameSettings.ClientLanguage == "ru";

    /// <summary>A number for people: whole ones without decimals, others with two.</summary>
    public static string FloatToString(float value)
    {
        var rounded = Math.Round(value * 100.0) / 100;
        return rounded.ToString(Math.Abs(rounded - Math.Truncate(rounded)) < 0.01 ? "0" : "0.00", CultureInfo.InvariantCulture);
    }

    /// <summary>Real money: "2,999.00 RUB" and "1.99 USD", in Russian "2999 ₽" and "1,99 USD".</summary>
    public string PaymentToString(decimal price, string currencyCode)
    {
        if (!IsRussian) return string.Create(CultureInfo.InvariantCulture, $"{price:n2} {currencyCode}");
        var amount = price.ToString(price == decimal.Truncate(price) ? "0" : "0.00", CultureInfo.InvariantCulture).Replace('.', ',');
        return $"{amount} {(currencyCode == "RUB" ? "₽" : currencyCode)}";
    }

    /// <summary>"21 December 2026".</summary>
    public string DateToString(DateTime date) => $"{date.Day} {GetString($"initialize_game.months.month{date.Month}")} {date.Year}";

    /// <summary>Minutes and seconds: "4:07".</summary>
    public static string ClockToString(long seconds) => $"{seconds / SecondsInMinute}:{seconds % SecondsInMinute:00}";

    /// <summary>Days, hours and minutes in words, at least one minute. Begins with a blank.</summary>
    public string GetTimeSpanMessage(long milliseconds)
    {
        var minutes = Math.Max(1, milliseconds / MillisecondsInMinute);
        var message = new StringBuilder();
        Add(minutes / MinutesInDay, "declination.day");
        Add(minutes % MinutesInDay / MinutesInHour, "declination.hour");
        Add(minutes % MinutesInHour, "declination.minutes");
        return message.ToString();

        void Add(long number, string noun)
        {
            if (number > 0) message.Append($" {number} {Declination(number, noun)}");
        }
    }

    /// <summary>
    /// The noun that follows a number, without the number: "день", "дня", "дней". The texts are <paramref name="stringId"/>
    /// with "._1", "._2" and "._3".
    /// </summary>
    public string Declination(long number, string stringId)
    {
        var form = number % 100 is >= 5 and <= 19 ? 3 : DECLINATION_CASES[Math.Min(number % 10, 5)] + 1;
        return GetString($"{stringId}._{form}");
    }
}
