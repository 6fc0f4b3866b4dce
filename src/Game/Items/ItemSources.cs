namespace Solvane.Game.Items;

/// <summary>Tells where components come from: out of the chests that are won on the map, which the player may hold already.</summary>
[LanguageKeys]
internal static class ItemSources
{
    private const string FoundIn = "item_found_in";
    private const string FoundUnopened = "item_found_unopened";

    /// <summary>Lines of their own; empty for whatever is no component, and for those that no chest holds.</summary>
    public static string Describe(Item item)
    {
        ItemMold[] chests = !ItemUtils.IsComponent(item) ? []
            : [.. (MoldManager.Get()?.GetMolds<ItemMold>() ?? []).Where(chest => MayHold(chest, item.subtype))];
        ItemMold[] held = [.. chests.Where(chest => Player.GetCurrentPlayer()?.Inventory.Quantity(chest.subtype) > 0)];
        return Line(FoundIn, chests) + Line(FoundUnopened, held);
    }

    private static string Line(string key, ItemMold[] chests) => chests.Length == 0 ? ""
        : "\n" + LanguageContext.GetText(
            key, string.Join(", ", chests.Select(chest => LanguageContext.GetServerLanguageEntry(chest.name)).Distinct()));

    private static bool MayHold(ItemMold chest, string subtype) =>
        chest.contains_random?.Any(drawn => drawn.reward?.items?.References.Any(one => one?.GetSubtype() == subtype) == true) == true;
}
