/*
 * Pairs a reward with its chance and a range of quantities.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("random_reward", Runtime = typeof(RandomReward))]
public partial class RandomRewardMold : JsonGameMold, IQuantifiable
{
    [Key] public RewardMold? reward;
    [Key(Lenient)] public double chance;
    [Key] public int min_quantity;
    [Key] public int max_quantity;
    /// <summary>
    /// Has no key, so it stays 0 until SetQuantity or a direct write.
    /// </summary>
    public long quantity;

    public long GetQuantity() => quantity;

    public void SetQuantity(long value) => quantity = value;
}
