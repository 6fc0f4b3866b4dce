/*
 * Picks the player stat that tells how many of an attacked march's dead are saved, by the march's
 * intent and the tier of its units.
 */
namespace Solvane.ClientCore.Rules;

public static partial class SharedMarchUtils
{
    /// <summary>The share of an attacked march's dead that come home wounded.</summary>
    public static double GetAttackedMarchSaveModifier(Player? player, MarchIntent intent, int tier)
    {
        // These words become part of a stat's name, so they must match the stats exactly: Gather
        // at tier 3 reads "gather_tier3_unit_save_modifier".
        string? work = intent switch
        {
            MarchIntent.Gather => "gather",
            MarchIntent.Contest => "contest",
            MarchIntent.Secure => "secure",
            _ => null,
        };
        // Without a player, or for an intent not named above, the answer is 1 and no stat is read.
        return player == null || work == null ? 1 : player.GetStatValue($"{work}_tier{tier}_unit_save_modifier");
    }
}
