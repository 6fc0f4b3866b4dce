/*
 * Checks the bonuses in the design's molds against what the game's rules make of them. ListGiven
 * gathers the stats with their smallest gift, the first fitting row of effects says how to measure
 * one, and Judge measures without a buff, with a small and a larger one, and again when it is
 * gone. Stats that fit ToldOnly or a key of played are passed over. A second test goes to the
 * other extreme: it gives a player everything that can be built or learned and looks at the limits
 * of what is saved.
 */
using System.Text.RegularExpressions;

namespace Solvane.LocalServer.Tests;

/// <summary>Whatever the design gives as a bonus changes what it names, by as much as it says.</summary>
public sealed partial class BonusTests : ServedWorld
{
    /// <summary>
    /// The id of the player that both tests visit, and the owner of the units and fighters made for
    /// the measures.
    /// </summary>
    private const long Mira = 1;
    /// <summary>
    /// Serves as head count, as energy and as the whole of which some shares are taken, so that a
    /// share of 0.2 shows as 200.
    /// </summary>
    private const int Many = 1000;
    private const string Infantryman = "light_infantry";

    /// <summary>These only tell, in the overview, how much of another bonus comes from one research.</summary>
    private const string ToldOnly = "operations_.+_knowledge";

    /// <summary>What needs a whole march, a flight or a command is played there.</summary>
    private static readonly Dictionary<string, string> played = new()
    {
        ["(random|hero)_reward_modifier"] = nameof(LuckTests.Marches_find_more_with_the_right_research),
        ["resource_reward_modifier"] = nameof(LuckTests.Whoever_has_learned_it_finds_more_in_the_city),
        ["drone_(premium|bonus_reward1|bonus_reward2|collect_failure|rescue_failure|salvage_failure)_modifier|drone_mission_tier"] =
            nameof(LuckTests.A_drone_brings_up_to_three_things_and_shards),
        ["march_contest_modifier"] = nameof(GroundTests.Ground_of_others_takes_longer_and_whoever_leaves_early_keeps_what_is_won),
        ["scout_level"] = nameof(GroundTests.Scouts_who_have_learned_it_tell_whose_ground_they_have_seen),
        ["radar_level"] = nameof(SightTests.A_radar_tells_more_with_each_level),
        ["scan_range"] = nameof(SightTests.A_scan_reaches_further_with_each_level),
        ["rally_capacity"] = nameof(RallyTests.Neighbours_join_the_rally_of_an_ally_and_come_home),
        ["help_request_maximum_helpers|alliance_max_members"] =
            nameof(CompanyTests.Caches_make_room_for_more_members_and_bring_more_helpers),
        ["hero_xp_modifier"] = nameof(MarchTests.A_hero_hunts_with_energy_learns_and_comes_home),
        ["hunt_defeated_energy_restore"] = nameof(MarchTests.A_hero_who_has_learned_it_gets_energy_back_from_a_defeated_monster),
    };

