namespace Solvane.Game.Store;

/// <summary>Thanks for a purchase, and shows all that it has brought.</summary>
[LanguageKeys]
public sealed class ShopPurchaseCompletePanel : WindowPanel
{
    private const string PurchasedKey = "purchased_header";
    private const string ClaimedKey = "claimed_header";

    [Wired] private Label itemName = null!;
    [Wired] private Image rewardImage = null!;
    [Wired] private UIRect spawnableArea = null!;
    [Wired] private RewardItemPanel entryTemplate = null!;
    [Wired] private ScrollView scrollingPanel = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();

    /// <param name="purchase">What was bought.</param>
    /// <param name="sale">The sale that it was in, if any.</param>
    /// <param name="isPurchase">False for what was only claimed.</param>
    public void Init(Purchase purchase, Sale? sale, bool isPurchase)
    {
        itemName.Text = LanguageContext.GetText(isPurchase ? PurchasedKey : ClaimedKey, LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "");
        SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetPicture(purchase), rewardImage);
        IEnumerable<RewardLine> lines =
        [
            .. PackContents.GetBonus(purchase, sale), .. PackContents.GetHighRoller(purchase),
            .. RewardLines.Of(purchase.Reward).Order(RewardKind.Currency, RewardKind.Item),
        ];
        entries.Fill(spawnableArea, entryTemplate, lines, (row, line) => row.Init(line));
    }

    protected override void HandleEnabled() => scrollingPanel.ResetVertical(1);

    private void OnOkClick() => ActivityManager.Back();
}
