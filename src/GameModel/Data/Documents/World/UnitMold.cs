/*
 * Document of a unit type's values together with a quantity, so it serves both as template and as
 * a stack of units. Combat values are not fields but entries in attributes, which the getters look
 * up by name.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("unit", Runtime = typeof(Unit))]
public partial class UnitMold : JsonGameMold, IRewardable
{
    [Key] public string? name;
    [Key(Lenient)] public long quantity;
    [Key(Lenient | Quiet)] public long owner;
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key] public CostMold[]? upkeep_costs;
    [Key] public AttributeMold[]? attributes;
    [Key(Live)] public UnitTypeMold? unit_type;
    [Key] public CombatTypeMold? combat_type;
    [Key] public RaceMold? race;
    [Key] public int tier;
    [Key(Lenient)] public long power;
    [Key] public int build_cost;
    [Key] public string? _owner_name;
    [Key(Lenient | Quiet)] public int _owner_icon;

    /// <summary>
    /// A missing attribute counts as 0, so callers cannot tell it from one whose value is 0.
    /// </summary>
    public int GetAttributeValue(string attribute) => attributes.GetMold(attribute)?.value ?? 0;

    public int GetAttack() => GetAttributeValue("attack");

    public int GetDefense() => GetAttributeValue("defense");

    public int GetHealth() => GetAttributeValue("health");

    public int GetSpeed() => GetAttributeValue("speed");

    /// <summary>
    /// Multiplies as long because quantity is one: 3,000,000 units of 1,000 health give
    /// 3,000,000,000, which an int could not hold.
    /// </summary>
    public long GetTotalHealthByQuantity() => quantity * GetHealth();

    public string? GetName() => name;

    public long GetQuantity() => quantity;

    /// <summary>
    /// Changes this document in place, so call it on a copy when the template is shared.
    /// </summary>
    public void SetQuantity(long value) => quantity = value;
}
