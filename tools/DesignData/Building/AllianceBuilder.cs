/*
 * Turns the design tables of ranks, titles, caches, territory nodes and cache levels into molds,
 * which it adds to the design it is given. Build is the way in and adds permissions before the
 * ranks that name them. It passes each cache and node row to a helper, then sets up the bases of
 * conversations and alliances. Nothing is kept between calls, so all results lie in the design.
 */
using System.Globalization;

namespace Solvane.DesignData.Building;

/// <summary>What alliances and realms give their members: ranks, caches, titles and the ground that they hold.</summary>
internal static class AllianceBuilder
{
    private const int SecondsPerHour = 3600;
    private const int DemolitionSeconds = 43200;
    private const int NodeCost = 50000;

    /// <summary>What opening a cache of the least rarity adds to the alliance's experience.</summary>
    private const int CacheXp = 100;

    /// <summary>What a chat room and a private conversation keep; the server keeps as much.</summary>
    private const int LinesKept = 100;

    public static void Build(Design design)
    {
        // Several ranks may list the same permission, so Distinct lets each be added just once.
        foreach (string permission in design.Tables["alliance_rank"].SelectMany(row => row.List("may")).Distinct())
            design.Add<AlliancePermissionMold>(permission);
        foreach (DesignRow row in design.Tables["alliance_rank"])
        {
            design.Add<AllianceRankMold>(row.Name, rank =>
            {
                rank.position = row.Int("position");
                rank.permissions = [.. row.List("may").Select(permission => design.Part<AlliancePermissionMold>(permission))];
            });
        }
        foreach (DesignRow row in design.Tables["title"])
            design.Add<TitleMold>(row.Name, title => title.stats = design.Stats(row, "gives"));
        foreach (DesignRow row in design.Tables["cache"])
            AddCache(design, row);
        foreach (DesignRow row in design.Tables["territory_node"])
            AddNode(design, row);
        foreach (string room in new[] { "realm", "alliance" })
            design.Add<ChannelMold>(room, channel => channel.limit = LinesKept);
        design.AddBase<ConversationMold>(conversation => conversation.limit = LinesKept);
        design.AddBase<AllianceMold>(alliance => alliance.cache_levels = [.. design.Tables["cache_level"].Select(row =>
            design.Part<AllianceCacheLevelMold>(null, level =>
            {
                // The row's number is the level at which the formula in the "xp" column is worked
                // out.
                level.xp_required = Design.Neat(design.At(row["xp"], row.Number));
                // The first level gives no stats. Later ones count from one step less, so row 2
                // takes the amounts of step 1.
                level.stats = row.Number > 1 ? design.Stats(row, "gives", row.Number - 1) : null;
            }))]);
    }

    private static void AddCache(Design design, DesignRow row) => design.Add<CacheMold>(row.Name, cache =>
    {
        cache.duration = row.Int("hours") * SecondsPerHour;
        cache.stackable = true;
        cache.rewards = [.. row.List("weighted").Select((one, index) =>
        {
            // Splits at the first two spaces only, so the name of the thing may hold spaces
            // itself: "25 10 some thing" gives "25", "10" and "some thing".
            string[] parts = one.Split(' ', 3);
            if (parts.Length != 3)
                throw row.Fault($"\"{one}\" is no weight, amount and thing");
            // Weights are written in percent, so 25 becomes 0.25. The invariant culture keeps the
            // decimal point the same on every machine.
            double chance = double.Parse(parts[0], CultureInfo.InvariantCulture) / 100;
            // Each outcome carries the alliance's experience beside its own prize: rarity 0 adds
            // 100, rarity 3 adds 400.
            RewardMold reward = design.Reward(row, [
                (design.Currency(parts[2]), double.Parse(parts[1], CultureInfo.InvariantCulture)),
                ("alliance_cache_xp", CacheXp * (row.Int("rarity") + 1)),
            ]);
            // The position, counted from 1, keeps the names of one cache's chances apart even
            // where two entries pay the same thing.
            return new LazyMold<RandomRewardMold>(design.Molds, design.Chance($"{row.Name}_{index + 1}", chance, reward).subtype);
        })];
    });

    private static void AddNode(Design design, DesignRow row) => design.Add<TerritoryNodeMold>(row.Name, node =>
    {
        node.life = node.max_life = row.Int("life");
        node.demolition_time = DemolitionSeconds;
        node.limit = 1;
        // Grows evenly with the level: 50000 for the first, 150000 for the third. The cast comes
        // before the product, so that is reckoned in long.
        CostMold[] Costs(int level) => [design.Cost(row, design.Currency("credits"), (long)NodeCost * level)];
        node.alliance_costs = node.teleport_alliance_costs = Costs(1);
        // Holds one entry more than the row's levels, so that the index is the level: 3 levels
        // make entries 0 to 3. Entry 0 has no costs, but its capacity is still worked out, so the
        // formula must allow for 0.
        node.levels = [.. Enumerable.Range(0, row.Int("levels") + 1).Select(level => design.Part<TerritoryNodeLevelMold>(null, made =>
        {
            made.unit_capacity = (int)Design.Neat(design.At(row["capacity"], level));
            made.alliance_costs = level > 0 ? Costs(level) : null;
        }))];
    });
}
