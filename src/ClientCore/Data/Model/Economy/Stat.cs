/*
 * Holds one named stat with its value and modifier. Hero and HeroSkill look stats up by subtype
 * within their current level.
 */
namespace Solvane.ClientCore.Data;

public partial class Stat : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("value")] public double Value { get; set; }
    [From("modifier")] public double Modifier { get; set; }
    [From("lock_value")] public bool LockValue { get; set; }
    [From("combat")] public bool Combat { get; set; }

    public string? GetName() => Name;
}
