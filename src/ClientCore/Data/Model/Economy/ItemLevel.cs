/*
 * Describes one level of an item, with shortcuts for common attributes. Each shortcut passes a
 * fixed subtype to GetAttributeValue.
 */
namespace Solvane.ClientCore.Data;

public partial class ItemLevel : GameData
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];

    /// <summary>
    /// A missing attribute gives 0, so the result cannot tell it from one whose value is 0.
    /// </summary>
    public int GetAttributeValue(string attributeSubtype) => attributes.Get(attributeSubtype)?.Value ?? 0;

    public int GetAttack() => GetAttributeValue("attack");

    public int GetDefense() => GetAttributeValue("defense");

    public int GetHealth() => GetAttributeValue("health");

    public int GetSpeed() => GetAttributeValue("speed");

    public int GetLoad() => GetAttributeValue("load");

    /// <summary>
    /// Separate from "attack"; neither value is added to the other here.
    /// </summary>
    public int GetMonsterAttack() => GetAttributeValue("monster_attack");
}
