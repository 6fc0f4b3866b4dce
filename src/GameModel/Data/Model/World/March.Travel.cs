/*
 * Works out how long one leg of a march takes, in whole seconds. CalculateMarchDuration takes a
 * base speed from GetMarchSpeed, stacks the stat modifiers on it and divides the straight-line
 * distance by the result. The base is a server setting for scouts, deliveries, rallies and
 * collecting, and the speed of the slowest member for other intents. Modifiers go through
 * WithModifier, which reads them with GetMarchStatValue.
 */
namespace Solvane.GameModel.Data;

/// <content>How far and how fast.</content>
public partial class March
{
    /// <summary>Whatever slows a march down, so much of its speed is left: it arrives late, but it arrives.</summary>
    private const double SlowestShare = 0.01;

    public static int GetRallyMarchSpeed() => ServerConfigKeys.MarchSpeedRally.Value;

    public static int GetCollectMarchSpeed() => ServerConfigKeys.MarchSpeedCollect.Value;

    public int GetScoutMarchSpeed() => ServerConfigKeys.MarchSpeedScout.Value;

    public int GetDeliveryMarchSpeed() => ServerConfigKeys.MarchSpeedDelivery.Value;

    /// <summary>Whether the march stays where it starts.</summary>
    public bool IsInstant() => StartX == DestinationX && StartY == DestinationY;

    /// <summary>In tiles, as the crow flies.</summary>
    public float GetDistance()
    {
        float dx = DestinationX - StartX;
        float dy = DestinationY - StartY;
        return MathF.Sqrt((dx * dx) + (dy * dy));
    }

    public double GetRoundedDistance(int decimalPlaces) => GameMath.Round(GetDistance(), decimalPlaces);

    /// <summary>The seconds of one leg.</summary>
    public long CalculateMarchDuration()
    {
        double speed = GetMarchSpeed();
        // Speed 0 means that nobody marches. Leaving here also keeps zero out of the division
        // below.
        if (speed <= 0 || IsInstant())
            return 0;
        speed = WithModifier(speed, "march_speed_modifier");
        if (Intent == MarchIntent.Hunt)
        {
            // A march still in staging counts as outgoing. The hunt modifier works on the already
            // modified speed: 10 with 0.2 and then 0.5 becomes 12, then 18.
            bool isOut = Stage is not (MarchStage.Interacting or MarchStage.Returning);
            speed = WithModifier(speed, isOut ? "hunt_outgoing_speed_modifier" : "hunt_incoming_speed_modifier");
        }
        if (owner != null && owner.GetRealmUid() == SharedRealmUtils.GetPrimaryRealmUid(1))
            speed *= SharedRealmUtils.GetPrimaryRealmMarchModifier();
        // Speed is per minute, hence the factor. A route of 3 by 4 tiles is 5 long; at speed 10
        // and multiplier 1 it takes 30 seconds.
        return GameMath.Ceiling(
            GetDistance() / (speed * SharedMarchDefines.GetConfigMarchSpeedMultiplier()) * CommonTimeUtils.SecondsPerMinute);
    }

    /// <summary>Tiles in a minute, before what speeds up all marches.</summary>
    public double GetMarchSpeed() => Intent switch
    {
        MarchIntent.AttackScout => WithModifier(GetScoutMarchSpeed(), "march_scout_speed_modifier"),
        MarchIntent.Delivery => WithModifier(GetDeliveryMarchSpeed(), "march_delivery_speed_modifier"),
        MarchIntent.Rally => WithModifier(GetRallyMarchSpeed(), "march_rally_speed_modifier"),
        MarchIntent.Collect => WithModifier(GetCollectMarchSpeed(), "march_collect_speed_modifier"),
        _ => GetSlowestSpeed(),
    };

    /// <summary>
    /// A modifier of 0.25 turns 20 into 25. One of -1.5 would give -10, so the floor of 0.2
    /// applies.
    /// </summary>
    private double WithModifier(double speed, string statSubtype) =>
        Math.Max(speed + (speed * GetMarchStatValue(statSubtype)), speed * SlowestShare);

    private double GetSlowestSpeed()
    {
        bool carriersCount = SharedCarrierDefines.CarriersAttributes && HasCarrier();
        if (units.Count == 0 && Hero == null && !carriersCount)
            return 0;
        double slowest = double.MaxValue;
        foreach (Unit unit in units)
            slowest = Math.Min(slowest, unit.CalculateAttribute(this, "speed", multiplyQuantity: false));
        if (Hero != null)
            slowest = Math.Min(slowest, Hero.CalculateAttribute(this, "speed"));
        foreach (AssignedCarrier assigned in carriersCount ? carriers : [])
        {
            if (TryGetCarrier(this, assigned, out Carrier? carrier))
                slowest = Math.Min(slowest, carrier.CalculateAttribute(owner, "speed"));
        }
        // The start value is still there when no carrier could be found; 1 then stands in, as it
        // does for a speed of zero or less.
        return slowest is > 0 and < double.MaxValue ? slowest : 1;
    }
}
