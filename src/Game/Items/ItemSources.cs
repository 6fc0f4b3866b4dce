namespace Solvane.Game.Items;

/// <summary>
/// Tells where components come from: out of the chests that are won on the map, which the player may hold already, from enemies that
/// leave them behind, or out of what allies leave for each other.
/// </summary>
[LanguageKeys]
internal static class ItemSources
{
    private const string FoundIn = "item_found_in";
    private const string FoundUnopened = "item_found_unopened";

    /// <summary>Lines of their own; empty for whatever is no component, and for those that nobody can find.</summary>
    public static string Describe(Item item)
    {
        if (!ItemUtils.IsComponent(item) || MoldManager.Get() is not { } design)
            return "";
        ItemMold[] chests = [.. (design.GetMolds<ItemMold>() ?? []).Where(chest =>
            chest.contains_random?.Any(drawn => Holds(drawn.reward, item)) == true)];
        IEnumerable<LocationMold> enemies = (design.GetMolds<LocationMold>() ?? []).Where(enemy => Holds(enemy.reward, item));
        IEnumerable<CacheMold> caches = (design.GetMolds<CacheMold>() ?? []).Where(cache =>
            cache.rewards?.Any(drawn => Holds(drawn.GetMold()?.reward, item)) == true);
        IEnumerable<ItemMold> held = chests.Where(chest => Player.GetCurrentPlayer()?.Inventory.Quantity(chest.subtype) > 0);
        return Line(FoundIn, [.. chests.Select(chest => chest.name), .. enemies.Select(enemy => enemy.name),
                .. caches.Select(cache => cache.name)])
            + Line(FoundUnopened, held.Select(chest => chest.name));
    }

    private static string Line(string key, IEnumerable<string?> names)
    {
        string[] sources = [.. names.Select(LanguageContext.GetServerLanguageEntry).OfType<string>().Distinct()];
        return sources.Length == 0 ? "" : "\n" + LanguageContext.GetText(key, string.Join(", ", sources));
    }

    private static bool Holds(RewardMold? reward, Item item) =>
        reward?.items?.References.Any(one => one?.GetSubtype() == item.subtype) == true;
}
