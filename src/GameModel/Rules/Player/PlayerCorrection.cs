/*
 * Run goes through the player's parts one after another, compares them with the server's copy and
 * writes the server's value into the player. Some parts have a Follow method of their own and are
 * only handed their counterpart; the rest are compared here, mostly matched by subtype or id.
 * Power is checked near the end because it is summed from parts corrected before. Troop changes
 * are gathered over all cities and told in one event.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Puts right what the player has, where the server has counted differently. Whatever agrees stays untouched.</summary>
/// <param name="player">Who is signed in.</param>
/// <param name="known">The same player on the server.</param>
internal sealed partial class PlayerCorrection(Player player, Player known)
{
    public void Run()
    {
        // A new level brings a reward, which the server has counted already.
        FollowHero();
        player.BuffManager.Follow(known.BuffManager);
        if (player.VipExpireTime != known.VipExpireTime)
            player.SetVipExpireTime(known.VipExpireTime);
        player.CurrencySet.Follow(known.CurrencySet);
        player.Inventory.Follow(known.Inventory);
        FollowCounters();
        FollowChallenges();
        FollowSeasons();
        FollowTrials();
        FollowDays();
        FollowMarches();
        FollowResearch();
        FollowCarriers();
        FollowObjectives();
        bool haveTroopsChanged = false;
        // Cities that only one side has are passed over: none is added or removed here.
        foreach (City city in player.cities)
        {
            if (known.cities.Find(one => one.Equals(city)) is { } other)
                haveTroopsChanged |= Follow(city, other);
        }

        // The sum is made afresh from the corrected parts and compared with the stored power, so
        // the controller is troubled only when they differ.
        if (CorePlayerController.CalculatePowerFromPlayer(player) != player.Power)
            player.Controller?.CalculatePower(PowerChangeSource.Default);
        if (haveTroopsChanged)
            SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new UnitEventArgs(UnitEventType.UnitsCorrected)));
    }

    private void FollowCounters()
    {
        // Takes the subtypes of both sides, so a counter that only one of them has is corrected
        // too. The array is made first because AdjustCounter may change the list being read.
        foreach (string subtype in player.counters.Concat(known.counters).Select(one => one.subtype).Distinct().ToArray())
        {
            // The counter is moved by the difference: 7 on the server against 10 here gives an
            // adjustment of -3.
            if (known.GetCounterQuantity(subtype) - player.GetCounterQuantity(subtype) is not 0 and var missing)
                player.AdjustCounter(subtype, missing);
        }
    }

    /// <summary>Whatever makes marches faster may have ended on one side only when a march left.</summary>
    private void FollowMarches()
    {
        foreach (March march in player.marches)
        {
            // Times are taken over only within the same stage, as those of another stage would not
            // fit this one. A march unknown to the server is left alone.
            if (known.GetMarch(march.Id) is not { } other
                || other.Stage != march.Stage
                || other.StageCompleteTime == march.StageCompleteTime)
                continue;
            (march.StageStartTime, march.StageCompleteTime) = (other.StageStartTime, other.StageCompleteTime);
            // Has to come after the times are set, so that the march goes on by the new ones.
            march.Resume();
        }
    }

    private void FollowTrials() => player.dailyTrials.ForEach(trial => trial.Follow(known.dailyTrials.Get(trial.subtype)));

    /// <summary>What was ordered just before midnight may have counted for the next day.</summary>
    private void FollowDays()
    {
        (player.LastDailyRewardTime, player.LastDailyDouble) = (known.LastDailyRewardTime, known.LastDailyDouble);
        player.LastBonusDailyTime = known.LastBonusDailyTime;
        if (player.LastFreeSpinTime != known.LastFreeSpinTime)
            player.LastFreeSpinTime = known.LastFreeSpinTime;
        foreach (PurchasableReward offer in player.purchasableRewards)
        {
            if (known.purchasableRewards.Get(offer.subtype) is not { } other || other.Purchased == offer.Purchased)
                continue;
            offer.Purchased = other.Purchased;
            SharedPlayerUtils.Raise(
                hub => hub.InvokePurchasableRewardEvent(new PurchasableRewardEventArgs(offer, PurchasableRewardEventType.Refresh)));
        }
    }

    /// <summary>
    /// Goes by the server's contributions, so one that only the player has stays as it is.
    /// </summary>
    private void FollowChallenges()
    {
        foreach (ChallengeContrib other in known.challengeContrib)
        {
            ChallengeContrib? own = player.GetChallengeContribution(other.Challenge);
            if (own != null && (other.Points, other.PointsTime) == (own.Points, own.PointsTime))
                continue;
            // Where the player has none, the server's object itself is added, and the assignment
            // after it changes nothing.
            if (own == null)
                player.challengeContrib.Add(own = other);
            (own.Points, own.PointsTime) = (other.Points, other.PointsTime);
            SharedPlayerUtils.Raise(
                hub => hub.InvokeChallengeEvent(new ChallengeContribEventArgs(ChallengeEventType.ContributionUpdate, own)));
        }
    }

    private void FollowSeasons()
    {
        // Seasons of both sides are gathered into an array first, since the loop adds to and
        // removes from the player's list.
        foreach (long season in player.battlePassContrib.Concat(known.battlePassContrib).Select(one => one.BattlePass).Distinct().ToArray())
        {
            BattlePassContrib? own = player.battlePassContrib.Find(one => one.BattlePass == season);
            BattlePassContrib? other = known.battlePassContrib.Find(one => one.BattlePass == season);
            // A missing contribution counts as 0 points, so none on one side and 0 on the other
            // agree.
            if ((own?.Points ?? 0) == (other?.Points ?? 0))
                continue;
            // The player's own cannot be null here: with none on the server the points differ only
            // if the player has some, such as 40 against 0.
            if (other == null)
                player.battlePassContrib.Remove(own!);
            else if (own == null)
                player.battlePassContrib.Add(other);
            else
                own.Points = other.Points;
            SharedPlayerUtils.Raise(hub =>
                hub.InvokeBattlePassEvent(new BattlePassEventArgs(player.GetBattlePass(season), BattlePassEventType.PointsAdded)));
        }
    }

    /// <returns>Whether there are other troops now.</returns>
    private static bool Follow(City city, City known)
    {
        // An order that was to end a new shield may have been refused, or have ended the last one later there.
        if (known.ShieldExpireTime != city.ShieldExpireTime && (known.HasShield() || !city.HasShield()))
            city.RestoreShield(known.ShieldExpireTime, known.HostileShieldTimeStamp);
        city.FollowHiding(known);
        city.FollowHealth(known);
        // Units in the city are matched by subtype alone; those inside a structure further down
        // must also have the same owner.
        bool haveChanged = city.units.Follow(known.units, static (unit, other) => unit.subtype == other.subtype);
        foreach (ProductionQueue queue in city.productionQueues)
        {
            if (known.productionQueues.Get(queue.subtype) is { } other)
                queue.Follow(other);
        }

        foreach (Structure structure in city.structures)
        {
            // A structure without a counterpart of the same id is skipped, together with its
            // currencies and units.
            if (known.structures.Find(one => one.uniqueId == structure.uniqueId) is not { } other)
                continue;
            FollowLevel(structure, other, known);
            structure.CurrencySet.Follow(other.CurrencySet);
            // The operator does not short-circuit, so the units are corrected even when an earlier
            // change has already been noted.
            haveChanged |= structure.units.Follow(other.units,
                static (one, other) => one.subtype == other.subtype && one.Owner == other.Owner);
        }

        return haveChanged;
    }
}
