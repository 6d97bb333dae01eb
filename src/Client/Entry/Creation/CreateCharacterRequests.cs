namespace Ostrel.Client.Entry;

/// <summary>Asks whether the server has names to suggest.</summary>
public sealed class CheckPresentLoginsRequest() : BaseRequest<SingleBoolMessage>(TARVO3D_CHECK_PRESENT_LOGINS_REQUEST, TARVO3D_CHECK_PRESENT_LOGINS_RESPONSE);

/// <summary>Asks for a free name.</summary>
public sealed class GenerateRandomLoginsRequest(EGender gender) : BaseRequest(GENERATE_RANDOM_LOGIN_REQUEST, new SingleIntMessage((int)gender));

public sealed class CreateCharacterRequest(string gameKey, string deviceUid, NewHero hero)
    : BaseRequest(CREATE_CHARACTER_REQUEST, new CreateCharacterRequestMessage((int)hero.Race, hero.Login, (int)hero.Gender, (int)hero.RpgClass, gameKey, deviceUid));
