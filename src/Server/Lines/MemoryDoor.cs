namespace Ostrel.Server;

/// <summary>Lets tests in without a network: the same bytes, handed over inside the caller's own call.</summary>
public sealed class MemoryDoor(World world)
{
    /// <summary>Takes the other end of a client's line. False while lines are refused.</summary>
    public bool Connect(MemoryLine line)
    {
        if (world.Trouble.RefuseLines) return false;
        var state = new ReadStateObject(TcpDoor.Signature);
        var player = world.Connect(new Line(line));
        line.Received += bytes =>
        {
            if (!state.Feed(bytes, frame => world.Receive(player, frame))) player.HangUp();
        };
        line.Closed += () => world.Lose(player);
        line.Send(new byte[TcpDoor.Preamble]);
        return true;
    }

    private sealed class Line(MemoryLine line) : ILine
    {
        public void Send(byte[] frame) => line.Send(frame);
        public void Close() => line.Close();
    }
}
