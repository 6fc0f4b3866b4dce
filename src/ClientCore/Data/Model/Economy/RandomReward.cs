/*
 * Describes a reward with a chance and a range of quantities.
 */
namespace Solvane.ClientCore.Data;

public partial class RandomReward : GameData, IQuantifiable
{
    [From("reward")] public Reward? Reward { get; set; }
    [From("chance")] public double Chance { get; set; }
    [From("min_quantity")] public int MinQuantity { get; set; }
    [From("max_quantity")] public int MaxQuantity { get; set; }
    /// <summary>
    /// Starts at 0 and is not limited to the range above, so the writer must respect it.
    /// </summary>
    public long quantity;

    public long GetQuantity() => quantity;

    public void SetQuantity(long value) => quantity = value;
}
