/*
 * Holds a timed or permanent bonus and sees to its own removal. CreateBuff fills in the values,
 * and RestartTimer must then be called for the clock to watch the end. When the timer fires,
 * OnTimerExpired removes the buff from the current player's BuffManager, or starts a new timer if
 * the end has moved. ExpireTime and Duration belong together: their difference is the start.
 */
namespace Solvane.GameModel.Data;

/// <summary>Raises the stat of its subtype, for a while or for good.</summary>
public partial class Buff : GameData, ICloneable, IRewardable
{
    /// <summary>
    /// Null until RestartTimer has set one, and again once it has fired.
    /// </summary>
    public GenericTimer? buffTimer;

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

    /// <summary>
    /// Counts the end from now: at second 1000, a duration of 300 gives an ExpireTime of 1300.
    /// </summary>
    public static Buff CreateBuff(string subtype, BuffSourceType sourceType, long value, double modifier, int duration, bool permanent) =>
        CreateBuff(subtype, sourceType, value, modifier, duration, TimerManager.GetServerTimeSeconds() + duration, permanent);

    public static Buff CreateBuff(
        string subtype, BuffSourceType sourceType, long value, double modifier, int duration, long expireTime, bool permanent)
    {
        // A buff that is not permanent needs an end, so a missing one is logged and then counted
        // from now.
        if (expireTime <= 0 && !permanent)
        {
            LogUtils.LogError("No expire time set: " + subtype);
            KelmLogger.Log("No expire time set: " + subtype, LogLevel.Error, KelmCategory.System);
            expireTime = TimerManager.GetServerTimeSeconds() + duration;
        }
        // A subtype without a template still gets a plain buff; the six values below are set in
        // either case.
        Buff buff = (Buff?)MoldManager.Get()?.FindMold<BuffMold>(subtype) ?? new Buff(subtype);
        (buff.Source, buff.Value, buff.Modifier) = (sourceType, value, modifier);
        (buff.Duration, buff.ExpireTime, buff.Permanent) = (duration, expireTime, permanent);
        return buff;
    }

    /// <summary>
    /// The end second no longer counts: with an ExpireTime of 1300 the buff is active at 1299 but
    /// not at 1300.
    /// </summary>
    public bool IsActive() => Permanent || TimerManager.GetServerTimeSeconds() < ExpireTime;

    public bool IsExpired() => !IsActive();

    /// <summary>
    /// With an ExpireTime of 1300 and a Duration of 300 this holds from 1000 to 1299.
    /// </summary>
    public bool RunsAt(long time) => Permanent || (time >= ExpireTime - Duration && time < ExpireTime);

    /// <summary>Whether the other one gives the same, and ends in the same second.</summary>
    public bool IsSameAs(Buff other) =>
        (subtype, Source, Value, Modifier, Permanent, Duration, ExpireTime)
        == (other.subtype, other.Source, other.Value, other.Modifier, other.Permanent, other.Duration, other.ExpireTime);

    public void ExtendDuration(int extraDuration)
    {
        // End and length grow alike, so the start stays: 1300 and 300 extended by 60 become 1360
        // and 360, still from 1000.
        ExpireTime += extraDuration;
        // Added as long, so that the sum cannot overflow before ToInt turns it back.
        Duration = GameMath.ToInt((long)Duration + extraDuration);
        RestartTimer();
    }

    /// <summary>Lets the clock remove the buff when its time is over.</summary>
    public void RestartTimer()
    {
        if (Permanent || IsExpired())
            return;
        // A timer still running is moved and keeps its handler; a second one would fire for the
        // same buff.
        if (buffTimer?.IsCompleted() == false)
        {
            buffTimer.Adjust(ExpireTime, Duration);
            return;
        }
        // Lets go of the finished timer, so that it can no longer call this buff.
        if (buffTimer != null)
            buffTimer.TimerCompleted -= OnTimerExpired;
        buffTimer = new GenericTimer(ExpireTime, Duration);
        buffTimer.TimerCompleted += OnTimerExpired;
    }

    /// <summary>
    /// The timer is not carried over; the copy has none until its own RestartTimer.
    /// </summary>
    public object Clone() => new Buff(subtype)
    {
        Value = Value,
        Modifier = Modifier,
        Source = Source,
        Duration = Duration,
        Permanent = Permanent,
        ExpireTime = ExpireTime,
    };

    public string? GetName() => GetClientMold<BuffClient>()?.GetName();

    public long GetQuantity() => 1;

    /// <summary>A buff is granted or not, never several times.</summary>
    public void SetQuantity(long value)
    {
    }

    private void OnTimerExpired(object? sender, EventArgs? e)
    {
        // Cleared first, so that RestartTimer below sets up a new timer instead of adjusting the
        // one that fired.
        buffTimer = null;
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Asked again because the timer's end and ExpireTime may differ; a buff that still runs
        // must not be removed.
        if (IsExpired())
        {
            player.BuffManager.RemoveBuff(this);
            return;
        }
        long now = TimerManager.GetServerTimeSeconds();
        LogUtils.LogWarning($"Buff timer expired, but not actually expired: {subtype} expire ts: {ExpireTime} current time: {now}");
        RestartTimer();
    }
}
