namespace Solvane.LocalServer.World;

/// <summary>
/// Tells players of what changes them without an order of theirs, such as a share of somebody's spoils. Entries of the inbox go
/// through <see cref="Inbox"/>.
/// </summary>
internal static class PlayerNews
{
    /// <summary>Lets the client of the visited player know, and does to the player here what it is going to do, by the same code.</summary>
    public static void Tell(StoreChange store, Player player, string type, JsonData data)
    {
        store.Events.Add(player.UniqueId, type, data);
        PushedEvent.Apply(type, data, store.Now);
    }

    /// <summary>How many troops there are of each kind.</summary>
    public static JsonData Describe(IEnumerable<Unit> units)
    {
        var quantities = new JsonData();
        foreach (IGrouping<string, Unit> kind in units.GroupBy(one => one.subtype))
            quantities[kind.Key] = kind.Sum(one => one.Quantity);
        return new JsonData { ["units"] = quantities };
    }
}
