/*
 * Hands out one reward in a fixed order of steps, started by Run. Experience and points come
 * first, then goods, currencies, items, carriers, units, decorations and the battle pass. Most
 * amounts are scaled by quantity, while multiplier touches only purchase experience and premium
 * currency. Steps change the player directly or through the controller, and several raise events
 * for listeners. Nothing records that a reward was given, so a second Run gives it again.
 */
namespace Solvane.GameModel.Rules;

/// <summary>
/// Gives the player what one reward holds. Something that cannot be given is logged and costs the player nothing else.
/// Caches and what is meant for the alliance come from the server.
/// </summary>
/// <param name="controller">Who looks after the player.</param>
/// <param name="player">Who gets it.</param>
/// <param name="reward">What is given; it stays as it is.</param>
/// <param name="source">What it is given for.</param>
/// <param name="quantity">How often. What can be had once only, and carriers, come once all the same.</param>
/// <param name="multiplier">How many times as much premium currency a purchase gives.</param>
internal sealed class RewardGrant(
    CorePlayerController controller, Player player, Reward reward, RewardSource source, int quantity, double multiplier)
{
    /// <summary>
    /// The lists have a Guarded.Each of their own inside the outer one, so an entry that fails is
    /// handled apart from the rest of its list. The granted event stands last, so that listeners
    /// see the player after the other steps.
    /// </summary>
    public void Run() => Guarded.Each<Action>(
        [
            AddExperience, AddVip, AddPurchaseXp, AddPlayerGoods, StartBonusDailyReward,
            () => Guarded.Each(reward.currencies, AddCurrency),
            () => Guarded.Each(reward.items, AddItem),
            () => Guarded.Each(reward.carriers, AddCarrier),
            AddUnits, AddVanityStructures, AddBattlePass,
            () => Raise(hub => hub.InvokeRewardGrantedEvent(new RewardGrantedEventArgs(reward, source, quantity))),
        ],
        static step => step());

    private static void Raise(Action<CorePlayerEvents> raise) => SharedPlayerUtils.Raise(raise);

    private void AddExperience()
    {
        // Gains of 0 or less are skipped, so a reward cannot take experience away.
        if (reward.HeroXpGain > 0)
            controller.GrantHeroXp(quantity * reward.HeroXpGain);
        if (reward.AllianceCacheXpGain > 0)
            controller.GrantAllianceCacheXp(quantity * reward.AllianceCacheXpGain);
    }

    private void AddVip()
    {
        if (reward.VipPointsGain > 0)
            player.AddVipPoints(quantity * reward.VipPointsGain);
        // The cast makes the product 64-bit: 1000 times 2,592,000 seconds would be too much for an
        // int.
        if (reward.VipSecondsGain > 0)
            player.AddVipTime((long)quantity * reward.VipSecondsGain);
    }

    private void AddPurchaseXp()
    {
        long purchaseXp = quantity * reward.PurchaseXp;
        // Rounds up in the player's favour: 15 points at 1.5 give 23. A multiplier of 1 or less
        // changes nothing.
        if (purchaseXp > 0)
            player.AddPurchaseXp(multiplier > 1 ? GameMath.Ceiling(purchaseXp * multiplier) : purchaseXp);
    }

    private void AddPlayerGoods()
    {
        // The limit grows once, whatever the quantity, and a negative value counts as 0.
        player.CarrierLimit += Math.Max(0, reward.CarrierLimit);
        Guarded.Each(reward.buffs, buff => player.BuffManager.AddBuff(buff, quantity));
        Guarded.Each(reward.profileVanity, player.AddProfileVanity);
    }

    /// <summary>A bonus for some days, unless an earlier one still runs.</summary>
    private void StartBonusDailyReward()
    {
        long now = TimerManager.GetServerTimeSeconds();
        // A bonus that expires at this very second no longer blocks a new one.
        if (reward.BonusDailyReward == null || reward.BonusDailyDays <= 0 || now < player.BonusDailyExpireTime)
            return;
        // Adds one day more than the reward names: 3 days end 4 times SecondsPerDay after the
        // midnight that is returned.
        player.BonusDailyExpireTime =
            CommonTimeUtils.GetMidnightYesterday() + ((reward.BonusDailyDays + 1) * CommonTimeUtils.SecondsPerDay);
        player.LastBonusDailyTime = now;
        player.BonusDailyReward = reward.BonusDailyReward;
    }

    private void AddCurrency(Currency currency)
    {
        long amount = currency.Quantity * quantity;
        // Checked before the multiplier, so zero and negative amounts are logged and never reach
        // the currency set.
        if (amount < 1)
        {
            LogUtils.LogError($"Currency quantity is incorrect: {currency.subtype} quantity: {amount}");
            return;
        }
        // Rounds down, unlike purchase experience: 15 at 1.5 give 22.
        if (currency.Premium && multiplier > 1)
            amount = GameMath.Floor(amount * multiplier);
        // Raised before the amount is booked, so a listener that reads the balance still finds the
        // former one. Other currencies are announced only for a third-party link.
        if (currency.Premium || source == RewardSource.ThirdPartyLink)
            Raise(hub => hub.InvokePlayerRewardEvent(new PlayerRewardCurrencyEventArgs(currency.subtype, amount, source)));
        player.CurrencySet.Add(currency.subtype, amount, source);
        // Counts the amount after the multiplier, under a name such as "gold_rewarded" for the
        // subtype "gold".
        player.AdjustCounter(currency.subtype + "_rewarded", amount);
    }

    private void AddItem(Item item)
    {
        if (item.AutoUse)
        {
            LogUtils.Log($"auto using {item.subtype} from reward");
            SharedItemUtils.PerformItemUseActions(player, item.subtype, item.Quantity);
        }
        else
        {
            player.Inventory.AddItem(item.subtype, quantity * item.Quantity, Math.Max(0, item.Level), ignoreMax: false);
        }
    }

    private void AddCarrier(Carrier carrier)
    {
        // Must be looked up before AddCarrier, or the new carrier itself could be found and no
        // unlock would look like the first.
        bool firstUnlock = player.marchCarriers.Get(carrier.subtype) == null;
        Carrier added = player.AddCarrier(carrier);
        player.AdjustCounter("carriers_rewarded", 1);
        Raise(hub => hub.InvokeCarrierEvent(new CarrierEventArgs(added, CarrierEventType.NewReceived, firstUnlock)));
    }

    private void AddUnits()
    {
        // Without a home city the units have nowhere to go, so none are given and no event is
        // raised.
        if (reward.units.Count == 0 || player.GetHome() is not { } home)
            return;
        // Looked up once for all units. It may be null; AddUnit then puts them in the city, and
        // the event carries no shelter.
        Structure? shelter = home.GetStructureByBuildingSubtype(SharedPlayerUtils.GetService<IStructureService>()?.GetShelterSubtype());
        Guarded.Each(reward.units, unit => AddUnit(home, shelter, unit));
        Raise(hub => hub.InvokeUnitEvent(new ShelterEventArgs(ShelterEventType.Sheltered, shelter, reward.units)));
    }

    private void AddUnit(City home, Structure? shelter, Unit rewarded)
    {
        // Works on a copy with the full count, 2 times 50 making 100, so that the reward's own
        // unit is not changed.
        if (rewarded.Copy(quantity * rewarded.Quantity) is not { } unit)
            return;
        unit.Owner = player.UniqueId;
        // Read once, so that trials, challenges and the player's power all start from the same
        // figure.
        long power = unit.GetCurrentPower();
        player.AddTrialProgress(TrialSource.TrainUnits, (int)unit.Quantity, targetSubtype: unit.UnitType?.subtype);
        player.AddTrialProgress(TrialSource.TrainUnitPower, (int)power);
        player.AddChallengePoints(ChallengePoint.GainPowerUnits, power);
        player.AddPower(power, contributeToChallenge: true, PowerChangeSource.Reward);
        // Defense units join the city even where there is a shelter.
        if (shelter == null || unit.IsDefenseUnit())
            home.AddUnits(unit);
        else
            shelter.AddUnit(unit);
    }

    private void AddVanityStructures()
    {
        // Decorations need a home city too; without one this step ends before its event.
        if (reward.vanityStructures.Count == 0 || player.GetHome() is not { } home)
            return;
        Guarded.Each(reward.vanityStructures, decoration => home.GrantVanityReward(decoration, quantity));
        Raise(hub => hub.InvokeVanityStructureEvent(new VanityStructureEventArgs(VanityStructureEventType.RewardsGranted)));
    }

    private void AddBattlePass()
    {
        if (reward.battlePassPoints > 0)
            player.AddBattlePassPoints(reward.battlePassPoints);
        // Points alone raise no event here; the one below tells only of a premium pass.
        if (string.IsNullOrEmpty(reward.battlePassPremium))
            return;
        BattlePass? pass = player.GrantBattlePassPremium(reward.battlePassPremium);
        Raise(hub => hub.InvokeBattlePassEvent(new BattlePassEventArgs(pass, BattlePassEventType.UnlockedPremium)));
    }
}
