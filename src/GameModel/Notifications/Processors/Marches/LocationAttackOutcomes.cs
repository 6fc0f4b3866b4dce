/*
 * Settles a march's fight against a place that no player holds. HandleAttackNPC counts the kills,
 * takes the costs, and then follows the outcome: a wiped-out march ends there, a victory brings
 * rewards, and an annihilation also burns, captures or removes the place. Rewards pass through
 * MarchGains, which divides them among a rally where the configuration asks for it, and landmarks
 * pass through LandmarkOutcomes. Unless the march is destroyed or stays at a landmark, its
 * interaction is ended last.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What follows when the player's march has fought what stands in the world and belongs to nobody.</summary>
internal static class LocationAttackOutcomes
{
    public static void HandleAttackNPC(Player player, InteractAttackNpcMarchNotification battle)
    {
        LocationMold? location = MarchPlaces.GetDocument(battle.subtype);
        March? march = player.GetMarch(battle.marchId);
        // Done before the march is checked, so kills count even if it is gone. Attacks with the
        // capturable intent count none.
        if (battle.intent != MarchIntent.AttackNpcCapturable)
            CountKills(player, battle, location, march);
        if (march == null)
        {
            LogUtils.LogError("Unable to find march for NPC attack");
            return;
        }

        MarchPlaces.TakeCosts(player, location);
        // Fetched before anything is despawned, because the map is told of it further down.
        Location? target = MarchPlaces.GetLocation(player, battle.destinationX, battle.destinationY);
        // Nobody is left to bring anything home, so no rewards follow and the place stays.
        if (battle.outcome.IsWipedOut())
        {
            ShowTarget(target, march);
            march.Destroy();
            return;
        }

        // A surrender brings no rewards or victory counts, but can still lead to a capture below.
        if (battle.outcome.IsVictory() && !battle.surrender)
            HandleDefeatedLocation(player, battle, location, march);
        if (battle.outcome == CombatOutcome.VictoryAnnihilation)
        {
            // Asked first, since a place that is only burnt must neither be removed nor become the
            // player's home. A true answer also means that the location is not null.
            if (LandmarkOutcomes.IsOnlyBurnt(player, location))
                LandmarkOutcomes.SetAblaze(player, location!, march, isNpc: true);
            else if (HandleLocationRemoveAndCapture(player, battle, location, march))
                return;
        }

        ShowTarget(target, march);
        MarchPlaces.DespawnPrivate(player, battle.destinationX, battle.destinationY);
        march.EndInteraction();
    }

    private static void ShowTarget(Location? target, March march)
    {
        if (target != null)
            IShownLocations.Current?.SetTarget(target, march);
    }

    private static void CountKills(Player player, InteractAttackNpcMarchNotification battle, LocationMold? location, March? march)
    {
        long power = battle.combatResult.defender.GetTotalPowerLoss(calculateCombatPowerLoss: false);
        // Falls back on the figure sent with the notification when the combat result shows no
        // loss; if that is missing too, the power stays 0.
        if (power == 0)
            power = battle.defenderUnitPowerLost ?? 0;
        player.AddTrialProgress(TrialSource.KillNpcPower, GameMath.ToInt(power), location?.race?.subtype);
        MarchGains.AddPoints(player, march, ChallengePoint.KillLocationUnits, power, location?.race);
        // Places listed with a positive value give these points for every such fight, won or not.
        if (Challenge.AssaultEventLocations.GetValueOrDefault(battle.subtype ?? "") is > 0 and var points)
            MarchGains.AddPoints(player, march, ChallengePoint.AssaultLocations, points, location?.race);
    }

    /// <summary>What is found there is for every victory; what the place itself gives only for one that leaves nobody.</summary>
    private static void HandleDefeatedLocation(
        Player player, InteractAttackNpcMarchNotification battle, LocationMold? location, March march)
    {
        BattleScore.CountVictory(player, location);
        // A quantity of 0 still gives the reward once, unlike the hero's reward below, where 0
        // gives nothing.
        if (battle.reward?.Multiply(Math.Max(1, battle.rewardQuantity)) is { } found)
            MarchGains.GrantShare(player, found, march, RewardSource.LocationDestroy);
        MarchGains.Grant(player, battle.heroReward, RewardSource.Location, battle.heroRewardQuantity);
        // A victory that leaves defenders stops here, without the place's own reward and the
        // trials.
        if (battle.outcome != CombatOutcome.VictoryAnnihilation)
            return;

        if ((Reward?)location?.reward is { } reward)
            MarchGains.GrantShare(player, reward, march, RewardSource.LocationDestroy);
        GrantAnnihilateReward(player, battle, march);
        string? raceSubtype = location?.race?.subtype;
        // A place that requires a rally advances this trial as well as the general one below.
        if (location?.require_rally == true)
            player.AddTrialProgress(TrialSource.DefeatRallyOnlyLocation, 1, raceSubtype, targetSubtype: location.subtype);
        player.AddTrialProgress(TrialSource.DefeatLocations, 1, raceSubtype, targetSubtype: location?.subtype);
    }

    private static void GrantAnnihilateReward(Player player, InteractAttackNpcMarchNotification battle, March march)
    {
        if (battle.annihilateReward is not { } reward || battle.annihilateRewardQuantity < 1)
            return;
        // Multiplied before it is shared: 3 times 10 among 4 divides 30, not 10 three times over,
        // so less is lost in rounding. GrantShare divides only if the configuration says so;
        // otherwise a rally gets the whole.
        if (march.Intent == MarchIntent.Rally || SharedMarchDefines.SplitRallyRewards)
            MarchGains.GrantShare(player, reward.Multiply(battle.annihilateRewardQuantity), march, RewardSource.LocationDestroy);
        else
            MarchGains.Grant(player, reward, RewardSource.Location, battle.annihilateRewardQuantity);
    }

    /// <summary>Whether the place was a landmark; then the march stays, since the player's home comes to it.</summary>
    private static bool HandleLocationRemoveAndCapture(
        Player player, InteractAttackNpcMarchNotification battle, LocationMold? location, March march)
    {
        // The place goes from the map whether or not it is a landmark. For an ordinary one, false
        // lets the caller end the interaction as usual.
        MarchPlaces.Despawn(player, battle.destinationX, battle.destinationY);
        if (!LandmarkOutcomes.TryCapture(player, battle.surrender, location))
            return false;
        march.CompleteThere(playSound: false);
        return true;
    }
}
