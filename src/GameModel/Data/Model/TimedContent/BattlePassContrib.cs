/*
 * Tracks one player's progress in a battle pass: points, premium and the tiers claimed on each
 * track.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePassContrib : GameData
{
    /// <summary>
    /// The UniqueId of the pass, not the pass itself; BattlePasses.GetBattlePass finds it.
    /// </summary>
    [From("battle_pass")] public long BattlePass { get; set; }
    [From("points")] public long Points { get; set; }
    [From("premium")] public bool Premium { get; set; }
    [From("claimed_tier")] public int ClaimedTier { get; set; }
    [From("claimed_premium_tier")] public int ClaimedPremiumTier { get; set; }
    [From("end_ts")] public long EndTime { get; set; }

    /// <summary>A player's part in a battle pass before the first point.</summary>
    public static BattlePassContrib Create(long battlePassUid) =>
        new("battle_pass_contrib", "battle_pass_contrib") { BattlePass = battlePassUid };
}
