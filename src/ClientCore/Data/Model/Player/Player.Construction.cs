/*
 * Builds a player either from a type and subtype or from a mold. Both public constructors pass
 * through the private one, which creates the reward and level tables, since those are readonly
 * fields. The mold constructor then copies the remaining mold data and sets the ids.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    public Player(string type, string subtype)
        : this(null, type, subtype)
    {
    }

    public Player(PlayerMold mold)
        : this(mold, mold.type, mold.subtype)
    {
        CopyFrom(mold);
        // The two checks differ at 0: a realm id of 0 is skipped, but an alliance id of 0 is set.
        if (mold.realm_uid > 0)
            realmUID.SetUniqueId(mold.realm_uid);
        if (mold.allianceUid >= 0)
            allianceUID.SetUniqueId(mold.allianceUid);
    }

    private Player(PlayerMold? mold, string type, string subtype)
        : base(type, subtype)
    {
        vipLevels = Table<VipLevelMold, VipLevel>(mold?.vip_levels);
        purchaseLevels = Table<PurchaseLevelMold, PurchaseLevel>(mold?.purchase_levels);
        dailyRewards = Table<RewardMold, Reward>(mold?.daily_rewards);
        periodRewards = Table<RewardBracketMold, RewardBracket>(mold?.period_rewards);
        epicPeriodRewards = Table<RewardBracketMold, RewardBracket>(mold?.epic_period_rewards);
        spinRewards = Table<RandomRewardMold, RandomReward>(mold?.spin_rewards);
        highSpinRewards = Table<RandomRewardMold, RandomReward>(mold?.high_spin_rewards);
    }

    /// <summary>
    /// Returns a new list even when molds is null, so no table field is ever null.
    /// </summary>
    private static List<TInstance> Table<TMold, TInstance>(TMold[]? molds)
        where TMold : JsonGameMold
        where TInstance : GameData
    {
        var table = new List<TInstance>();
        CopyArrayToList(molds, table);
        return table;
    }
}
