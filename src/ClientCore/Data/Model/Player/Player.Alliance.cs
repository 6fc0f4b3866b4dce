/*
 * Keeps a player's social side: the alliance ties, friends, blocked players, conversations,
 * notifications, preferences and devices. The alliance id lives in allianceUID, while
 * NetworkAlliance holds the alliance object and can be null even when the id is set. HasAlliance
 * and GetAllianceUid therefore read the id alone, and help requests go through the object.
 * Preferences are looked up by subtype and changed through UpdatePreference.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("friends")] public readonly List<Friend> friends = [];
    [From("blocked_players")] public readonly List<BlockedPlayer> blockedPlayers = [];
    [From("conversations")] public readonly List<Conversation> conversations = [];
    [From("preferences")] public readonly List<Preference> preferences = [];
    [From("devices")] public readonly List<Device> devices = [];
    public readonly List<Notification> notifications = [];
    /// <summary>
    /// Has no From key; the constructor that takes a mold sets it when the mold's allianceUid is 0
    /// or more.
    /// </summary>
    public readonly UniqueIdObject allianceUID = new();
    [From("alliance_join_ts")] public long AllianceJoinTime { get; set; }
    [From("alliance_mutiny_ts")] public long AllianceMutinyTime { get; set; }
    [From("alliance_rank")] public AllianceRank? AllianceRank { get; set; }
    [From("_alliance")] public Alliance? NetworkAlliance { get; set; }
    /// <summary>
    /// Stays at -1 until a faction is given, so 0 can be told apart from no value.
    /// </summary>
    [From("_alliance_faction")] public int allianceFaction = -1;
    [From("_alliance_name")] public string? allianceName;
    [From("_alliance_tag")] public string? AllianceTag { get; set; }

    public bool HasAlliance() => allianceUID.HasUniqueId();

    public long GetAllianceUid() => allianceUID.GetUniqueId();

    public void JoinAlliance(Alliance alliance, string rank = "member") => throw new NotImplementedException();

    public void ExitAlliance() => throw new NotImplementedException();

    /// <summary>The alliance as far as it is known; starts to fetch it when it is not.</summary>
    public Alliance? RetrieveAlliance() => throw new NotImplementedException();

    /// <summary>
    /// Does nothing while the alliance object is absent, even if HasAlliance is true.
    /// </summary>
    public void RemoveHelpRequest(long helpRequestId) => NetworkAlliance?.RemoveHelpRequest(helpRequestId);

    public void RetractAllianceHelpRequests() => throw new NotImplementedException();

    public PlayerAlignmentType GetAlignmentWith(Player? other) => throw new NotImplementedException();

    public PlayerAlignmentType GetAlignmentWith(long otherAllianceUniqueId) => throw new NotImplementedException();

    public bool IsFriendlyWith(Player? player) => throw new NotImplementedException();

    public static bool IsTargetBlocked(long targetUid) => throw new NotImplementedException();

    public static bool IsTargetBlocked(Player currentPlayer, long targetUid) => throw new NotImplementedException();

    public void AddConversation(Conversation conversation) => throw new NotImplementedException();

    /// <summary>
    /// Leaves the list as it is when the conversation is not in it.
    /// </summary>
    public void RemoveConversation(Conversation conversation) => conversations.Remove(conversation);

    public int GetConversationCount() => conversations.Count;

    public void RemoveLRUConversation(Conversation ignoreConversation) => throw new NotImplementedException();

    public void AddNotification(Notification? notification) => throw new NotImplementedException();

    /// <summary>
    /// Hands out the list itself, so a caller's change to it changes the player's notifications.
    /// </summary>
    public List<Notification> GetNotifications() => notifications;

    public int GetNotificationUnreadCount() => throw new NotImplementedException();

    public Device? GetActiveDevice() => throw new NotImplementedException();

    public int GetDeviceCount() => devices.Count;

    public Preference? GetPreference(string subtype) => preferences.Get(subtype);

    /// <summary>
    /// Keeps one entry per subtype: a first call for "music" with "on" adds a preference, and a
    /// second with "off" changes that entry's value without adding another.
    /// </summary>
    public void UpdatePreference(string subtype, string value)
    {
        if (GetPreference(subtype) is { } known)
            known.Value = value;
        else
            preferences.Add(new Preference("preference", subtype) { Value = value });
    }
}
