using System.Globalization;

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

    public VipBuyTimePanel() => countdown = new Countdown(this, "RefreshTimer") { Format = DescribeHours };

    /// <summary>Also those that nobody sells: the player may have some.</summary>
    protected override IEnumerable<Item> FindItems() => (MoldManager.Get()?.GetMolds<ItemMold>() ?? [])
        .Where(one => one.category != null && EnumUtils.GetShopCategoryType(one.category.subtype) == ShopCategoryType.VipTime)
        .Select(one => (Item)one);

    protected override string ShowStatus(Player player, bool isActive)
    {
        vipActiveComment.Text = LanguageContext.GetText(isActive ? VipKeepBonusesString : VipReactivateBonusesString);
        vipTimeRemaining.Text = DescribeHours(0);
        if (isActive)
            countdown.Start(() => player.VipExpireTime - TimerManager.GetServerTimeSeconds(), () => 0, vipTimeRemaining, slider: null, onEnd: UpdateInfoPanel);
        else
            countdown.Stop();
        return LanguageContext.GetText(isActive ? VipStatusActiveString : VipStatusExpiredString);
    }

    private static string DescribeHours(long seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}");
}
