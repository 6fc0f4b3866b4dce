namespace Solvane.GameModel.Data;

/// <summary>One way to pay for an item.</summary>
public partial class ItemCosts : GameData
{
    [From("costs")] public readonly List<Cost> costs;
    [From("requirements")] public readonly List<Requirement> requirements;

    public ItemCosts(string type, string subtype)
        : base(type, subtype) => (costs, requirements) = ([], []);

    /// <summary>Works on these very lists.</summary>
    public ItemCosts(List<Cost> costs, List<Requirement> requirements)
        : base("item_costs", "item_costs") => (this.costs, this.requirements) = (costs, requirements);
}
