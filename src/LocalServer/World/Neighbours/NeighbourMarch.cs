using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Sends out players whom the server plays. They call the command that every player's client calls, so the same rules decide.
/// </summary>
internal static class NeighbourMarch
{
    /// <summary>However little is asked for, so many go.</summary>
    private const long FewestTroops = 20;

    /// <param name="world">Where they live.</param>
    /// <param name="store">What is known of them.</param>
    /// <param name="neighbour">Who marches.</param>
    /// <param name="tile">Where to.</param>
    /// <param name="intent">What for.</param>
    /// <param name="measure">Tells how strong the troops are that leave the city.</param>
    /// <param name="least">Whoever cannot send so much strength stays at home.</param>
    /// <param name="end">Whoever would come later stays at home, too.</param>
    /// <returns>Whether somebody has left.</returns>
    public static bool Send(
        GameWorld world, StoreChange store, long neighbour, (int X, int Y) tile,
        MarchIntent intent, Func<City, long> measure, long least = 0,
        long end = long.MaxValue)
    {
        string? command = world.Visit(store, neighbour, player =>
        {
            City home = player.GetHome()!;
            List<Unit> troops = intent == MarchIntent.AttackScout ? [] : Muster(player, measure(home));
            March march = March.Create(home, player, tile.X, tile.Y, intent);
            march.AddUnits(troops);
            if (troops.GetTotalPower() < least || store.Now + march.CalculateMarchDuration() >= end
                || Neighbours.FindCarrier(player) is not { } carrier)
                return null;
            return WriteCommand(home, tile, intent, carrier.Id, troops);
        });
        return command != null
            && store.Attempt(() => Neighbours.Act(world, store, neighbour, command, new CityMarch().Handle)).IsSuccess;
    }

    /// <summary>What a client sends to let troops leave.</summary>
    public static string WriteCommand(City home, (int X, int Y) tile, MarchIntent intent, long carrier, IEnumerable<Unit> troops) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"city_uid={home.GetUniqueId()}&x={tile.X}&y={tile.Y}&intent={(int)intent}&{WireWords.CarrierIds}={carrier}")
        + string.Concat(troops.Select(unit => string.Create(
            CultureInfo.InvariantCulture, $"&{WireWords.UnitSubtypes}={unit.subtype}&{WireWords.UnitQuantities}={unit.Quantity}")));

    /// <summary>How strong a neighbour's march can be now.</summary>
    public static long FindStrength(GameWorld world, StoreChange store, long neighbour) =>
        world.Visit(store, neighbour, player => Muster(player, long.MaxValue).GetTotalPower());

    /// <summary>The strongest of those at home, as many as are asked for and have room.</summary>
    private static List<Unit> Muster(Player player, long strength)
    {
        List<Unit> troops = [];
        long room = (long)player.GetStatValue("march_unit_capacity");
        foreach (Unit kind in player.GetHome()!.GetDeployableUnits().Where(one => one.Power > 0).OrderByDescending(one => one.Power))
        {
            long wanted = Math.Max(strength / kind.Power, FewestTroops - troops.GetTotalCount());
            long count = Math.Min(wanted, Math.Min(room, kind.Quantity));
            if (count < 1)
                continue;
            troops.Add(Unit.Create(kind.subtype, player.UniqueId, count)!);
            (room, strength) = (room - count, strength - (count * kind.Power));
        }

        return troops;
    }
}
