namespace Solvane.GameModel.Rules;

/// <summary>The days of a season's calendar are dated in the design documents, which last longer than a season.</summary>
public static class SeasonDates
{
    public const long Length = 28 * CommonTimeUtils.SecondsPerDay;

    /// <summary>Moves the dates of one season to another; false when there were none.</summary>
    /// <param name="documents">The documents that are in use.</param>
    /// <param name="from">The first second of the season that they know.</param>
    /// <param name="to">The first second of the other one.</param>
    public static bool Move(MoldManager documents, long from, long to)
    {
        RequirementMold[] conditions =
        [
            .. (documents.GetMolds<ObjectiveMold>() ?? []).SelectMany(objective => objective.levels ?? [])
                .SelectMany(level => level?.requirements ?? [])
                .OfType<RequirementMold>()
                .Where(one => one.target_subtype?.StartsWith("server_time_", StringComparison.Ordinal) == true
                    && from <= one.Time && one.Time < from + Length),
        ];
        foreach (RequirementMold one in conditions)
            one.Time += to - from;
        return conditions.Length > 0;
    }
}
