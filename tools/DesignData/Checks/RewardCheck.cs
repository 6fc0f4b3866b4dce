/*
 * Tests that the base reward is empty, that random rewards have a usable chance and multiplier
 * range, and that the chances in a crate add up to 1.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Rewards and what may be drawn by chance.</summary>
internal static class RewardCheck
{
    /// <summary>
    /// How far a sum of chances may lie from 1: a sum of 0.995 passes, 0.98 does not.
    /// </summary>
    private const double Rounding = 0.01;

    public static void Run(MoldManager molds, Faults faults)
    {
        if (molds.GetBaseMold<RewardMold>() is { } empty && IsSet(empty))
            faults.Add(empty, "the template of all rewards must be empty");
        foreach (RandomRewardMold one in molds.GetMolds<RandomRewardMold>() ?? [])
        {
            faults.AddUnless(one.reward != null && one.chance is > 0 and <= 1, one, "needs a reward and a chance above 0, at most 1");
            // Equal bounds pass up to 1. So 1 to 1 and 2 to 5 are sound, while 3 to 3 is a fault.
            faults.AddUnless(one.min_quantity != one.max_quantity || one.min_quantity <= 1, one,
                "two equal multipliers would hide the amount");
        }

        foreach (ItemMold crate in (molds.GetMolds<ItemMold>() ?? []).Where(item => item.contains_random is { Length: > 0 }))
            faults.AddUnless(Math.Abs(crate.contains_random!.Sum(one => one.chance) - 1) < Rounding, crate,
                "its chances do not make a whole");
    }

    private static bool IsSet(RewardMold reward) =>
        reward.currencies != null || reward.items != null || reward.units != null || reward.caches != null || reward.hero_xp != 0
            || reward.vip_points != 0;
}
