namespace Solvane.Game.Missions;

/// <summary>Tells what the season has paid. It does so by itself, wherever the player is.</summary>
[LanguageKeys]
public sealed class SeasonManager : BattlePassManager
{
    private const string Paid = "season_paid";

    /// <summary>A whole season pays more than a notice has room for, and whoever waited for weeks wants to read it in peace.</summary>
    protected override void OnEndedPassRewardsClaimed(BattlePass battlePass, IReadOnlyList<Reward> rewardsClaimed)
    {
        if (!ActivityQueue.IsActivityAvailable())
            ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(RewardLines.Of(rewardsClaimed), Paid));
        RewardLines prizes = UnseenPrize.Keep(rewardsClaimed, isToldElsewhere: true);
        // Not one of its class: a pass that is bought late pays a second time.
        ActivityQueue.ShowActivityQueued(() => UIController.Show<PurchasableRewardCompletePanel>(
            window =>
            {
                window.Init(
                    prizes.PremiumFirst(), LanguageContext.GetText(Paid), SpriteResourceUtils.GetBundleSprite(PurchaseLooks.SeasonPass));
                UnseenPrize.See(prizes);
            },
            PanelType.Popup));
    }
}
