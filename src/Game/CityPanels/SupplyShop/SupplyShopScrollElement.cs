/*
 * One row of the supply shop, with its text and picture, how many were bought, how many the player
 * owns, and a price button. Init stores the goods and the currency and draws what stays the same;
 * Refresh draws what depends on the player, and runs again whenever items change. Buy sends the
 * purchase through the request button, and Refresh swaps the price for a sold-out notice once the
 * limit is reached.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Goods of the supply shop, to be bought one by one until they are gone.</summary>
[LanguageKeys]
public sealed class SupplyShopScrollElement : Component
{
    private const string PurchasedKey = "supply_shop_purchased";
    private const string HaveKey = "shop_have_items";
    private const string HaveNoneKey = "shop_have_no_items";
    private const string SoldOutTitle = "supply_shop_max_purchased_title";
    private const string SoldOutMessage = "supply_shop_max_purchased_msg";
    private const float SoldOutAlpha = 0.5f;

    [Wired] private CanvasGroup goods = null!;
    [Wired] private Image itemImage = null!;
    [Wired] private Label itemName = null!;
    [Wired] private Label itemDescription = null!;
    [Wired] private Label purchasedText = null!;
    [Wired] private Label haveCountText = null!;
    [Wired] private PriceButton priceButton = null!;
    [Wired] private SceneObject spinner = null!;

    /// <summary>
    /// Shared by all clicks on this row: Buy asks it whether an earlier purchase is still pending
    /// before it sends another.
    /// </summary>
    private readonly RequestButton request;
    private SupplyShopItem? supplyShopItem;
    private Item? currencyItem;

    public SupplyShopScrollElement()
    {
        request = new RequestButton(this);
        this.WhenItemsChange(Refresh);
    }

    public void Init(SupplyShopItem newEntry, Item currency)
    {
        (supplyShopItem, currencyItem) = (newEntry, currency);
        // Both fields are already stored here, since Refresh and Buy work from them and get no
        // arguments.
        if (Item.CreateItem(newEntry.TargetSubtype) is not { } item)
            return;
        itemName.Text = LanguageContext.GetServerLanguageEntry(item.Name) ?? "";
        itemDescription.Text = ItemDetailsPanel.Describe(item) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(item.subtype), itemImage);
        Refresh();
    }

    private void Refresh()
    {
        if (supplyShopItem is not { } entry || currencyItem is not { } currency || Player.GetCurrentPlayer() is not { } player)
            return;
        // A player without a bundle counts as having bought nothing.
        int bought = player.SupplyShopBundle?.GetBoughtQuantity(entry.TargetSubtype) ?? 0;
        int owned = player.Inventory.Quantity(entry.TargetSubtype);
        // With a quantity of 5, the fourth purchase leaves the row on sale (4 >= 5 is false) and
        // the fifth sells it out, which dims the goods to half.
        bool isSoldOut = bought >= entry.Quantity;
        purchasedText.Text =
            $"{LanguageContext.GetText(PurchasedKey)} {TextUtils.DisplayShortenedValue(bought)}/{TextUtils.DisplayShortenedValue(entry.Quantity)}";
        haveCountText.Text = LanguageContext.GetText(owned < 1 ? HaveNoneKey : HaveKey, TextUtils.DisplayShortenedValue(owned));
        goods.Alpha = isSoldOut ? SoldOutAlpha : 1;
        if (!isSoldOut)
        {
            // A price that is too high is red, which nobody can read on green.
            bool canPay = player.Inventory.HasItem(currency.subtype, entry.Cost);
            // Buy is handed over whether or not the player can pay; canPay decides just the type
            // of the button.
            priceButton.Show(
                [new Cost("item", currency.subtype, entry.Cost)], Buy, canPay ? ButtonType.GreenActive : ButtonType.DisabledActive);
            return;
        }

        // The click now opens a notice in place of Buy, so a sold-out row sends no request from
        // here.
        priceButton.ShowOwned(LanguageContext.GetText(SoldOutTitle),
            () => Notices.Show(NotificationBoxStyle.Attention, SoldOutTitle, SoldOutMessage));
        ButtonUtils.ChangeButtonType(ButtonType.DisabledActive, priceButton.Button);
    }

    private void Buy()
    {
        if (supplyShopItem is not { } entry || request.IsPending)
            return;
        // The bundle is read at the moment of the click and not in Init, so it is the one the
        // player has now, or null if there is none.
        var task = new BuySupplyShopItemTask(
            entry.TargetSubtype, entry.TargetSubtype, Player.GetCurrentPlayer()?.SupplyShopBundle?.Bundle,
            1, ActionLocation.SupplyShop, ActionType.Buy);
        request.Ask(task, priceButton.Button, spinner);
    }
}
