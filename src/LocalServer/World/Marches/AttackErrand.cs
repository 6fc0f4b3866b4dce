/*
 * Resolves an attack on a city or on another march and gathers its course in one report for both
 * sides. An instance serves a single attack: Set visits the attacker and fills the fields, a visit
 * to the defender checks for a refusal and lets Meet fight the battle, and Conclude returns to the
 * attacker with the report or the refusal. Set has to run first, since the later steps read those
 * fields. When a city is beaten, Rob and Break add plunder and damage before the defender is told.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// Attacks another player: first the attacker is visited, then the defender, who has the battle, then the attacker again.
/// </summary>
internal sealed class AttackErrand(Journey journey)
{
    /// <summary>So much strength of those who are left standing breaks one point of a city.</summary>
    private const double StrengthOfWalls = 10;

    /// <summary>A city that is whole withstands so many attacks, however strong they are.</summary>
    private const int FewestAttacks = 4;

    /// <summary>
    /// Null until Set has run; IsRally reads the march too, so it cannot be asked earlier.
    /// </summary>
    private Player attacker = null!;
    private March march = null!;
    private Army army = null!;
    private long load;
    private Report report = null!;
    /// <summary>
    /// Filled by Meet when a city is beaten, and read by AttackCity once the visit to the defender
    /// has ended.
    /// </summary>
    private readonly List<Hero> freed = [];

    private bool IsRally => march.Intent == MarchIntent.Rally;

    /// <summary>Returns what both sides were told; null when there was no battle.</summary>
    public static Report? OnCity(Journey journey) => new AttackErrand(journey).AttackCity();

    /// <inheritdoc cref="OnCity"/>
    public static Report? OnMarch(Journey journey) => new AttackErrand(journey).AttackMarch();

    private Report? AttackCity()
    {
        Set();
        // Stands as the answer when no other player's city is found at the destination.
        Error refusal = Error.LocationMismatch;
        if (journey.Destination.FindOtherCity() is { } place)
        {
            (refusal, Player host, BattleResult? battle) = journey.Visit(place.Owner, defender =>
            {
                City? city = defender.GetCity(place.X, place.Y);
                // The first reason that applies is returned. IsStranger must come first, because
                // the shield is asked of a city that may be null until then.
                Error reason = journey.Destination.IsStranger(city) ? Error.LocationMismatch
                    : city.HasShield() ? Error.TargetShielded
                    : GetRefusal(defender);
                return (reason, defender, reason == Error.None ? Meet(defender, city!) : null);
            });
            // Null after a refusal, so neither guests nor credit are dealt with unless there was a
            // fight.
            if (battle != null)
            {
                Garrison.TellGuests(journey, host, place, battle.Defender);
                Garrison.Credit(journey, host, battle);
            }

            // The attacker's own heroes are passed over here, though Meet has put them in the
            // report. After a defeat or a refusal the list is empty.
            foreach (Hero hero in freed.Where(one => one.OwnerUniqueId != attacker.UniqueId))
                Captivity.Rescue(journey, hero, attacker);
        }

        Conclude(refusal, IsRally ? NotificationSource.InteractRally : NotificationSource.InteractAttackCity);
        return refusal == Error.None ? report : null;
    }

    /// <summary>
    /// Works like AttackCity, but checks no shield and has no guests or freed heroes to deal with
    /// afterwards.
    /// </summary>
    private Report? AttackMarch()
    {
        Set();
        Error refusal = Error.LocationMismatch;
        if (journey.Destination.FindOtherMarch() is { } found)
        {
            refusal = journey.Visit(found.Player, defender =>
            {
                Error reason = GetRefusal(defender);
                if (reason == Error.None)
                    Meet(defender, defender.GetMarch(found.Id)!);
                return reason;
            });
        }

        Conclude(refusal, IsRally ? NotificationSource.InteractRallyMarch : NotificationSource.InteractAttackMarch);
        return refusal == Error.None ? report : null;
    }

    /// <summary>
    /// Friendship is tested before the ceasefire, so attacking a friend during one gives
    /// TargetIsAlly and not PvPDisabled.
    /// </summary>
    private Error GetRefusal(Player defender) =>
        defender.IsFriendlyWith(attacker) ? Error.TargetIsAlly
        : journey.World.IsCeasefire(journey.Entry.Time) ? Error.PvPDisabled
        : Error.None;

    private void Set() => journey.Lead((player, own) =>
    {
        (attacker, march, army) = (player, own, journey.Allies.Strengthen(Armies.Of(own)));
        // The troops of a rally belong to many, and all of them carry.
        load = IsRally ? (long)army.Troops.Sum(fighters => fighters.Count * fighters.Load) : own.CalculateLoad();
        report = Report.About(player, own).AddCarriers(AttackerCarrierPrefix, own);
    });

    private void Conclude(Error refusal, NotificationSource source)
    {
        if (refusal != Error.None)
            journey.Fail(refusal);
        else
            journey.Lead((player, _) => journey.Tell(player, source, report));
    }

    /// <summary>
    /// Runs within the defender's visit. Tell comes after everything a victory adds, so that the
    /// defender's report already holds plunder, damage and heroes.
    /// </summary>
    private BattleResult Meet(Player defender, City city)
    {
        Army garrison = journey.Allies.Strengthen(Armies.Of(city));
        BattleResult result = Battle.Fight(army, garrison);
        Hero? hero = city.GetDeployableHero();
        Player[] fighters = [.. journey.ListFighters(result, attacker, defender)];
        report.AddTarget(defender)
            .Add(CityUid, city.GetUniqueId())
            .Add(CitySubtype, city.subtype)
            .Add(CityCoreSubtype, city.GetCoreStructure()?.subtype)
            .Add(CityCoreLevel, city.GetLevel())
            .Add(CityAttack, garrison.Turrets)
            .AddHero(DefenderPrefix, hero)
            .AddBattle(result, fighters)
            .AddSaved(SavedDefenderUnitPrefix, defender, Wounded.Of(defender, result.Defender))
            .Add(SavedAllies, Wounded.CountAllies(defender, fighters, result.Defender));
        if (result.IsVictory)
        {
            freed.AddRange(defender.GetCapturedHeroes(city) ?? []);
            // A rally both robs and breaks, while a raid only robs and a destroying march only
            // breaks.
            if (march.Intent == MarchIntent.AttackPlayerRaid || IsRally)
                Rob(defender, city, result.Attacker);
            if (march.Intent == MarchIntent.AttackPlayerDestroy || IsRally)
                Break(defender, city, result.Attacker);
            // The prison may have been torn down since the march left. Nobody would ever let the hero go.
            if (march.Intent == MarchIntent.AttackPlayerCapture && hero?.Level >= Hero.HeroCaptureLevel
                && attacker.GetHome() is { } home && home.structures.Exists(structure => structure.IsPrison()))
                report.AddHero(CapturedPrefix, hero).Add(CapturedHeroCityX, home.X).Add(CapturedHeroCityY, home.Y);
        }

        freed.ForEach(one => report.AddFreed(one));
        journey.Tell(defender, NotificationSource.Attacked, report);
        return result;
    }

    private void Meet(Player defender, March target)
    {
        BattleResult result = Battle.Fight(army, Armies.Of(target));
        report.AddTarget(defender)
            .Add(TargetMarchId, target.Id)
            .Add(TargetStageStartTime, target.StageStartTime)
            .Add(TargetStageCompleteTime, target.StageCompleteTime)
            .Add(OriginalIntent, (int)target.Intent)
            .AddCarriers(DefenderCarrierPrefix, target)
            .AddHero(DefenderPrefix, target.Hero)
            .AddBattle(result, journey.ListFighters(result, attacker, defender))
            .AddSaved(SavedDefenderUnitPrefix, defender, Wounded.AtWork(defender, target.Intent, result.Defender));
        journey.Tell(defender, NotificationSource.Attacked, report);
    }

    /// <summary>Lets those who are left carry home what nobody protects.</summary>
    private void Rob(Player defender, City city, ArmyResult left)
    {
        double all = left.Troops.Sum(casualties => casualties.Fighters.Count * casualties.Fighters.Load);
        // Capacity shrinks by the share of it that died. With 100 troops carrying 10 each, 25 dead
        // and a load of 1200, 250 of 1000 is lost and 900 remains. Troops that carry nothing would
        // mean dividing by zero, so the load then stays whole.
        long room = all == 0 ? load : (long)(load * (1 - (left.Troops.Sum(one => one.Dead * one.Fighters.Load) / all)));
        foreach (Plunder taken in Plunder.Take(Plunder.Of(defender, city), room).Where(one => one.Total > 0))
        {
            report.Add(CurrencyPrefix + taken.Subtype, taken.Total);
            if (taken.InStructures > 0)
                report.Add(StructureCurrencyPrefix + taken.Subtype, taken.InStructures);
            if (taken.InStock > 0)
                report.Add(PlayerCurrencyPrefix + taken.Subtype, taken.InStock);
        }
    }

    /// <summary>
    /// Only reads the city and puts the outcome in the report.
    /// </summary>
    private void Break(Player defender, City city, ArmyResult left)
    {
        double strength = left.Troops.Sum(casualties => (casualties.Fighters.Count - casualties.Dead) * casualties.Fighters.Attack);
        // One attack takes at most a quarter of the full health, rounded up, and no more than is
        // left: of 1001 points at most 251, but only 100 when 100 remain.
        double most = Math.Min(city.Health, Math.Ceiling((double)city.MaxHealth / FewestAttacks));
        // Rounded up, so any surviving strength does at least one point while health is left: 1205
        // gives 121, unless the limit above is lower.
        int damage = (int)Math.Min(most, Math.Ceiling(strength / StrengthOfWalls));
        report.Add(CityDamage, damage).Add(CityLifeRemaining, city.Health - damage);
        // Damage never exceeds the health left, so going on means that nothing remains of it. Only
        // a home city is given a refuge.
        if (damage < city.Health || !city.IsHome())
            return;
        JsonData refuge = new CityMove(journey.Store, journey.World, defender).ChooseTile();
        report.Add(CityTeleportX, (int)refuge[WireWords.X]).Add(CityTeleportY, (int)refuge[WireWords.Y]);
    }
}
