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

    private const string Round = "challenge_round";

    public static ScheduledChallenge? Find(StoreChange store, MoldManager design, long uid) =>
        uid >= 0 && ReadPlans(store, design).At(uid / LinesPerWeek).ElementAtOrDefault((int)(uid % LinesPerWeek)) is { } line
            ? Schedule(design, line, uid)
            : null;

    /// <summary>Challenges that run at some time between two seconds, or end in the first of them.</summary>
    public static IEnumerable<ScheduledChallenge> Between(StoreChange store, MoldManager design, long from, long until)
    {
        WeeklyPlans plans = ReadPlans(store, design);
        for (long week = (from - plans.Longest - FirstMonday) / Week; FirstMonday + (week * Week) <= until; week++)
        {
            foreach (var (index, line) in plans.At(week).Index())
            {
                if (Schedule(design, line, (week * LinesPerWeek) + index) is { } one && from <= one.End && one.Start <= until)
                    yield return one;
            }
        }
    }

    private static WeeklyPlans ReadPlans(StoreChange store, MoldManager design) =>
        new([.. (design.GetMolds<ChallengePlanMold>() ?? []).OrderBy(plan => plan.week).Select(plan => plan.schedule ?? [])],
            FindRound(store));

    /// <summary>
    /// The week in which this world's first round through the whole plan begins. It begins as the turns of the first two would have gone
    /// on, so players of a world that knew only those keep what they were shown.
    /// </summary>
    private static long FindRound(StoreChange store)
    {
        if (store.Documents.Read(Round, 0) is { } known)
            return (long)known["week"];
        long week = (store.Now - FirstMonday) / Week;
        week += week % WeeklyPlans.FirstTurns;
        store.Documents.Write(Round, 0, new JsonData { ["week"] = week });
        return week;
    }

    private static ScheduledChallenge? Schedule(MoldManager design, ChallengePlanScheduleMold line, long uid)
    {
        if (design.FindMold<ChallengeMold>(line.challenge_subtype ?? "") is not { } kind)
            return null;
        int day = ((int)Enum.Parse<DayOfWeek>(line.day!, ignoreCase: true) + 6) % 7;
        long start = FirstMonday + (uid / LinesPerWeek * Week) + (day * CommonTimeUtils.SecondsPerDay)
            + (long)TimeSpan.Parse(line.time!, CultureInfo.InvariantCulture).TotalSeconds;
        return new ScheduledChallenge(uid, kind, start, start + line.duration);
    }

    /// <param name="Weeks">All that are planned.</param>
    /// <param name="Round">The week from which they all take turns.</param>
    private sealed record WeeklyPlans(ChallengePlanScheduleMold[][] Weeks, long Round)
    {
        /// <summary>So many take turns before.</summary>
        public const int FirstTurns = 2;

        public int Longest => Weeks.SelectMany(week => week).Select(line => line.duration).DefaultIfEmpty(0).Max();

        public ChallengePlanScheduleMold[] At(long week) => Weeks.Length == 0
            ? []
            : Weeks[(week < Round ? week % FirstTurns : week - Round) % Weeks.Length];
    }
}
