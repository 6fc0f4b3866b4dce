/*
 * Pairs a purchase level's value with the experience it requires and the reward nested in it.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("purchase_level", Runtime = typeof(PurchaseLevel))]
public partial class PurchaseLevelMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key(Lenient)] public long xp_required;
    [Key] public int value;
}
