/*
 * Models one buff: what it adds, where it came from and how long it lasts. Both constructors end
 * in the one that takes a type and a subtype, and the shorter one fills in the type. As a reward
 * line a buff counts as exactly one.
 */
namespace Solvane.ClientCore.Data;

/// <summary>Raises the stat of its subtype, for a while or for good.</summary>
public partial class Buff : GameData, ICloneable, IRewardable
{
    /// <summary>
    /// Has no data key, so it stays null until code starts a timer for the buff.
    /// </summary>
    public GenericTimer? buffTimer;

    /// <summary>
    /// Passing "x" gives the same buff as passing "buff" and "x" to the other constructor.
    /// </summary>
    public Buff(string subtype)
        : this("buff", subtype)
    {
    }

    public Buff(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("value")] public long Value { get; set; }

    [From("modifier")] public double Modifier { get; set; }

    [From("source")] public BuffSourceType Source { get; set; }

    [From("duration")] public int Duration { get; set; }

    [From("permanent")] public bool Permanent { get; set; }

    [From("expire_ts")] public long ExpireTime { get; set; }

    public static Buff CreateBuff(string subtype, BuffSourceType sourceType, long value, double modifier, int duration, bool permanent) =>
        throw new NotImplementedException();

    public static Buff CreateBuff(
        string subtype, BuffSourceType sourceType, long value, double modifier, int duration, long expireTime, bool permanent) =>
        throw new NotImplementedException();

    public bool IsActive() => throw new NotImplementedException();

    public bool IsExpired() => throw new NotImplementedException();

    public void ExtendDuration(int extraDuration) => throw new NotImplementedException();

    public void RestartTimer() => throw new NotImplementedException();

    public object Clone() => throw new NotImplementedException();

    public string? GetName() => throw new NotImplementedException();

    /// <summary>
    /// Constant to match the setter that ignores its argument: after SetQuantity(5) this still
    /// returns 1.
    /// </summary>
    public long GetQuantity() => 1;

    /// <summary>A buff is granted or not, never several times.</summary>
    public void SetQuantity(long value)
    {
    }
}
