/*
 * Builds shared tables from the documents and keeps them until Clear. Init makes the carrier table
 * at once; the other lists are made when first asked for and then handed out again as the same
 * object. Init does not drop those lists, so Clear has to come before a second Init, or they would
 * still show the former documents. Clear keeps the mold manager, so a list asked for afterwards is
 * made anew from the documents last given.
 */
namespace Solvane.GameModel.Session;

/// <summary>The tables that all players share, made from the "player" template, and those of carriers and currencies.</summary>
public sealed class PlayerDataCache : IDataCache, IPlayerDataCache
{
    private MoldManager? moldManager;
    private Dictionary<string, LevelTable<CarrierLevel>>? carrierLevelMap;
    private IReadOnlyList<VipLevel>? vipLevels;
    private IReadOnlyList<PurchaseLevel>? purchaseLevels;
    private IReadOnlyList<Reward>? dailyRewards;
    private IReadOnlyList<RewardBracket>? periodRewards;
    private IReadOnlyList<RewardBracket>? epicPeriodRewards;
    private IReadOnlyList<RandomReward>? spinRewards;
    private IReadOnlyList<RandomReward>? highSpinRewards;
    private IReadOnlyList<Currency>? generatedCurrencies;

    /// <summary>
    /// Null before Init, in which case the getters build from an empty list.
    /// </summary>
    private PlayerMold? Template => moldManager?.GetBaseMold<PlayerMold>();

    public void Init(MoldManager newMoldManager, MoldManager? clientMoldManager)
    {
        moldManager = newMoldManager;
        // Carriers without levels and base documents get no entry, so GetCarrierLevels gives null
        // for them as for unknown ones. A subtype that came twice would make ToDictionary throw.
        carrierLevelMap = (moldManager.GetMolds<CarrierMold>() ?? [])
            .Where(carrier => carrier.levels != null && !carrier.IsBaseDocument())
            .ToDictionary(carrier => carrier.subtype, carrier => LevelTable<CarrierLevel>.From(carrier.levels), StringComparer.Ordinal);
    }

    public void Clear()
    {
        // Unlike the lists below, this table is not made on demand: GetCarrierLevels answers null
        // until the next Init.
        carrierLevelMap = null;
        (vipLevels, purchaseLevels, dailyRewards) = (null, null, null);
        (periodRewards, epicPeriodRewards) = (null, null);
        (spinRewards, highSpinRewards, generatedCurrencies) = (null, null, null);
    }

    /// <summary>
    /// An empty result is stored as well, so a list asked for before Init would stay empty until
    /// Clear.
    /// </summary>
    public IReadOnlyList<VipLevel> GetVipLevels() =>
        vipLevels ??= GameData.CreateAsReadOnlyList<VipLevelMold, VipLevel>(Template?.vip_levels ?? []);

    public IReadOnlyList<PurchaseLevel> GetPurchaseLevels() =>
        purchaseLevels ??= GameData.CreateAsReadOnlyList<PurchaseLevelMold, PurchaseLevel>(Template?.purchase_levels ?? []);

    public IReadOnlyList<Reward> GetDailyRewards() =>
        dailyRewards ??= GameData.CreateAsReadOnlyList<RewardMold, Reward>(Template?.daily_rewards ?? []);

    public IReadOnlyList<RewardBracket> GetPeriodRewards() =>
        periodRewards ??= GameData.CreateAsReadOnlyList<RewardBracketMold, RewardBracket>(Template?.period_rewards ?? []);

    public IReadOnlyList<RewardBracket> GetEpicPeriodRewards() =>
        epicPeriodRewards ??= GameData.CreateAsReadOnlyList<RewardBracketMold, RewardBracket>(Template?.epic_period_rewards ?? []);

    public IReadOnlyList<RandomReward> GetSpinRewards() =>
        spinRewards ??= GameData.CreateAsReadOnlyList<RandomRewardMold, RandomReward>(Template?.spin_rewards ?? []);

    public IReadOnlyList<RandomReward> GetHighSpinRewards() =>
        highSpinRewards ??= GameData.CreateAsReadOnlyList<RandomRewardMold, RandomReward>(Template?.high_spin_rewards ?? []);

    /// <summary>The currencies that are stored, since those are the ones that are produced.</summary>
    public IReadOnlyList<Currency> GetGeneratedCurrencies() =>
        generatedCurrencies ??=
        [
            .. (moldManager?.GetMolds<CurrencyMold>() ?? []).Where(one => one.req_storage && !one.IsBaseDocument())
                .Select(one => (Currency)one),
        ];

    /// <summary>The levels of a carrier; null for an unknown one.</summary>
    public LevelTable<CarrierLevel>? GetCarrierLevels(string carrierSubtype) => carrierLevelMap?.GetValueOrDefault(carrierSubtype);
}
