using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>
/// Pages and files of the local world. Requests arrive on any thread; what concerns the game's rules goes through
/// <see cref="World.Post"/>.
/// </summary>
public interface IWebPart
{
    void Map(IEndpointRouteBuilder routes);
}
