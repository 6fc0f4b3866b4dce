namespace Solvane.GameModel.Data;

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
            CacheVipLevel();
            if (controller != null)
                Raise(VipEventType.VipPointsChanged);
        }
    }

    [From("vip_complete_base")] public int VipCompleteBase { get; set; }

    public long VipExpireTime { get; private set; }

    public void CacheVipLevel() => (vipLevel, displayVipLevel) = (CalculateVipLevel(true), CalculateVipLevel(false));

    public int CalculateVipLevel(bool checkActive)
    {
        if (checkActive && IsVipExpired())
            return 0;
        return vipLevels.HighestLevel(level => level.PointsRequired <= VipPoints);
    }

    /// <summary>Adds points with the player's bonus. Of several levels passed at once only the last one pays its reward.</summary>
    public void AddVipPoints(long points)
    {
        if (points < 1)
        {
            LogUtils.LogError("Invalid vip points to add: " + points);
            return;
        }
        int before = CalculateVipLevel(false);
        VipPoints += points + GameMath.Floor(GetStatValue("vip_point_modifier") * points);
        if (displayVipLevel <= before)
            return;
        if (GetCurrentDisplayVipLevel()?.Reward is { } reward)
            controller?.GrantReward(reward, RewardSource.VipLevelup);
        Raise(VipEventType.VipLevelUp);
    }

    /// <summary>Moves the end of VIP time. A time that has passed changes no level.</summary>
    public void SetVipExpireTime(long expireTime)
    {
        long now = TimerManager.GetServerTimeSeconds();
        VipExpireTime = expireTime;
        if (expireTime < 1 || now > expireTime)
            return;
        CacheVipLevel();
        if (controller == null)
            return;
        Raise(VipEventType.VipTimeChanged);
        if (vipTimer?.IsCompleted() == false)
            vipTimer.Adjust(expireTime, vipTimer.GetDuration() + (expireTime - now));
        else
            StartVipTimer(now);
    }

    /// <summary>Adds seconds with the player's bonus, to what is left or from now on.</summary>
    public void AddVipTime(long duration)
    {
        if (duration <= 0)
            return;
        double modifier = CalculateStat("vip_time_modifier")?.CalculateValue() ?? 1;
        long added = duration + GameMath.Floor(modifier * duration);
        SetVipExpireTime(Math.Max(VipExpireTime, TimerManager.GetServerTimeSeconds()) + added);
    }

    public void OnVipTimeExpired(object? sender, EventArgs? e)
    {
        if (vipTimer?.IsCompleted() == true)
            vipTimer = null;
        if (controller == null)
            return;
        // More time may have been added before this was heard, or the clock set back.
        vipLevel = CalculateVipLevel(true);
        if (vipTimer == null && IsVipActive())
            StartVipTimer(TimerManager.GetServerTimeSeconds());
        Raise(VipEventType.VipTimeChanged);
    }

    public bool IsVipActive() => !IsVipExpired();

    /// <summary>As <see cref="IsVipActive"/>, but also right for other players, of whom the server does not tell until when.</summary>
    public bool HasVip => vipActive || IsVipActive();

    public bool IsVipExpired() => TimerManager.GetServerTimeSeconds() >= VipExpireTime;

    public int GetVipLevel() => vipLevel;

    public int GetDisplayVipLevel() => displayVipLevel;

    public IReadOnlyList<VipLevel> GetVipLevels() => vipLevels;

    public VipLevel? GetVipLevelAt(int index) => vipLevels.At(index);

    /// <summary>By the clock alone: a late order still counts with VIP time that has ended since.</summary>
    public VipLevel? GetCurrentVipLevel() => GetVipLevelAt(IsVipActive() ? displayVipLevel : 0);

    public VipLevel? GetCurrentDisplayVipLevel() => GetVipLevelAt(displayVipLevel);

    /// <summary>The points gathered since the shown level was reached.</summary>
    public long GetCurrentVipPoints() => VipPoints - (GetCurrentDisplayVipLevel()?.PointsRequired ?? 0);

    public bool IsAtMaxVipLevel() => displayVipLevel >= vipLevels.Count - 1;

    /// <summary>The last seconds of an upgrade that cost nothing to skip.</summary>
    public long FreeFinishSeconds => (GetCurrentVipLevel()?.InstantFinishSeconds ?? 0) + VipCompleteBase;

    public bool CheckInstantFinish(long secondsRemaining) => FreeFinishSeconds >= secondsRemaining;

    /// <summary>
    /// How many days in a row the daily reward was taken. A missed day ends them, though they stay counted until the next reward.
    /// </summary>
    public long GetDailyRewardStreak() =>
        LastDailyRewardTime < CommonTimeUtils.GetTwoMidnightsAgo() ? 0 : GetCounterQuantity(Counter.ConsecutiveVIPPoints);

    /// <summary>What the next first daily reward adds: more for each day in a row.</summary>
    public long GetPlayerVipNextDailyPoints() => Math.Min(
        VipUtils.GetDailyVipPointsCap(), VipUtils.GetDailyVipPointsBase() + (GetDailyRewardStreak() * VipUtils.GetDailyVipPointsBonus()));

    private static void Raise(VipEventType type) => SharedPlayerUtils.Raise(hub => hub.InvokeVipEvent(new VipEventArgs(type)));

    // VIP time that runs when the player is loaded has to end, too, and may have ended since.
    private void ResumeVipTime()
    {
        CacheVipLevel();
        long now = TimerManager.GetServerTimeSeconds();
        if (controller != null && vipTimer == null && VipExpireTime > now)
            StartVipTimer(now);
    }

    private void StartVipTimer(long now)
    {
        vipTimer = new GenericTimer(VipExpireTime, VipExpireTime - now);
        vipTimer.TimerCompleted += OnVipTimeExpired;
    }
}
