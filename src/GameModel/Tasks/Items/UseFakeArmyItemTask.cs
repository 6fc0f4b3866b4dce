/*
 * Applies a fake army to the city for the combined Duration of the items; UseCityItemTask does the
 * checks, takes the items and builds the command.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Shows scouts an army that is not there.</summary>
public sealed class UseFakeArmyItemTask(string itemSubtype, City? city, ActionLocation location, int quantity = 1)
    : UseCityItemTask(itemSubtype, ActionType.CityFakeArmy, city, location, quantity)
{
    public UseFakeArmyItemTask(Item item, ActionLocation location, int quantity)
        : this(item.subtype, Player.GetCurrentHome(), location, quantity)
    {
    }

    protected override void Protect(City home) => home.ApplyFakeArmy(Duration);
}
