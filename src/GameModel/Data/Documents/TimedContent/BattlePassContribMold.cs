/*
 * Records progress in one battle pass: points, the premium flag and the claimed tiers.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_pass_contrib", Runtime = typeof(BattlePassContrib))]
public partial class BattlePassContribMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long battle_pass;
    [Key(Lenient)] public long points;
    [Key] public bool premium;
    /// <summary>
    /// Kept apart from claimed_premium_tier, so claims on the two reward tracks advance separately.
    /// </summary>
    [Key(Lenient | Quiet)] public int claimed_tier;
    [Key(Lenient | Quiet)] public int claimed_premium_tier;
    [Key(Lenient | Quiet)] public long end_ts;
}
