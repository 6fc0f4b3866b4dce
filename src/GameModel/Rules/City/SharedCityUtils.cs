namespace Solvane.GameModel.Rules;

public static partial class SharedCityUtils
{
    /// <summary>The seconds for which whoever was hostile gets no new shield.</summary>
    public static long GetHostileShieldCooldown() => ServerConfigKeys.HostileShieldCooldown.Value;

    /// <summary>What the structures of all cities add to an income. An empty city ends the count.</summary>
    public static long GetAllCitiesStructureResourceBonus(long baseIncome, IReadOnlyList<City> playerCities, string currencyModifier) =>
        playerCities.TakeWhile(city => city.structures.Count > 0)
            .SelectMany(city => city.structures)
            .Sum(structure => structure.GetStat(currencyModifier) is { } stat ? GameMath.Floor(stat.Modifier * baseIncome) : 0);
}
