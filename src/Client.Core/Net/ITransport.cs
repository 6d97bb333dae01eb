namespace Ostrel.Client;

/// <summary>An outcome: of connecting (did it succeed?) or of a connection's end (was it an error?), with a text for the log.</summary>
public delegate void StatusAction(bool success, string? message);

/// <summary>One received message; null when its frame had no body.</summary>
public delegate void ProcessMessageCallback(short responseId, byte callbackId, object? message);

/// <summary>One attempt to reach the server, and the connection that comes of it. The callbacks arrive on any thread.</summary>
public interface ITransport
{
    /// <summary>Starts connecting and returns. <see cref="ConnectCallback"/> gets exactly one outcome.</summary>
    void Connect();

    bool IsConnected();
    void SendData(BaseRequest request);
    void Disconnect();

    StatusAction? ConnectCallback { get; set; }
    ProcessMessageCallback? ProcessMessageCallback { get; set; }
    StatusAction? DisconnectCallback { get; set; }
}
