namespace Solvane.Game.Items;

/// <summary>Tells where components come from: out of the chests that are won on the map.</summary>
[LanguageKeys]
internal static class ItemSources
{
    private const string FoundIn = "item_found_in";

    /// <summary>A line of its own; empty for whatever is no component, and for those that no chest holds.</summary>
    public static string Describe(Item item)
    {
        string?[] chests = !ItemUtils.IsComponent(item) ? []
            : [.. (MoldManager.Get()?.GetMolds<ItemMold>() ?? []).Where(chest => MayHold(chest, item.subtype))
                .Select(chest => LanguageContext.GetServerLanguageEntry(chest.name)).Distinct()];
        return chests.Length == 0 ? "" : "\n" + LanguageContext.GetText(FoundIn, string.Join(", ", chests));
    }

    private static bool MayHold(ItemMold chest, string subtype) =>
        chest.contains_random?.Any(drawn => drawn.reward?.items?.References.Any(one => one?.GetSubtype() == subtype) == true) == true;
}
