/*
 * Commands with which an alliance grants a title to a player of its own realm or takes it away.
 * The base class checks the request, runs the task that the subclass creates, and then spreads the
 * result three ways: a letter to the target, news to the alliance and an announcement in the
 * realm's chat room. The subclasses differ in their task, in the rule of when a title is open, and
 * in the words and source they pass to the constructor.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Grants or takes a title in the name of the alliance that holds the realm's capital, and lets the realm know.</summary>
public abstract class AllianceTitleCommand(string verb, string news, NotificationSource source)
    : AllianceCommand(CommandInterface.Alliance + verb)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        RealmMap map = call.World.OpenMap(call.Store);
        // The target is looked up through the map rather than among the members, so they may
        // belong to another alliance or to none.
        Player target = Known(map.ReadPlayer(call.Parameters.Long(WireWords.TargetUid)), "acquaintance");
        string title = call.Parameters.Text(WireWords.TitleSubtype);
        // The capital rules its own realm alone.
        if (title == SharedTitleUtils.GetRealmLeaderTitle(null)
            || target.GetRealmUid() != player.GetRealmUid() || !IsOpen(call, target, title))
            return ServerReply.Failure(Error.LookupNotFound, $"Nobody decides about the title {title} now.");
        // FindLocation may yield null, which goes into the task unchecked here; judging the
        // location is left to the task.
        ServerReply reply = Grant(CreateTask(map.FindLocation(call.Parameters.Long(WireWords.LocationUid)), target, title));
        if (!reply.IsSuccess)
            return reply;
        Report report = Report.By(player)
            .Add(AllianceUid, alliance.GetUniqueId()).Add(AllianceName, alliance.Name).Add(TitleSubtype, title);
        // The letter names the player and the alliance that decided, since the target may know
        // neither. The alliance's news below names the target and the action instead.
        call.VisitLater(target.UniqueId, one => Inbox.Tell(call.Store, one, NotificationType.Misc, source, report));
        AllianceNews.Tell(call.Store, player, NotificationSource.ActivateLocation, Report.By(player)
            .Add(TargetUid, target.UniqueId)
            .Add(TargetName, target.Name)
            .Add(TitleSubtype, title)
            .Add(ActionName, source == NotificationSource.TitleGranted ? "grant" : "revoke"));
        JsonData said = ChatRooms.DescribeTitle(news, target, title, (alliance.GetUniqueId(), alliance.Name, alliance.Tag));
        // Target and player share a realm by the check above, so the player's room is also the
        // target's.
        ChatRooms.Announce(call.Store, call.World.Design, ChatRooms.OfRealm(player.GetRealmUid()), player, said);
        return reply;
    }

    protected abstract BaseTask CreateTask(Location? location, Player target, string title);

    /// <summary>Whether the title is there to be granted or taken. That of the ruler goes with the capital.</summary>
    protected abstract bool IsOpen(CommandCall call, Player target, string title);
}

/// <summary>
/// A title is open to grant when it exists, the target's present title is not locked, and nobody in
/// the realm holds it. A title that someone holds therefore has to be revoked before another player
/// can get it.
/// </summary>
public sealed class AllianceGrantTitle()
    : AllianceTitleCommand(WireWords.ActivateLocationGrant, ChatRooms.TitleGranted, NotificationSource.TitleGranted)
{
    protected override BaseTask CreateTask(Location? location, Player target, string title) =>
        new AllianceGrantTitleTask(location, target, title);

    // Each has one holder, who keeps it for a while.
    protected override bool IsOpen(CommandCall call, Player target, string title) =>
        MoldManager.Get()?.FindMold<TitleMold>(title) != null
        && !SharedTitleUtils.IsLocked(target.Title)
        && call.Store.People.FindTitled(target.GetRealmUid(), title).Count == 0;
}

public sealed class AllianceRevokeTitle()
    : AllianceTitleCommand(WireWords.ActivateLocationRevoke, ChatRooms.TitleRevoked, NotificationSource.TitleRevoked)
{
    protected override BaseTask CreateTask(Location? location, Player target, string title) =>
        new AllianceRevokeTitleTask(location, target, title);

    /// <summary>
    /// The target must hold this very title: a request to take one title from the holder of another
    /// is refused, as is one for a player with none.
    /// </summary>
    protected override bool IsOpen(CommandCall call, Player target, string title) => target.Title?.subtype == title;
}
