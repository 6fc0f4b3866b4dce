/*
 * Describes one purchase level: the experience it requires, its value and the reward it brings.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("purchase_level", Runtime = typeof(PurchaseLevel))]
public partial class PurchaseLevelMold : JsonGameMold
{
    [Key] public RewardMold? reward;
    [Key(Lenient)] public long xp_required;
    [Key] public int value;
}
