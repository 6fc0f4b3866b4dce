/*
 * Applies anti-scout to the city for the combined Duration of the items; UseCityItemTask does the
 * checks, takes the items and builds the command.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Hides the home from scouts.</summary>
public sealed class UseAntiScoutItemTask(string itemSubtype, City? city, ActionLocation location, int quantity = 1)
    : UseCityItemTask(itemSubtype, ActionType.CityAntiScout, city, location, quantity)
{
    public UseAntiScoutItemTask(Item item, ActionLocation location, int quantity)
        : this(item.subtype, Player.GetCurrentHome(), location, quantity)
    {
    }

    protected override void Protect(City home) => home.ApplyAntiScout(Duration);
}
