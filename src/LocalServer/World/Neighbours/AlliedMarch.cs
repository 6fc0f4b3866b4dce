using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Marches by which neighbours stand by their allies. They are planned ahead, and leave by the same command as everyone's.
/// </summary>
internal static class AlliedMarch
{
    /// <summary>Of the troops at home, one in so many goes along. The others guard the city.</summary>
    public const int ShareThatGoes = 4;

    private const string Boost = "march_50_percent_boost";

    /// <summary>A march with some of each kind that a neighbour, who is visited, has at home, the strongest first.</summary>
    /// <param name="neighbour">Who sends them.</param>
    /// <param name="x">The destination's column.</param>
    /// <param name="y">Its row.</param>
    /// <param name="intent">What they go for.</param>
    /// <param name="room">How many are welcome there.</param>
    public static March Muster(Player neighbour, int x, int y, MarchIntent intent, long room)
    {
        City home = neighbour.GetHome()!;
        March march = March.Create(home, neighbour, x, y, intent);
        long left = Math.Min(room, march.GetMarchCapacity());
        foreach (Unit unit in home.GetDeployableUnits().OrderByDescending(one => one.Power))
        {
            long quantity = Math.Min(unit.Quantity / ShareThatGoes, left);
            if (quantity < 1 || Unit.Create(unit.subtype, neighbour.UniqueId, quantity) is not { } sent)
                continue;
            left -= quantity;
            march.AddUnits([sent]);
        }

        return march;
    }

    /// <summary>Lets the march leave in a while; false when too many of the neighbour's are out already.</summary>
    /// <param name="store">Keeps the plan.</param>
    /// <param name="neighbour">Who is visited, and sends it.</param>
    /// <param name="march">Who goes where.</param>
    /// <param name="seconds">After how long.</param>
    /// <param name="boosts">How many times the rest of its way is halved on the way.</param>
    public static bool Plan(StoreChange store, Player neighbour, March march, int seconds, int boosts = 0)
    {
        if (SharedMarchUtils.GetActiveMarches(neighbour) >= SharedMarchUtils.GetMarchMaximum(neighbour)
            || Neighbours.FindCarrier(neighbour) is not { } carrier)
            return false;
        string command = NeighbourMarch.WriteCommand(
            neighbour.GetHome()!, (march.DestinationX, march.DestinationY), march.Intent, carrier.Id, march.units);
        foreach (Currency goods in march.currencies)
            command += string.Create(CultureInfo.InvariantCulture,
                $"&currency_subtypes[]={goods.subtype}&currency_quantities[]={goods.Quantity}");
        NeighbourPlans.AddCommand(store, neighbour.UniqueId, seconds, CommandInterface.City + "march", command);
        if (boosts > 0)
            neighbour.Inventory.AddItem(Boost, boosts, ignoreMax: true);
        for (int i = 1; i <= boosts; i++)
        {
            NeighbourPlans.AddCommand(
                store, neighbour.UniqueId, seconds + i, CommandInterface.March + WireWords.Item,
                string.Create(CultureInfo.InvariantCulture, $"march_id={neighbour.LastMarchId + 1}&{WireWords.ItemSubtype}={Boost}"));
        }

        return true;
    }
}
