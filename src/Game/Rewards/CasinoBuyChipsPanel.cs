/*
 * Lists the shop's currency items that are packs of casino chips, and shows the player's chip
 * balance, which is written on opening and again whenever the player's money changes.
 */
namespace Solvane.Game.Rewards;

/// <summary>The packs of chips that the store has.</summary>
public sealed class CasinoBuyChipsPanel : WindowPanel
{
    [Wired] private ScrollElementShopExpanded panelTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private Label currencyValue = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> speedUpItems = new();

    public CasinoBuyChipsPanel() => this.WhenMoneyChanges(ShowChips);

    public override bool BlockInput => true;

    private static string Chips => CurrencyTypeConverter.Get(CurrencyType.CasinoChips);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>
    /// Compares the subtype only after TrimItemSubtype has shortened it. CasinoRewardPanel relies
    /// on the same test to tell whether a won item can be played at once.
    /// </summary>
    public static bool IsChipPack(Item item) => SharedItemUtils.TrimItemSubtype(item.subtype) == Chips;

    protected override void HandleEnabled()
    {
        ShowChips();
        // Without a manager or a shop the list is empty, and the window opens without rows.
        IReadOnlyList<Item> items = SharedPlayerUtils.GetInstanceManager()?.Shop?.GetItemsByCategory(ShopCategoryType.Currency) ?? [];
        speedUpItems.Fill(scrollView, panelTemplate, items.Where(IsChipPack), (row, item) => row.Init(item));
    }

    private void ShowChips() =>
        currencyValue.Text = SharedCostUtils.LargeValueFormat(Player.GetCurrentPlayer()?.CurrencySet.Quantity(Chips) ?? 0);
}
