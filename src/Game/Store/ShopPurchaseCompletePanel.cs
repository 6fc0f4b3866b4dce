namespace Solvane.Game.Store;

/// <summary>Thanks for a purchase, and shows all that it has brought.</summary>
[LanguageKeys]
public sealed class ShopPurchaseCompletePanel : WindowPanel
{
    private const string PurchasedKey = "purchased_header";
    private const string ClaimedKey = "claimed_header";
    private const string HighRollerKey = "high_roller_unlock";
    private const string BonusKey = "purchase_bonus";

    /// <summary>Purchases of this size open the high roller tables.</summary>
    private const int HighRollerTier = 50;

    [Wired] private Label itemName = null!;
    [Wired] private Image rewardImage = null!;
    [Wired] private UIRect spawnableArea = null!;
    [Wired] private RewardItemPanel entryTemplate = null!;
    [Wired] private ScrollView scrollingPanel = null!;

    private readonly RowList<RewardItemPanel, (string Sprite, string Text, Action? Details)> entries = new();

    /// <param name="purchase">What was bought.</param>
    /// <param name="sale">The sale that it was in, if any.</param>
    /// <param name="isPurchase">False for what was only claimed.</param>
    public void Init(Purchase purchase, Sale? sale, bool isPurchase)
    {
        itemName.Text = LanguageContext.GetText(isPurchase ? PurchasedKey : ClaimedKey, LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "");
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetPurchaseRewardSpriteByType(purchase.subtype), rewardImage);
        entries.Fill(spawnableArea, entryTemplate, GetEntries(purchase, sale), (row, entry) => row.Init(entry.Sprite, entry.Text, entry.Details));
    }

    protected override void HandleEnabled() => scrollingPanel.ResetVertical(1);

    private static IEnumerable<(string Sprite, string Text, Action? Details)> GetEntries(Purchase purchase, Sale? sale)
    {
        long bonus = purchase.GetBonusPremiumCurrency(sale, SharedCurrencyDefines.PremiumCurrencySubtype);
        if (bonus > 0)
            yield return ("currency_premium", LanguageContext.GetText(BonusKey, SharedCostUtils.LargeValueFormat(bonus)), null);
        if (purchase.Tier >= HighRollerTier && Player.GetCurrentPlayer()?.HighSpinEnabled == false)
            yield return ("currency_casino", LanguageContext.GetText(HighRollerKey), null);
        foreach (RewardLine line in RewardLines.Of(purchase.Reward).Order(RewardKind.Currency, RewardKind.Item))
            yield return (line.SpriteName, line.Text, line.Details);
    }

    private void OnOkClick() => ActivityManager.Back();
}
