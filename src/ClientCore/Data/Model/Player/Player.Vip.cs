/*
 * Keeps a player's VIP standing: points, an expiry time and two levels worked out from them.
 * Assigning VipPoints recomputes both levels through CacheVipLevel; vipLevel becomes 0 if VIP has
 * expired at that moment, while displayVipLevel goes by points alone. The getters return these
 * cached numbers, whereas IsVipActive and IsVipExpired ask the server clock on each call.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    public int displayVipLevel;
    public int vipLevel;
    public GenericTimer? vipTimer;
    public readonly IReadOnlyList<VipLevel> vipLevels;
    private long vipPoints;

    [From("vip_points")]
    public long VipPoints
    {
        get => vipPoints;
        set
        {
            vipPoints = value;
            // Must follow the assignment, because the calculation reads the points back through
            // VipPoints.
            CacheVipLevel();
        }
    }

    [From("vip_complete_base")] public int VipCompleteBase { get; set; }

    public long VipExpireTime { get; private set; }

    public void CacheVipLevel() => (vipLevel, displayVipLevel) = (CalculateVipLevel(true), CalculateVipLevel(false));

    public int CalculateVipLevel(bool checkActive)
    {
        if (checkActive && IsVipExpired())
            return 0;
        return vipLevels.HighestLevel(one => one.PointsRequired <= VipPoints);
    }

    public void AddVipPoints(long points) => throw new NotImplementedException();

    public void SetVipExpireTime(long expireTime)
    {
        VipExpireTime = expireTime;
        if (controller != null)
            throw new NotImplementedException();
    }

    public void AddVipTime(int duration) => throw new NotImplementedException();

    public void OnVipTimeExpired(object? sender, EventArgs? e) => throw new NotImplementedException();

    public bool IsVipActive() => !IsVipExpired();

    /// <summary>
    /// The second of expiry already counts as expired: with 1000 stored, 999 is active and 1000 is
    /// not.
    /// </summary>
    public bool IsVipExpired() => TimerManager.GetServerTimeSeconds() >= VipExpireTime;

    public int GetVipLevel() => vipLevel;

    public int GetDisplayVipLevel() => displayVipLevel;

    public IReadOnlyList<VipLevel> GetVipLevels() => vipLevels;

    public VipLevel? GetVipLevelAt(int index) => vipLevels.At(index);

    public VipLevel? GetCurrentVipLevel() => GetVipLevelAt(vipLevel);

    public VipLevel? GetCurrentDisplayVipLevel() => GetVipLevelAt(displayVipLevel);

    public long GetCurrentVipPoints() => throw new NotImplementedException();

    public bool IsAtMaxVipLevel() => throw new NotImplementedException();

    /// <summary>
    /// Checks expiry afresh because the cached vipLevel can outlast it; an expired player gets the
    /// entry for 0. With 300 seconds from the level and a base of 60, 360 remaining passes and 361
    /// does not.
    /// </summary>
    public bool CheckInstantFinish(long secondsRemaining) =>
        (GetVipLevelAt(IsVipActive() ? vipLevel : 0)?.InstantFinishSeconds ?? 0) + VipCompleteBase >= secondsRemaining;

    public long GetPlayerVipNextDailyPoints() => throw new NotImplementedException();
}
