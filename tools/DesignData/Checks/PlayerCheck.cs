/*
 * Tests the base player, the alliance, the tutorial and the home city for what the rest of the
 * data leans on. Run reads the player template first and stops if there is none; otherwise it goes
 * on through visitors' rewards, ranks and chapters and ends with CheckHome. Covers and Rises
 * answer false for a missing list, so an absent table is reported by the same line as a wrong one.
 */
namespace Solvane.DesignData.Checks;

/// <summary>What every account and alliance is built on.</summary>
internal static class PlayerCheck
{
    private const int VipLevels = 20;
    private const int DaysPerWeek = 7;
    private const int Weeks = 4;
    private static readonly string[] chaptersThatPayShards = ["1_build_hq", "2_main_objective", "4_level_headquarters"];

    public static void Run(MoldManager molds, Faults faults)
    {
        // Without the template nothing below is tested, not even ranks, chapters or the home city.
        if (molds.GetBaseMold<PlayerMold>() is not { } player)
        {
            faults.Add("player", "the template is missing");
            return;
        }
        // If the headquarters is missing this is 0, and the visitors' rewards below are tested for
        // level 0 alone.
        int highest = molds.FindMold<StructureMold>("headquarters")?.GetStructureMaxLevel() ?? 0;
        // The array is indexed by level and includes level 0, so 20 levels need 21 entries.
        faults.AddUnless(player.vip_levels?.Length == VipLevels + 1, player, $"needs VIP level 0 and {VipLevels} above");
        faults.AddUnless(player.vip_levels?.FirstOrDefault()?.points_required == 0, player, "VIP level 0 must ask for no points");
        faults.AddUnless(Rises(player.vip_levels?.Select(level => (long)level.points_required)), player, "VIP points must rise");
        faults.AddUnless(player.purchase_levels is { Length: > 1 }, player, "needs purchase levels");
        // At least 28 days, and no broken week: 28 and 35 pass, while 30 fails because 30 % 7 is
        // 2.
        faults.AddUnless(
            player.daily_rewards is { Length: >= DaysPerWeek * Weeks } days && days.Length % DaysPerWeek == 0, player,
                "needs daily rewards for four whole weeks");
        faults.AddUnless(player.spin_rewards is { Length: > 1 } && player.high_spin_rewards is { Length: > 1 }, player,
            "the wheel needs its rewards");
        // The range includes both level 0 and the highest, so a highest level of 20 makes 21
        // rounds. Both reward lists must cover a level on their own; one cannot fill a hole in the
        // other.
        foreach (int level in Enumerable.Range(0, highest + 1))
        {
            faults.AddUnless(Covers(player.period_rewards, level) && Covers(player.epic_period_rewards, level), player,
                $"no visitor's reward suits headquarters level {level}");
        }
        faults.AddUnless(molds.GetMolds<TrialMold>() is { Count: > 0 }, "trial", "there must be one at least");
        IEnumerable<int> positions = (molds.GetMolds<AllianceRankMold>() ?? []).Select(rank => rank.position);
        // Positions 1, 2, 2 give two distinct values out of three, which is a fault.
        faults.AddUnless(positions.Distinct().Count() == positions.Count(), "alliance_rank", "two ranks share a position");
        faults.AddUnless(Rises(molds.GetBaseMold<AllianceMold>()?.cache_levels?.Select(level => level.xp_required)), "alliance",
            "cache levels must rise");
        foreach (string chapter in chaptersThatPayShards)
        {
            // Looks at the first currency of the last step. A missing chapter, step, reward or
            // currency leaves null here, which is reported just like a currency that is not
            // premium.
            CurrencyMold? pay = molds.FindMold<TutorialMold>(chapter)?.steps?.LastOrDefault()?.reward?.currencies?.FirstOrDefault();
            faults.AddUnless(pay?.premium == true, $"tutorial, {chapter}",
                "must end with premium currency, or the next chapter never starts");
        }
        CheckHome(molds, faults);
    }

    /// <summary>
    /// Tests the city called home against the structures: each queue they feed must be in it, and
    /// each currency that requires storage must have a structure to hold it.
    /// </summary>
    private static void CheckHome(MoldManager molds, Faults faults)
    {
        CityMold? home = molds.FindMold<CityMold>("home");
        faults.AddUnless(home?.slots is { Length: > 0 } && home.max_life > 0, "city, home", "needs plots and life");
        faults.AddUnless(
            molds.FindMold<StructureMold>("headquarters")?.levels.At(1)?.structure_allowances.GetByTargetSubtype("medicalbay") != null,
            "structure, headquarters", "must allow a medical bay at once, or the first wounded are lost");
        foreach (StructureMold structure in molds.GetMolds<StructureMold>() ?? [])
        {
            // A missing home has no queues, so then each structure that feeds one adds a fault of
            // its own.
            if (structure.target_production_queue is { } queue)
                faults.AddUnless(home?.production_queues.GetMold(queue) != null, "city, home", $"lacks the queue of {structure.subtype}");
        }
        // One level of one structure is enough; how much it stores is not asked here.
        bool IsStored(string currency) => (molds.GetMolds<StructureMold>() ?? [])
            .Exists(structure => structure.levels?.Any(level => level.storage.GetMold(currency) != null) == true);
        foreach (CurrencyMold currency in (molds.GetMolds<CurrencyMold>() ?? []).Where(one => one.req_storage))
            faults.AddUnless(IsStored(currency.subtype), currency, "no structure stores it, so none can be kept");
    }

    /// <summary>
    /// Both bounds of a bracket are inclusive, and a bracket without rewards covers nothing.
    /// </summary>
    private static bool Covers(RewardBracketMold[]? brackets, int level) =>
        brackets?.Any(one => one.min_core_level <= level && level <= one.max_core_level && one.rewards is { Length: > 0 }) == true;

    /// <summary>
    /// Compares each number with the next one and wants a strict rise: 0, 100, 250 pass, 0, 100,
    /// 100 fail. A list of one or none has no pairs and passes, while null fails.
    /// </summary>
    private static bool Rises(IEnumerable<long>? numbers) => numbers?.ToArray() is { } all
        && all.Zip(all.Skip(1), (low, high) => low < high).All(rises => rises);
}
