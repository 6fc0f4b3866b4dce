namespace Solvane.ClientCore.Data;

public partial class Buff : GameData
{
    [From("value")] public long Value { get; set; }
    [From("modifier")] public double Modifier { get; set; }
    [From("source")] public BuffSourceType Source { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("permanent")] public bool Permanent { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }
    public GenericTimer? buffTimer;
}
