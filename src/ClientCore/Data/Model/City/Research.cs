/*
 * Holds a player's progress in one research, next to the data of its levels. The current level is
 * a plain number, while costs, requirements and gains sit in the ResearchLevel entries of the
 * level list.
 */
namespace Solvane.ClientCore.Data;

public partial class Research : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("category")] public ResearchCategory? Category { get; set; }
    [From("level")] public int Level { get; set; }
    [From("upgrade_ts")] public long UpgradeTime { get; set; }
    [From("upgrading_for")] public long UpgradeDuration { get; set; }
    [From("cooldown_ts")] public long CooldownTime { get; set; }
    [From("ally_upgrade")] public bool AllowAllyUpgrade { get; set; }
    [From] public ResearchMold? mold;
    [From("help_request_id")] public long HelpRequestId { get; set; }
    [From("help_request_allowed")] public bool HelpRequestAllowed { get; set; }
    /// <summary>
    /// Entries are lazy wrappers, so a ResearchLevel has to be asked for through its wrapper.
    /// </summary>
    [From("levels")] public readonly List<LazyInstance<ResearchLevel, ResearchLevelMold>> levels = [];
    public UpgradeTimer? upgradeTimer;

    public string? GetName() => Name;
}
