/*
 * Describes an ability that a carrier level grants, with its cost, threat and target, and the list
 * of effects that it carries.
 */
namespace Solvane.GameModel.Data;

public partial class CarrierAbility : GameData, INameable
{
    [From("cost")] public int Cost { get; set; }
    [From("threat")] public int Threat { get; set; }
    [From("target")] public string Target { get; set; } = "";
    [From("effects")] public readonly List<CarrierAbilityEffect> effects = [];
    [From("name")] public string Name { get; set; } = "";

    public string? GetName() => Name;
}
