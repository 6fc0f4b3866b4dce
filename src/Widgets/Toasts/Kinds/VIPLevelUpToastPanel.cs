/*
 * Announces a VIP level in gold, worded when Init is called, with the level's premium currency as
 * a gain.
 */
namespace Solvane.Widgets;

/// <summary>The player has reached a VIP level.</summary>
public sealed class VIPLevelUpToastPanel : WordedToastPanel
{
    public void Init(int level)
    {
        // Where the player, the level or its reward is missing this is 0, and the toast then shows
        // no gains.
        long shards = Player.GetCurrentPlayer()?.GetVipLevelAt(level)?.Reward?.GetPremiumQuantity() ?? 0;
        Enqueue(new ToastSpec(
            LanguageContext.GetText("vip_level_up_header"),
            LanguageContext.GetText("vip_level_up_text", level), "icon_vip", ToastStyle.Gold)
        {
            Gains = shards > 0
                ? [("currency_premium", LanguageContext.GetText("premium_currency_toast_details",
                    SharedCostUtils.LargeValueFormat(shards)))]
                : [],
        });
    }
}
