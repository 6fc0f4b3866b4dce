/*
 * Holds one purchase level: the experience it requires, its reward and a value.
 */
namespace Solvane.GameModel.Data;

public partial class PurchaseLevel : GameData
{
    [From("xp_required")] public long XpRequired { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("value")] public int Value { get; set; }
}
