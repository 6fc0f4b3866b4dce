using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Rules;

public static partial class SharedObjectiveUtils
{
    /// <summary>Takes apart the name of a counter of trained troops, as "infantry_t3_produced"; -1 and null for any other.</summary>
    public static void GetUnitTierFromCounter(string counterSubtype, out int tier, out string? tierSubtype)
    {
        (tier, tierSubtype) = (-1, null);
        if (ProducedUnits().Match(counterSubtype) is not { Success: true } match
            || !int.TryParse(match.Groups[2].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            return;
        (tier, tierSubtype) = (number, match.Groups[1].Value);
    }

    /// <summary>Whether the current player has got to a timed objective: its first step is open, its last one counts already.</summary>
    public static bool CanDisplayTempObjectives(string tempObjectiveSubtype)
    {
        if (MoldManager.Get()?.GetMold<ObjectiveMold>(tempObjectiveSubtype)?.levels is not { Length: >= 2 } levels)
            return false;
        if (levels[1]?.requirements is [{ } first, ..] && !first.CheckRequirementMet())
            return false;
        return levels[^1]?.requirements is [_, { } second, ..] && second.CheckRequirementMet();
    }

    [GeneratedRegex("^(.+)_t([0-9]+)_produced$")]
    private static partial Regex ProducedUnits();
}
