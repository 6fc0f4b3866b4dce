/*
 * Settles marches that gathered, collected, assaulted or contested a place, each through its own
 * handler called by MarchNotificationProcessor. Costs, rewards and counters are applied to the
 * player whether or not the march is still known, and the march is released afterwards, except in
 * a contest, where it returns first. GrantGathered and CountGathered do the shared work of rewards
 * and gathered currencies, passing on to MarchGains.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What marches bring home that had nobody to fight.</summary>
internal static class GatheringOutcomes
{
    public static void HandleInteractGatherResult(Player player, InteractGatherMarchNotification report)
    {
        March? march = player.GetMarch(report.marchId);
        MarchPlaces.TakeCosts(player, MarchPlaces.GetDocument(report.locationSubtype));
        GrantGathered(player, report.GetRandomReward(), report.randomRewardQuantity, isHeroReward: false);
        GrantGathered(player, report.GetHeroReward(), report.heroRewardQuantity, isHeroReward: true);
        foreach (Currency gathered in report.currencies)
            CountGathered(player, march, gathered);
        MarchPlaces.DespawnPrivate(player, report.destinationX, report.destinationY);
        // Checked only here, because everything above belongs to the player even when the march is
        // already gone.
        if (march == null)
            return;
        // The load is put on the march before its interaction ends.
        march.Carry(report.currencies);
        march.EndInteraction();
    }

    public static void HandleInteractCollectResult(Player player, InteractCollectMarchNotification report)
    {
        LocationMold? location = MarchPlaces.GetDocument(report.locationSubtype);
        MarchPlaces.TakeCosts(player, location);
        // The place's own reward is given once. An unknown place gives a null reward, which
        // GrantGathered passes over.
        GrantGathered(player, (Reward?)location?.reward, 1, isHeroReward: false);
        GrantGathered(player, report.GetRandomReward(), report.randomRewardQuantity, isHeroReward: false);
        player.AdjustCounter("collected_locations", 1);
        player.AddTrialProgress(TrialSource.CollectLocations, 1, location?.race?.subtype, targetSubtype: location?.subtype);
        player.AddChallengePoints(ChallengePoint.CollectLocation, 1);
        // A place that was the player's own is removed by the first call; only when that reports
        // false is the common one removed.
        if (!MarchPlaces.DespawnPrivate(player, report.destinationX, report.destinationY))
            MarchPlaces.Despawn(player, report.destinationX, report.destinationY);
        player.GetMarch(report.marchId)?.EndInteraction();
    }

    public static void HandleInteractAssaultResult(Player player, InteractAssaultMarchNotification report)
    {
        player.AddChallengePoints(ChallengePoint.AssaultLocations, report.damageDone);
        player.AddTrialProgress(TrialSource.AssaultLocations, report.damageDone, targetSubtype: report.locationSubtype);
        player.AdjustCounter("assault_locations", 1);
        // An unknown place has no costs. Nothing is despawned in this handler, so the assaulted
        // place stays.
        foreach (CostMold cost in MarchPlaces.GetDocument(report.locationSubtype)?.costs ?? [])
        {
            // Currencies leave the player's set, and anything else is an item of the inventory,
            // whose count is an int.
            if (SharedCostUtils.IsCurrency(cost.subtype))
                player.CurrencySet.Subtract(cost.target_subtype!, cost.quantity, RewardSource.Unknown);
            else
                player.Inventory.Subtract(cost.target_subtype!, (int)cost.quantity, ActionType.Default, ActionLocation.March);
        }

        player.GetMarch(report.marchId)?.EndInteraction();
    }

    public static void HandleInteractContest(Player player, InteractContestMarchNotification report)
    {
        player.GetMarch(report.marchId)?.Return();
        // Missing, zero or negative points count nothing. Members of an alliance count the same
        // points a second time under its own counter.
        if (report.points is > 0 and { } points)
        {
            player.AdjustCounter("territory_contested", points);
            if (player.HasAlliance())
                player.AdjustCounter("alliance_territory_contested", points);
        }

        var (x, y) = (report.destinationX, report.destinationY);
        // The tile changes hands only after a win, and only where the realm and its territory are
        // at hand. The points above are counted regardless.
        if (!report.IsWon || MarchPlaces.GetRealm(player) is not { } realm
            || realm.GetTerritoryFromTile(x, y) is not { } tile)
            return;
        // Owner and supply are set on an instance, so a tile that is not one yet is converted. The
        // result may be a new object, which is why it is written back to the realm below.
        TerritoryTileInstance won = tile as TerritoryTileInstance ?? tile.ToInstance();
        // Zero stands for a winner without an alliance.
        won.SetAllianceUid(player.HasAlliance() ? player.GetAllianceUid() : 0);
        won.SetSupply(true);
        realm.UpdateTerritoryTile(x, y, won);
    }

    private static void GrantGathered(Player player, Reward? reward, int times, bool isHeroReward)
    {
        // Granted one at a time so that each raises its own event: 3 times means three grants and
        // three events. Zero times or no reward means none.
        for (int i = 0; i < times && reward != null; i++)
        {
            MarchGains.Grant(player, reward, RewardSource.Location);
            MarchGains.RaiseReward(MarchRewardEventType.GatherReward, reward, isHeroReward);
        }
    }

    private static void CountGathered(Player player, March? march, Currency gathered)
    {
        long quantity = gathered.Quantity;
        ChallengePoint point = SharedChallengeUtils.GetChallengePointFromCurrency(gathered.subtype);
        // A negative point means that the currency has no challenge of its own.
        if (point >= 0)
            MarchGains.AddPoints(player, march, point, quantity);
        // Comes on top of the currency's own point: 500 gathered can count 500 for each. An
        // invader counts them once more for the realm war.
        if (SharedChallengeUtils.IsGainCurrenciesChallengePoint(point))
            MarchGains.AddPoints(player, march, ChallengePoint.GainCurrencies, quantity);
        if (player.IsInvader())
            MarchGains.AddPoints(player, march, ChallengePoint.RealmWar, quantity, multiplier: "gather_defender_currencies");
        player.AddTrialProgress(TrialSource.GatherCurrency, GameMath.ToInt(quantity), targetSubtype: gathered.subtype);
        player.AdjustCounter("currency_gathered", quantity);
        player.AdjustCounter(gathered.subtype + "_gathered", quantity);
    }
}
