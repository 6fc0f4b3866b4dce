/*
 * Supplies the shared regenerator with the player's cities and the cooldown that City sets.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Mends the player's cities.</summary>
public sealed class CityHealthRegenerator : HealthRegenerator<City>
{
    protected override int CooldownSeconds => City.GetCityRegenCooldownSeconds();

    protected override IEnumerable<City> Find(Player player) => player.cities;
}