    /// <summary>
    /// The first row whose pattern fits a stat counts. What is to shrink is told by its inverse, or with a share below 0.
    /// </summary>
    private static readonly Effect[] effects =
    [
        new("structure_speed_modifier", (_, _) =>
            1.0 / SharedUpgradeUtils.GetStructureUpgradeTimeSeconds("headquarters", 20, useStats: true)),
        new("research_speed_modifier", (_, _) =>
            1.0 / SharedUpgradeUtils.GetResearchUpgradeTimeSeconds("operationsresearch", 9, useStats: true)),
        new("(.+)_produce_speed_modifier", (_, kind) =>
            1.0 / SharedUnitUtils.CalculateProductionTimeSeconds(kind[0], Many, true, Many, hospital: false)),
        new("(.+)_hospital_speed_modifier", (_, kind) =>
            1.0 / SharedUnitUtils.CalculateProductionTimeSeconds(kind[0], Many, true, Many, hospital: true)),
        new("(.+)_t(.)_cost_modifier", (_, kind) =>
            Find(kind[0], int.Parse(kind[1])).GetProductionCosts(hospital: false, Many)!.Sum(one => one.Quantity), -1),
        new("(infantry|vehicle)_productionqueue_capacity", (player, kind) =>
            Home(player).CalculateProductionCapacity(Home(player).GetProductionQueue(kind[0])!)),
        new("(currency.)_generate_modifier", Produce),
        new("static_tier(.)_unit_save_modifier", Lose, -1),
        new("bonus_station_unit_capacity", (player, _) =>
            Home(player).structures.Find(one => one.IsUnitStation())!.GetUnitCapacity(player)),

        new("hero_city_unit_(.+)_modifier", (player, quality) => Fight(player, Infantryman, quality[0])),
        new("hero_march_unit_(.+)_modifier", (player, quality) =>
            Read(Armies.Of(March(player, MarchIntent.AttackNpc, hero: true)).Troops[0], quality[0])),
        new("city_combat_modifier", (player, _) => Fight(player, Infantryman, "defense")),
        new("march_combat_modifier", (player, _) => Armies.Of(March(player, MarchIntent.AttackNpc)).Troops[0].Defense),
        new("structure_attack_modifier", (player, _) => Armies.Of(Home(player)).Turrets),
        new("hero_monster_attack_modifier", (player, _) => SharedHuntUtils.GetDamage(player, player.GetHero()!, hits: 5)),
        new("(.+)_(attack|defense|health)_modifier", (player, kind) => Fight(player, kind[0], kind[1])),

        new("march_speed_modifier", (player, _) => Speed(March(player, MarchIntent.AttackNpc))),
        new("march_scout_speed_modifier", (player, _) => Speed(March(player, MarchIntent.AttackScout))),
        new("march_rally_speed_modifier", (player, _) => Speed(March(player, MarchIntent.Rally))),
        new("hunt_outgoing_speed_modifier", (player, _) => Speed(March(player, MarchIntent.Hunt, hero: true))),
        new("hunt_incoming_speed_modifier", (player, _) => Speed(March(player, MarchIntent.Hunt, hero: true, MarchStage.Returning))),
        new("(.+)_speed_modifier", (player, kind) => Speed(March(player, MarchIntent.AttackNpc, kind: kind[0]))),
        new("march_load_modifier", (player, _) => March(player, MarchIntent.Gather).CalculateLoad()),
        new("march_gather_modifier", (player, _) => 1.0 / March(player, MarchIntent.Gather).CalculateGatherTime(Location.Create("farm_1"))),
        new("march_maximum", (player, _) => SharedMarchUtils.NumberOfCarriersAvailable(player)),
        new("march_unit_capacity", (player, _) => March(player, MarchIntent.AttackNpc).GetMarchCapacity()),
        new("outpost_maximum", (player, _) => SharedMarchUtils.GetOutpostMaximum(player)),
        new("march_currency_capacity", (player, _) => FindMost(50_000, goods => CanSend(player, goods, stock: 1_000_000))),
        new("march_currency_tax_modifier", (player, _) =>
            Many - FindMost(Many, goods => CanSend(player, Many, stock: (2 * Many) - goods)), Whole: Many),

        new("hero_xp_loss_modifier", Forget, Whole: Many),
        new("hero_max_energy", (player, _) => player.GetHero()!.GetMaxEnergy()),
        new("hero_energy_regen", Rest),
        new("hero_hunting_chain", (player, _) => FindMost(50, hits => Hunt(player, hits) == MarchValidationResult.Success)),
        new("hunt_energy_modifier", (player, _) => SharedHuntUtils.GetEnergyCost(player, Location.Create("invader_8")!, hits: 10)),
        new("drone_recharge_seconds", (_, _) => Drone.GetRechargeSeconds()),
        new("mission_(category.)_instant_finish", (player, category) =>
            ((Mission)All<MissionMold>().First(one => one.category?.subtype == category[0] && one.duration > 0)!).CanInstantFinish(player)
                ? 1
                : 0),
        new("friend_collection_modifier", (player, _) => SharedFriendUtils.CalculateFriendPremiumCurrency(player, player)),
    ];

