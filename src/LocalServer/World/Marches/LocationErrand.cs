using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>What a march does at a field, a camp or a monster, while its owner is visited.</summary>
internal sealed class LocationErrand(Journey journey, Player player, March march)
{
    /// <summary>A march that stays to the end has all it came for, also where the ground that made it faster is lost by now.</summary>
    private const int LongEnough = int.MaxValue;

    /// <summary>
    /// One in so many of a whole garrison must fall for a win to find something. Else a few weak troops could beat the last of them again
    /// and again, and never kill anybody.
    /// </summary>
    private const int ShareThatFalls = 3;

    private readonly Location? location = journey.Destination.FindLocation();

    public void Gather()
    {
        // A march that could not stay found somebody else there, or the field empty.
        if (journey.Entry.Stage != MarchStage.Interacting)
            journey.Fail(player, march,
                location?.CurrencySet.ContainsCurrency() == false ? Error.TargetNoCurrencies : Error.LocationMismatch);
        else
            Gather(LongEnough);
    }

    /// <summary>Ends the work at a field after so many seconds, perhaps before the march is full.</summary>
    public void Gather(long seconds)
    {
        Report report = Report.About(player, march);
        if (location != null)
        {
            report.AddCurrencies(CurrencyPrefix, Harvest(location, seconds));
            AddFinds(report);
            Leave(isSpent: !location.CurrencySet.ContainsCurrency());
        }

        journey.Tell(player, NotificationSource.InteractGather, report);
    }

    public void Collect()
    {
        // What is guarded, alive or gathered has to be won in its own way.
        if (location == null || location.HasUnits() || location.IsMonsterTile() || location.IsResourceTile() || location.IsLandmark())
        {
            journey.Fail(player, march, Error.LocationMismatch);
            return;
        }

        Report report = Report.About(player, march).AddReward(RandomRewardPrefix, Luck.Find(location.RandomRewards));
        Leave(isSpent: true);
        journey.Tell(player, NotificationSource.InteractCollect, report);
    }

    public void Hunt()
    {
        if (location is not { MonsterHealth: > 0 } monster || march.Hero is not { } hero)
        {
            journey.Fail(player, march, location == null ? Error.LocationMismatch : Error.TargetNotHuntable);
            return;
        }

        int hits = SharedHuntUtils.CountHits(player, hero, monster, march.ChainAttack);
        int damage = (int)Math.Min(monster.MonsterHealth, SharedHuntUtils.GetDamage(player, hero, hits));
        int energy = SharedHuntUtils.GetEnergyCost(player, monster, hits);
        monster.MonsterHealth -= damage;
        bool isDead = monster.MonsterHealth == 0;
        Report report = Report.About(player, march)
            .Add(Chain, hits)
            .Add(ChainBonus, player.GetStatValue("hero_hunting_chain_modifier"))
            .Add(Damage, damage)
            .Add(HealthRemaining, monster.MonsterHealth)
            .Add(EnergyCost, energy)
            .Add(EnergyRemaining, hero.Energy - energy)
            .Add(EnergyMax, (int)player.GetStatValue("hero_max_energy"))
            .Add(RaceModifier, 1)
            // A hero learns as much as the hunt takes out of them. Clients take it as it is, with all bonuses.
            .Add(XpEarned, Hero.ApplyXpModifier(player, energy));
        AddFinds(report, isDead);
        Leave(isDead);
        journey.Tell(player, NotificationSource.InteractHunt, report);
    }

