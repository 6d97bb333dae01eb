namespace Ostrel.Server;

/// <summary>The server's end of a connection. Sending never waits for the network.</summary>
internal interface ILine
{
    void Send(byte[] frame);

    /// <summary>Closes the connection, after what was sent before.</summary>
    void Close();
}