    /// <summary>
    /// A stat that is new in the design fails here until it has a row in effects or a pattern in
    /// played, so no gift goes in unmeasured.
    /// </summary>
    [Fact]
    public void Each_bonus_that_anything_gives_has_its_effect_and_loses_it_again()
    {
        // Faults are gathered and asserted at the end, so that one run names all stats that fail
        // and not just the first.
        var faults = new List<string>();
        Visit(Mira, player =>
        {
            // Once for all stats: the measures share this player, and each buff is removed before
            // the next stat has its turn.
            Prepare(player);
            foreach (var (stat, least) in ListGiven())
            {
                if (IsOf(ToldOnly, stat) || played.Keys.Any(one => IsOf(one, stat)))
                    continue;
                // Array.Find takes the first fit, so narrow patterns must stand above wide ones.
                // Below "(.+)_(attack|defense|health)_modifier", for example,
                // hero_monster_attack_modifier would be measured as troops of the kind
                // "hero_monster".
                if (Array.Find(effects, one => IsOf(one.Stats, stat)) is not { } effect)
                    faults.Add($"{stat}: a row of {nameof(effects)} has to tell what players notice of it");
                else if (Judge(player, stat, least, effect) is { } fault)
                    faults.Add($"{stat}: {fault}");
            }
        });
        Assert.Empty(faults);
    }

    /// <summary>
    /// Bonuses add up over many sources, so the worst case is a player who has them all. A tax or
    /// loss below 0 would turn into income.
    /// </summary>
    [Fact]
    public void Nothing_that_players_learn_pays_them_for_what_others_pay_for() => Visit(Mira, player =>
    {
        foreach (StructureMold one in All<StructureMold>())
            Add(player, one.subtype, one.GetStructureMaxLevel());
        // A level is used as an index into levels here, so the highest is one less than their
        // number: 11 entries end at level 10.
        foreach (ResearchMold one in All<ResearchMold>())
            player.research.Add(new Research(one) { Level = one.levels!.Length - 1 });
        player.GetHero()!.skills.AddRange(All<HeroSkillMold>().Select(one => new HeroSkill(one) { Level = one.levels!.Length - 1 }));
        // These stats are themselves the share or amount that remains, and gifts lower them; 0 is
        // as far as they may go.
        foreach (string share in (string[])["march_currency_tax_modifier",
            "hero_xp_loss_modifier", "hunt_energy_modifier", "drone_recharge_seconds",
            "drone_collect_failure_modifier", "drone_rescue_failure_modifier", "drone_salvage_failure_modifier"])
            Assert.True(player.GetStatValue(share) >= 0, $"{share}: {player.GetStatValue(share)}");
        // These are shares taken off, the other way round from those above. At most 0.9 leaves a
        // tenth of the price or of the losses.
        Assert.All(All<StatMold>().Where(one => IsOf(".+_(cost|save)_modifier", one.subtype)),
            one => Assert.InRange(player.GetStatValue(one.subtype), 0, 0.9));
    });

    /// <summary>The smallest gift must be felt, and a large one as much as it says.</summary>
    private static string? Judge(Player player, string stat, (double Value, double Modifier) least, Effect effect)
    {
        // Group 0 is the whole match and is skipped. From infantry_t3_cost_modifier the measure
        // gets "infantry" and "3".
        string[] parts = [.. Regex.Match(stat, effect.Stats).Groups.Values.Skip(1).Select(one => one.Value)];
        double before = effect.Measure(player, parts);
        double small = MeasureWith(least.Value, least.Modifier);
        // Compared exactly, so a gift that vanishes when the game rounds to whole numbers is a
        // fault.
        if (small == before)
            return $"{least} changes nothing of {before}";
        (double value, double share) = least.Modifier == 0 ? (least.Value, 0.0) : (0.0, least.Modifier < 0 ? -0.2 : 0.5);
        double change = MeasureWith(value, share) - before;
        // A stat whose smallest gift is a fixed amount must change the measure by that amount.
        // Otherwise a share is tried: 0.5 with Sign -1 on a cost of 2000 must give -1000, and -0.2
        // with a Whole of 1000 must give -200.
        double said = value + (share * effect.Sign * (effect.Whole ?? before));
        // Three in a hundred leave room for rounding: 30 for an expected change of 1000, but only
        // 0.03 for a change of 1, which has to be met almost exactly.
        if (Math.Abs(change - said) > 0.03 * Math.Abs(said))
            return $"{value} and {share} change {before} by {change}, not by {said}";
        // This holds only if the measure leaves the player as it found them, so a fault here can
        // also come from a measure that does not tidy up.
        return effect.Measure(player, parts) == before ? null : "stays when it has ended";

        double MeasureWith(double added, double modifier)
        {
            player.BuffManager.AddBuff(Buff.CreateBuff(stat, BuffSourceType.Test, (long)added, modifier, 3600, permanent: false), 1);
            double measured = effect.Measure(player, parts);
            // Has to go before the next measure, or the small buff would still be there when the
            // larger one is tried and when the end is checked.
            player.BuffManager.RemoveBuff(stat, BuffSourceType.Test);
            return measured;
        }
    }

