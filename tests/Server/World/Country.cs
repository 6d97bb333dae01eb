using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>A whole country with one player's hero in it.</summary>
public sealed class Country : IDisposable
{
    public Country()
    {
        World.AddRules();
        Visitor = new(World);
    }

    public Together Game { get; } = new();
    public World World => Game.World;
    public Visitor Visitor { get; }
    public Hero Hero => Visitor.Hero;

    /// <summary>The box with the last refusal.</summary>
    public string Refusal => Visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Last().Message!;

    public void Dispose() => Game.Dispose();

    /// <summary>Changes the world within a turn, as requests do.</summary>
    public void Change(Action change)
    {
        World.Post(change);
        Game.Run();
    }

    public void GoTo(int place) => Change(() => World.Part<PlacesPart>().Enter(Hero, place));

    /// <summary>Sleeps until a while after six in the morning.</summary>
    public void WaitForMorning() => Game.Pass(TimeSpan.FromHours(24) - World.LocalNow.AddHours(-7).TimeOfDay);

    public (bool Success, string? Words) Ask(short request, object? message, short response) =>
        Visitor.Ask<BooleanStringMessage>(request, message, response) is var answer ? (answer.Success, answer.Message) : default;
}
