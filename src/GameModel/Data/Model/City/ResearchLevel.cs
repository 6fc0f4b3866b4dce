namespace Solvane.GameModel.Data;

public partial class ResearchLevel : UpgradeLevel
{
    [From("buffs")] public readonly List<Buff> buffs = [];

    /// <summary>The seconds until the level's buffs can be activated again.</summary>
    [From("cooldown")] public int Cooldown { get; set; }

    public override UpgradeType GetUpgradeType() => UpgradeType.Research;

    public List<Buff> GetBuffs() => buffs;
}
