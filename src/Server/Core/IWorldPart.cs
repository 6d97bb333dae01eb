namespace Ostrel.Server;

/// <summary>
/// A subject of the world's rules, in a folder that has the same name as the client's half of it. All of its methods and answers run on the
/// world's own thread, one after another, so nothing in it needs a lock.
/// </summary>
public interface IWorldPart
{
    /// <summary>Says which requests this part answers. Called once.</summary>
    void Answer(RequestTable requests) { }

    /// <summary>Called when a character has entered the world, after the answer to its login.</summary>
    void Arrived(Player player) { }

    /// <summary>Called when a character has left, whether it said goodbye or its connection was lost.</summary>
    void Left(Player player) { }

    /// <summary>All that was due at this moment has happened, but nothing has been sent yet: the last chance to say more.</summary>
    void TurnEnds() { }
}
