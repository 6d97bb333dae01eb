/*
 * Gives the dialog factory a short call for either artefact dialog; the one for creating takes the
 * operation as its parameter.
 */
namespace Ostrel.Client.Things;

public static class ArtDialogs
{
    /// <param name="operation">A number of <see cref="ArtefactConsts"/>.</param>
    public static CreateArtDialog ShowCreateArtDialog(this DialogFactory dialogs, int operation) => dialogs.Show<CreateArtDialog, int>(operation);

    public static ArtInfoDialog ShowArtInfoDialog(this DialogFactory dialogs) => dialogs.Show<ArtInfoDialog, object?>(null);
}
