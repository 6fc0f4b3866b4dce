/*
 * Adds load, stage time and gathering calculations to a march without keeping state of its own.
 * GetStageTime picks the rule for a stage: travel time for both legs, GetInteractingTime for the
 * stay at the destination. For gathering, that leads through GetGatherTime, which looks up the
 * location, to CalculateGatherTime, which empties its currencies one by one at the rate from
 * GetGatherSpeed.
 */
namespace Solvane.GameModel.Data;

/// <summary>What a march can carry, and how long its stages take.</summary>
public static class MarchExtensions
{
    internal const string GatherStat = "march_gather_modifier";

    private const int CombatSeconds = 3;

    public static long CalculateLoad(this March march) => SharedMarchUtils.GetMarchLoad(march);

    /// <summary>The load in units of a currency that takes more room than others.</summary>
    public static long CalculateModifiedLoad(this March march, long currencyLoadModifier) =>
        GameMath.Floor(1.0 / currencyLoadModifier * march.CalculateLoad());

    public static long GetStageTime(this March march, MarchStage stage)
    {
        switch (stage)
        {
            case MarchStage.Staging:
                return 0;
            case MarchStage.Marching or MarchStage.Returning:
                return march.CalculateMarchDuration();
            case MarchStage.Interacting:
                return march.GetInteractingTime();
            default:
                LogUtils.LogWarning("Missing stage time: " + stage);
                return 0;
        }
    }

    /// <summary>
    /// A march in staging would take 0, so the time of its coming outward leg is given instead.
    /// </summary>
    public static long GetStageTimeDuration(this March march) =>
        march.GetStageTime(march.Stage == MarchStage.Staging ? MarchStage.Marching : march.Stage);

    public static long GetInteractingTime(this March march) =>
        march.Intent == MarchIntent.Gather ? march.GetGatherTime()
        : SharedMarchUtils.IsCombatIntent(march.Intent) ? CombatSeconds
        : 0;

    public static long GetGatherTime(this March march) =>
        SharedDestinationUtils.GetDestinationLocation(march.DestinationX, march.DestinationY) is { } location
            ? march.CalculateGatherTime(location)
            : 0;

    /// <summary>The seconds until the march is full or the location is empty.</summary>
    public static long CalculateGatherTime(this March march, Location? location)
    {
        // The location stored on the march is only a fallback for a caller that passes null.
        location ??= march.location;
        if (location == null)
        {
            LogUtils.LogError("Location should not be null!");
            return 0;
        }
        long remaining = SharedMarchUtils.GetMarchLoadValue(march, location);
        long seconds = 0;
        // Currencies are taken in the order of the set, so later ones get only the room that
        // earlier ones leave.
        foreach (Currency held in location.CurrencySet.GetCurrencies())
        {
            if (remaining <= 0)
                break;
            double perSecond = march.GetGatherSpeed(location, held.subtype);
            // Skipping avoids a division by zero and leaves the room in the march for the next
            // currency.
            if (perSecond <= 0)
            {
                LogUtils.LogError("Currency per seconds in missing: " + held.subtype);
                continue;
            }
            long taken = Math.Min(remaining, held.Quantity);
            // Each currency is rounded up by itself. With room for 100, 60 at 0.5 a second take
            // 120 seconds, then 40 at 0.3 take 134, together 254.
            seconds += GameMath.Ceiling(taken / perSecond);
            remaining -= taken;
        }
        return seconds;
    }

    /// <summary>How much of a currency the march gathers in a second.</summary>
    public static double GetGatherSpeed(this March march, Location location, string currency)
    {
        // The current player's own march reads the live stat until it arrives; otherwise the
        // GatherModifier stored on the march counts.
        bool isToCome = march.IsOwnedByCurrentPlayer() && march.Stage is MarchStage.Staging or MarchStage.Marching;
        double modifier = isToCome ? march.GetMarchStatValue(GatherStat) : march.GatherModifier;
        bool isOwnGround = march.GetOwner() is { } owner
            && SharedDestinationUtils.GetDestinationTerritory(march.DestinationX,
                march.DestinationY)?.IsFriendlyTerritory(owner.GetAllianceUid()) == true;
        // Dividing as double keeps the fraction: 1800 an hour is 0.5 a second, and a modifier of
        // 0.2 makes it 0.6.
        double perSecond = location.GetHourlyRate(currency, isOwnGround) / (double)CommonTimeUtils.SecondsPerHour;
        return perSecond + (modifier * perSecond);
    }

    /// <summary>
    /// Hands out the march's own list, not a copy, and null in place of an empty one.
    /// </summary>
    public static List<AssignedCarrier>? GetAllAssignedCarriers(this March march) => march.HasCarrier() ? march.carriers : null;
}
