/*
 * Applies the result of a hero's hunt: energy and costs are taken, experience and rewards given,
 * and then the monster is either removed or left with less health. HandleInteractHunt does nothing
 * at all without both the march and its hero, since the energy, experience and points hang on
 * them. It hands a kill to HandleKilledMonster and a survivor to HurtMonster, and in both cases
 * ends the march's interaction last.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What follows when the player's hero has hunted a monster.</summary>
internal static class HuntOutcomes
{
    public static void HandleInteractHunt(Player player, InteractHuntMarchNotification hunt)
    {
        if (player.GetMarch(hunt.marchId) is not { } march)
        {
            LogUtils.LogError("Unable to find march for monster hunt");
            return;
        }
        if (march.Hero is not { } hero)
        {
            LogUtils.LogError("Unable to find hero in march for monster hunt");
            return;
        }

        LocationMold? location = MarchPlaces.GetDocument(hunt.locationSubtype);
        CorePlayerController controller = player.Controller!;
        // The cost is passed as a negative adjustment, while the trial below counts it as a
        // positive number.
        controller.AdjustHeroEnergy(hero, -hunt.energyCost);
        MarchPlaces.TakeCosts(player, location);
        player.AddTrialProgress(TrialSource.HeroEnergy, hunt.energyCost, location?.race?.subtype);
        controller.GrantHeroXp(hero, hunt.xpEarned, itemQuantity: 1, applyModifier: false);

        // A doubled chain of 3 hunts gives 6, by which each of the three reward quantities is
        // multiplied. A product of zero grants nothing.
        int times = hunt.chain * (hunt.doubleRewards ? 2 : 1);
        MarchGains.Grant(player, hunt.randomReward, RewardSource.Location, hunt.randomRewardQuantity * times);
        MarchGains.Grant(player, hunt.annihilateReward, RewardSource.Location, hunt.annihilateRewardQuantity * times);
        MarchGains.Grant(player, hunt.heroReward, RewardSource.Location, hunt.heroRewardQuantity * times);

        // Attacks are counted by the chain alone; doubled rewards do not make more of them.
        player.AdjustCounter("hunt_locations_attacks", hunt.chain);
        if (location != null)
            player.AdjustCounter("hunt_locations_attacks_level" + location.level, hunt.chain);
        MarchGains.AddPoints(player, march, ChallengePoint.HuntDamage, hunt.damage, location?.race);
        // The march knows its target also where no map is loaded.
        march.location?.MonsterHealth = hunt.healthRemaining;
        // Health below 1 is a kill. A survivor is updated only if it is on the loaded map.
        if (hunt.healthRemaining < 1)
            HandleKilledMonster(player, hunt, location, march, hero);
        else if (MarchPlaces.GetLocation(player, hunt.destinationX, hunt.destinationY) is { } monster)
            HurtMonster(monster, hunt.healthRemaining, march);
        // Runs after a kill and after a mere hurt alike.
        MarchPlaces.DespawnPrivate(player, hunt.destinationX, hunt.destinationY);
        march.EndInteraction();
    }

    private static void HandleKilledMonster(
        Player player, InteractHuntMarchNotification hunt, LocationMold? location, March march, Hero hero)
    {
        if (location != null)
        {
            // The level cubed drives both sums. Level 10 gives 1000, hence 5015 points for the
            // hunt and 4002000 for damage, the latter on top of the damage already counted.
            int strength = location.level * location.level * location.level;
            long points = (5 * strength) + 15;
            MarchGains.AddPoints(player, march, ChallengePoint.HuntLocation, points, location.race);
            MarchGains.AddPoints(player, march, ChallengePoint.HuntDamage, (4000 * strength) + 2000, location.race);
            if (player.IsInvader())
                MarchGains.AddPoints(player, march, ChallengePoint.RealmWar, points, location.race, "hunt_defender_locations");
            player.AdjustCounter("hunt_locations_level" + location.level, 1);
            // The place's own reward follows the doubling but not the chain, since the monster
            // dies only once.
            MarchGains.Grant(player, (Reward?)location.reward, RewardSource.LocationDestroy, hunt.doubleRewards ? 2 : 1);
        }

        // Trial and counter advance even if the place is unknown; only the race and target details
        // are then missing.
        player.AddTrialProgress(TrialSource.HuntLocations, 1, location?.race?.subtype);
        player.AdjustCounter("hunt_locations", 1);
        // Gives the hero some energy back if the player has this stat. The cast drops any
        // fraction.
        if (player.CalculateStat("hunt_defeated_energy_restore") is { } restored)
            player.Controller!.AdjustHeroEnergy(hero, (int)restored.CalculateValue());
        MarchPlaces.Despawn(player, hunt.destinationX, hunt.destinationY);
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.DefeatedMonster));
    }

    private static void HurtMonster(Location monster, int health, March march)
    {
        // Set before the map is told, so that the refresh shows the new health. Without a shown
        // map, only the value changes.
        monster.MonsterHealth = health;
        IShownLocations.Current?.SetTarget(monster, march);
        IShownLocations.Current?.ForceUpdateLocation(monster);
    }
}