    /// <summary>The smallest amount of each stat that anything in the design gives.</summary>
    private static Dictionary<string, (double Value, double Modifier)> ListGiven()
    {
        // A mold without levels or stats adds nothing. A new kind of mold that gives stats has to
        // be added here, or its gifts go unchecked.
        IEnumerable<StatMold> stats =
        [
            .. All<StructureMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.stats ?? []),
            .. All<ResearchMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.stats ?? []),
            .. All<HeroSkillMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.stats ?? []),
            .. All<CarrierMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.stats ?? []),
            .. All<ItemMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.stats ?? []),
            .. All<ItemSetMold>().SelectMany(one => one.bonuses ?? []).SelectMany(one => one.stats ?? []),
            .. All<TitleMold>().SelectMany(one => one.stats ?? []),
            .. Find<AllianceMold>("alliance").cache_levels!.SelectMany(one => one.stats ?? []),
            .. Find<PlayerMold>("player").vip_levels!.SelectMany(one => one.stats ?? []),
        ];
        // Kept apart because buffs are another type; their value is cast to double below so that
        // both sequences can be joined.
        IEnumerable<BuffMold> buffs =
        [
            .. All<ResearchMold>().SelectMany(one => one.levels ?? []).SelectMany(one => one.buffs ?? []),
            .. All<LocationMold>().SelectMany(one => one.activate_buffs ?? []),
        ];
        // Gifts of nothing are dropped, as they could not be felt. The smallest is the one with
        // the least sum of amount and share, regardless of sign: of (2, 0), (0, 0.1) and (0,
        // -0.05) the last is kept, and Judge then tests the stat as a share that shrinks.
        return stats.Select(one => (one.subtype, Gift: (one.value, one.modifier)))
            .Concat(buffs.Select(one => (one.subtype, Gift: ((double)one.value, one.modifier))))
            .Where(one => one.Gift != (0, 0))
            .GroupBy(one => one.subtype)
            .ToDictionary(one => one.Key,
                one => one.Select(given => given.Gift).MinBy(gift => Math.Abs(gift.Item1) + Math.Abs(gift.modifier)));
    }

    /// <summary>
    /// No molds of a type give an empty list, so loops pass over it, while a First on it throws.
    /// </summary>
    private static List<T> All<T>()
        where T : JsonGameMold => MoldManager.Get()!.GetMolds<T>() ?? [];

    /// <summary>A document that is the only one of its kind stands in no list.</summary>
    private static T Find<T>(string type)
        where T : JsonGameMold, new() => MoldManager.Get()!.FindMold<T>(type)!;

    /// <summary>
    /// The whole name must fit. Without the parentheses, ^ and $ would bind only to the outer
    /// alternatives of a pattern such as "help_request_maximum_helpers|alliance_max_members", and
    /// longer names would fit as well.
    /// </summary>
    private static bool IsOf(string pattern, string stat) => Regex.IsMatch(stat, $"^({pattern})$");

    /// <summary>What a stat does.</summary>
    /// <param name="Stats">Which stats; the groups of the pattern are handed on.</param>
    /// <param name="Measure">What the player notices of it.</param>
    /// <param name="Sign">Below 0 for what is saved.</param>
    /// <param name="Whole">Of what the stat is a share; null for what is measured without it.</param>
    private sealed record Effect(string Stats, Func<Player, string[], double> Measure, int Sign = 1, double? Whole = null);
}
