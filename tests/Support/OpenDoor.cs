using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>Lets every player in by a number alone, for tests of what comes after signing in.</summary>
public sealed class OpenDoor : IWorldPart
{
    public static BaseRequest Enter(int userId) => new EnterRequest(userId);

    public void Answer(RequestTable requests) =>
        requests.OnGuest<LoginRequestMessage>(LOGIN_REQUEST, (player, login, _) => player.Enter(login.UserId));

    private sealed class EnterRequest(int userId) : BaseRequest(LOGIN_REQUEST)
    {
        public override object GenerateMessage() => new LoginRequestMessage("", "", userId);
    }
}
