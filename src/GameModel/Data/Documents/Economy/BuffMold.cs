/*
 * Holds a buff's strength, duration and expiry, and lets it be given as a reward.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("buff", Runtime = typeof(Buff))]
public partial class BuffMold : JsonGameMold, IRewardable
{
    [Key(Lenient)] public long value;
    [Key(Lenient)] public double modifier;
    [Key] public int source;
    [Key] public int duration;
    [Key(Lenient)] public bool permanent;
    [Key(Lenient | Quiet)] public long expire_ts;

    /// <summary>
    /// Comes from the client document, so it's null without one.
    /// </summary>
    public string? GetName() => GetClientMold<BuffClient>()?.GetName();

    public long GetQuantity() => 1;

    /// <summary>
    /// Does nothing, as a buff always counts as one.
    /// </summary>
    public void SetQuantity(long value)
    {
    }
}
