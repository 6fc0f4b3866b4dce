namespace Solvane.LocalServer.World;

/// <summary>Finds an alliance another leader when its own has not been here for weeks, so that those who still play can go on.</summary>
internal static class Succession
{
    private const long LongestAbsence = 14 * CommonTimeUtils.SecondsPerDay;

    /// <summary>
    /// A player comes back. Whoever ranks highest among the players who are still here takes over; neighbours leave it to them. Who has
    /// come lately is no heir: strangers would join while everybody is on holiday, and send the founder away.
    /// </summary>
    public static void Settle(GameWorld world, StoreChange store, long player)
    {
        long alliance = store.Documents.Read(WireWords.Player, player)?.GetAlliance() ?? 0;
        long leader = alliance < 1 ? 0 : store.Documents.FindRanked(AllianceRank.GetLeaderRankSubtype(), alliance);
        if (leader < 1 || Neighbours.IsNeighbour(leader) || IsBack(leader))
            return;
        long heir = AllianceRegister.FindMembers(store, alliance).Where(one => IsBack(one.Id) && HasBelongedForLong(one.Document))
            .OrderByDescending(one => AllianceRank.GetRankBySubtype(one.Document.GetAllianceRank() ?? "")?.Position)
            .ThenByDescending(one => one.Document.GetPower())
            .FirstOrDefault().Id;
        if (heir < 1)
            return;
        store.Attempt(() => new AllianceChangeLeader { IsLeaderAway = true }.Handle(
            new CommandCall(leader, new FormParameters($"{WireWords.TargetUid}={heir}"), store, world)));

        bool IsBack(long member) => member == player || StillPlays(world, store, member);

        // Newcomers can wait as long as the leader may be away.
        bool HasBelongedForLong(JsonData member) =>
            member["alliance_join_ts"].GetLong(warn: false) <= store.Now - LongestAbsence;
    }

    /// <summary>Whether a member has been here lately, and can lead the others.</summary>
    public static bool StillPlays(GameWorld world, StoreChange store, long member) => !Neighbours.IsNeighbour(member)
        && (world.IsPresent(member) || store.Players.GetLeaveTime(member, store.Now) > store.Now - LongestAbsence);
}
