/*
 * Pairs a target subtype with the costs that an overwrite sets for it.
 */
namespace Solvane.GameModel.Data;

public partial class ItemCostsOverride : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("costs")] public readonly List<Cost> costs = [];

    public string? GetTargetSubtype() => TargetSubtype;
}
