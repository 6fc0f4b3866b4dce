/*
 * Records one owner's standing in a challenge: points, position and what has been claimed.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge_contrib", Runtime = typeof(ChallengeContrib))]
public partial class ChallengeContribMold : JsonGameMold
{
    [Key(Lenient)] public long points;
    [Key(Lenient)] public long position_points;
    [Key] public int core_level;
    [Key] public int point_source;
    [Key(Lenient | Quiet)] public long challenge;
    [Key(Lenient | Quiet)] public long owner;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public bool require_alliance;
    [Key(Lenient | Quiet)] public int position;
    [Key(Lenient | Quiet)] public long position_ts;
    [Key] public bool claimed_position;
    /// <summary>
    /// Starts at -1 instead of the int default 0, so a new object differs from one that holds 0,
    /// which is the first index of a tier array.
    /// </summary>
    [Key(Lenient | Quiet)] public int claimed_tier = -1;
    [Key(Lenient | Quiet)] public long points_ts;
    [Key] public ChallengeShopItemMold[]? shop_items;
}
