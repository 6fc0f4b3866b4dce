/*
 * Makes a battle pass of each row in its table and gives each one all rows of the tier table,
 * since tiers are not picked by pass.
 */
namespace Solvane.DesignData.Building;

/// <summary>The season's pass with what its tiers pay.</summary>
internal static class BattlePassBuilder
{
    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["battle_pass"])
        {
            design.Add<BattlePassMold>(row.Name, pass =>
            {
                // Days become seconds, so 7 days are 604800; the result must fit an int.
                pass.duration = (int)(row.Int("days") * CommonTimeUtils.SecondsPerDay);
                pass.tiers = [.. design.Tables["battle_pass_tier"].Select(tier => Tier(design, tier))];
            });
        }
    }

    private static BattlePassTierMold Tier(Design design, DesignRow row) => design.Part<BattlePassTierMold>(null, tier =>
    {
        tier.points_required = row.Int("points");
        (tier.reward, tier.premium_reward) = (design.Reward(row, "gives"), design.Reward(row, "premium"));
    });
}
