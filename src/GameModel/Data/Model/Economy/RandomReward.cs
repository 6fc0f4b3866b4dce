/*
 * Pairs a reward with a chance and a quantity range; quantity is a separate number that callers
 * read and set.
 */
namespace Solvane.GameModel.Data;

public partial class RandomReward : GameData, IQuantifiable
{
    [From("reward")] public Reward? Reward { get; set; }
    [From("chance")] public double Chance { get; set; }
    [From("min_quantity")] public int MinQuantity { get; set; }
    [From("max_quantity")] public int MaxQuantity { get; set; }
    [From("quantity")] public long quantity;

    public static RandomReward? Create(string subtype)
    {
        var reward = (RandomReward?)MoldManager.Get()?.GetMold<RandomRewardMold>(subtype);
        // A missing template is logged and null is returned, so callers have to check the result.
        if (reward == null)
            LogUtils.LogError("Missing random reward subtype: " + subtype);
        return reward;
    }

    public long GetQuantity() => quantity;

    public void SetQuantity(long value) => quantity = value;
}
