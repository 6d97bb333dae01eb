namespace Ostrel.Client;

/// <summary>What all transports share: the callbacks, and how a received frame becomes a message.</summary>
public abstract class BaseTransport(Log log) : ITransport
{
    public abstract void Connect();
    public abstract bool IsConnected();
    public abstract void SendData(BaseRequest request);
    public abstract void Disconnect();

    public StatusAction? ConnectCallback { get; set; }
    public ProcessMessageCallback? ProcessMessageCallback { get; set; }
    public StatusAction? DisconnectCallback { get; set; }

    protected Log Log => log;

    /// <summary>
    /// Decodes a frame and hands it on. What cannot be decoded is logged, by its id only: bodies may hold keys and
    /// passwords. Gives the error, if there was one.
    /// </summary>
    protected Exception? Process(in Frame frame, bool hasBody)
    {
        try
        {
            var type = ResponseMap.GetTypeById(frame.Id);
            if (type is null)
            {
                log.Warning($"Unknown response {frame.Id}");
                return null;
            }
            if (!hasBody && !PBSerializator.MayBeEmpty(type)) log.Warning($"Response {frame.Id} lacks its body");
            ProcessMessageCallback?.Invoke(frame.Id, frame.CallbackId, hasBody ? PBSerializator.Read(type, frame.Body) : null);
            return null;
        }
        catch (Exception error)
        {
            log.Exception(error, $"Error handling response {frame.Id}");
            return error;
        }
    }
}
