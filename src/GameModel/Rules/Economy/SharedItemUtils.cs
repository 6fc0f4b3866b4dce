/*
 * Reads what items cost and works out what dismantling gear gives back. The refund comes in two
 * halves, GetEquipmentDismantleItems for items and GetEquipmentDismantleCurrency for currency, so
 * a caller needs both for the whole. Each walks from the gear's level down to 0, adds the crafting
 * costs, and scales every cost by the share that the server configuration sets.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What items cost and what taking gear apart gives back.</summary>
public static partial class SharedItemUtils
{
    /// <summary>The costs of one way to pay; null when there is no such way.</summary>
    public static IReadOnlyList<Cost>? GetCosts(IReadOnlyList<ItemCosts?> itemCosts, string subtype, int index)
    {
        // As an unsigned number a negative index becomes very large, so one comparison rejects
        // both -1 and an index past the end.
        if ((uint)index >= (uint)itemCosts.Count)
        {
            LogUtils.LogWarning("Invalid cost index");
            return null;
        }
        // A null entry is logged but not rejected here; the caller then gets the same null as for
        // a bad index.
        if (itemCosts[index] == null)
            LogUtils.LogWarning($"Null item [costs={index}, subtype={subtype}]");
        return itemCosts[index]?.costs;
    }

    /// <summary>
    /// Gathers the currency costs of all ways to pay, not of one, so the list is no total to
    /// charge.
    /// </summary>
    public static List<Cost> GetCurrencyCosts(Item item) =>
        [.. item.ItemCosts.SelectMany(option => option.costs).Where(SharedCostUtils.IsCurrency)];

    public static long GetPremiumCurrencyCost(Item item) => GetPremiumCurrencyCost(item.ItemCosts);

    /// <summary>The first price in premium currency; 0 without one.</summary>
    public static long GetPremiumCurrencyCost(IEnumerable<ItemCosts> itemCosts) =>
        itemCosts.SelectMany(option => option.costs).FirstOrDefault(IsPremium)?.Quantity ?? 0;

    /// <summary>The part of its costs that taken-apart gear gives back.</summary>
    public static double GetEquipmentDissasembleRefundPercentage() => ServerConfigKeys.DestroyItemRefundCost.Value;

    public static List<Item> GetEquipmentDismantleItems(Item equipment)
    {
        double part = GetEquipmentDissasembleRefundPercentage();
        var items = new List<Item>();
        for (int level = equipment.Level; level >= 0; level--)
        {
            // What making the gear cost belongs to its first level.
            IEnumerable<Cost> costs = level == 1 ? CraftingCosts(equipment) : [];
            foreach (Cost cost in costs.Concat(equipment.GetLevelAt(level)?.costs ?? []).Where(SharedCostUtils.IsItem))
            {
                // The fraction is cut off for each cost before anything is added up: at a share of
                // 0.5, two costs of 5 give 2 + 2 = 4, not 5.
                if (Item.Create(cost.TargetSubtype, (int)(part * cost.Quantity)) is { } item)
                    items.Add(item);
            }
        }
        // Several levels may ask for the same item, so their entries are merged into one for each
        // kind.
        return SharedRewardUtils.FlattenItemList(items);
    }

    /// <summary>Null when no currency was paid for the gear.</summary>
    public static Currency? GetEquipmentDismantleCurrency(Item equipment)
    {
        double part = GetEquipmentDissasembleRefundPercentage();
        // Crafting costs are counted once at any level, even 0, and stand first in the sequence.
        IEnumerable<Cost> costs = CraftingCosts(equipment);
        for (int level = equipment.Level; level >= 0; level--)
            costs = costs.Concat(equipment.GetLevelAt(level)?.costs ?? []);
        Currency? refund = null;
        // The first currency met fixes what the refund is paid in; costs in another one are logged
        // and left out. At a share of 0.5, costs of 100 and 50 in the same currency refund 50 + 25
        // = 75.
        foreach (Cost cost in costs.Where(SharedCostUtils.IsCurrency))
        {
            int quantity = (int)(part * cost.Quantity);
            if (refund == null)
                refund = Currency.Create(cost.TargetSubtype, quantity);
            else if (refund.subtype == cost.TargetSubtype)
                refund.Add(quantity);
            else
                LogUtils.LogWarning("Method does not handle multiple currencies as a return type");
        }
        return refund;
    }

    /// <summary>
    /// Only the first way to pay counts; gear without one adds no crafting costs.
    /// </summary>
    private static IReadOnlyList<Cost> CraftingCosts(Item equipment) => equipment.ItemCosts.Count > 0 ? equipment.ItemCosts[0].costs : [];

    private static bool IsPremium(Cost cost) =>
        SharedCostUtils.IsCurrency(cost) && MoldManager.Get()?.GetMold<CurrencyMold>(cost.TargetSubtype)?.premium == true;
}
