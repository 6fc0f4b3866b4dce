/*
 * Offers the shop's items from the VIP points category and shows how far the player is from the
 * next level. The base class calls ShowStatus at each update, which fills the bar and the numbers.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Items that bring the next VIP level nearer.</summary>
[LanguageKeys]
public sealed class VipBuyPointsPanel : VipBuyPanel
{
    private const string VipActiveString = "vip_vip_active";
    private const string VipExpiredString = "vip_vip_expired";

    [Wired] private Label vipPoints = null!;
    [Wired] private Slider pointsProgressBar = null!;
    [Wired] private Label nextLevelPoints = null!;

    protected override IEnumerable<Item> FindItems() =>
        SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(ShopCategoryType.VipPoints) ?? [];

    protected override string ShowStatus(Player player, bool isActive)
    {
        VipProgress progress = VipProgress.Of(player);
        vipPoints.Text = SharedCostUtils.LargeValueFormat(player.VipPoints);
        pointsProgressBar.SetSilently(progress.Share);
        // What is missing, not what is needed in all: 200 gathered of 500 needed gives 300. At the
        // highest level it is 0.
        nextLevelPoints.Text = SharedCostUtils.LargeValueFormat(player.IsAtMaxVipLevel() ? 0 : progress.Needed - progress.Gathered);
        return LanguageContext.GetText(isActive ? VipActiveString : VipExpiredString);
    }
}
