namespace Solvane.GameModel.Data;

/// <summary>What the game sells.</summary>
public interface IShop
{
    /// <summary>In the shop's order; null for a category that the shop does not have.</summary>
    IReadOnlyList<Item>? GetItemsByCategory(string categoryType);

    /// <summary>What can be paid with a currency, category by category.</summary>
    List<Item> GetItemsByCurrency(string currencySubtype, IEnumerable<string> shopCategorySubtypes);

    IReadOnlyDictionary<string, Purchase> GetPurchases();

    Purchase? GetPurchase(string subtype);

    Purchase? GetPurchaseByUniqueSku(string sku);

    void SetupShop();
}
