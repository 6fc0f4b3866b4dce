/*
 * Works out a carrier's attributes from its current level and its owner's stats, and builds load
 * and repair time on that level data.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What a carrier can do with all that helps it.</summary>
public static partial class SharedCarrierExtensions
{
    public static double CalculateAttribute(this Carrier carrier, Player? owner, string attributeSubtype)
    {
        double modifier = 1;
        if (owner != null)
        {
            // The owner's two bonuses are summed, not compounded: 0.1 and 0.2 on a base of 100
            // give 130, not 132. Protection takes no bonus by race.
            modifier += owner.GetStatValue($"carrier_{attributeSubtype}_modifier");
            if (carrier.race != null && attributeSubtype != "protection")
                modifier += owner.GetStatValue($"{carrier.race.subtype}_{attributeSubtype}_modifier");
        }
        return GameMath.Round(modifier * (carrier.GetCurrentLevel()?.GetAttributeValue(attributeSubtype) ?? 0));
    }

    /// <summary>How long a destroyed carrier is repaired. The player's stat is the factor itself.</summary>
    public static long CalculateReviveSeconds(this Carrier carrier, Player owner)
    {
        if (carrier.GetCurrentLevel() is { } level)
            return GameMath.Floor(owner.GetStatValue("carrier_revive_seconds_modifier") * level.ReviveSeconds);
        LogUtils.LogError("Missing carrier level");
        return 0;
    }

    /// <summary>
    /// Only the return time is set. When the level is missing the repair takes 0 seconds, so the
    /// carrier is due back at the current server time.
    /// </summary>
    public static void Kill(this Carrier carrier, Player owner) =>
        carrier.ReturnTimeStamp = TimerManager.GetServerTimeSeconds() + carrier.CalculateReviveSeconds(owner);

    public static long GetLoad(this Carrier carrier, Player? owner) => GameMath.Truncate(carrier.CalculateAttribute(owner, "load"));
}
