/*
 * Marks one stat as switched on for an assigned carrier, by the stat's subtype alone.
 */
namespace Solvane.GameModel.Data;

public partial class ActiveStat : GameData, IDataTarget
{
    public ActiveStat()
        : this("active_stat", "active_stat")
    {
    }

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    public string? GetTargetSubtype() => TargetSubtype;
}
