namespace Solvane.Game.Items;

/// <summary>The player's bag, by kinds. What is new comes first, and above it what helps right now.</summary>
public sealed class InventoryPanel : WindowPanel
{
    /// <summary>As many as the window shows without scrolling.</summary>
    private const int RowsAtOnce = 15;
    private const int RowsPerFrame = 6;
    private const int MostTimely = 3;

    private static readonly MainShopCategoryType[] categories =
    [
        MainShopCategoryType.Speedup, MainShopCategoryType.Resource, MainShopCategoryType.Buff, MainShopCategoryType.Special,
        MainShopCategoryType.War, MainShopCategoryType.Hero, MainShopCategoryType.Components, MainShopCategoryType.Crafting,
        MainShopCategoryType.Gear, MainShopCategoryType.Bundle,
    ];

    [Wired] private TabSet tabs = null!;
    [Wired] private ScrollElementInventory scrollElement = null!;
    [Wired] private ComponentGearPanel gearScrollElement = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView gearView = null!;
    [Wired] private CellList gearList = null!;
    [Wired] private SceneObject gearHead = null!;
    [Wired] private UIRect noItemsText = null!;
    [Wired] private UIRect noGearText = null!;
    [Wired] private UIRect timelySection = null!;
    [Wired] private UIRect timelyView = null!;
    [Wired] private SceneObject otherItemsHead = null!;

    private readonly RowList<ScrollElementInventory, Item> rows = new();
    private readonly RowList<ScrollElementInventory, Item> timelyRows = new();

    /// <summary>Items of the shown tab that get their rows in the next frames.</summary>
    private readonly HashSet<Item> waiting = [];

    /// <summary>Gear that was new since the player has opened the bag. Its places on the hero are marked in the armory.</summary>
    private readonly List<Item> freshGear = [];
    private MainShopCategoryType shownCategory;
    private int rowsAtOnce;

