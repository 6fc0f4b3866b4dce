using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Whether the troops of a march are enough, as far as their player can know before it leaves.</summary>
/// <param name="Text">In a sentence.</param>
/// <param name="Colour">Green where they are.</param>
[LanguageKeys]
internal sealed record MarchOutlook(string Text, Colour Colour)
{
    private const string Enough = "march_outlook_enough";
    private const string Close = "march_outlook_close";
    private const string TooFew = "march_outlook_too_few";
    private const string AlliesMissing = "march_outlook_rally";
    private const string AtHome = "march_outlook_city";
    private const string Counted = "march_outlook_counted";
    private const string Guessed = "march_outlook_guessed";
    private const string Unknown = "march_outlook_unknown";
    private const string NoBeds = "march_outlook_no_beds";
    private const string BedsTaken = "march_outlook_beds_taken";
    private const string AllLost = "march_outlook_all_lost";
    private const string OutpostGoes = "march_outlook_outpost";
    private const string NoHero = "march_outlook_no_hero";
    private const string HeroLevel = "march_outlook_hero_level";

    /// <summary>With so much more power all kinds of troops win. With less it depends on how they fit.</summary>
    private const double ClearLead = 1.5;

    private static readonly TextKeys<RallyTargetLoss> losses = new()
    {
        { RallyTargetLoss.Gone, "march_outlook_gone" },
        { RallyTargetLoss.Beaten, "march_outlook_beaten" },
        { RallyTargetLoss.Befriended, "target_is_ally_error" },
    };

    /// <summary>
    /// Null where there is nobody to fight, or nothing to compare. A hero's power says little of what they do in
    /// a battle, so it does not count among troops. A hero alone loses to those who have more.
    /// </summary>
    public static MarchOutlook? Of(StagingMarch composed)
    {
        March march = composed.March!;
        long power = march.GetTotalUnitPower();
        if (composed.Intent is MarchIntent.AttackNpc or MarchIntent.AttackNpcCapturable && FindPlace(composed) is { } place)
        {
            long enemies = place.units.GetTotalPower();
            if (power < 1 && march.Hero?.GetPower() is { } alone)
                return alone < enemies ? Compare(1, enemies) : null;
            return WarnOfBeds(march, Compare(power, enemies));
        }

        if (composed.GetTargetRally() is { } rally)
            return OfRally(rally, march, power);
        if (!SharedMarchUtils.IsGenericPvPIntent(composed.Intent) || composed.GetTarget<City>() is not { } city)
            return null;
        // Elsewhere many of the fallen are only wounded.
        MarchOutlook outlook = OfCity(march, city);
        return outlook with { Text = $"{outlook.Text}\n{GetText(AllLost)}" };
    }

    /// <summary>Tells that an ally has no place for troops at all, so that none can be chosen.</summary>
    public static MarchOutlook? OfHost(StagingMarch composed) => composed.GetStationCity() is { _station_capacity: < 1 }
        ? new MarchOutlook(GetText(NoBeds, LanguageContextHelper.GetStructureNameFromMold(StructureType.SecurityStation)),
            TextUtils.problemColor)
        : null;

    /// <summary>Tells why a march that is to capture a hero would come home without one. Null where it may succeed.</summary>
    /// <param name="composed">Any march.</param>
    /// <param name="enemy">What the profile tells of the hero's player; null while it is not known.</param>
    public static MarchOutlook? OfCapture(StagingMarch composed, Player? enemy)
    {
        if (composed.Intent != MarchIntent.AttackPlayerCapture)
            return null;
        if (Player.GetCurrentHome()?.structures.Exists(structure => structure.IsPrison()) == false)
            return new MarchOutlook(GetText("no_prison_structure_error"), TextUtils.problemColor);
        if (enemy == null || composed.GetTarget<City>() is not { } target)
            return null;
        Hero? hero = enemy.cities.Find(city => (city.X, city.Y) == (target.X, target.Y))?.GetDeployableHero();
        string? doubt = hero == null ? GetText(NoHero)
            : hero.Level < Hero.HeroCaptureLevel ? GetText(HeroLevel, hero.Level, Hero.HeroCaptureLevel)
            : null;
        return doubt == null ? null : new MarchOutlook(doubt, TextUtils.orangeColor);
    }

