namespace Solvane.ClientCore.Data;

public partial class Player
{
    public int displayVipLevel;
    public int vipLevel;
    public GenericTimer? vipTimer;
    public readonly List<VipLevel> vipLevels = [];
    [From("vip_expire_ts")] public long VipExpireTime { get; set; }
    [From("vip_points")] public long VipPoints { get; set; }
    [From("vip_complete_base")] public int VipCompleteBase { get; set; }
}
