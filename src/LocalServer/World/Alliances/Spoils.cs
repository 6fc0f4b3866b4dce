namespace Solvane.LocalServer.World;

/// <summary>Lets a player's allies have a share in what the player has won or bought: caches, which they open for themselves.</summary>
public static class Spoils
{
    /// <summary>A neighbour shares what they have hunted.</summary>
    internal const string Hunt = "/neighbour/hunt";

    private const int LeastSeconds = 120;
    private const int MostSeconds = 600;

    /// <summary>What neighbours bring home.</summary>
    internal static readonly string[] Trophies = ["hunting_monster_alliance", "aliens_minor_alliance_cache", "basic_alliance_cache"];

    /// <param name="call">The command by which the player got them; the allies are visited once it is done.</param>
    /// <param name="player">Whom the allies will thank.</param>
    /// <param name="caches">What each of them gets.</param>
    public static void Share(CommandCall call, Player player, IEnumerable<Cache> caches) =>
        Share(call.World, call.Store, call.Store.Now, player, caches, call.VisitLater);

    /// <inheritdoc cref="Share(CommandCall, Player, IEnumerable{Cache})"/>
    /// <param name="world">Where they live.</param>
    /// <param name="store">What is known of them.</param>
    /// <param name="time">Since when the caches wait.</param>
    /// <param name="player">Whom the allies will thank.</param>
    /// <param name="caches">What each of them gets.</param>
    /// <param name="visitLater">Does something to an ally once the player has been left.</param>
    internal static void Share(
        GameWorld world, StoreChange store, long time, Player player, IEnumerable<Cache> caches, Action<long, Action<Player>> visitLater)
    {
        if (!player.HasAlliance())
            return;
        long[] allies = [.. AllianceRegister.FindListeners(store, player.GetAllianceUid()).Where(one => one != player.UniqueId)];
        foreach (Cache cache in caches)
        {
            JsonData found = Sign(world.Design.Writer.Write(cache), player.UniqueId, player.Name, player.PlayerIcon, time);
            var data = new JsonData { ["cache_received"] = found };
            foreach (long ally in allies)
                visitLater(ally, one => PlayerNews.Tell(store, one, WireWords.PlayerCache, data));
        }
    }

    /// <summary>Notes on a cache whom its owner may thank, and since when it waits.</summary>
    internal static JsonData Sign(JsonData cache, long player, string? name, int icon, long time)
    {
        (cache["source_player"], cache["_source_player_name"], cache["_source_player_icon"], cache["created_ts"]) =
            (player, name, icon, time);
        return cache;
    }

    /// <summary>Lets a neighbour of the alliance hunt soon, so that the player is not the only one who shares something.</summary>
    internal static void Inspire(StoreChange store, Player player)
    {
        long[] neighbours = player.HasAlliance()
            ? [.. AllianceRegister.FindNeighbours(store, player.GetAllianceUid())]
            : [];
        if (neighbours.Length == 0 || store.Plans.WhoPlans(Hunt).Exists(neighbours.Contains))
            return;
        var random = new Random((int)store.Now);
        store.Plans.Add(store.Now + random.Next(LeastSeconds, MostSeconds), neighbours[random.Next(neighbours.Length)], Hunt, "");
    }

    /// <summary>A neighbour comes home from a hunt of their own.</summary>
    internal static void ShareHunt(GameWorld world, StoreChange store, Plan plan)
    {
        var later = new List<Action>();
        world.Visit(store, plan.Player, hunter =>
        {
            var trophy = (Cache)MoldManager.Get()!.GetMold<CacheMold>(Trophies[plan.Id % Trophies.Length])!;
            trophy.Quantity = 1;
            Share(world, store, store.Now, hunter, [trophy], (ally, step) => later.Add(() => world.Visit(store, ally, step)));
        });
        later.ForEach(visit => visit());
    }
}
