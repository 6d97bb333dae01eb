using System.Net;

namespace Ostrel.Client;

/// <summary>The proxy that the system names, for all but this machine: no proxy finds the way to a world that lies here.</summary>
public sealed class ProxyOutside : IWebProxy
{
    private readonly IWebProxy _system = HttpClient.DefaultProxy;

    public ICredentials? Credentials
    {
        get => _system.Credentials;
        set => _system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => _system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || _system.IsBypassed(host);
}
