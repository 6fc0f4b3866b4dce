/*
 * Books the losses of one battle on the player's side. Take is the only entry and runs the steps
 * in order: troops of the march or the attacked city, carriers, the hero, the hospital, and
 * finally freed prisoners. The caller has already chosen the player's army, but the hospital and
 * prisoner steps read the owner ids in the report again to tell attacker from defender. Dead
 * troops leave the march or city, while those that can be saved are added to the hospital at home.
 * A missing march, city or home mostly means that the step concerned does nothing or logs an
 * error.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What a battle has cost the player's side: the dead, the wounded, and prisoners who are free.</summary>
internal static class BattleLosses
{
    /// <param name="player">Who is told of the battle.</param>
    /// <param name="battle">What is told.</param>
    /// <param name="own">The player's side.</param>
    /// <param name="march">The player's march in it; null when a city was attacked.</param>
    public static void Take(Player player, CombatMarchNotification battle, MarchArmy own, March? march)
    {
        if (march != null)
            UpdateUnitsFromCombat(march, own);
        // Rallies also march against troops that are busy outside.
        if (battle is { source: NotificationSource.Attacked, targetMarchId: null } && SharedMarchUtils.IsAttackOnCity(battle.intent))
            UpdateDefendingUnits(player, battle, own);
        // The health in the report only decides whether carriers are handled at all. Which ones
        // are killed is looked up in the player's own march, city or home.
        if (SharedCarrierDefines.CarriersAttributes && own.carriers.Exists(carrier => carrier.carrierHealth < 1))
            HandleDeadCarriers(player, battle, march);
        // Only the defender's hero can be taken prisoner instead.
        if (own.IsHeroDead() && (battle.source != NotificationSource.Attacked || battle.capturedHero == null))
            HandleDeadHeroes(player, own.hero!, march);
        HandleHospitalUnits(player, battle);
        HandleRescuedHeroes(player, battle);
    }

    /// <summary>
    /// Brings the march's unit lists in line with the report, so that only survivors march on.
    /// </summary>
    private static void UpdateUnitsFromCombat(March march, MarchArmy army)
    {
        if (march.owner is not { } owner)
        {
            LogUtils.LogError("Owner was not set, unable to update march with unit losses");
            return;
        }

        // Troops that the hospital took may stand in a record of their own, which says nothing about who marches on.
        List<MarchTroopCombatData> fighting = army.troopData.FindAll(troops => troops.units.Count > 0);
        // In a rally every participant's record is matched to that participant's group, and a
        // missing group is passed on as null. Elsewhere one record is enough: the owner's, or one
        // with the id -1.
        if (march.Intent == MarchIntent.Rally)
            fighting.ForEach(troops => TakeLosses(march.GetUnitGroup(troops.playerUid)?.units, troops));
        else if (fighting.Find(troops => troops.playerUid == owner.UniqueId || troops.playerUid == -1) is { } own)
            TakeLosses(march.units, own);
    }

    private static void TakeLosses(List<Unit>? troops, MarchTroopCombatData record)
    {
        // Entries are removed during the loop, so it counts down to keep the remaining indexes
        // valid. For a null list it starts at -1 and ends at once.
        for (int i = (troops?.Count ?? 0) - 1; i >= 0; i--)
        {
            Unit unit = troops![i];
            // Deaths are taken from the march's own quantity, not copied from the report: 50 units
            // with 20 deaths keep 30. A type missing from the record gives 0, and its entry is
            // removed.
            long left = record.units.Get(unit.subtype) == null ? 0 : unit.Quantity - record.GetDeaths(unit.subtype);
            if (left > 0)
                unit.Quantity = left;
            else
                troops.RemoveAt(i);
        }
    }

    private static void UpdateDefendingUnits(Player player, CombatMarchNotification battle, MarchArmy army)
    {
        if (player.GetAttackedCity(battle) is not { } city)
        {
            LogUtils.LogError($"Unable to update units for missing city: {battle.citySubtype} core: {battle.cityCoreSubtype}");
            return;
        }

        // Troops of other players in the city are kept in its station structure, apart from the
        // city's own units. Without the service or the structure their losses are skipped.
        Structure? station = SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetStationStructure(city);
        foreach (MarchTroopCombatData record in army.troopData)
        {
            // The player's dead leave the city's own units, and everybody else's leave the
            // station. Mixing the two would charge one player for another's losses.
            if (record.playerUid == player.UniqueId)
                record.deadUnits.ForEach(city.RemoveUnits);
            else
                station?.RemoveUnits(record.deadUnits);
        }
    }

    /// <summary>Repairs begin for the carriers that led the player's side.</summary>
    private static void HandleDeadCarriers(Player player, CombatMarchNotification battle, March? march)
    {
        // The march comes first, then the player's city at the destination, then the home. The
        // last argument only marks the log message.
        if (march != null)
            march.carriers.ForEach(one => Kill(one.id, ""));
        else if (player.GetCity(battle.destinationX, battle.destinationY) is { } city)
            Kill(city.CarrierId, "");
        else if (player.GetHome() is { } home)
            Kill(home.CarrierId, " (home)");

        void Kill(long carrierId, string where)
        {
            if (player.GetCarrier(carrierId) is { } carrier)
                carrier.Kill(player);
            else
                LogUtils.LogError($"Unable to find carrier to kill{where}: {carrierId}");
        }
    }

    /// <summary>The fallen hero lies in a hospital at home, wherever it fell.</summary>
    private static void HandleDeadHeroes(Player player, MarchHero told, March? march)
    {
        Hero? hero = march?.Hero;
        if (hero != null)
        {
            // The hero must leave the march before going to the hospital, or it would be in both
            // places.
            march!.Hero = null;
        }
        else
        {
            foreach (Structure structure in player.cities.Select(city => city.GetPrimaryHeroStructure()).OfType<Structure>())
            {
                if (structure.GetHero() is not { } held)
                    continue;
                structure.RemoveHero(held);
                hero = held;
            }
        }

        // If neither the march nor a city had the hero, it is built from the report, so that it
        // still reaches the hospital.
        hero ??= told.CreateHero(warn: true);
        if (hero != null)
            player.GetHome()?.AddDeadHero(hero);
    }

    private static void HandleHospitalUnits(Player player, CombatMarchNotification battle)
    {
        if (player.GetHome() is not { } home)
            return;
        // Three cases follow. If the player is not the target, only the march's owner takes in the
        // saved attackers. If a march of the player was attacked, its dead are read from the
        // defender's record. Otherwise the saved defenders are taken in. The order matters: an
        // attacked march without dead does not fall through to the saved defenders.
        if (battle.targetOwnerUid != player.UniqueId)
        {
            if (battle.ownerUid == player.UniqueId && battle.savedAttackerUnits.Count > 0)
                Add(() => home.AddDeadUnits(battle.savedAttackerUnits));
        }
        else if (battle.source == NotificationSource.Attacked && battle.targetMarchId != null)
        {
            // Of a march that was surprised at its work, only a part can be carried home.
            List<Unit>? dead = battle.combatResult.defender.GetByOwner(player.UniqueId)?.deadUnits;
            // The intent is the one from before the attack; it decides whether the hospital takes
            // anybody and is passed on with the dead.
            if (dead is { Count: > 0 } && SharedMarchValidationUtils.SendUnitsToHospital(battle.originalIntent))
                Add(() => home.AddDeadUnits(dead, battle.originalIntent));
        }
        else if (battle.savedDefenderUnits.Count > 0)
        {
            Add(() => home.AddDeadUnits(battle.savedDefenderUnits));
        }

        void Add(Action add)
        {
            // The event is raised after the units are added, so listeners find them in the
            // hospital.
            add();
            SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, home)));
        }
    }

    private static void HandleRescuedHeroes(Player player, CombatMarchNotification battle)
    {
        if (battle.rescuedHeroes.Count == 0)
            return;
        // An attacker gets back their own heroes, while a defender loses the prisoners they held.
        // The report may also list heroes of other players, so the attacker's are picked by owner,
        // and those not found among the captives are dropped.
        if (battle.ownerUid == player.UniqueId)
        {
            foreach (Hero own in battle.rescuedHeroes.Where(one => one.ownerUid == player.UniqueId)
                .Select(player.FindCaptive).OfType<Hero>())
                SharedHeroUtils.Rescue(player, own);
        }
        else if (battle.targetOwnerUid == player.UniqueId)
        {
            LosePrisoners(player, battle);
        }
    }

    private static void LosePrisoners(Player player, CombatMarchNotification battle)
    {
        if (player.GetAttackedCity(battle) is not { } city)
        {
            LogUtils.LogError($"Unable to find city for rescued heroes at: {battle.destinationX}, {battle.destinationY}");
            return;
        }

        // FindAll makes a list of its own, so SetFree may change the captives while the loop runs.
        // With no captives the loop is empty.
        foreach (Hero hero in player.GetCapturedHeroes(city)?.FindAll(IsRescued) ?? [])
            SharedHeroUtils.SetFree(player, hero);

        // Heroes are matched by unique id, because the report carries its own records rather than
        // the held Hero objects.
        bool IsRescued(Hero held) => battle.rescuedHeroes.Exists(one => one.uid == held.UniqueIdObject.GetUniqueId());
    }
}
