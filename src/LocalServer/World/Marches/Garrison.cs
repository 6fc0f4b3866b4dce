using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>The troops that defend an ally's city.</summary>
internal static class Garrison
{
    /// <summary>The troops of a player that are left in another player's city.</summary>
    public static List<Unit> Find(City city, long owner) =>
        [.. city.structures.Where(one => one.IsUnitStation()).SelectMany(one => one.units).Where(one => one.Owner == owner)];

    /// <summary>Notes how many troops allies may leave in the city, and have left there.</summary>
    public static void Count(City city)
    {
        List<Structure> stations = city.structures.FindAll(one => one.IsUnitStation());
        city._station_capacity = stations.Sum(one => one.GetUnitCapacity(city.Owner));
        city._station_unit_count = stations.Sum(one => one.GetTotalUnitCount());
    }

    /// <param name="journey">Where this happens.</param>
    /// <param name="owner">Whose troops they are.</param>
    /// <param name="ally">With whom they are.</param>
    /// <param name="x">The column of the ally's city.</param>
    /// <param name="y">The row of the ally's city.</param>
    public static void SendHome(Journey journey, long owner, long ally, int x, int y)
    {
        Report report = null!;
        journey.Visit(owner, player =>
        {
            City home = player.GetHome()!;
            report = Report.From(player, March.Create(player, home.X, home.Y, x, y, MarchIntent.Assist));
        });
        bool isAnyLeft = false;
        journey.Visit(ally, player =>
        {
            List<Unit> units = player.GetCity(x, y) is { } city ? Find(city, owner) : [];
            isAnyLeft = units.Count > 0;
            if (isAnyLeft)
                journey.Tell(player, NotificationSource.AssistDeparted, report.AddUnits(UnitPrefix, units));
            report.AddTarget(player);
        });
        if (!isAnyLeft)
            return;
        journey.Visit(owner, player => journey.Tell(player, NotificationSource.StationReturning, report));
    }
}
