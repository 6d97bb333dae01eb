/*
 * Plain switches without change events: StateUpdates makes a whole new object from each user info
 * message, and UserData.Clear sets the reference to null.
 */
namespace Ostrel.Client;

/// <summary>What the player prefers and the server remembers.</summary>
public sealed class OstrelUserSettings
{
    public bool MoveBydoubleclick { get; set; }
    public bool PhaseAutocomplete { get; set; }
    public bool ShowCommonMsg { get; set; }
    public bool ShowClanMsg { get; set; }
    public bool ShowHint { get; set; }
    public bool ShowInfoMsg { get; set; }
    public bool ShowPrivateMsg { get; set; }
    public bool ShowSysMsg { get; set; }
    public bool DisableTutorial { get; set; }
}
