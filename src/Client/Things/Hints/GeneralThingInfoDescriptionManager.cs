/*
 * Turns the two kinds of hint answers, for plain things and for recipes, into descriptions stored
 * under the id of the thing.
 */
namespace Ostrel.Client.Things;

/// <summary>Knows all kinds of things that the player has asked about.</summary>
public sealed class GeneralThingInfoDescriptionManager : AbstractIntKeyCacheManager<IGeneralThingInfoDescription>
{
    protected override short[] GetResponseIds() => [GENERAL_THING_HINT_RESPONSE, GENERAL_RECIPE_HINT_RESPONSE];

    protected override void ParseResponse(object msg, out int key, out IGeneralThingInfoDescription value)
    {
        // Whatever is not a plain thing is cast to a recipe, so a further id in GetResponseIds
        // needs its own branch here.
        value = msg is GeneralThingInfoMessage thing ? new GeneralThingInfoDescription(thing) : new GeneralPrescriptionInfoDescription((GeneralPrescriptionInfoMessage)msg);
        key = value.ThingId;
    }

    protected override void SendGetDescriptionRequest(int key) => Connection.SendRequest(new GeneralThingHintRequest(key));
}
