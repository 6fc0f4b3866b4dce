/*
 * Holds the alliance's dealings with its shared lists: trial progress, challenge standings, help
 * requests, notifications and applications. The lookups search these lists and give null, or 0
 * points, when nothing matches. Questions about unanswered help go to the alliance service, while
 * added notifications are stored here first and then announced.
 */
namespace Solvane.GameModel.Data;

/// <content>What the members do together.</content>
public partial class Alliance
{
    /// <summary>
    /// The transaction comes before the target subtype here, but the subtype goes into the progress
    /// object and the transaction only into AddTo.
    /// </summary>
    public void AddTrialProgress(
        TrialSource source,
        int progress,
        bool primaryRealm,
        string? targetRaceSubtype,
        TrialTransaction? transaction,
        string? targetSubtype) =>
        new TrialProgress(source, progress, primaryRealm, targetRaceSubtype, targetSubtype).AddTo(trials, true, transaction);

    public ChallengePosition? GetChallengePosition(Challenge challenge) => GetChallengePosition(challenge.UniqueId);

    public ChallengePosition? GetChallengePosition(long challengeUid) => challengePositions.Find(one => one.Challenge == challengeUid);

    public long GetChallengePoints(Challenge challenge) => GetChallengePoints(challenge.UniqueId);

    public long GetChallengePoints(long challengeUid) => GetChallengePosition(challengeUid)?.Points ?? 0;

    public AllianceHelpRequest? GetAllianceHelpById(long assistId) => helpRequests.Find(request => request.Id == assistId);

    /// <summary>Whether a member has something to do with the alliance's requests for help.</summary>
    public bool HasHelpRequests(IPlayer? player) =>
        player != null
        && player.GetAllianceUid() > 0
        && UID.HasUniqueId()
        && player.GetAllianceUid() == GetUniqueId()
        && helpRequests.Count > 0
        && HasUnansweredHelp(player);

    /// <summary>
    /// Gives false when no alliance service is registered. With a service, the player must be a
    /// Player, or the cast throws.
    /// </summary>
    public bool HasUnansweredHelp(IPlayer player) =>
        SharedPlayerUtils.GetServiceNoErrors<IAllianceService>()?.HasUnansweredHelp(this, (Player)player) == true;

    /// <summary>
    /// Each call removes at most one notification, so the list stays within its room only if it was
    /// within it before.
    /// </summary>
    public void AddNotification(Notification notification)
    {
        notifications.Add(notification);
        SharedPlayerUtils.GetServiceNoErrors<IAllianceService>()?.FireNotificationEvent(notification);
        if (notifications.Count <= InboxRoom.OfAlliance)
            return;
        // The new notification is already in the list, so it is among those weighed for removal.
        Notification oldest = InboxRoom.FindReplaced(notifications)[0];
        notifications.Remove(oldest);
        // Set before the event is raised, so that listeners see the removed notification under the
        // alliance category.
        oldest.category = NotificationCategory.Alliance;
        SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateRemoved(oldest)));
    }

    /// <summary>What a player has asked for, as long as nobody has answered.</summary>
    public AllianceApplication? GetOpenApplication(long playerUid) => applications.Find(one => one.Sender == playerUid && !one.Declined);

    /// <summary>The same one can come twice: with the alliance, and by itself.</summary>
    public void AddHelpRequest(AllianceHelpRequest request)
    {
        // The first copy stays; a later one with the same id is dropped, not merged.
        if (GetAllianceHelpById(request.Id) == null)
            helpRequests.Add(request);
    }

    public void RemoveHelpRequest(long helpRequestId) => helpRequests.RemoveAll(request => request.Id == helpRequestId);
}
