namespace Solvane.GameModel.Session;

/// <summary>The tables of the "player" template, shared by all players.</summary>
public interface IPlayerDataCache
{
    IReadOnlyList<VipLevel> GetVipLevels();

    IReadOnlyList<PurchaseLevel> GetPurchaseLevels();

    IReadOnlyList<Reward> GetDailyRewards();

    IReadOnlyList<RewardBracket> GetPeriodRewards();

    IReadOnlyList<RewardBracket> GetEpicPeriodRewards();

    IReadOnlyList<RandomReward> GetSpinRewards();

    IReadOnlyList<RandomReward> GetHighSpinRewards();

    /// <summary>The currencies that structures produce.</summary>
    IReadOnlyList<Currency> GetGeneratedCurrencies();
}
