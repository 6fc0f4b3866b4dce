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
    /// <param name="happening">By which it passes to them.</param>
    /// <param name="member">One of its holders.</param>
    /// <param name="realm">Where it stands.</param>
    /// <param name="capital">The capital.</param>
    public static void Pass(Happening happening, long member, long realm, Location capital)
    {
        AllianceControl holder = capital.allianceControl[0];
        // The rules know titles and ranks only beside somebody who is visited.
        (string title, string? rank) = happening.Visit(
            member,
            _ => (SharedPlayerUtils.GetService<IAllianceService>()!.GetRealmLeaderTitleSubtype(), AllianceRank.GetLeaderRankSubtype()));
        StoreChange store = happening.Store;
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

        void Tell(long uid, NotificationSource source, string news) => happening.Visit(uid, player =>
        {
            happening.Tell(player, NotificationType.Misc, source, report);
            ChatRooms.Announce(
                happening.Store, happening.World.Design, ChatRooms.OfRealm(realm), player, ChatRooms.DescribeTitle(
                    news, player, title, (holder.Alliance, holder.networkAllianceName, holder.networkAllianceTag)));
        });
    }
}
