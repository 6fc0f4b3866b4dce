/*
 * Template of a unit type, whose bonus, weakness and bypass lists each name other unit types as
 * targets.
 */
namespace Solvane.GameModel.Data;

[Document("unit_type", Runtime = typeof(UnitType))]
public partial class UnitTypeMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public bool npc_only;
    [Key] public TargetUnitTypeMold[]? bonus;
    [Key] public TargetUnitTypeMold[]? weakness;
    [Key] public TargetUnitTypeMold[]? bypass;

    public string? GetName() => name;
}
