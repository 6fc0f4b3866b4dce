/*
 * Suggests owned items for what is under way: healing, other work, low stores, low hero energy and
 * missing VIP time, in that order. Find takes at most one item for each, and the helpers rely on
 * Owned sorting from small to large.
 */
using static Solvane.Widgets.Localization.ShopCategoryType;

namespace Solvane.Game.Items;

/// <summary>Which of the player's items help with what goes on right now.</summary>
public static class TimelyItems
{
    /// <summary>A store below this share of its room is short of something.</summary>
    private const double LowStore = 0.2;
    private const double LowEnergy = 0.5;

    /// <summary>The most urgent first.</summary>
    public static IEnumerable<Item> Find(Player? player)
    {
        if (player == null)
            return [];
        Item?[] found =
        [
            FindSpeedUp(player, HospitalSpeedUp, work => (work as ProductionQueue)?.IsHospital() == true),
            FindSpeedUp(player, Speedup, work => (work as ProductionQueue)?.IsHospital() != true),
            FindResource(player),
            player.GetHeroAlive() is { } hero && hero.GetEnergy() < hero.GetMaxEnergy() * LowEnergy ? Smallest(player, HeroEnergy) : null,
            // Before the first level VIP time brings nothing.
            player.IsVipActive() || player.GetDisplayVipLevel() < 1 ? null : Smallest(player, VipTime),
        ];
        // Drops the nulls of needs that do not exist or have no item, and keeps the order.
        return found.OfType<Item>();
    }

    /// <summary>The longest that wastes none of its time; else the shortest.</summary>
    private static Item? FindSpeedUp(Player player, ShopCategoryType category, Func<IBoost, bool> isMeant)
    {
        long left = TimerLists.GetRunning()
            .Where(timer => timer.IsBoostingAllowed() && GameTimerUtils.GetBoostable(timer) is { } work && isMeant(work))
            .Select(timer => timer.GetTimeRemaining()).DefaultIfEmpty().Max();
        // Without a matching timer the longest remaining time counts as 0, and nothing is
        // suggested.
        if (left <= 0)
            return null;
        List<Item> bySize = Owned(player, category);
        // With 50 minutes left and items of 5, 15 and 60, the one of 15 is chosen; with 3 minutes
        // left none fits, so the one of 5 is.
        return bySize.LastOrDefault(item => SharedItemUtils.GetSecondsFromSubtype(item.subtype) <= left) ?? bySize.FirstOrDefault();
    }

    /// <summary>For the emptiest store, the largest that still fits.</summary>
    private static Item? FindResource(Player player)
    {
        List<Item> owned = Owned(player, ShopCategoryType.Currency);
        // Only currencies the player has packs for are considered. With room for 1000 and 150
        // stored, the store is below its 200; of packs of 500 and 900 the first is chosen, as 150
        // + 900 would overflow. If none fits, the smallest is taken.
        return owned.Select(item => SharedItemUtils.TrimItemSubtype(item.subtype)).Distinct()
            .Select(currency => (Currency: currency, Stored: player.CurrencySet.Quantity(currency), Room: player.GetStorageLimit(currency)))
            .Where(store => store.Room > 0 && store.Stored < store.Room * LowStore)
            .OrderBy(store => (double)store.Stored / store.Room)
            .Select(store => owned.Where(item => SharedItemUtils.TrimItemSubtype(item.subtype) == store.Currency).ToList() is var packs
                ? packs.LastOrDefault(item => store.Stored + SharedItemUtils.GetQuantityFromString(item.subtype) <= store.Room) ?? packs[0]
                : null)
            .FirstOrDefault();
    }

    private static Item? Smallest(Player player, ShopCategoryType category) => Owned(player, category).FirstOrDefault();

    /// <summary>
    /// Sorted by amount for currency and energy, by duration for the rest, so first means smallest
    /// and last means largest.
    /// </summary>
    private static List<Item> Owned(Player player, ShopCategoryType category) =>
    [
        .. player.Inventory.GetItems().Where(item => item.Quantity > 0 && ItemUtils.GetCategory(item) == category)
            .OrderBy(item => category is ShopCategoryType.Currency or HeroEnergy
                ? SharedItemUtils.GetQuantityFromString(item.subtype)
                : SharedItemUtils.GetSecondsFromSubtype(item.subtype)),
    ];
}
