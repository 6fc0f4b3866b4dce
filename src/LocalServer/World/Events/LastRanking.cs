namespace Solvane.LocalServer.World;

/// <summary>
/// A realm that begins to close ranks its alliances once more. The members of the best ones have their reward when they next come.
/// </summary>
internal static class LastRanking
{
    private const string Article = "news_closing";

    /// <summary>The last rank of each band; the design has a reward for each.</summary>
    private static readonly int[] bands = [1, 10, 25, 50, 100];

    /// <summary>Notes for everyone how their alliance has done. No rule reads it, so nobody needs to be visited.</summary>
    public static void Settle(StoreChange store, long realm)
    {
        List<long> ranking = new RealmRankings(store, realm).ListAlliances();
        // Whoever is on the way since it closed before keeps what they have earned then.
        foreach (JsonData player in RealmPeople.ReadAll(store, realm)
            .Where(one => !Neighbours.IsNeighbour((long)one[WireWords.Uid]) && one.GetHomeRealm() == realm).ToArray())
        {
            player["shutdown_alliance_rank"] = ranking.IndexOf(player.GetAlliance()) + 1;
            player.Remove("last_admin_reward");
            store.Documents.Write(WireWords.Player, (long)player[WireWords.Uid], player);
        }
    }

    /// <summary>
    /// The realm stays open after all, and whoever lives there and has not come since has nothing to get. If it has closed meanwhile, their
    /// home is on its way, and they have earned it.
    /// </summary>
    public static void Withdraw(StoreChange store, long realm)
    {
        foreach (JsonData player in RealmPeople.ReadAll(store, realm)
            .Where(one => !one.Contains("last_admin_reward") && one.GetHomeRealm() == realm).ToArray())
        {
            if (player.Remove("shutdown_alliance_rank"))
                store.Documents.Write(WireWords.Player, (long)player[WireWords.Uid], player);
        }
    }

    /// <summary>
    /// A player signs in, perhaps in the realm to which they have moved meanwhile. Their client tells of a reward that has come since the
    /// last time.
    /// </summary>
    public static void Reward(Player player, long now)
    {
        int rank = player.ShutdownAllianceRank;
        if (rank < 1 || rank > bands[^1] || player.LastAdminReward != null)
            return;
        player.LastAdminReward = GameModel.Data.Reward.Create($"region_closing_{bands.First(last => rank <= last)}");
        player.Controller!.GrantReward(player.LastAdminReward, RewardSource.Admin);
        // A player who has left only this second is told as well.
        NewsDesk.Report(player, Article, Math.Max(now, player.lastSessionEndTs + 1));
    }
}
