/*
 * Fills one row of the pack list and passes its clicks on. SteamDlcPanel calls Init for each row
 * whenever it fills the list; Init keeps the pack, its number and the window, and the click
 * handlers read these, so Init must come first. Buying goes back to the panel, which holds the
 * store and refreshes the list afterwards, while claiming opens a popup.
 */
namespace Solvane.Game.Store;

/// <summary>A content pack: what is in it, and what the player can do about it now.</summary>
[LanguageKeys]
public sealed class ShopPurchaseSteamDlcComponent : Component
{
    private const string DlcClaimed = "dlc_claimed_by";
    private const string MoreKey = "premium_shop_more";

    [Wired] private Label productName = null!;
    [Wired] private Image iconImage = null!;
    [Wired] private Label shardText = null!;
    [Wired] private UIRect listObject = null!;
    [Wired] private RewardItemPanel itemRowComponent = null!;
    [Wired] private Button viewMoreButton = null!;
    [Wired] private Label viewMoreButtonLabel = null!;
    [Wired] private Button buyButton = null!;
    [Wired] private Button claimButton = null!;
    [Wired] private Label dlcClaimedBy = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();
    private Purchase purchase = null!;
    private int steamDLCid;
    private SteamDlcPanel list = null!;

    /// <param name="pack">What it brings.</param>
    /// <param name="id">Its number in the store that sells it.</param>
    /// <param name="bought">The copy that the player has there; null for none.</param>
    /// <param name="panel">The window with the list.</param>
    public void Init(Purchase pack, int id, SteamDLCData? bought, SteamDlcPanel panel)
    {
        (purchase, steamDLCid, list) = (pack, id, panel);
        productName.Text = LanguageContext.GetServerLanguageEntry(pack.Name) ?? pack.subtype;
        SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetPicture(pack), iconImage);
        shardText.Text = SharedCostUtils.LargeValueFormat(pack.GetPremiumCurrency());
        entries.Fill(listObject, itemRowComponent, PackContents.GetPreview(pack, sale: null, out int more), (row, line) => row.Init(line));
        viewMoreButton.Object.SetActive(more > 0);
        viewMoreButtonLabel.Text = LanguageContext.GetText(MoreKey, more);
        // A row is in one of three states. Without a copy only the buy button shows, because a
        // null copy makes the comparisons with false and with true both fail. An unclaimed copy
        // shows only the claim button, a claimed one only the label.
        buyButton.Object.SetActive(bought == null);
        claimButton.Object.SetActive(bought?.IsClaimed() == false);
        dlcClaimedBy.Object.SetActive(bought?.IsClaimed() == true);
        // Runs for packs without a copy too, with null as the owner; the label is hidden then.
        dlcClaimedBy.Text = LanguageContext.GetText(DlcClaimed, PlayerTexts.GetName(bought?.GetDLCOwner()));
    }

    private void OnBuy() => list.ShowPage(steamDLCid, purchase);

    private void OnClaim() => UIController.Show<DLCConfirmPanel>(window => window.Init(purchase, steamDLCid), PanelType.Popup);

    private void ViewMoreRewards() => UIController.Window<ShopPanel>()?.ViewMoreRewards(purchase, sale: null);
}
