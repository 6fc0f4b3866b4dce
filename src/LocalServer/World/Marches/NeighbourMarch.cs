using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>Sends out players whom the server plays. They call the command that every player's client calls, so the same rules decide.</summary>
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
    /// <returns>Whether somebody has left.</returns>
    public static bool Send(
        GameWorld world, StoreChange store, long neighbour, (int X, int Y) tile, MarchIntent intent, Func<City, long> measure)
    {
        string? command = null;
        world.Visit(store, neighbour, player =>
        {
            if (Neighbours.FindCarrier(player) is not { } carrier)
                return;
            City home = player.GetHome()!;
            command = string.Create(
                CultureInfo.InvariantCulture,
                $"city_uid={home.GetUniqueId()}&x={tile.X}&y={tile.Y}&intent={(int)intent}&{WireWords.CarrierIds}={carrier.Id}");
            if (intent != MarchIntent.AttackScout)
                command += string.Concat(Muster(player, measure(home)).Select(one => $"&{WireWords.UnitSubtypes}={one.subtype}&{WireWords.UnitQuantities}={one.Quantity}"));
        });
        return command != null
            && store.Attempt(() => Neighbours.Act(world, store, neighbour, command, new CityMarch().Handle)).IsSuccess;
    }

    /// <summary>Some of each kind that the player has, together as strong as asked. What was lost earlier has been trained again.</summary>
    private static IEnumerable<Unit> Muster(Player player, long strength)
    {
        City home = player.GetHome()!;
        List<Unit> kinds = home.GetDeployableUnits().FindAll(one => one.Power > 0);
        if (kinds.Count == 0)
            kinds = [Unit.Create("tier_1_light_infantry", player.UniqueId, 1)!];
        long room = (long)player.GetStatValue("march_unit_capacity") / kinds.Count;
        foreach (Unit kind in kinds)
        {
            long count = Math.Max(1, Math.Min(room, Math.Max(strength / kinds.Count / Math.Max(1, kind.Power), FewestTroops / kinds.Count)));
            if (home.GetUnitCountByUnit(kind.subtype) is var here && here < count)
                home.AddUnits(Unit.Create(kind.subtype, player.UniqueId, count - here));
            yield return Unit.Create(kind.subtype, player.UniqueId, count)!;
        }
    }
}
