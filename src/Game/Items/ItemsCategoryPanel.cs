/*
 * Lists the shop's items of the given categories in one scrolling list. Both PopulatePanel methods
 * end up filling the same rows, and BeginAt may then scroll to one of them, so it has to be called
 * after filling. The rows are dropped on disabling once no activity is left.
 */
namespace Solvane.Game.Items;

/// <summary>What the store has of some kinds: to buy, to use at once, or to ask the alliance for.</summary>
[LanguageKeys]
public sealed class ItemsCategoryPanel : WindowPanel
{
    private const string ItemStoreHeader = "item_store_header";

    [Wired] private Label panelHeader = null!;
    [Wired] private ScrollElementShopExpanded scrollingComponent = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> scrollElements = new();

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    public void PopulatePanel(MainShopCategoryType category)
    {
        // The other overload sets the header anew, so the category's name can only be added after
        // it. A category for which EnumUtils has no contents gives an empty list.
        PopulatePanel(EnumUtils.GetMainShopCategoryContents(category) ?? []);
        panelHeader.Text += $" - {LanguageContext.GetText(EnumUtils.GetMainShopCategoryName(category)!)}";
    }

    public void PopulatePanel(params ShopCategoryType[] categories)
    {
        panelHeader.Text = LanguageContext.GetText(ItemStoreHeader);
        scrollElements.Fill(scrollView, scrollingComponent, categories.SelectMany(GetItems), (row, item) => row.Init(item));
        listView.VerticalNormalizedPosition = 1;
    }

    /// <summary>Brings an item into sight that would stand too far down.</summary>
    public void BeginAt(string subtype)
    {
        if (scrollElements.Items.Get(subtype) is { } item && scrollElements.Find(item) is { } row)
            listView.BeginAt(row);
    }

    /// <summary>Under another window the rows stay.</summary>
    protected override void HandleDisabled()
    {
        if (!ActivityManager.HasActivity())
            scrollElements.Clear();
    }

    /// <summary>
    /// A missing shop or a null answer is logged and counts as empty, so the remaining categories
    /// are still listed.
    /// </summary>
    private static IReadOnlyList<Item> GetItems(ShopCategoryType category)
    {
        if (SharedPlayerUtils.GetInstanceManager()?.Shop?.GetItemsByCategory(category) is { } items)
            return items;
        LogUtils.LogWarning("No items in category: " + category);
        return [];
    }

    private void OnInventoryButtonClick() => InventoryPanel.Open();
}
