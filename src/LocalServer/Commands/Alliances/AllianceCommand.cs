namespace Solvane.LocalServer.Commands;

/// <summary>Something that a member does in their alliance, or with it.</summary>
public abstract class AllianceCommand(string path) : PlayerCommand
{
    private const int FloodSeconds = 10;

    public sealed override string Path => path;

    protected override bool CanGoOn(Error refusal) => true;

    protected sealed override ServerReply Handle(CommandCall call, Player player) => player.NetworkAlliance is { } alliance
        ? Handle(call, player, alliance)
        : ServerReply.Failure(Error.AllianceRequired, "The player has no alliance.");

    /// <param name="call">The command.</param>
    /// <param name="player">The member.</param>
    /// <param name="alliance">What all members share; changes are kept.</param>
    protected abstract ServerReply Handle(CommandCall call, Player player, Alliance alliance);

    /// <summary>The other member whom the command is about, to be read and forgotten.</summary>
    protected static Player FindMember(CommandCall call, Player player)
    {
        Player? target = call.World.OpenMap(call.Store).ReadPlayer(call.Parameters.Long(WireWords.TargetUid));
        return Known(target?.GetAllianceUid() == player.GetAllianceUid() ? target : null, "ally");
    }

    /// <summary>
    /// Refuses what a member does over and over, faster than any hand: all others hear of it each time, and whoever looks at the map may
    /// have to ask for it again. Neighbours do what the server wants.
    /// </summary>
    private protected static ServerReply? FindFlood(CommandCall call, Player player, NotificationSource deed) =>
        !Neighbours.IsNeighbour(call.Player)
            && AllianceNews.CountDeeds(call, player.GetAllianceUid(), deed, FloodSeconds) >= InboxRoom.OfOneDeed
            ? ServerReply.Failure(Error.SecurityLimit, $"The player has done this too often just now: {deed}.")
            : null;

    /// <summary>Tells a player something in private, and does to them what their client will do with it.</summary>
    private protected static void TellPrivately(CommandCall call, Player player, NotificationSource source, Report report) =>
        Inbox.Tell(call.Store, player, NotificationType.Social, source, report);

    /// <summary>A report that names the player who has done something, and the alliance.</summary>
    private protected static Report About(Player player, Alliance alliance) => Report.By(player)
        .Add(NotificationWords.AllianceUid, alliance.GetUniqueId())
        .Add(NotificationWords.AllianceName, alliance.Name)
        .Add(NotificationWords.AllianceIcon, alliance.Icon);
}
