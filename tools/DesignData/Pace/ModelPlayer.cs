namespace Solvane.DesignData.Pace;

/// <summary>
/// Plays without speed-ups, gathering or gifts: whenever a builder is free, the headquarters grows if it can, then what it waits
/// for, then whatever is quickest. Shows how long the game leaves a player with nothing to do.
/// </summary>
internal sealed class ModelPlayer(MoldManager molds, ModelCity city)
{
    private const string Headquarters = "headquarters";
    private const double ShareToSpend = 0.3;
    private const int SecondsPerMinute = 60;
    private const int SecondsPerAction = 10;
    private const int FirstHour = 3600;
    private const int SecondsBetweenVisits = 3 * 3600;
    private const int SecondsOfVisit = 600;

    private readonly List<(double Until, Action Finish)> work = [];
    private readonly int builders = (int)molds.FindMold<StatMold>("builders")!.CalculateValue();
    private readonly int freeSeconds = molds.GetBaseMold<PlayerMold>()!.vip_complete_base;
    private readonly HashSet<int> busy = [];
    private bool isResearching;

    /// <summary>Seconds since the account was made.</summary>
    public double Time { get; private set; }

    public int Upgrades { get; private set; }

    public int Researches { get; private set; }

    /// <summary>Seconds in which a builder stood idle because nothing could be paid.</summary>
    public double Blocked { get; private set; }

    /// <summary>The longest time without anything to start while the player was there, in seconds.</summary>
    public double LongestWait { get; private set; }

    /// <summary>Plays until then; between visits work goes on, and nothing new begins.</summary>
    public void Play(double until)
    {
        double lastAction = Time;
        while (Time < until)
        {
            bool acted = Build() | Research();
            lastAction = acted ? Time : lastAction;
            LongestWait = Math.Max(LongestWait, Time - lastAction);
            Pass(acted ? SecondsPerAction : SecondsPerMinute / 2, isBlocked: !acted && busy.Count < builders);
        }
    }

    /// <summary>Plays the first hour through, and looks in for ten minutes every three hours after that.</summary>
    public void Live(double until)
    {
        Play(Math.Min(until, FirstHour));
        while (Time < until)
        {
            Pass(SecondsBetweenVisits, isBlocked: false);
            Play(Time + SecondsOfVisit);
        }
    }

    private void Pass(double seconds, bool isBlocked)
    {
        Time += seconds;
        Blocked += isBlocked ? seconds : 0;
        city.Produce(seconds / SecondsPerMinute);
        foreach ((double until, Action finish) in work.Where(one => one.Until <= Time).ToArray())
        {
            finish();
            work.RemoveAll(one => one.Finish == finish);
        }
    }

    private bool Build()
    {
        if (busy.Count >= builders)
            return false;
        IEnumerable<(StructureMold Mold, int Place, int Level)> raised = city.Structures.Select((one, place) =>
            (one.Mold, place, one.Level + 1));
        IEnumerable<(StructureMold Mold, int Place,
            int Level)> founded = (molds.GetMolds<StructureMold>() ?? []).Where(city.IsAllowed).Select(mold => (mold, -1, 1));
        var choices = raised.Concat(founded)
            .Where(one => !busy.Contains(one.Place) && one.Mold.GetLevelAt(one.Level) is { } level && city.Meets(level.requirements)
                && city.CanPay(level.costs))
            .Where(one => IsSensible(one.Mold, one.Mold.GetLevelAt(one.Level)!.costs))
            .OrderBy(Rank).ThenBy(one => one.Mold.GetLevelAt(one.Level)!.upgrade_cost).ToArray();
        if (choices.Length == 0)
            return false;
        (StructureMold mold, int place, int next) = choices[0];
        place = place < 0 ? city.Found(mold) : place;
        city.Pay(mold.GetLevelAt(next)!.costs);
        busy.Add(place);
        Start(mold.GetLevelAt(next)!.upgrade_cost, () =>
        {
            city.Finish(place, next);
            busy.Remove(place);
            Upgrades++;
        });
        return true;
    }

    /// <summary>While the headquarters only lacks goods, the rest must not eat them up.</summary>
    private bool IsSensible(JsonGameMold choice, CostMold[]? costs)
    {
        StructureLevelMold? next = molds.FindMold<StructureMold>(Headquarters)!.GetLevelAt(city.HeadquartersLevel + 1);
        return choice.subtype == Headquarters || next == null || !city.Meets(next.requirements) || city.CanPay(next.costs)
            || (costs ?? []).All(cost => city.Store(cost.target_subtype!) * ShareToSpend >= cost.quantity);
    }

    private int Rank((StructureMold Mold, int Place, int Level) choice)
    {
        if (choice.Mold.subtype == Headquarters)
            return 0;
        RequirementMold[]? needs = molds.FindMold<StructureMold>(Headquarters)!.GetLevelAt(city.HeadquartersLevel + 1)?.requirements;
        return needs?.Any(need => need.target_subtype == choice.Mold.subtype && city.LevelOf(choice.Mold.subtype) < need.level) == true
            ? 1 : 2;
    }

    private bool Research()
    {
        if (isResearching || city.LevelOf("researchlab") == 0)
            return false;
        var choice = (molds.GetMolds<ResearchMold>() ?? [])
            .Select(mold => (Mold: mold, Next: city.ResearchLevel(mold.subtype) + 1))
            .Where(one => one.Mold.GetLevelAt(one.Next) is { } level && city.Meets(level.requirements) && city.CanPay(level.costs)
                && IsSensible(one.Mold, level.costs))
            .OrderBy(one => one.Mold.GetLevelAt(one.Next)!.upgrade_cost).FirstOrDefault();
        if (choice.Mold == null)
            return false;
        isResearching = true;
        city.Pay(choice.Mold.GetLevelAt(choice.Next)!.costs);
        Start(choice.Mold.GetLevelAt(choice.Next)!.upgrade_cost, () =>
        {
            city.Finish(choice.Mold, choice.Next);
            isResearching = false;
            Researches++;
        });
        return true;
    }

    // The last seconds of every timer may be skipped for free.
    private void Start(int seconds, Action finish) => work.Add((Time + Math.Max(0, seconds - freeSeconds), finish));
}
