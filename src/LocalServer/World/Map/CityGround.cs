namespace Solvane.LocalServer.World;

/// <summary>
/// The free ground beside a city falls to its player's alliance by and by, unless a city of somebody else stands beside it too.
/// </summary>
internal static class CityGround
{
    /// <summary>The plan of winning some more of it.</summary>
    public const string Grow = "/ground/grow";

    private const int Hour = CommonTimeUtils.SecondsPerHour;

    /// <summary>What a city wins of each tile in an hour. Ground has an owner once half of it is won.</summary>
    private const int PointsPerHour = Hold.Whole / 4;

    /// <summary>The farthest that a tile can be between two cities which both touch it.</summary>
    private const int Reach = 2;

    /// <summary>A city has come, gone or changed: those that stand around there may win something now.</summary>
    public static void Expect(StoreChange store, Place city)
    {
        foreach (long player in store.Places.In(city.Realm, TileBox.Around(city.X, city.Y, Reach))
            .Where(one => one.IsCity).Select(one => one.Owner).Distinct())
        {
            if (!store.Plans.Has(player, Grow))
                store.Plans.Add(store.Now + Hour, player, Grow, "");
        }
    }

    public static void Win(GameWorld world, StoreChange store, Plan plan)
    {
        long next = long.MaxValue;
        // Most cities stand where there is nothing to win, and need no visit to know it.
        if (store.Documents.Read(WireWords.Player, plan.Player)?["alliance"] == null)
            return;
        world.Visit(store, plan.Player, player =>
        {
            RealmMap map = world.OpenMap(store);
            // The alliance of a home that is on its way lives in another realm already.
            foreach (City city in player.CanCaptureTerritory() && !RealmClosing.IsLeaving(player) ? player.cities : [])
                next = Math.Min(next, Win(map, player, city, store.Now));
        });
        if (next < long.MaxValue)
            store.Plans.Add(next, plan.Player, Grow, "");
    }

    /// <summary>Returns when the city wins something again.</summary>
    private static long Win(RealmMap map, Player player, City city, long now)
    {
        if (city.HasShield())
            return city.ShieldExpireTime + Hour;
        if (!RealmCache.CanContest(city))
            return long.MaxValue;
        long realm = player.GetRealmUid();
        map.Reveal(realm, city.X, city.Y);
        RealmCache seen = RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: false);
        bool goesOn = false;
        foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
        {
            (int x, int y) = (city.X + step.x, city.Y + step.y);
            if (seen.IsContestable(x, y) && !seen.IsContestedByEnemy(player, x, y))
                goesOn |= map.Ground.Win(realm, x, y, player.GetAllianceUid(), PointsPerHour) * 2 > Hold.Whole;
        }

        return goesOn ? now + Hour : long.MaxValue;
    }
}
