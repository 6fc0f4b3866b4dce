namespace Solvane.LocalServer.World;

/// <summary>
/// A member goes out of an alliance, perhaps to another realm. The others hear of it and have a leader afterwards, and an empty alliance is
/// no more.
/// </summary>
internal sealed class Departure
{
    private readonly CommandCall call;
    private readonly long alliance;
    private readonly long realm;
    private readonly long player;
    private readonly bool hasLed;
    private readonly (Report Leave, Report Handover, string? Name) told;
    private readonly long[] nodes;

    /// <param name="call">What the player does.</param>
    /// <param name="player">Who is visited, and still a member.</param>
    /// <param name="alliance">Which they are about to leave.</param>
    public Departure(CommandCall call, Player player, Alliance alliance)
    {
        (this.call, this.alliance, realm, this.player) = (call, alliance.GetUniqueId(), alliance.RealmUid, player.UniqueId);
        hasLed = SharedAllianceUtils.IsLeader(player);
        told = (Report.By(player), Report.By(player), player.GetDisplayName());
        Others = [.. AllianceRegister.ListMembers(call.Store, this.alliance).Where(one => one != player.UniqueId)
            .Select(one => Read(call, one))];
        nodes = [.. alliance.nodes.Select(node => node.UniqueId)];
    }

    /// <summary>The members who stay.</summary>
    public Player[] Others { get; }

    /// <summary>Why the player must stay; null for one who may go.</summary>
    public ServerReply? Refusal => Others.Length == 0 && FindLandmarks().Any()
        ? ServerReply.Failure(Error.ControlFailure, "An alliance that holds a landmark cannot vanish.")
        : null;

    /// <summary>All others may have left while nothing could happen to this player. Then the alliance is no more.</summary>
    public static void Follow(Player player)
    {
        if (player.NetworkAlliance != null || !player.HasAlliance())
            return;
        // Their hosts have sent these troops away, but could not reach the player.
        player.stationedUnits.ForEach(away => player.GetHome()!.AddUnits(away.units));
        player.ExitAlliance();
    }

    /// <summary>The player is a member no more.</summary>
    public void Complete()
    {
        if (Others.Length == 0)
        {
            RealmMap map = call.World.OpenMap(call.Store);
            foreach (long node in nodes)
                map.RemoveNode(node);
            LeaveFights(map);
            AllianceRegister.Dissolve(call.Store, alliance);
            return;
        }

        Array.Sort(Others, SharedAllianceUtils.SortPlayerByRankAndPower);
        // Neighbours leave the lead to players, and those who have not been here for weeks to those who still play.
        Player heir = Array.Find(Others, one => Succession.StillPlays(call.World, call.Store, one.UniqueId))
            ?? Array.Find(Others, one => !Neighbours.IsNeighbour(one.UniqueId)) ?? Others[0];
        call.VisitLater(heir.UniqueId, first =>
        {
            AllianceNews.DropRequests(call.Store, first, player);
            // Clients look for the former leader among the members.
            if (hasLed)
                AllianceChangeLeader.Appoint(call, first, told.Handover);
            AllianceNews.Tell(call.Store, first, NotificationSource.Leave, told.Leave);
            ChatRooms.Announce(call.Store, call.World.Design, first,
                new JsonData { [NotificationWords.Source] = "leave", [NotificationWords.PlayerName] = told.Name });
        });
        // The points of those who leave may have won it just now.
        if (hasLed && FindLandmarks().FirstOrDefault(location => location.IsCapitalLandmark()) is { } capital)
            call.Later.Add(() => Throne.Pass(Happening.Now(call), heir.UniqueId, realm, capital));
    }

    /// <summary>A member, as far as it matters who follows a leader. To bring all of them to life would hold up everybody else.</summary>
    private static Player Read(CommandCall call, long member) => call.World.Design.Documents.ParsePlayer<PlayerMold>(
        PublicProfile.Pick(call.World.Profiles.Find(call.Store, member)!, [WireWords.Uid, "power", "alliance", "alliance_rank"]))!;

    /// <summary>An alliance that is no more leads nowhere.</summary>
    private void LeaveFights(RealmMap map)
    {
        foreach (Location landmark in map.FindSecurables(realm).ToArray())
        {
            if (landmark.allianceControl.RemoveAll(control => control.Alliance == alliance) > 0)
                map.Change(landmark);
        }
    }

    private IEnumerable<Location> FindLandmarks() =>
        call.World.OpenMap(call.Store).FindSecurables(realm).Where(location => location.IsCapitalLandmark()
            ? SharedPlayerUtils.GetService<IAllianceService>()!.IsRealmLeaderLocationCapturedBy(location, alliance)
            : location.GetAllianceControl(alliance)?.Points > 0);
}
