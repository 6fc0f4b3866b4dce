/*
 * Handles the player's ties to others: membership in an alliance, alignment, conversations,
 * notifications and preferences. Membership rests on allianceUID alone, while NetworkAlliance is
 * the alliance's data and can be null for a member, in which case RetrieveAlliance asks the
 * alliance's container. JoinAlliance and ExitAlliance therefore change the two together with rank
 * and join time. New conversations, new notifications and leaving an alliance are also reported to
 * IPlayerService where there is one.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    private const string ContestedTerritory = "alliance_territory_contested";

    [From("friends")] public readonly List<Friend> friends = [];
    [From("blocked_players")] public readonly List<BlockedPlayer> blockedPlayers = [];
    [From("conversations")] public readonly List<Conversation> conversations = [];
    [From("preferences")] public readonly List<Preference> preferences = [];
    [From("devices")] public readonly List<Device> devices = [];
    public readonly List<Notification> notifications = [];
    public readonly UniqueIdObject allianceUID = new();
    [From("alliance_join_ts")] public long AllianceJoinTime { get; set; }
    [From("alliance_mutiny_ts")] public long AllianceMutinyTime { get; set; }
    [From("alliance_rank")] public AllianceRank? AllianceRank { get; set; }
    [From("_alliance")] public Alliance? NetworkAlliance { get; set; }
    [From("_alliance_faction")] public int allianceFaction = -1;
    [From("_alliance_name")] public string? allianceName;
    [From("_alliance_tag")] public string? AllianceTag { get; set; }

    public bool HasAlliance() => allianceUID.HasUniqueId();

    public long GetAllianceUid() => allianceUID.GetUniqueId();

    public void JoinAlliance(Alliance alliance, string rank = "member")
    {
        NetworkAlliance = alliance;
        // HasAlliance and the alignment checks ask only this id, so setting NetworkAlliance alone
        // would not make the player a member.
        allianceUID.SetUniqueId(alliance.UID.GetUniqueId());
        AllianceRank = AllianceRank.Create(rank);
        AllianceJoinTime = TimerManager.GetServerTimeSeconds();
        // Challenges of alliances count again.
        InitChallenges();
    }

    /// <summary>Leaves the alliance and undoes what the player has with its members.</summary>
    public void ExitAlliance()
    {
        (NetworkAlliance, allianceName, AllianceTag) = (null, null, null);
        // From here on the player counts as having no alliance, so the steps below can't learn the
        // old one from NetworkAlliance or allianceUID.
        allianceUID.Reset();
        (AllianceMutinyTime, AllianceJoinTime, AllianceRank) = (0, 0, null);
        RecallAndReturnStationedUnits(ignoreRallies: true);
        RetractAllianceHelpRequests();
        RetractAllianceChallengeContrib();
        RecallInteractingMarches();
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.OnExitAlliance(this);
        // Reset also raises the counter's events, so listeners see the drop to 0; a player without
        // this counter gets none.
        counters.Get(ContestedTerritory)?.Reset();
        controller?.DropRallyCache();
    }

    /// <summary>The alliance as far as it is known; starts to fetch it when it is not.</summary>
    public Alliance? RetrieveAlliance()
    {
        // Loaded data is returned at once. With only an id the container is asked, and its answer
        // can be null, so callers must cope with that. Without an id the call itself is a mistake
        // and is logged.
        if (NetworkAlliance != null)
            return NetworkAlliance;
        if (HasAlliance())
            return GetAllianceContainer(GetAllianceUid())?.LookupAlliance();
        LogUtils.LogError("Player does not have alliance, but retrieve alliance called");
        return null;
    }

    /// <summary>
    /// Does nothing while the alliance's data is not loaded.
    /// </summary>
    public void RemoveHelpRequest(long helpRequestId) => NetworkAlliance?.RemoveHelpRequest(helpRequestId);

    /// <summary>
    /// Help requests hang on the tasks themselves: research belongs to the player, structures and
    /// production queues to each city, so all three have to be walked.
    /// </summary>
    public void RetractAllianceHelpRequests()
    {
        research.ForEach(research => research.ClearHelpRequest(this));
        foreach (City city in cities)
        {
            city.structures.ForEach(structure => structure.ClearHelpRequest(this));
            city.productionQueues.ForEach(queue => queue.ClearHelpRequest(this));
        }
    }

    public PlayerAlignmentType GetAlignmentWith(Player? other)
    {
        // An unknown player counts as an enemy. The own id is compared before any alliance, so a
        // player without one is still friendly with himself, while two different players without
        // alliances are enemies.
        if (other == null)
            return PlayerAlignmentType.Enemy;
        if (other.UniqueId == UniqueId)
            return PlayerAlignmentType.Friendly;
        return other.HasAlliance() ? GetAlignmentWith(other.GetAllianceUid()) : PlayerAlignmentType.Enemy;
    }

    /// <summary>A pact counts only while the own alliance is at hand.</summary>
    public PlayerAlignmentType GetAlignmentWith(long otherAllianceUniqueId)
    {
        // Comes before the comparison of ids, so that an unset own id is never matched against the
        // argument.
        if (!HasAlliance())
            return PlayerAlignmentType.Enemy;
        if (GetAllianceUid() == otherAllianceUniqueId)
            return PlayerAlignmentType.Friendly;
        return NetworkAlliance?.HasNapAlliance(otherAllianceUniqueId) == true
            ? PlayerAlignmentType.NonAggression
            : PlayerAlignmentType.Enemy;
    }

    public bool IsFriendlyWith(Player? player) => GetAlignmentWith(player) == PlayerAlignmentType.Friendly;

    /// <summary>
    /// While there is no current player, no target counts as blocked.
    /// </summary>
    public static bool IsTargetBlocked(long targetUid) => GetCurrentPlayer() is { } player && IsTargetBlocked(player, targetUid);

    public static bool IsTargetBlocked(Player currentPlayer, long targetUid) =>
        currentPlayer.blockedPlayers.Exists(one => one.Target == targetUid);

    public void AddConversation(Conversation conversation)
    {
        conversations.Add(conversation);
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.OnAddConversation(this, conversation);
    }

    public void RemoveConversation(Conversation conversation) => conversations.Remove(conversation);

    public int GetConversationCount() => conversations.Count;

    /// <summary>Removes the conversation that has been silent for the longest time.</summary>
    public void RemoveLRUConversation(Conversation ignoreConversation)
    {
        if (conversations.At(0)?.GetMostRecentMessage() is not { } oldest)
        {
            LogUtils.LogWarning("RemoveLRUConversation(), Conversation has no messages!");
            return;
        }
        Conversation silent = conversations[0];
        foreach (Conversation conversation in conversations)
        {
            if (conversation == ignoreConversation)
                continue;
            // A conversation without messages has no time to compare and is passed over. The
            // comparison is strict, so of two equally old ones the earlier in the list stays
            // chosen. With last messages at 50, 30 and 40 and none of them ignored, the second is
            // chosen.
            if (conversation.GetMostRecentMessage() is not { } last)
                LogUtils.LogWarning($"Conversation with [{conversation.Target}] has no messages!");
            else if (last.SentTime < oldest.SentTime)
                (silent, oldest) = (conversation, last);
        }
        // Waits until the loop is over, because changing a list inside its own foreach makes the
        // enumeration throw.
        conversations.Remove(silent);
    }

    public void AddNotification(Notification? notification)
    {
        if (notification == null)
        {
            LogUtils.LogError("Attempted to add null notification to the player");
            return;
        }
        notifications.Add(notification);
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.OnAddNotification(notification);
    }

    /// <summary>Lets go of an entry that something newer has made worthless.</summary>
    public void RemoveNotification(Notification notification)
    {
        // Compares by reference, so another entry with the same content stays, and the event goes
        // out only when something was really removed.
        if (notifications.RemoveAll(entry => ReferenceEquals(entry, notification)) > 0)
            SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateRemoved(notification)));
    }

    /// <summary>
    /// An unread entry counts only if the service counts its subtype; without a service the result
    /// is 0, whatever is unread.
    /// </summary>
    public int GetNotificationUnreadCount() =>
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>() is { } service
            ? notifications.Count(entry => !entry.Read && service.IsCountedNotificationSubtype(entry.subtype))
            : 0;

    public Device? GetActiveDevice() => devices.Find(one => one.Active);

    public Preference? GetPreference(string subtype) => preferences.Get(subtype);

    public void UpdatePreference(string subtype, string value)
    {
        // Changes the value in place and adds an entry only after a failed lookup, so repeated
        // updates of a subtype don't pile up entries.
        if (GetPreference(subtype) is { } known)
            known.Value = value;
        else
            preferences.Add(new Preference("preference", subtype) { Value = value });
    }
}
