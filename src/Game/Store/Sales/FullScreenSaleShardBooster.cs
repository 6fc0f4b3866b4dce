/*
 * Writes the texts of a booster sale from the purchase alone: its own shards, the daily amount and
 * the number of days. FullScreenBaseSale calls Init here instead of filling the rewards container
 * when the page is marked as a booster sale.
 */
namespace Solvane.Game.Store;

/// <summary>What is in a sale that brings shards every day.</summary>
[LanguageKeys]
public sealed class FullScreenSaleShardBooster : Component
{
    private const string DailyKey = "full_screen_trickle_pack_daily_shards";
    private const string BonusKey = "full_screen_trickle_pack_bonus_shards";
    private const string InfoKey = "full_screen_trickle_pack_info";

    [Wired] private Label bonusShardText = null!;
    [Wired] private Label shardText = null!;
    [Wired] private Label info = null!;
    [Wired] private Label allianceText = null!;

    public void Init(Purchase purchase)
    {
        string bonus = SharedCostUtils.LargeValueFormat(purchase.GetPremiumCurrency());
        string daily = SharedCostUtils.LargeValueFormat(ShopPurchaseTrickleComponent.GetDailyShards(purchase));
        // Without a reward this is 0, and the texts are still written with it.
        int days = purchase.Reward?.BonusDailyDays ?? 0;
        bonusShardText.Text = LanguageContext.GetText(BonusKey, bonus);
        shardText.Text = LanguageContext.GetText(DailyKey, daily, days);
        info.Text = LanguageContext.GetText(InfoKey, bonus, daily, days);
        // Names only the first line for allies; without one the text is emptied, so nothing stays
        // from a sale shown earlier.
        allianceText.Text = RewardLines.ForAllies(purchase.Reward).FirstOrDefault() is { } cache ? "+ " + cache.Name : "";
    }
}
