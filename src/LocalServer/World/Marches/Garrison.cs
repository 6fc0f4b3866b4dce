using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Leads troops home that have defended an ally's city.</summary>
internal static class Garrison
{
    /// <summary>The troops of a player that are left in another player's city.</summary>
    public static List<Unit> Find(City city, long owner) =>
        [.. city.structures.Where(one => one.IsUnitStation()).SelectMany(one => one.units).Where(one => one.Owner == owner)];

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
