/*
 * Offers items that extend VIP time, taken from the item molds and not from the shop, and shows
 * the time left. ShowStatus starts or stops the countdown, and when the countdown ends it calls
 * UpdateInfoPanel, which leads back to ShowStatus and so to the expired texts.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Items that keep the VIP bonuses running.</summary>
[LanguageKeys]
public sealed class VipBuyTimePanel : VipBuyPanel
{
    private const string VipStatusActiveString = "vip_active_status";
    private const string VipStatusExpiredString = "vip_expired_status";
    private const string VipKeepBonusesString = "vip_keep_bonuses";
    private const string VipReactivateBonusesString = "vip_reactivate_bonuses";

    [Wired] private Label vipActiveComment = null!;
    [Wired] private Label vipTimeRemaining = null!;

    private readonly Countdown countdown;

    public VipBuyTimePanel() => countdown = new Countdown(this, "RefreshTimer") { Format = TimeUtils.GetClockText };

    /// <summary>Also those that nobody sells: the player may have some.</summary>
    protected override IEnumerable<Item> FindItems() => (MoldManager.Get()?.GetMolds<ItemMold>() ?? [])
        .Where(item => item.category != null && EnumUtils.GetShopCategoryType(item.category.subtype) == ShopCategoryType.VipTime)
        .Select(item => (Item)item);

    protected override string ShowStatus(Player player, bool isActive)
    {
        vipActiveComment.Text = LanguageContext.GetText(isActive ? VipKeepBonusesString : VipReactivateBonusesString);
        // Written before the countdown starts, so that it does not overwrite the running time.
        // Without active VIP this zero is what remains.
        vipTimeRemaining.Text = TimeUtils.GetClockText(0);
        if (isActive)
            countdown.Until(() => player.VipExpireTime, vipTimeRemaining, onEnd: UpdateInfoPanel);
        else
            countdown.Stop();
        // Reached in both cases, after the countdown was started or stopped, so the returned text
        // and the timer rest on the same isActive.
        return LanguageContext.GetText(isActive ? VipStatusActiveString : VipStatusExpiredString);
    }
}
