namespace Solvane.LocalServer.World;

/// <summary>Tells the members of an alliance what happens in it.</summary>
internal static class AllianceNews
{
    internal const string HelpRequests = "help_requests";

    private const string CacheXp = "cache_xp";

    private static readonly NotificationParser parser = new();
    private static readonly AllianceNotificationProcessor processor = new();

    /// <summary>
    /// Writes into the log of the visited player's alliance. The alliance changes here as it does at its members, by the same code.
    /// </summary>
    public static void Tell(StoreChange store, Player member, NotificationSource source, Report report, long except = 0)
    {
        long id = GameWorld.NextId(store);
        JsonData notification = report.Write(NotificationType.Alliance, source, id, store.Events.Moment);
        var data = new JsonData { ["id"] = id, ["notification"] = notification };
        Push(store, member, WireWords.AllianceNotification, data, except);

        var news = new NetworkNotificationEvent(new JsonData { ["data"] = data }, parser);
        Keep(store, member.GetAllianceUid(), notification);
        processor.HandleNotification(null, news);
    }

    /// <summary>Lets the visited player's alliance know of somebody who wants to join, or no longer may.</summary>
    public static void TellApplication(CommandCall call, Player member, string type, AllianceApplication application)
    {
        var data = new JsonData { [WireWords.AllianceApplication] = call.World.Design.Writer.Write(application) };
        Push(call.Store, member, type, data);
        PushedEvent.Apply(type, data, call.Store.Now);
    }

    /// <summary>Notes in an alliance's log what its members have been told. Nobody needs to be visited.</summary>
    public static void Keep(StoreChange store, long alliance, JsonData notification)
    {
        // Players without an alliance lead rallies too.
        if (alliance < 1)
            return;
        store.Notifications.Write(AllianceRegister.Kind, alliance, (long)notification["id"], notification.ToJson());
        List<(long Id, string Json)> log = store.Notifications.Read(AllianceRegister.Kind, alliance);
        if (log.Count <= InboxRoom.OfAlliance)
            return;
        List<Notification> entries = log.ConvertAll(one => Notification.ParseNotification(JsonData.Parse(one.Json)));
        foreach (Notification old in InboxRoom.FindReplaced(entries).Take(log.Count - InboxRoom.OfAlliance))
            store.Notifications.Delete(AllianceRegister.Kind, alliance, old.Id);
    }

    /// <summary>How often an alliance's log tells that the player who asks has done something in the last seconds.</summary>
    public static int CountDeeds(CommandCall call, long alliance, NotificationSource deed, long seconds) =>
        call.Store.Notifications.Read(AllianceRegister.Kind, alliance)
            .Select(one => Notification.ParseNotification(JsonData.Parse(one.Json)))
            .Count(one => one.GetSource() == deed && one.SentTime > call.Store.Now - seconds
                && one[NotificationWords.PlayerUid] == $"{call.Player}");

    /// <summary>Tells all members of the visited player's alliance something, the player included, and others whom it concerns.</summary>
    public static void Push(StoreChange store, Player member, string type, JsonData data, long except = 0, IEnumerable<long>? others = null)
    {
        // A player who has joined during the visit is no member in the store yet.
        foreach (long player in AllianceRegister.FindListeners(store, member.GetAllianceUid()).Append(member.UniqueId).Union(others ?? []))
        {
            if (player != except)
                store.Events.Add(player, type, data);
        }
    }

    /// <summary>Tells all members of an alliance how one of its pacts stands now.</summary>
    public static void PushPact(StoreChange store, long alliance, JsonData pact)
    {
        foreach (long player in AllianceRegister.FindListeners(store, alliance))
            store.Events.Add(player, WireWords.AllianceNapAlliance, new JsonData { ["nap_alliance"] = pact });
    }

    /// <summary>Tells the other members what a visit has changed by the way: settled requests, and experience from caches.</summary>
    public static void TellChanges(StoreChange store, Player member, JsonData before, JsonData after)
    {
        HashSet<long> open = [.. ListRequests(after)];
        foreach (long settled in ListRequests(before).Where(one => !open.Contains(one)))
            Push(store, member, WireWords.AllianceHelpRemove, new JsonData { [WireWords.HelpRequestId] = settled }, member.UniqueId);
        long gained = GetXp(after) - GetXp(before);
        if (gained > 0)
            Push(store, member, WireWords.AllianceCacheXp, new JsonData { ["xp"] = gained }, member.UniqueId);
    }

    /// <summary>Lets everyone forget what somebody has asked for who is no member any more, the visited player too.</summary>
    public static void DropRequests(StoreChange store, Player member, long gone)
    {
        foreach (AllianceHelpRequest request in member.NetworkAlliance!.helpRequests.FindAll(one => one.Player == gone))
        {
            member.NetworkAlliance.RemoveHelpRequest(request.Id);
            // The others hear of it when the visit is over.
            store.Events.Add(member.UniqueId, WireWords.AllianceHelpRemove, new JsonData { [WireWords.HelpRequestId] = request.Id });
        }
    }

    private static long GetXp(JsonData alliance) => alliance[CacheXp] is { } xp ? (long)xp : 0;

    private static IEnumerable<long> ListRequests(JsonData alliance) =>
        alliance[HelpRequests]?.Items.Select(json => (long)json!["id"]) ?? [];
}
