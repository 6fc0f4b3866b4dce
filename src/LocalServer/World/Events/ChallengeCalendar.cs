using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>A challenge at its time.</summary>
/// <param name="Uid">Tells the week and the line of the plan, so it is the same whenever somebody asks.</param>
/// <param name="Kind">What it asks for.</param>
/// <param name="Start">Its first second.</param>
/// <param name="End">The second in which it is over.</param>
internal sealed record ScheduledChallenge(long Uid, ChallengeMold Kind, long Start, long End);

/// <summary>When which challenge takes place. The design plans some weeks, which take turns.</summary>
internal static class ChallengeCalendar
{
    public const long Week = 7 * CommonTimeUtils.SecondsPerDay;

    /// <summary>The first Monday of Unix time.</summary>
    public const long FirstMonday = 4 * CommonTimeUtils.SecondsPerDay;

    private const int LinesPerWeek = 1000;

    public static ScheduledChallenge? Find(MoldManager design, long uid) =>
        uid >= 0 && ReadPlans(design).At(uid / LinesPerWeek).ElementAtOrDefault((int)(uid % LinesPerWeek)) is { } line ? Schedule(design, line, uid) : null;

    /// <summary>Those that run at some time between two seconds, or end in the first of them.</summary>
    public static IEnumerable<ScheduledChallenge> Between(MoldManager design, long from, long until)
    {
        WeeklyPlans plans = ReadPlans(design);
        for (long week = (from - plans.Longest - FirstMonday) / Week; FirstMonday + (week * Week) <= until; week++)
        {
            foreach (var (index, line) in plans.At(week).Index())
            {
                if (Schedule(design, line, (week * LinesPerWeek) + index) is { } one && from <= one.End && one.Start <= until)
                    yield return one;
            }
        }
    }

    private static WeeklyPlans ReadPlans(MoldManager design) =>
        new([.. (design.GetMolds<ChallengePlanMold>() ?? []).OrderBy(plan => plan.week).Select(plan => plan.schedule ?? [])]);

    private static ScheduledChallenge? Schedule(MoldManager design, ChallengePlanScheduleMold line, long uid)
    {
        if (design.FindMold<ChallengeMold>(line.challenge_subtype ?? "") is not { } kind)
            return null;
        int day = ((int)Enum.Parse<DayOfWeek>(line.day!, ignoreCase: true) + 6) % 7;
        long start = FirstMonday + (uid / LinesPerWeek * Week) + (day * CommonTimeUtils.SecondsPerDay)
            + (long)TimeSpan.Parse(line.time!, CultureInfo.InvariantCulture).TotalSeconds;
        return new ScheduledChallenge(uid, kind, start, start + line.duration);
    }

    private sealed record WeeklyPlans(ChallengePlanScheduleMold[][] Weeks)
    {
        public int Longest => Weeks.SelectMany(week => week).Select(line => line.duration).DefaultIfEmpty(0).Max();

        public ChallengePlanScheduleMold[] At(long week) => Weeks.Length == 0 ? [] : Weeks[week % Weeks.Length];
    }
}
