namespace Solvane.GameModel.Rules;

public static partial class SharedCityUtils
{
    /// <summary>The seconds for which whoever was hostile gets no new shield.</summary>
    public static long GetHostileShieldCooldown() => ServerConfigKeys.HostileShieldCooldown.Value;

    /// <summary>What the structures of all cities add to an income. An empty city ends the count.</summary>
    public static long GetAllCitiesStructureResourceBonus(long baseIncome, IReadOnlyList<City> playerCities, string currencyModifier) =>
        playerCities.TakeWhile(one => one.structures.Count > 0)
            .SelectMany(one => one.structures)
            .Sum(one => one.GetStat(currencyModifier) is { } stat ? GameMath.Floor(stat.Modifier * baseIncome) : 0);
}
