namespace Solvane.ClientCore.Data;

public partial class Player
{
    public int displayVipLevel;
    public int vipLevel;
    public GenericTimer? vipTimer;
    public readonly IReadOnlyList<VipLevel> vipLevels;
    [From("vip_points")] public long VipPoints { get; set; }
    [From("vip_complete_base")] public int VipCompleteBase { get; set; }

    public long VipExpireTime { get; private set; }

    public void CacheVipLevel() => throw new NotImplementedException();

    public int CalculateVipLevel(bool checkActive) => throw new NotImplementedException();

    public void AddVipPoints(long points) => throw new NotImplementedException();

    public void SetVipExpireTime(long expireTime) => throw new NotImplementedException();

    public void AddVipTime(int duration) => throw new NotImplementedException();

    public void OnVipTimeExpired(object? sender, EventArgs? e) => throw new NotImplementedException();

    public bool IsVipActive() => throw new NotImplementedException();

    public bool IsVipExpired() => throw new NotImplementedException();

    public int GetVipLevel() => vipLevel;

    public int GetDisplayVipLevel() => displayVipLevel;

    public IReadOnlyList<VipLevel> GetVipLevels() => vipLevels;

    public VipLevel? GetVipLevelAt(int index) => throw new NotImplementedException();

    public VipLevel? GetCurrentVipLevel() => GetVipLevelAt(vipLevel);

    public VipLevel? GetCurrentDisplayVipLevel() => GetVipLevelAt(displayVipLevel);

    public long GetCurrentVipPoints() => throw new NotImplementedException();

    public bool IsAtMaxVipLevel() => throw new NotImplementedException();

    public bool CheckInstantFinish(long secondsRemaining) => throw new NotImplementedException();

    public long GetPlayerVipNextDailyPoints() => throw new NotImplementedException();
}
