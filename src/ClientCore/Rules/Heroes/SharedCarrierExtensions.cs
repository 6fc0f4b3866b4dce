/*
 * Works out a carrier's attributes from its current level and its owner's stats.
 * CalculateAttribute does the sum for a named attribute, and GetLoad uses it for the load of the
 * current player's carriers.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>What a carrier can do with all that helps it.</summary>
public static partial class SharedCarrierExtensions
{
    public static double CalculateAttribute(this Carrier carrier, Player? owner, string attributeSubtype)
    {
        // Bonuses are added to 1 before multiplying, so they do not compound: stats of 0.1 and
        // 0.05 on a base of 200 give 1.15 times 200, which is 230. Without an owner the base stays
        // as it is.
        double modifier = 1;
        if (owner != null)
        {
            // The stat's name is built from the attribute, so "load" reads
            // "carrier_load_modifier". The race adds its own stat in the same way, except for
            // "protection", which gets the general one only.
            modifier += owner.GetStatValue($"carrier_{attributeSubtype}_modifier");
            if (carrier.race != null && attributeSubtype != "protection")
                modifier += owner.GetStatValue($"{carrier.race.subtype}_{attributeSubtype}_modifier");
        }
        // A missing level or attribute counts as 0, so the result is 0 whatever the bonuses.
        return GameMath.Round(modifier * (carrier.GetCurrentLevel()?.attributes.Get(attributeSubtype)?.Value ?? 0));
    }

    /// <summary>
    /// The stats come from the current player, whoever owns the carrier. Without a current player
    /// only the level's base value counts.
    /// </summary>
    public static long GetLoad(this Carrier carrier) =>
        GameMath.Truncate(carrier.CalculateAttribute(Player.GetCurrentPlayer(), "load"));
}
