namespace Solvane.GameModel.Rules;

/// <summary>The days of a season's calendar are dated in the design documents, which last longer than a season.</summary>
public static class SeasonDates
{
    public const long Length = 28 * CommonTimeUtils.SecondsPerDay;

    /// <summary>Moves the dates to the season that the player's battle passes are for; false when they are about it already.</summary>
    /// <param name="documents">The documents that are in use.</param>
    /// <param name="passes">As the server has just sent them.</param>
    /// <param name="known">The start of the season that was known until now. A device may have slept over several.</param>
    public static bool Follow(MoldManager documents, BattlePasses? passes, long known = long.MaxValue)
    {
        bool hasMoved = false;
        if (passes?.activeBattlePasses is [{ StartTime: var start }, ..])
        {
            for (long season = Math.Min(known, start - Length); season < start; season += Length)
                hasMoved |= Move(documents, season, start);
        }

        return hasMoved;
    }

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
