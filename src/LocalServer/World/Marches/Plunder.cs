namespace Solvane.LocalServer.World;

/// <summary>What raiders find of one currency in a city.</summary>
/// <param name="Subtype">The currency.</param>
/// <param name="InStructures">What its producers hold.</param>
/// <param name="InStock">What the player has above what the stores protect. Only homes hold it.</param>
internal sealed record Plunder(string Subtype, long InStructures, long InStock)
{
    public long Total => InStructures + InStock;

    /// <summary>The room that all of it takes on a march.</summary>
    private long Load => Total * (Currency.Create(Subtype, 1)?.GetLoadMultiplier() ?? 1);

    /// <summary>Everything that can be taken from a city; its owner is visited.</summary>
    public static List<Plunder> Of(Player player, City city)
    {
        IEnumerable<string> made = city.structures.Select(one => one.GetResourceProduction()?.subtype).OfType<string>().Distinct();
        IEnumerable<Plunder> found = made.Select(subtype =>
            new Plunder(subtype, CountInStructures(city, subtype), city.IsHome() ? CountInStock(player, subtype) : 0));
        return [.. found.Where(one => one.Total > 0)];
    }

    /// <summary>An equal part of everything, as much as the raiders can carry.</summary>
    public static List<Plunder> Take(List<Plunder> found, long room)
    {
        long total = found.Sum(one => one.Load);
        double part = total <= room ? 1 : (double)room / total;
        return found.ConvertAll(one => new Plunder(one.Subtype, (long)(part * one.InStructures), (long)(part * one.InStock)));
    }

    private static long CountInStructures(City city, string subtype) =>
        city.structures.Where(one => one.GetResourceProduction()?.subtype == subtype).Sum(one => one.CurrencySet.Quantity(subtype));

    private static long CountInStock(Player player, string subtype)
    {
        double modifier = player.GetStatValue($"structure_{subtype}_protected_modifier");
        return Math.Max(0, player.CurrencySet.Quantity(subtype) - player.cities.Sum(city => city.GetProtectionLimit(subtype, modifier)));
    }
}
