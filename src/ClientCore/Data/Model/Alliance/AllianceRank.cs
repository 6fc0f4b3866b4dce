/*
 * Describes an alliance rank by position and permissions; GetName passes its name to code that
 * knows only INameable.
 */
namespace Solvane.ClientCore.Data;

public partial class AllianceRank : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("position")] public int Position { get; set; }
    [From("permissions")] public readonly List<AlliancePermission> permissions = [];

    public string? GetName() => Name;
}
