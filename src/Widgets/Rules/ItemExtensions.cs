namespace Solvane.Widgets;

public static class ItemExtensions
{
    /// <summary>The first of the item's prices that is paid in a currency; 0 when none is.</summary>
    public static int GetItemCostIndex(this Item item, CurrencyType type)
    {
        string currency = CurrencyTypeConverter.Get(type);
        IReadOnlyList<ItemCosts> options = item.ItemCosts;
        for (int i = 0; i < options.Count; i++)
        {
            if (options[i].costs.Exists(cost => cost.IsCurrency() && cost.TargetSubtype == currency))
                return i;
        }
        return 0;
    }
}
