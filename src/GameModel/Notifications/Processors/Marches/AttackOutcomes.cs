/*
 * Carries out what an attack by the player's march leads to, once the battle has been reported.
 * The three Handle methods take attacks on cities, marches and territory nodes, and they share
 * EndAttack, which sends the march home or destroys it. Only a victory over a city goes through
 * HandleVictory, which books points, loot, fallen cities and prisoners. That must happen before
 * EndAttack, because loot is loaded onto the march and points are shared through it. The march may
 * be null throughout; points are then still booked, but nothing is loaded or sent home.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What follows when the player's march has fought another player, or a node of an alliance.</summary>
internal static class AttackOutcomes
{
    public static void HandleAttackCity(Player player, CombatMarchNotification battle)
    {
        March? march = player.GetMarch(battle.marchId);
        if (battle.outcome.IsVictory())
            HandleVictory(player, battle, march);
        EndAttack(player, battle, march);
    }

    public static void HandleAttackMarch(Player player, CombatMarchNotification battle)
    {
        // Battles between marches bring no loot or city points here; the player's own march just
        // ends its attack, whatever the outcome.
        if (battle.ownerUid == player.UniqueId)
            EndAttack(player, battle, player.GetMarch(battle.marchId));
    }

    public static void HandleAttackTerritoryNode(Player player, CombatTerritoryNodeNotification battle)
    {
        // A node disappears only when the attack was won and less than 1 life is left. A won
        // battle against a node that still stands just ends the attack.
        if (battle.outcome.IsVictory() && battle.territoryNodeLifeRemaining < 1)
        {
            var (x, y) = (battle.destinationX, battle.destinationY);
            CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemovedRealmObject, x, y));
            // The map event above removes the object by its coordinates, while this one also tells
            // which alliance lost the node, with -1 if the report names none.
            SharedPlayerUtils.Raise(hub => hub.InvokeTerritoryNodeEvent(
                new TerritoryNodeEventArgs(TerritoryNodeEventType.NodeDestroyed, x, y, battle.targetAllianceUid ?? -1)));
        }

        EndAttack(player, battle, player.GetMarch(battle.marchId));
    }

    /// <summary>The survivors turn home.</summary>
    private static void EndAttack(Player player, CombatMarchNotification battle, March? march)
    {
        if (march == null)
            return;
        // The march is destroyed only if it was wiped out and belongs to the player. A march led
        // by somebody else ends its interaction even after a wipe-out.
        if (!battle.outcome.IsWipedOut() || battle.ownerUid != player.UniqueId)
        {
            march.EndInteraction();
            return;
        }

        march.Interact();
        march.Destroy();
    }

    private static void HandleVictory(Player player, CombatMarchNotification battle, March? march)
    {
        // The target counts as an invader if its home realm is not the player's. If the player is
        // an invader too, the target must also be foreign to the realm they are in: for a player
        // from realm 1 in realm 2, an owner from realm 2 does not count, but one from realm 3
        // does. An unknown home realm never counts.
        bool isInvader = battle.targetOwnerHomeRealmUID is { } home
            && home != player.GetHomeRealmUid()
            && (!player.IsInvader() || home != player.GetRealmUid());
        if (isInvader)
            Split(ChallengePoint.RealmWar, player.GetHome()?.MaxHealth ?? 0, "destroy_invader");
        if (battle.currencies.Count > 0)
        {
            Split(ChallengePoint.StealCurrencies, battle.GetTotalResourcesStolen());
            march?.Carry(battle.currencies);
        }

        if (battle.cityLifeRemaining <= 0)
        {
            // An outpost pays a reward and a point for its destruction, whereas another city
            // matters only if it stands on a landmark. The recall and the map event below follow
            // in both cases.
            if (battle.citySubtype == City.OutpostSubtype)
                HandleFallenOutpost(player, battle, march);
            else
                HandleFallenCity(player, battle, march);
            player.Controller!.RecallIncomingOutgoingMarches(battle.destinationX, battle.destinationY);
            CorePlayerEvents.FireWorldMapEvent(
                new WorldMapEventArgs(WorldMapEventType.DestroyEnemyCity, battle.destinationX, battle.destinationY));
        }

        // Damage counts for any victory that reports it, even if the city still stands.
        if (battle.cityDamage is { } damage)
        {
            Split(ChallengePoint.DamageCities, damage);
            player.AddTrialProgress(TrialSource.DamageCities, GameMath.ToInt(damage));
        }

        // Only the march's owner takes the prisoner, so players who merely joined a rally do not
        // each get a copy.
        if (battle.capturedHero != null && battle.ownerUid == player.UniqueId)
            Imprison(player, battle, battle.capturedHero);

        void Split(ChallengePoint point, long points, string? multiplier = null) =>
            MarchGains.AddPoints(player, march, point, points, multiplier: multiplier);
    }

    private static void HandleFallenOutpost(Player player, CombatMarchNotification battle, March? march)
    {
        if (battle.cityCoreSubtype == Structure.HarvestOutpost)
            player.AdjustCounter("destroyed_harvest_outposts", 1);
        else if (battle.cityCoreSubtype == Structure.StrategicOutpost)
            player.AdjustCounter("destroyed_strategic_outposts", 1);

        // Without a known structure there is no reward, but the point for the destroyed city is
        // still added at the end.
        if (SharedStructureUtils.GetCachedStructure(battle.cityCoreSubtype ?? "") is not { } core)
        {
            LogUtils.LogError("Structure is null!");
        }
        else if (battle.cityCoreLevel is { } level && core.GetLevelAt(level)?.DestructionReward is { } reward)
        {
            MarchGains.Grant(player, reward, RewardSource.CityDestroy);
            MarchGains.RaiseReward(MarchRewardEventType.DestructionReward, reward, isHeroReward: true);
        }

        MarchGains.AddPoints(player, march, ChallengePoint.DestroyCities, 1);
    }

    private static void HandleFallenCity(Player player, CombatMarchNotification battle, March? march)
    {
        if (MarchPlaces.GetLandmark(player, battle) is not { } landmark)
            return;
        // The landmark decides what its fall means: one that can only be burnt is set ablaze, and
        // any other is put up for capture.
        if (LandmarkOutcomes.IsOnlyBurnt(player, landmark))
            LandmarkOutcomes.SetAblaze(player, landmark, march, isNpc: false);
        else
            LandmarkOutcomes.TryCapture(player, surrender: false, landmark);
    }

    private static void Imprison(Player player, CombatMarchNotification battle, MarchHero captured)
    {
        // The captive is built from the report and then given its former owner's name, icon and
        // alliance, since it is kept in the player's home from now on. If no hero can be built, or
        // the player has no home, nobody is imprisoned.
        if (captured.CreateHero(warn: false) is not { } hero)
            return;
        (hero.OwnerUniqueId, hero.NetworkOwnerName, hero.NetworkOwnerIcon) = (battle.targetOwnerUid, battle.targetOwnerName, captured.icon);
        (hero.NetworkOwnerAllianceUID, hero.NetworkOwnerAllianceTag) = (battle.targetAllianceUid ?? -1, battle.targetAllianceTag);
        player.GetHome()?.AddCapturedHero(hero);
    }
}
