/*
 * Describes a battle pass by its time span, its tiers, and the costs and purchases tied to it;
 * BattlePassesMold groups these by past, active and future.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_pass", Runtime = typeof(BattlePass))]
public partial class BattlePassMold : JsonGameMold, INameable
{
    [Key(Lenient)] public long uid;
    [Key] public string? name;
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public BattlePassTierMold[]? tiers;
    [Key] public int duration;
    [Key] public CostMold[]? premium_costs;
    [Key] public PurchaseMold[]? purchases;

    public string? GetName() => name;
}
