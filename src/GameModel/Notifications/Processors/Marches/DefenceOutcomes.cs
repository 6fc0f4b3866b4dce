/*
 * Applies an enemy's attack to the player's own state, with HandleAttacked as the entrance once
 * MarchNotificationProcessor has counted the battle itself. The order matters: stolen goods go
 * first, while the city can still be found, then the home is moved or the city hurt, then the hero
 * is taken, and last the march is dealt with. Each step works from optional values in the
 * notification and does nothing where its value is absent. The helpers share no state but the
 * player, so what an earlier step removes is gone for the later ones.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What follows when the player was attacked.</summary>
internal static class DefenceOutcomes
{
    public static void HandleAttacked(Player player, AttackedNotification battle)
    {
        if (battle.targetOwnerUid != player.UniqueId)
        {
            LogUtils.LogError("Should never happen");
            return;
        }

        // Of an outpost that falls, nothing is left to take it from.
        if (battle.intent is MarchIntent.AttackPlayerRaid or MarchIntent.AttackPlayerDestroy or MarchIntent.Rally)
            LoseCurrencies(player, battle);
        // Only a home with both new coordinates is moved. Otherwise the remaining life decides, so
        // a destroyed home never reaches HurtCity and gets its health from LoseHome.
        if (battle is { cityTeleportX: { } x, cityTeleportY: { } y, citySubtype: City.HomeSubtype })
            LoseHome(player, battle, x, y);
        else if (battle.cityLifeRemaining is { } life)
            HurtCity(player, battle, (int)life);
        // First the hero, who would be gone with a march that is wiped out.
        if (battle.capturedHero != null)
            LoseHero(player, battle, battle.capturedHero);
        // Looked up after LoseHero, which has already cleared the hero from the march. No id, or a
        // march that is already gone, leaves nothing to do.
        if (battle.targetMarchId is { } marchId && player.GetMarch(marchId) is { } march)
            HandleAttackedMarch(march, battle);
    }

    /// <summary>A destroyed home rises again somewhere else, behind a shield.</summary>
    private static void LoseHome(Player player, AttackedNotification battle, int newX, int newY)
    {
        if (player.GetHome() is not { } home)
        {
            LogUtils.LogWarning("Unable to find home city to destroy");
            return;
        }

        CorePlayerController controller = player.Controller!;
        // Kept from before the move, because the comparison and the city event below both need the
        // old place.
        var (oldX, oldY) = (home.X, home.Y);
        // After a broken link the news is late, and the shield has been running since.
        long late = TimerManager.GetServerTimeSeconds() - battle.notification.SentTime;
        // With a duration of 3600 and news 600 seconds late, 3000 remain. News later than the
        // whole duration still gives 1, never zero or less.
        home.ApplyShield((int)Math.Max(1, City.GetRandomTeleportShieldDuration() - late));
        home.Health = home.MaxHealth;
        // The march may have left by itself before the enemy's arrived.
        if ((oldX, oldY) == (battle.destinationX, battle.destinationY))
        {
            // An invader is sent back to the home realm, where the new coordinates apply. Anybody
            // else moves without taking a landmark, hence the null.
            if (player.IsInvader())
                controller.BeginReturnToHomeRealm(home, newX, newY, player.HomeRealm);
            else
                controller.BeginTeleportCity(home, newX, newY, capturable: null);
        }

        // Uses the place that was attacked, not the home's present one, and runs even if the home
        // had already moved away.
        controller.RecallIncomingOutgoingMarches(battle.destinationX, battle.destinationY);
        CorePlayerEvents.FireCityEvent(new CityEventArgs(home, oldX, oldY, CityEventType.DestroyedHome));
    }

    private static void HurtCity(Player player, AttackedNotification battle, int life)
    {
        // Zero never reaches AdjustHealth. An outpost at the attacked place is demolished, and any
        // other city keeps its health here.
        if (life == 0)
        {
            if (player.GetCity(battle.destinationX, battle.destinationY) is { } outpost && outpost.IsOutpost())
                player.Controller!.DemolishCity(outpost, destroyedByEnemy: true);
            return;
        }

        City? city = player.GetAttackedCity(battle);
        // AdjustHealth is given a difference: with 1000 health and 700 life told, it gets -300.
        city?.AdjustHealth(life - city.Health);
    }

    private static void HandleAttackedMarch(March march, AttackedNotification battle)
    {
        // The outcome is told from the attacker's side, so a victory here is the player's defeat.
        // Both annihilations named below leave the player's march with nobody.
        switch (battle.outcome)
        {
            case CombatOutcome.DrawAnnihilation or CombatOutcome.VictoryAnnihilation:
                march.Destroy();
                break;
            case CombatOutcome.VictoryPower:
                march.Recall();
                break;
            // Reached by the outcomes not handled above, except an error, and only if both times
            // were sent. The march then runs by the server's clock.
            case not CombatOutcome.Error when battle is { targetStageStartTs: { } start, targetStageCompleteTs: { } complete }:
                (march.StageStartTime, march.StageCompleteTime) = (start, complete);
                break;
        }
    }

    private static void LoseHero(Player player, AttackedNotification battle, MarchHero captured)
    {
        // Without a known hero, one is rebuilt from the notification and given the player as
        // owner, so that the capture can still be recorded. If that fails too, nothing is
        // recorded.
        Hero? hero = player.GetHero();
        if (hero == null)
        {
            hero = captured.CreateHero(warn: true);
            LogUtils.LogError("Hero was null when attacked");
            if (hero == null)
                return;
            (hero.OwnerUniqueId, hero.NetworkOwnerName, hero.NetworkOwnerIcon) = (player.UniqueId, player.Name, captured.icon);
        }

        hero.ReturnTime = TimerManager.GetServerTimeSeconds() + Hero.HeroCaptureTime;
        if (TakeHero(player, battle, hero) is { } structure)
            SharedHeroUtils.Raise(hero, HeroEventType.Captured, structure);

        // Names the attacker and the city that holds the hero. It is added even when TakeHero
        // found no structure and no event was raised.
        CapturedHeroes record = CapturedHeroes.Create(
            battle.capturedHeroCityX, battle.capturedHeroCityY, battle.ownerUid, battle.ownerName);
        record.heroes.Add(hero);
        (player.NetworkCapturedHeroes ??= []).Add(record);
    }

    /// <summary>Takes the hero from where it is, and tells where it belongs.</summary>
    private static Structure? TakeHero(Player player, AttackedNotification battle, Hero hero)
    {
        // The home's structure is the answer for a marching hero. Otherwise the attacked city
        // comes first, then the structure the hero itself names; if all fail, the home's structure
        // stays.
        Structure? structure = player.GetHome()?.GetPrimaryHeroStructure();
        if (player.GetHeroMarch() is { } march)
            march.Hero = null;
        else if (player.GetCity(battle.destinationX, battle.destinationY) is { } city)
            structure = city.GetPrimaryHeroStructure();
        else if (hero.StructureUid > 0)
            structure = SharedStructureUtils.GetByUid(player, hero.StructureUid);
        else
            LogUtils.LogError($"Unable to find hero city at: {battle.destinationX}, {battle.destinationY}");
        structure?.RemoveHeroByUid(hero.UniqueIdObject.GetUniqueId());
        return structure;
    }

    private static void LoseCurrencies(Player player, AttackedNotification battle)
    {
        // The city is asked to give up each currency, and what StealResources returns is what
        // leaves the player's set, not the quantity told.
        if (player.GetAttackedCity(battle) is { } city)
        {
            // If the player has collected before this news arrived, goods are in stock that were stolen already.
            foreach (Currency stolen in battle.structureCurrencies)
                player.CurrencySet.Subtract(stolen.subtype, city.StealResources(stolen), RewardSource.Stolen);
        }
        else if (battle.structureCurrencies.Count > 0)
            LogUtils.LogError($"Unable to find raid city at: {battle.destinationX}, {battle.destinationY}");
        // These are not tied to a city, so they are taken even if none was found above.
        battle.playerCurrencies.ForEach(currency => player.CurrencySet.Subtract(currency, RewardSource.Stolen));
    }
}
