/*
 * Holds what a carrier ability costs, its threat and target, and its effects, and exposes its name
 * through INameable.
 */
namespace Solvane.GameModel.Data;

[Document("carrier_ability", Runtime = typeof(CarrierAbility))]
public partial class CarrierAbilityMold : JsonGameMold, INameable
{
    [Key] public int cost;
    [Key] public int threat;
    [Key] public string? target;
    [Key] public CarrierAbilityEffectMold[]? effects;
    [Key] public string? name;

    public string? GetName() => name;
}
