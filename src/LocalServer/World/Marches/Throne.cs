using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>The leader of the alliance that holds the capital rules the realm, and carries its first title.</summary>
internal static class Throne
{
    /// <summary>The capital of the player's realm, if their alliance holds it.</summary>
    public static Location? FindCapital(RealmMap map, Player player) => map.FindSecurables(player.GetRealmUid()).FirstOrDefault(one =>
        one.IsCapitalLandmark()
        && SharedPlayerUtils.GetService<IAllianceService>()!.IsRealmLeaderLocationCapturedBy(one, player.GetAllianceUid()));

    /// <summary>The capital has been won, or its holders have another leader.</summary>
    public static void Pass(Journey journey, Location capital)
    {
        AllianceControl holder = capital.allianceControl[0];
        // The rules know titles and ranks only beside somebody who is visited.
        (string title, string? rank) = journey.Visit(
            journey.Entry.Player,
            _ => (SharedPlayerUtils.GetService<IAllianceService>()!.GetRealmLeaderTitleSubtype(), AllianceRank.GetLeaderRankSubtype()));
        (StoreChange store, long realm) = (journey.Store, journey.Entry.Realm);
        List<long> former = store.People.FindTitled(realm, title);
        long leader = store.Documents.FindRanked(rank, holder.Alliance);
        // Whoever leads it from another realm does not rule this one.
        if (leader > 0 && store.Documents.Read(WireWords.Player, leader)!.GetRealm() != realm)
            leader = 0;
        Report report = new Report()
            .Add(AllianceUid, holder.Alliance).Add(AllianceName, holder.networkAllianceName).Add(TitleSubtype, title);
        foreach (long one in former.Where(one => one != leader))
            Tell(one, NotificationSource.TitleRevoked, ChatRooms.TitleRevoked);
        if (leader > 0 && !former.Contains(leader))
            Tell(leader, NotificationSource.TitleGranted, ChatRooms.TitleGranted);

        void Tell(long uid, NotificationSource source, string news) => journey.Visit(uid, player =>
        {
            journey.Tell(player, NotificationType.Misc, source, report);
            ChatRooms.Announce(
                journey.Store, journey.World.Design, ChatRooms.OfRealm(journey.Entry.Realm), player, ChatRooms.DescribeTitle(
                    news, player, title, (holder.Alliance, holder.networkAllianceName, holder.networkAllianceTag)));
        });
    }
}