    /// <summary>Fights those who hold the place.</summary>
    /// <param name="source">What the news is called; rallies have a word of their own.</param>
    /// <returns>What the player was told; null when there was no battle.</returns>
    public Report? Attack(NotificationSource source)
    {
        if (location?.HasUnits() != true)
        {
            journey.Fail(player, march, location == null ? Error.LocationMismatch : Error.TargetNoUnits);
            return null;
        }

        BattleResult result = Battle.Fight(journey.Allies.Strengthen(Armies.Of(march)), Armies.Of(location));
        Player[] fighters = [.. journey.ListFighters(result, player)];
        Report report = Report.About(player, march).AddCarriers(AttackerCarrierPrefix, march).AddBattle(result, fighters);
        if (SharedMarchDefines.NPCDeadToHospital)
        {
            report.AddSaved(SavedAttackerUnitPrefix, player, Wounded.Of(player, result.Attacker))
                .Add(SavedAllies, Wounded.CountAllies(player, fighters, result.Attacker));
        }

        bool isSpent = result.Outcome == CombatOutcome.VictoryAnnihilation;
        if (isSpent || (result.IsVictory && result.Defender.Troops.Sum(one => one.Dead) * ShareThatFalls >= CountGarrison(location)))
            AddFinds(report, isSpent);
        foreach (Casualties fallen in result.Defender.Troops)
            location.units.Get(fallen.Fighters.Subtype)!.Quantity -= fallen.Dead;
        Leave(isSpent);
        journey.Tell(player, source, report);
        return report;
    }

    /// <summary>How many hold the place before anybody attacks it.</summary>
    private static long CountGarrison(Location place) => Location.Create(place.subtype)?.units.GetTotalCount() ?? 0;

    private void AddFinds(Report report, bool isAnnihilated = false)
    {
        report.AddReward(RandomRewardPrefix, Luck.Find(location!.RandomRewards, player.GetStatValue("random_reward_modifier")));
        if (march.HasHero())
            report.AddReward(HeroRewardPrefix, Luck.Find(location.HeroRewards, player.GetStatValue("hero_reward_modifier")));
        if (!isAnnihilated)
            return;
        report.AddReward(AnnihilatePrefix, Luck.Find(location.AnnihilateRewards));
        ShareCache(location);
    }

    /// <summary>Gives each ally of the player a cache, because the player has won the place.</summary>
    private void ShareCache(Location won)
    {
        if (MoldManager.Get()?.FindMold<LocationMold>(won.subtype)?.cache is not { } found)
            return;
        // Neighbours go on sharing theirs with whoever has had many wins today.
        if (player.HasAlliance() && DailyAllowance.SharedWins.Use(journey.Store, player) >= 0)
        {
            var cache = (Cache)found;
            cache.Quantity = Math.Max(1, cache.Quantity);
            Spoils.Share(journey.World, journey.Store, journey.Entry.Time, player, [cache],
                (ally, step) => journey.Afterwards(() => journey.Visit(ally, step)));
        }

        Spoils.Inspire(journey.Store, player);
    }

    private void Leave(bool isSpent)
    {
        Location left = location!;
        // Alliances fight for silos and the capital, with guards or without.
        if (isSpent && !left.IsMissileSilo() && !left.IsCapitalLandmark())
            journey.Map.Remove(left);
        else
            journey.Map.Change(left);
    }

    /// <summary>Takes what the march has gathered in so many seconds out of the field, one currency after the other.</summary>
    private List<Currency> Harvest(Location field, long seconds)
    {
        journey.Map.Reveal(journey.Entry.Realm, field.X, field.Y);
        long room = SharedMarchUtils.GetMarchLoadValue(march, field);
        long left = seconds;
        var gathered = new List<Currency>();
        foreach (Currency held in field.CurrencySet.GetCurrencies())
        {
            double perSecond = march.GetGatherSpeed(field, held.subtype);
            long taken = Math.Min(Math.Min(room, held.Quantity), GameMath.Floor(left * perSecond));
            if (taken < 1)
                continue;
            gathered.Add(Currency.Create(held.subtype, taken)!);
            room -= taken;
            left -= GameMath.Ceiling(taken / perSecond);
        }

        gathered.ForEach(currency => field.CurrencySet.Subtract(currency, RewardSource.Gather));
        return gathered;
    }
}
