/*
 * Shows one currency at a time: its stock and limit, its hourly income and upkeep, and the shop
 * items that add to it. PopulatePanel is where the choice changes, whether it comes from a tab or
 * from a currency counter; it stores currentType, which the tab, the figures and the event
 * handlers read. The constructor's subscriptions renew the figures only, not the rows.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Items;

/// <summary>A currency of the city: what is stored, what comes in, and the items that bring more of it.</summary>
[LanguageKeys]
public sealed class ItemsResourcePanel : WindowPanel
{
    private const string Stored = "stored_text";
    private const string Income = "income_text";
    private const string Upkeep = "upkeep_text";
    private const string Hour = "hour";

    /// <summary>
    /// The order is that of the tabs: HandleEnabled titles them by index, OnTab turns an index into
    /// a currency and ShowTab does the reverse. With Tech chosen, index 3 is selected. A currency
    /// missing here would give ShowTab an index of -1.
    /// </summary>
    private static readonly CurrencyType[] currencies =
        [CurrencyType.Food, CurrencyType.Oil, CurrencyType.Alloy, CurrencyType.Tech, CurrencyType.Neutronium, CurrencyType.CasinoChips];

    [Wired] private TabSet tabs = null!;
    [Wired] private ScrollElementShopExpanded scrollingComponent = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private Label haveResourceValue = null!;
    [Wired] private Label incomeResourceValue = null!;
    [Wired] private Image currencyIcon = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> scrollElements = new();
    private CurrencyType currentType = CurrencyType.Food;

    public ItemsResourcePanel()
    {
        this.Listen(() => Player.GetCurrentPlayer()?.CurrencySet.CurrencyChanged, (sender, _) =>
        {
            // A change of another currency is skipped; a sender that is no Currency may concern
            // this one, so it leads to an update.
            if (sender is not Currency changed || changed.subtype == CurrencyTypeConverter.Get(currentType))
                UpdateInfoPanel();
        });
        this.WhenBonusesChange(UpdateInfoPanel);
        this.WhenTroopsChange(UpdateInfoPanel);
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>
    /// A touch of a currency's counter: opens the window over what is open, turns it to that currency, or closes it. Shards are in the
    /// shop.
    /// </summary>
    public void OnHeaderButtonPressClick(CurrencyType currency)
    {
        if (currency == CurrencyType.Shards)
        {
            UIController.GetUIController()?.OpenShop(ShopShelf.Shards);
            return;
        }

        if (!ActivityManager.IsCurrentPanelActive(this))
        {
            // Filled before it is shown, so HandleEnabled finds any rows in place and does not
            // fill them again.
            PopulatePanel(currency);
            ActivityManager.ShowOnce(this, true);
        }
        else if (currency == currentType)
        {
            ActivityManager.Back();
        }
        else
        {
            PopulatePanel(currency);
        }
    }

    public void PopulatePanel(CurrencyType currency)
    {
        // Comes first, because ShowTab and UpdateInfoPanel work from currentType.
        currentType = currency;
        ShowTab();
        string subtype = CurrencyTypeConverter.Get(currency);
        IReadOnlyList<Item> items = SharedPlayerUtils.GetInstanceManager()?.Shop?.GetItemsByCategory(ShopCategoryType.Currency) ?? [];
        scrollElements.Fill(
            scrollView, scrollingComponent,
            items.Where(item => SharedItemUtils.TrimItemSubtype(item.subtype) == subtype), (row, item) => row.Init(item));
        listView.VerticalNormalizedPosition = 1;
        UpdateInfoPanel();
    }

    protected override void HandleEnabled()
    {
        for (int index = 0; index < currencies.Length; index++)
            tabs.Tabs[index].SetTitleText(GetServerLanguageEntry("~" + CurrencyTypeConverter.Get(currencies[index])) ?? "");
        // No rows are there when the window opens without PopulatePanel, or after HandleDisabled
        // has cleared them; the last currency is then filled in again.
        if (scrollElements.Rows.Count == 0)
            PopulatePanel(currentType);
        // Needed even after PopulatePanel, whose own call does nothing as long as there are no
        // tabs.
        ShowTab();
        UpdateInfoPanel();
    }

    protected override void HandleDisabled()
    {
        if (!ActivityManager.HasActivity())
            scrollElements.Clear();
    }

    /// <summary>Before the window is shown for the first time, there are no tabs yet.</summary>
    private void ShowTab()
    {
        if (tabs.Tabs.Count > 0)
            tabs.Select(Array.IndexOf(currencies, currentType));
    }

    private void OnTab(int index) => PopulatePanel(currencies[index]);

    private void UpdateInfoPanel()
    {
        // Without a player or a home the old figures stay.
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            return;
        string subtype = CurrencyTypeConverter.Get(currentType);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCurrencySpriteName(subtype), currencyIcon);
        // A limit of 0 leaves out the part after the slash.
        long room = player.GetStorageLimit(subtype);
        string stored = TextUtils.DisplayShortenedValue(player.CurrencySet.Quantity(subtype));
        haveResourceValue.Text = TextUtils.ColourTagLanguage(Stored, TextUtils.highlightedHex)
            + (room > 0 ? $"{stored} / {TextUtils.DisplayShortenedValue(room)}" : stored);
        // Income is shown only for a currency with a modifier stat, and upkeep only above 0, so
        // either part, or both, may be missing.
        bool isProduced = IncomeShares.GetCurrencyModifierStat(currentType) != null;
        long eaten = ResourceAndUpkeepGenerator.GetUpkeepPerHour(player, subtype);
        incomeResourceValue.Text = (isProduced ? PerHour(Income, SharedStructureUtils.GetIncomePerHour(home, subtype)) : "")
            + (eaten > 0 ? "   " + PerHour(Upkeep, eaten) : "");
    }

    private static string PerHour(string key, long amount) =>
        $"{TextUtils.ColourTagLanguage(key, TextUtils.highlightedHex)}{TextUtils.DisplayShortenedValue(amount)} / {GetText(Hour)}";
}
