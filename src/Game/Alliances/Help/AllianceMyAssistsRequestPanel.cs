/*
 * Supplies AssistsWindow with the player's own unfinished requests when the window is enabled, and
 * adds a row when a HelpRequested event brings another.
 */
namespace Solvane.Game.Alliances;

/// <summary>What the player has asked their allies for, and who has answered.</summary>
public sealed class AllianceMyAssistsRequestPanel : AssistsWindow
{
    [Wired] private ComponentMyAssistsRequestPanel assistTemplate = null!;

    /// <summary>
    /// Without a player or an alliance the list is empty. Item requests are complete by the
    /// quantity given, others by the number of helpers.
    /// </summary>
    protected override IEnumerable<AllianceHelpRequest> FindRequests() =>
        Player.GetCurrentPlayer() is { NetworkAlliance: { } alliance } player
            ? alliance.helpRequests.Where(one => one.Player == player.UniqueId && !AbstractComponentAllianceAssist.IsComplete(one))
            : [];

    protected override AbstractComponentAllianceAssist FindTemplate(AllianceHelpRequest request) => assistTemplate;

    protected override void OnAllianceEvent(AllianceEventArgs args)
    {
        base.OnAllianceEvent(args);
        // The lookup by id keeps a request that already has a row from getting a second one.
        if (args is AllianceHelpRequestEventArgs { EventType: AllianceEventType.HelpRequested, request: { } asked }
            && GetAllianceAssistPanel(asked.Id) == null)
            AddAssist(asked);
    }
}