    /// <summary>An outpost that is being taken down calls back whoever is still out at the end. Those who only move away may go.</summary>
    /// <param name="composed">Any march.</param>
    /// <param name="outlook">What else there is to say about it.</param>
    public static MarchOutlook? WarnOfOrigin(StagingMarch composed, MarchOutlook? outlook)
    {
        if (composed.Intent == MarchIntent.Transfer || composed.GetOrigin()?.IsDemolishing() != true)
            return outlook;
        string warning = GetText(OutpostGoes);
        return outlook == null ? new MarchOutlook(warning, TextUtils.orangeColor)
            : new MarchOutlook($"{outlook.Text}\n{warning}", Dampen(outlook.Colour));
    }

    private static MarchOutlook? OfRally(Rally rally, March march, long power) =>
        losses.Text(RallyUtils.FindTargetLoss(rally)) is { } loss ? new MarchOutlook(loss, TextUtils.problemColor)
        : FindRallyTarget(rally) is { } target
            ? WarnOfBeds(march, Compare(rally.GetTotalPower() + power, target.units.GetTotalPower(), AlliesMissing))
        : null;

    /// <param name="own">The power of the troops.</param>
    /// <param name="enemies">That of those whom they will meet.</param>
    /// <param name="warning">Says that the enemies have more. While a rally gathers, others are still to come.</param>
    private static MarchOutlook? Compare(long own, long enemies, string warning = TooFew)
    {
        if (own < 1 || enemies < 1)
            return null;
        (string key, Colour colour) = own >= enemies * ClearLead ? (Enough, TextUtils.successColor)
            : own >= enemies ? (Close, TextUtils.orangeColor)
            : (warning, warning == TooFew ? TextUtils.problemColor : TextUtils.orangeColor);
        return new MarchOutlook(GetText(key, TextUtils.DisplayShortenedValue(enemies)), colour);
    }

    /// <summary>The wounded of these battles are brought home. Without a bed they die, however clear the victory was.</summary>
    private static MarchOutlook? WarnOfBeds(March march, MarchOutlook? outlook) =>
        outlook != null && SharedMarchDefines.NPCDeadToHospital && Player.GetCurrentHome()?.FindBeds(march.units).Count == 0
            ? new MarchOutlook($"{outlook.Text} {GetText(BedsTaken)}", Dampen(outlook.Colour))
            : outlook;

    /// <summary>What also warns is no longer green.</summary>
    private static Colour Dampen(Colour colour) => colour == TextUtils.successColor ? TextUtils.orangeColor : colour;

    /// <summary>As it is now: others fight there too.</summary>
    private static Location? FindPlace(StagingMarch composed) =>
        StagingMarch.GetTargetLocation(composed.RealmUid, composed.Destination) as Location ?? composed.GetTarget<Location>();

    /// <summary>A place that nobody has looked at on the map counts as untouched.</summary>
    private static Location? FindRallyTarget(Rally rally)
    {
        if (rally.GetSituationRoom()?.RallyPlace is not { } subtype)
            return null;
        Location? known = SharedDestinationUtils.GetDestinationLocation(
            rally.GetRealmUid(), rally.GetTargetDestinationX(), rally.GetTargetDestinationY());
        return known?.subtype == subtype ? known : Location.Create(subtype);
    }

    /// <summary>Only scouts can tell who is at home there, and walls and turrets fight too.</summary>
    private static MarchOutlook OfCity(March march, City city)
    {
        if (InteractScoutMarchNotification.FindLast(Player.GetCurrentPlayer(), city.X, city.Y, city.Owner?.UniqueId ?? 0) is not { } seen)
            return new MarchOutlook(GetText(Unknown), TextUtils.orangeColor);
        if (seen.targetUnits.GetTotalPower() is > 0 and var power)
            return Warn(AtHome, power, march.GetTotalUnitPower());
        return Warn(seen.IsCountEstimated ? Guessed : Counted, seen.CountTroops(), march.GetTotalUnitCount());

        // Others may be at home by now, so an older number says how old it is.
        MarchOutlook Warn(string key, long enemies, long own)
        {
            string count = TextUtils.DisplayShortenedValue(enemies);
            string age = AgeText.Of(seen.notification.SentTime);
            return new MarchOutlook(
                GetText(key, age == "" ? count : $"{count} ({age})"), enemies > own ? TextUtils.problemColor : TextUtils.highlightedColor);
        }
    }
}
