/*
 * Moves the currencies that structures hold into the player's currency set. The public Collect
 * overloads create one change set and let the private Collect fill it structure by structure.
 * Those for a single structure, a city or everything then raise one collect event with the
 * finished set, while the one for a list of cities leaves that to its caller. CanCollectResources
 * only tests and moves nothing.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Brings what the structures have produced to the player, as far as the storage has room.</summary>
public static class SharedResourceCollectUtils
{
    /// <summary>
    /// Handed to AddCurrency in place of a storage limit when needsRoom is false.
    /// </summary>
    private const long NoLimit = -1;

    /// <param name="player">Who collects.</param>
    /// <param name="structure">What has produced.</param>
    /// <param name="validateLimit">Whether there has to be room for it.</param>
    public static bool CanCollectResources(Player player, Structure structure, bool validateLimit) =>
        structure.CurrencySet.GetCurrencies().Exists(currency => currency.Quantity > 0
            && (!validateLimit || player.CurrencySet.Quantity(currency.subtype) < player.GetStorageLimit(currency.subtype)));

    /// <summary>
    /// One structure with something to collect is enough; a player without cities gets false.
    /// </summary>
    public static bool CanCollectResources(Player player, bool validateLimit) =>
        player.cities.Exists(city => city.structures.Exists(structure => CanCollectResources(player, structure, validateLimit)));

    public static CollectChangeSet? Collect(Player player, Structure? structure)
    {
        // Null comes back without an event, whereas a structure that holds nothing still yields an
        // empty change set and raises one.
        if (structure == null)
            return null;
        var changes = new CollectChangeSet();
        Collect(player, structure, changes);
        Raise(new CollectEventArgs(CollectEventType.CollectStructure, changes, structure));
        return changes;
    }

    /// <param name="player">Who collects.</param>
    /// <param name="city">Where it was produced.</param>
    /// <param name="needsRoom">Whether what the storage cannot hold stays behind.</param>
    public static CollectChangeSet Collect(Player player, City city, bool needsRoom = true)
    {
        // The list overload raises nothing itself, so a city is announced once, as CollectCity.
        CollectChangeSet changes = Collect(player, [city], needsRoom);
        Raise(new CollectEventArgs(CollectEventType.CollectCity, changes, city));
        return changes;
    }

    /// <summary>Collects in all of these cities. Nobody is told.</summary>
    public static CollectChangeSet Collect(Player player, IReadOnlyList<City> cities, bool needsRoom = true)
    {
        var changes = new CollectChangeSet();
        foreach (Structure structure in cities.SelectMany(city => city.structures))
            Collect(player, structure, changes, needsRoom);
        return changes;
    }

    public static CollectChangeSet CollectAll(Player player)
    {
        CollectChangeSet changes = Collect(player, player.cities);
        Raise(new CollectEventArgs(CollectEventType.CollectAll, changes));
        return changes;
    }

    private static void Collect(Player player, Structure structure, CollectChangeSet changes, bool needsRoom = true)
    {
        foreach (Currency currency in structure.CurrencySet.GetCurrencies())
        {
            long limit = needsRoom ? player.GetStorageLimit(currency.subtype) : NoLimit;
            long added = SharedCurrencyUtils.AddCurrency(player.CurrencySet, currency, limit, RewardSource.Unknown);
            // Stands before the skip below, so that a full storage is reported even when nothing
            // fitted. With 100 held and 30 added, the limit is noted, 30 is recorded and 70
            // remains; with 0 held, 0 is not less than 0 and no limit is noted.
            if (added < currency.Quantity)
                changes.ReachedCurrencyLimit(currency.subtype);
            if (added <= 0)
                continue;
            changes.Add(structure, currency.subtype, added);
            currency.Subtract(added);
            SharedChallengeUtils.AddCurrencyPoints(player, currency.subtype, added);
        }
    }

    private static void Raise(CollectEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeCollectEvent(args));
}