    public InventoryPanel()
    {
        this.Listen(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, (_, args) => OnInventoryEvent(args));
        this.WhenHeroChanges(() =>
        {
            if (categories[tabs.SelectedIndex] == MainShopCategoryType.Gear)
                ShowItems();
        });
        // Work and VIP time end while the player looks, and stores run low.
        this.WhenBonusesChange(ShowTimely);
        this.WhenMoneyChanges(ShowTimely);
        this.Follow(hub => hub.HeroEnergyChangedEvent, ShowTimely);
        this.Follow(hub => hub.UnitProductionEvent, ShowTimely);
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>In place of whatever is open.</summary>
    public static void Open() => UIController.ShowAlone<InventoryPanel>();

    /// <summary>Shows the items of a tab, once the window is open.</summary>
    public void UpdateInventoryList(MainShopCategoryType category)
    {
        tabs.Select(Array.IndexOf(categories, category));
        ShowItems();
        GoToTop();
    }

    protected override void HandleEnabled()
    {
        UIController.Part<ItemsHUDPanel>()?.ResetNewItemCount();
        if (IsOpening)
        {
            rowsAtOnce = RowsAtOnce;
            freshGear.Clear();
        }

        ShowTimely();
        ShowItems();
        if (IsOpening)
            GoToTop();
    }

    protected override void HandleDisabled()
    {
        LeaveTab();
        ClearRows();
        timelyRows.Clear();
    }

    /// <summary>The casino alone sells its pass, so no tab of the store has it, but whoever has bought it looks for it here.</summary>
    private static bool IsIn(Item item, MainShopCategoryType category) => ItemUtils.GetCategory(item) is { } own
        && (own == ShopCategoryType.Highspin
            ? category == MainShopCategoryType.Special
            : EnumUtils.GetMainShopCategoryContents(category)?.Contains(own) == true);

    private static bool IsNew(Item item) => CountNew(item) > 0;

    private static int CountNew(Item item) =>
        Player.GetCurrentPlayer()?.Controller?.GetInventoryItemHandler().CountNew(item.subtype, item.Level) ?? 0;

    /// <summary>Each piece has a row of its own, and those that the hero wears are there while it is at home.</summary>
    private static IEnumerable<(Item Piece, bool IsNew)> WithWornGear(IEnumerable<Item> held) =>
        held.SelectMany(item => InventoryItemHandler.Split(item, CountNew(item)))
            .Concat(Player.GetCurrentHero() is { } hero && !hero.IsAway() ? hero.equipped.Select(item => (item, false)) : []);

    private void OnTab()
    {
        ShowItems();
        GoToTop();
    }

    private void GoToTop()
    {
        listView.VerticalNormalizedPosition = 1;
        gearList.GoToTop();
    }

    private void ShowItems()
    {
        MainShopCategoryType category = categories[tabs.SelectedIndex];
        bool isGear = category == MainShopCategoryType.Gear;
        HashSet<Item> former = [.. rows.Items];
        ClearRows();
        if (category != shownCategory)
        {
            LeaveTab();
            (shownCategory, rowsAtOnce) = (category, RowsAtOnce);
        }

        listView.Object.SetActive(!isGear);
        gearView.Object.SetActive(isGear);
        ShowHeads();
        List<(Item Item, bool IsNew)> all = [.. FindEntries(category).OrderByDescending(one => one.IsNew && !former.Contains(one.Item))];
        noItemsText.Object.SetActive(all.Count == 0 && !isGear);
        noGearText.Object.SetActive(all.Count == 0 && isGear);
        StopRoutines();
        waiting.Clear();
        if (isGear)
            gearList.Fill(gearScrollElement, all, Init);
        else
            StartRoutine(AddRows(all));
        ShowNewMarks();
    }

    /// <summary>What is new is marked for as long as the player looks, also when the list changes meanwhile.</summary>
    private void LeaveTab()
    {
        IEnumerable<Item> held = Player.GetCurrentPlayer()?.Inventory.GetItems() ?? [];
        foreach (Item item in held.Where(item => IsNew(item) && IsIn(item, shownCategory)))
        {
            if (shownCategory == MainShopCategoryType.Gear)
                freshGear.AddRange(Enumerable.Repeat(item, CountNew(item)));
            Player.GetCurrentPlayer()!.Controller!.GetInventoryItemHandler().ItemSeen(item.subtype, item.Level);
        }
    }

    /// <summary>A player who opens one chest after the other goes on with the next one, so there must be rows down to there.</summary>
    private void ClearRows()
    {
        if (rows.Rows.Count > 0)
            rowsAtOnce = RowsAtOnce + (int)((1 - listView.VerticalNormalizedPosition) * rows.Rows.Count);
        rows.Clear();
    }

    /// <summary>What is new comes first. Of gear and materials the best do.</summary>
    private static List<(Item Item, bool IsNew)> FindEntries(MainShopCategoryType category)
    {
        IEnumerable<Item> items = (Player.GetCurrentPlayer()?.Inventory.GetItems() ?? []).Where(
            item => item.Quantity > 0 && IsIn(item, category));
        IEnumerable<(Item Item, bool IsNew)> entries = category == MainShopCategoryType.Gear
            ? WithWornGear(items)
            : items.Select(item => (item, IsNew(item)));
        if (category is MainShopCategoryType.Crafting or MainShopCategoryType.Gear)
            entries = entries.OrderByDescending(one => one.Item.Rarity);
        return [.. entries.OrderByDescending(one => one.IsNew)];
    }

    /// <summary>The rest comes while the player looks at the first ones.</summary>
    private IEnumerator<Wait> AddRows(List<(Item Item, bool IsNew)> all)
    {
        waiting.UnionWith(all.Select(one => one.Item));
        for (int index = 0; index < all.Count; index++)
        {
            (Item item, bool isNew) = all[index];
            waiting.Remove(item);
            // The item may have been used meanwhile.
            if (Player.GetCurrentPlayer()?.Inventory.GetItems().Contains(item) == true)
                rows.Add(scrollView, scrollElement, item, (row, shown) => row.Init(shown, isNew));
            if (index + 1 >= rowsAtOnce && (index + 1) % RowsPerFrame == 0)
                yield return Wait.Frame;
        }
    }

    private static void Init(ComponentGearPanel row, (Item Gear, bool IsNew) shown)
    {
        row.SetGear(shown.Gear, isPinned: false);
        row.SetNewItem(shown.IsNew);
    }

    private void ShowNewMarks()
    {
        // What the player looks at needs no mark on its tab.
        HashSet<MainShopCategoryType> fresh = [.. (Player.GetCurrentPlayer()?.Inventory.GetItems() ?? []).Where(IsNew)
            .SelectMany(item => categories.Where(category => IsIn(item, category)))];
        for (int index = 0; index < categories.Length; index++)
            tabs.Tabs[index].SetNotificationIndicator(index != tabs.SelectedIndex && fresh.Contains(categories[index]));
    }

    private void ShowTimely()
    {
        List<Item> items = [.. TimelyItems.Find(Player.GetCurrentPlayer()).Take(MostTimely)];
        timelySection.Object.SetActive(items.Count > 0);
        if (!items.SequenceEqual(timelyRows.Items))
            timelyRows.Fill(timelyView, scrollElement, items, (row, item) => row.Init(item, isNew: false));
        ShowHeads();
    }

    /// <summary>Gear has a heading of its own; other items need one only below those that are useful now.</summary>
    private void ShowHeads()
    {
        bool isGear = categories[tabs.SelectedIndex] == MainShopCategoryType.Gear;
        gearHead.SetActive(isGear);
        otherItemsHead.SetActive(!isGear && timelyRows.Items.Count > 0);
    }

    private void OnInventoryEvent(InventoryEventArgs args)
    {
        Schedule(nameof(ShowTimely), 0, ShowTimely);
        if (categories[tabs.SelectedIndex] == MainShopCategoryType.Gear)
        {
            Schedule(nameof(ShowItems), 0, ShowItems);
            return;
        }

        foreach (Item gone in rows.Items.Where(item => item.Quantity < 1 || !args.inventory.GetItems().Contains(item)).ToList())
            rows.Remove(gone);
        // First comes what a chest has brought, or what was not used after all.
        HashSet<Item> known = [.. rows.Items, .. waiting];
        foreach (Item item in args.inventory.GetItems().Where(item =>
            !known.Contains(item) && item.Quantity > 0 && IsIn(item, categories[tabs.SelectedIndex])).ToList())
        {
            bool isNew = IsNew(item);
            rows.AddFirst(scrollView, scrollElement, item, (row, shown) => row.Init(shown, isNew));
            Player.GetCurrentPlayer()!.Controller!.GetInventoryItemHandler().ItemSeen(item.subtype, item.Level);
        }

        noItemsText.Object.SetActive(rows.Rows.Count + waiting.Count == 0);
        ShowNewMarks();
    }

    private void OnArmoryClick()
    {
        LeaveTab();
        HeroArmoryPanel.Open(freshGear);
    }

    private void OnInventoryButtonShopClick() => UIController.ShowAlone<ItemsPanel>();
}
