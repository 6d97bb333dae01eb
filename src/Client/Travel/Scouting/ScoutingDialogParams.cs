using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>What the scouting window shows: who is at a place, and what there is to win.</summary>
public sealed class ScoutingDialogParams(ScoutingDialogParams.ShowDialogType showType)
{
    /// <summary>Before an attack, or only to look.</summary>
    public enum ShowDialogType { Attack, View }

    public ShowDialogType ShowType => showType;

    /// <summary>A count of 0 is not known.</summary>
    public List<RaceInfo> Monsters { get; init; } = [];
    public double Rating { get; init; }
    public int Exp { get; init; }
    public float Cash { get; init; }
    public UserRowInfoMessage? Opponent { get; init; }
    /// <summary>The opponent's.</summary>
    public List<UserRowInfoMessage> Teammates { get; init; } = [];

    /// <summary>Companions who stand here with the hero, and fight beside him.</summary>
    public List<UserRowInfoMessage> Friends { get; init; } = [];

    /// <summary>The hero's figure, of which the dialog shows a double.</summary>
    public AbstractCharacter? Hero { get; init; }

    public static ScoutingDialogParams Of(ScoutingResponseMessage message, AbstractCharacter? hero) => new(ShowDialogType.Attack)
    {
        Monsters = message.Monsters, Rating = message.Rating, Exp = message.Exp, Cash = message.Cash, Opponent = message.Opponent, Hero = hero,
        Teammates = message.Opponent is null ? [] : message.Teammates, Friends = message.Opponent is null ? message.Teammates : [],
    };
}
