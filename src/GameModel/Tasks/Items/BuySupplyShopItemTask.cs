/*
 * Buys an item at the price that the player's current supply shop asks, not at the template's. The
 * base class drives the purchase, while this class replaces its test of the price and its payment
 * and adds the shop's two subtypes to the command. Both replacements work with the shop's first
 * currency and ask CanPay about the funds. After a purchase OnExecute counts the goods in the
 * bundle, and that count limits the next purchase.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Buys an item from the supply shop, which takes one currency of its own.</summary>
/// <param name="itemSubtype">What is bought.</param>
/// <param name="supplyShopTargetSubtype">What the shop's entry is for.</param>
/// <param name="supplyShopBundleSubtype">The bundle that the shop sells now.</param>
/// <param name="quantity">How many.</param>
/// <param name="location">Where the player bought it.</param>
/// <param name="actionType">What the inventory tells its listeners.</param>
public sealed class BuySupplyShopItemTask(
    string itemSubtype,
    string? supplyShopTargetSubtype,
    string? supplyShopBundleSubtype,
    int quantity,
    ActionLocation location,
    ActionType actionType) : BuyItemTask(itemSubtype, quantity, 0, location, actionType)
{
    /// <summary>
    /// Makes the base class's CreateNetCommand mark the command as recoverable.
    /// </summary>
    protected override bool RecoverSyncError() => true;

    protected override void AddAdditionalParams(TaskCommand command) => command
        .Add(WireWords.SupplyShopTargetSubtype, supplyShopTargetSubtype)
        .Add(WireWords.SupplyShopBundleSubtype, supplyShopBundleSubtype);

    /// <summary>
    /// The base class asks this only for an item without cost overrides; with overrides it checks
    /// those instead.
    /// </summary>
    protected override bool ValidateItemPurchase(Player player, ItemMold itemTemplate)
    {
        if (string.IsNullOrEmpty(supplyShopTargetSubtype) || string.IsNullOrEmpty(supplyShopBundleSubtype)
            || player.SupplyShop is not { } shop)
            return false;
        if (shop.supplyItems.GetByTargetSubtype(itemSubtype) is not { } entry)
            return Refuse("Supply shop item couldn't be found in current supply shop.");
        // With 3 already bought and 5 on offer, 2 more pass, but 3 more would make 6 and are
        // refused. Without a bundle the sum is null, the comparison is false, and nothing is
        // refused here.
        if (player.SupplyShopBundle?.GetBoughtQuantity(itemSubtype) + quantity > entry.Quantity)
            return Refuse("The supply shop has no more of this item.");
        if (shop.currencies.Count > 1)
            LogUtils.LogWarning("Multiple supply shop currencies found - shop designed to handle single currency.");
        if (shop.currencies.At(0) is not { } currency)
            return Refuse("Supply shop currency couldn't be found in current supply shop.");
        // The cast comes before the multiplication, so the total is reckoned as a long: 50 a piece
        // for 3 pieces asks for 150.
        return CanPay(player, currency, (long)entry.Cost * quantity);
    }

    protected override void ItemPurchase(ItemMold itemTemplate, Player player, ActionType action, ActionLocation from, object? usingObject)
    {
        long price = (long)(player.SupplyShop?.supplyItems.FindLast(one => one.TargetSubtype == itemSubtype)?.Cost ?? 0) * quantity;
        if (player.SupplyShop?.currencies.At(0) is not { } currency || !CanPay(player, currency, price))
            return;
        // The currency's subtype says whether money or an item is taken, and its TargetSubtype
        // says which one.
        if (SharedCostUtils.IsCurrency(currency.subtype))
            player.CurrencySet.Subtract(currency.TargetSubtype, price, RewardSource.Unknown);
        else
            player.Inventory.Subtract(currency.TargetSubtype, (int)price, action, from, usingObject);
    }

    protected override bool OnExecute()
    {
        // Payment and goods come first; a purchase that the base class turns down is neither
        // counted nor announced.
        if (!base.OnExecute())
            return false;
        if (Player.GetCurrentPlayer() is { SupplyShop: { } shop } player && shop.supplyItems.GetByTargetSubtype(itemSubtype) is { } entry)
        {
            // Counted before the event is raised, so that listeners find a bundle which already
            // includes this purchase.
            player.SupplyShopBundle?.CountPurchase(itemSubtype, quantity);
            var args = new SupplyShopPurchaseEventArgs(shop, player.SupplyShopBundle, entry, quantity);
            SharedPlayerUtils.Raise(hub => hub.InvokeSupplyShopEvent(args));
        }

        return true;
    }

    /// <summary>The shop may have other goods by now.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        base.OnRequestFailed(request);
        // Comes after the base class has raised BuyFailed, so listeners hear of the failure before
        // the reload is started.
        new PlayerReloadSupplyShopTask().Execute();
    }

    private static bool CanPay(Player player, SupplyShopCurrency currency, long price)
    {
        string target = currency.TargetSubtype;
        if (SharedCostUtils.IsCurrency(currency.subtype))
        {
            // Refuse runs only when the funds fall short, and its false becomes the result.
            return player.CurrencySet.Quantity(target) >= price
                || Refuse($"Player does not have enough currency of type: [{target}] to buy item from the supply shop.");
        }

        if (!SharedCostUtils.IsItem(currency.subtype))
            return Refuse($"Unhandled supply shop currency of type: [{currency.subtype}]");
        // The item is created only to find out whether the subtype exists; the stock is then
        // checked by its name.
        return Item.CreateItem(target) == null
            ? Refuse($"Couldn't find supply shop currency item of type: [{target}]")
            : player.Inventory.HasItem(target, price);
    }

    /// <summary>
    /// Returns false in every case, so that a check can log its reason and refuse in one
    /// expression.
    /// </summary>
    private static bool Refuse(string reason)
    {
        LogUtils.LogError(reason);
        return false;
    }
}
