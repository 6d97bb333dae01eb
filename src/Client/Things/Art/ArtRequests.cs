namespace Ostrel.Client.Things;

/// <summary>Asks what the workshop can do for this hero now.</summary>
public sealed class ArtefactAviableButtonsRequest() : BaseRequest(ARTEFACT_AVIABLE_BUTTONS_REQUEST);

/// <summary>Asks which of the hero's artefacts could be raised or reforged.</summary>
/// <param name="operation">A number of <see cref="ArtefactConsts"/>.</param>
public sealed class ArtefactListForOperationRequest(int operation) : BaseRequest(ARTEFACT_LIST_FOR_OPERATION_REQUEST, new SingleIntMessage(operation));

/// <summary>Asks for the points and limits of an artefact.</summary>
/// <param name="what">The kind of a new one, or the number of one that the hero has.</param>
public sealed class ArtefactInfoRequest(int operation, int what, int level) : BaseRequest(ARTEFACT_INFO_REQUEST, new ThreeIntMessage(operation, what, level));

/// <summary>Orders the work.</summary>
/// <param name="info">With the points as the player has handed them out.</param>
public sealed class CreateArtRequest(int operation, string name, ArtefactInfoResponseMessage info, int what) : BaseRequest(RequestOf(operation))
{
    public override object GenerateMessage() => new ArtefactCreateRequestMessage(info.ThingSubtype, info.Level, wantCredit: false)
    {
        Strength = info.Strength, Dexterity = info.Dexterity, Constitution = info.Constitution, Intelligence = info.Intelligence,
        Wisdom = info.Wisdom, Reaction = info.Reaction, Luck = info.Luck,
        HeadArmor = info.HeadArmor, BodyArmor = info.BodyArmor, LeftHandArmor = info.LeftHandArmor, RightHandArmor = info.RightHandArmor, LegsArmour = info.LegsArmour,
        Wmp = info.Wmp, Bmp = info.Bmp, Amp = info.Amp, Energy = info.Energy,
        Name = name, InventoryId = what,
    };

    private static short RequestOf(int operation) => operation switch
    {
        ArtefactConsts.OPERATION_CREATE_ART => ARTEFACT_CREATE_REQUEST,
        ArtefactConsts.OPERATION_RESHOE_ART => ARTEFACT_RESHOE_REQUEST,
        ArtefactConsts.OPERATION_UPDATE_ART => ARTEFACT_UPDATE_REQUEST,
        _ => 0,
    };
}
