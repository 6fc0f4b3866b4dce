/*
 * Builds a Player from a PlayerMold in a fixed order. The private constructor runs first and fills
 * the level and reward lists, from PlayerDataCache where there is one. The constructor with the
 * mold then copies fields and ids and passes nested molds through the player's own Add methods.
 * VIP level, challenges and level lookups come last, once the copied data is in place.
 */
namespace Solvane.GameModel.Data;

/// <content>How a player is made from its document. Nobody is told of anything until it has a controller.</content>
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
        // A realm id below 1 is skipped, so realmUID stays as it was.
        if (mold.realm_uid >= 1)
            realmUID.SetUniqueId(mold.realm_uid);
        if (mold.allianceUid >= 0)
            allianceUID.SetUniqueId(mold.allianceUid);

        // These go through methods because adding can mean more than storing: AddCity, for one,
        // sets the owner of the city and of its unowned troops.
        CopyArrayToMethod<SaleMold, Sale>(mold.sales, AddInitialSale);
        CopyArrayToMethod<MarchMold, March>(mold.marches, AddExistingMarch);
        CopyArrayToMethod<MissionMold, Mission>(mold.missions, AddMission);
        CopyArrayToMethod<CityMold, City>(mold.cities, AddCity);
        CopyWhatOnlyTheOwnerSees(mold);
        InitNotifications(mold);

        SetVipExpireTime(mold.vip_expire_ts);
        CacheVipLevel();
        InitChallenges();
        InitLazyInstances();
    }

    private Player(PlayerMold? mold, string type, string subtype)
        : base(type, subtype)
    {
        // With a shared cache the mold's own versions of these lists are not read at all.
        if (GetInstanceManager()?.PlayerDataCache is { } shared)
        {
            (vipLevels, purchaseLevels, dailyRewards) = (shared.GetVipLevels(), shared.GetPurchaseLevels(), shared.GetDailyRewards());
            (periodRewards, epicPeriodRewards) = (shared.GetPeriodRewards(), shared.GetEpicPeriodRewards());
            (spinRewards, highSpinRewards) = (shared.GetSpinRewards(), shared.GetHighSpinRewards());
            return;
        }
        // Without a mold, or where it lacks a list, an empty one is built, so the result is never
        // left null.
        vipLevels = CreateAsReadOnlyList<VipLevelMold, VipLevel>(mold?.vip_levels ?? []);
        purchaseLevels = CreateAsReadOnlyList<PurchaseLevelMold, PurchaseLevel>(mold?.purchase_levels ?? []);
        dailyRewards = CreateAsReadOnlyList<RewardMold, Reward>(mold?.daily_rewards ?? []);
        periodRewards = CreateAsReadOnlyList<RewardBracketMold, RewardBracket>(mold?.period_rewards ?? []);
        epicPeriodRewards = CreateAsReadOnlyList<RewardBracketMold, RewardBracket>(mold?.epic_period_rewards ?? []);
        spinRewards = CreateAsReadOnlyList<RandomRewardMold, RandomReward>(mold?.spin_rewards ?? []);
        highSpinRewards = CreateAsReadOnlyList<RandomRewardMold, RandomReward>(mold?.high_spin_rewards ?? []);
    }

    private void CopyWhatOnlyTheOwnerSees(PlayerMold mold)
    {
        // The list is made here but filled only further down, so it can stay empty when the
        // document has locations but no devices.
        if (mold.private_locations != null)
            privateLocations = [];
        // Missing devices mark the document of a player seen by others, for whom objectives and
        // private locations are not copied.
        if (mold.devices == null)
            return;
        CopyArrayToList(mold.objectives, objectives);
        if (privateLocations != null)
            CopyArrayToList(mold.private_locations, privateLocations);
    }

    private void InitNotifications(PlayerMold mold)
    {
        if (mold.notifications == null)
            return;
        var service = SharedPlayerUtils.GetServiceNoErrors<IPlayerService>();
        foreach (Notification notification in mold.notifications)
        {
            // The |= keeps an entry read that already was. Otherwise the time decides: if the last
            // session ended at 100, one sent at 99 becomes read and one sent at 100 stays unread.
            // Without a service, entries keep the state they came with.
            if (service?.InitNotificationsShouldMarkRead(notification) == true)
                notification.Read |= notification.SentTime < mold._last_session_end_ts;
            // Goes straight into the list, not through AddNotification, so that loading old
            // entries doesn't report them to the service as new.
            notifications.Add(notification);
        }
    }

    // Levels are looked up here, in the loading thread, so that the first frames need not wait for them.
    private void InitLazyInstances()
    {
        // Players without devices skip this work. It must run after cities and research are
        // copied, or the loops would find nothing to look up.
        if (devices.Count == 0)
            return;
        foreach (Structure structure in cities.SelectMany(city => city.structures))
            _ = structure.GetCurrentLevel();
        foreach (Research one in research)
            _ = one.GetCurrentLevel();
    }
}
