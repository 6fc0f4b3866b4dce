namespace Solvane.Game.Items;

/// <summary>The front page of the item store, and the way to the player's bag.</summary>
public sealed class ItemsPanel : WindowPanel
{
    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Shows what the store has of some kinds, wherever the player is.</summary>
    public static void OnCategoryButtonClickExternal(params ShopCategoryType[] categories) => Open(list => list.PopulatePanel(categories));

    /// <summary>Shows an item among those of its kind.</summary>
    public static void OpenAt(string subtype)
    {
        OnCategoryButtonClickExternal(
            Item.CreateItem(subtype)?.Category is { } category
                ? EnumUtils.GetShopCategoryType(category.subtype)
                : ShopCategoryType.CoreUpgrades);
        UIController.Window<ItemsCategoryPanel>()?.BeginAt(subtype);
    }

    private static void Open(Action<ItemsCategoryPanel> fill) => UIController.Show<ItemsCategoryPanel>(fill);

    private void OnCategoryButtonClick(MainShopCategoryType category) => Open(list => list.PopulatePanel(category));

    private void OnInventoryButtonClick() => InventoryPanel.Open();

    private void OnResourcesButtonClick() => UIController.Show<ItemsResourcePanel>(window => window.PopulatePanel(CurrencyType.Tech));
}
