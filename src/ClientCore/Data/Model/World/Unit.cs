/*
 * Describes a kind of troop, with its costs, requirements and attributes, together with how many
 * there are and whose they are. Clone builds a copy from the subtype's template and then carries
 * over the values that belong to this stack.
 */
namespace Solvane.ClientCore.Data;

public partial class Unit : GameData, IRewardable, ICloneable
{
    [From("name")] public string Name { get; set; } = "";
    [From("owner")] public long Owner { get; set; }
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("upkeep_costs")] public readonly List<Cost> upkeepCosts = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("unit_type")] public UnitType? UnitType { get; set; }
    [From("combat_type")] public CombatType? CombatType { get; set; }
    [From("race")] public Race? Race { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("power")] public long Power { get; set; }
    [From("build_cost")] public int BuildCost { get; set; }
    [From("quantity")] public long Quantity { get; set; }
    /// <summary>
    /// Clone does not carry this flag over.
    /// </summary>
    public bool readOnly;
    [From("_owner_name")] public string NetworkOwnerName { get; set; } = "";
    [From("_owner_icon")] public int NetworkOwnerIcon { get; set; }

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Quantity = value;

    public object Clone()
    {
        // Everything not assigned below comes from the template, so a Power or Tier changed on
        // this instance does not reach the copy.
        var copy = (Unit?)MoldManager.Get()?.GetMold<UnitMold>(subtype);
        if (copy != null)
        {
            (copy.Quantity, copy.Owner) = (Quantity, Owner);
            (copy.NetworkOwnerName, copy.NetworkOwnerIcon) = (NetworkOwnerName, NetworkOwnerIcon);
        }
        // Without a manager or a template there is nothing to fill, and the result is null.
        return copy!;
    }
}
