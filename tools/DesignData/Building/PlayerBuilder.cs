/*
 * Fills the design with named rewards, preferences, tutorials and purchasable or resource rewards,
 * and then sets the base values of the player mold. The base holds the VIP and purchase levels,
 * daily rewards, visitor rewards by core level, and the two wheels. Helpers build these lists from
 * their tables; rows for VIP and purchase levels use their number as the level, and often name the
 * curve to evaluate.
 */
namespace Solvane.DesignData.Building;

/// <summary>What every player can earn by playing on: VIP levels, visits, the wheel, the tutorial.</summary>
internal static class PlayerBuilder
{
    private const int FreeFinishSeconds = 60;

    public static void Build(Design design)
    {
        // Add supplies the mold to be filled, while Reward returns one of its own, so the contents
        // are carried over by Copy.
        foreach (DesignRow row in design.Tables["reward"])
            design.Add<RewardMold>(row.Name, reward => Copy(design.Reward(row, "gives"), reward));
        foreach (DesignRow row in design.Tables["preference"])
            design.Add<PreferenceMold>(row.Name);
        // A tutorial of 3 steps gets the entries 0 to 3, and only entry 3 pays.
        foreach (DesignRow row in design.Tables["tutorial"])
            AddTutorial(design, row);
        foreach (DesignRow row in design.Tables["purchasable_reward"])
            design.Add<PurchasableRewardMold>(row.Name, one => (one.limit, one.reward) = (row.Int("limit"), design.Reward(row, "gives")));
        foreach (DesignRow row in design.Tables["resource_reward"])
            design.Add<ResourceRewardMold>(row.Name,
                one => one.reward = new LazyMold<RewardMold>(design.Molds, design.Reward(row, "gives")!));
        design.AddBase<PlayerMold>(player =>
        {
            player.vip_complete_base = FreeFinishSeconds;
            // The limit is the number of carriers a new account starts with, summed from the table
            // NewPlayerBuilder reads, so the two can't drift apart.
            player.carrier_limit = design.Tables["start_carrier"].Sum(row => row.Int("count"));
            player.vip_levels = [.. design.Tables["vip_level"].Select(row => VipLevel(design, row))];
            player.purchase_levels = [.. design.Tables["purchase_level"].Select(row => PurchaseLevel(design, row))];
            player.daily_rewards = [.. design.Tables["daily_reward"].Select(row => design.Reward(row, "gives")!)];
            player.period_rewards = Brackets(design, "regular");
            player.epic_period_rewards = Brackets(design, "epic");
            player.spin_rewards = Wheel(design, "low");
            player.high_spin_rewards = Wheel(design, "high");
        });
    }

    private static VipLevelMold VipLevel(Design design, DesignRow row) => design.Part<VipLevelMold>(null, vip =>
    {
        // The cell holds the name of a curve, not a number, so a row can choose its own curve for
        // points, and likewise for finish.
        vip.points_required = (int)Design.Neat(design.At(row["points"], row.Number));
        // The fraction is dropped here without Neat: 90.7 seconds become 90.
        vip.instant_finish_seconds = (int)design.At(row["finish"], row.Number);
        vip.reward = design.Reward(row, "reward", row.Number);
        // A level's own stats come first, followed by those of the vip_opening rows with the same
        // number. Stats can return null, which would break the spread, so null becomes an empty
        // list.
        StatMold[] stats =
        [
            .. design.Stats(row, "gives", row.Number) ?? [],
            .. design.Tables["vip_opening"].Where(one => one.Number == row.Number).SelectMany(one => design.Stats(one, "gives") ?? []),
        ];
        // A level that gives nothing stores null, not an empty array.
        vip.stats = stats.Length == 0 ? null : stats;
        // The daily and alliance cells name the curves for how many missions of each category are
        // offered at this level.
        vip.mission_generate = [Offer("category1", "daily"), Offer("category2", "alliance")];

        MissionCategoryMold Offer(string category, string column) =>
            design.Part<MissionCategoryMold>(category, one => one.quantity = (int)design.At(row[column], row.Number));
    });

    private static PurchaseLevelMold PurchaseLevel(Design design, DesignRow row) => design.Part<PurchaseLevelMold>(null, level =>
    {
        level.value = row.Number;
        level.xp_required = Design.Neat(design.At(row["xp"], row.Number));
        // Unlike a VIP reward, this one isn't given the row's number, so the table states the
        // amounts for each level itself.
        level.reward = design.Reward(row, "gives");
    });

    /// <summary>
    /// Makes one bracket for each headquarters level. The first covers levels 0 and 1, and the
    /// others a single level, so core levels up to the highest are covered without gaps or overlap.
    /// </summary>
    private static RewardBracketMold[] Brackets(
        Design design, string kind) => [.. Enumerable.Range(1, design.HighestLevel("headquarters")).Select(level =>
        design.Part<RewardBracketMold>(null, bracket =>
        {
            // A city without headquarters has level 0.
            (bracket.min_core_level, bracket.max_core_level) = (level == 1 ? 0 : level, level);
            double worth = design.At("visitor_worth", level);
            // The brackets of a kind draw on the same rows; only the worth for the level differs.
            bracket.rewards = [.. design.Tables["period_reward"].Where(row => row.Name == kind).Select(row =>
                design.Reward(row, "gives", worth)!)];
        }))];

    /// <summary>
    /// The table holds both wheels, so the rows are narrowed to one by name before the draw is
    /// made.
    /// </summary>
    private static RandomRewardMold[] Wheel(Design design, string wheel) =>
        design.Draw($"spin_{wheel}", [.. design.Tables["spin"].Where(row => row.Name == wheel)]);

    // Step 0 is the record before anything was done.
    private static void AddTutorial(Design design, DesignRow row) => design.Add<TutorialMold>(row.Name, tutorial =>
        tutorial.steps = [.. Enumerable.Range(0, row.Int("steps") + 1).Select(step => design.Part<TutorialStepMold>(null, made =>
            made.reward = step == row.Int("steps") ? design.Reward(row, "gives") : null))]);

    /// <summary>
    /// Carries over currencies, items, units and hero experience. A reward field that isn't listed
    /// here would be lost for the named rewards.
    /// </summary>
    private static void Copy(RewardMold? from, RewardMold to)
    {
        // A row that gives nothing leaves the target as it was.
        if (from != null)
            (to.currencies, to.items, to.units, to.hero_xp) = (from.currencies, from.items, from.units, from.hero_xp);
    }
}
