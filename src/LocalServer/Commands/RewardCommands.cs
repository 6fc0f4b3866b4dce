namespace Solvane.LocalServer.Commands;

public sealed class PlayerCollectDaily : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.CollectDaily;

    // Only whoever has watched a video gets the day's reward once more.
    protected override ServerReply Handle(CommandCall call, Player player) =>
        player.CanOpenDailyRewardPanel() || WatchedVideos.Use(call.Store, player, VideoPlacements.DoubleDailyReward)
        ? Do(new CollectDailyRewardTask())
        : OutOfStep("The day's reward was collected already.");
}

public sealed class PlayerCollectDailyBonus : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.CollectDailyBonus;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new CollectDailyBonusRewardTask());
}

/// <summary>Pays for a completed trial of the day.</summary>
public sealed class PlayerClaimDailyTrial : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.ClaimDailyTrial;

    protected override bool CanGoOn(Error refusal) => refusal == Error.Sync;

    // Only whoever has watched a video gets twice as much.
    protected override ServerReply Handle(CommandCall call, Player player)
    {
        bool isDouble = call.Parameters.Int(WireWords.Double, 0) != 0;
        return !isDouble || WatchedVideos.Use(call.Store, player, VideoPlacements.DailyTrialDoubler)
            ? Do(new ClaimDailyTrialTask(call.Parameters.Text(WireWords.TrialSubtype), isDouble))
            : OutOfStep("Nobody has watched a video for it.");
    }
}

/// <summary>Draws what visitors leave behind, and says when the next ones come.</summary>
public sealed class PlayerCollectPeriod : PlayerCommand
{
    private const long SecondsBetweenVisits = 4 * CommonTimeUtils.SecondsPerHour;
    private const int VisitsPerGreatOne = 6;

    public override string Path => CommandInterface.Player + WireWords.CollectPeriod;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        bool isEpic = player.NextPeriodType == (int)PeriodRewardType.Epic;
        int choices = (isEpic ? player.GetEpicPeriodRewards() : player.GetPeriodRewards())?.Count ?? 0;
        long visits = player.GetCounterQuantity(Counter.RegularPeriodRewards) + player.GetCounterQuantity(Counter.EpicPeriodAwards) + 1;
        return Do(new CollectPeriodicRewardTask(delayRewardGrant: false), () => new JsonData
        {
            [LinkWords.Result] = Luck.Dice.Next(Math.Max(1, choices)),
            [WireWords.NextPeriodTime] = call.Store.Now + SecondsBetweenVisits,
            [WireWords.NextPeriodType] = (int)((visits + 1) % VisitsPerGreatOne == 0 ? PeriodRewardType.Epic : PeriodRewardType.Regular),
        });
    }
}

/// <summary>Pays for an objective that the player has reached.</summary>
public sealed class PlayerLevelUpObjective : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.LevelUpObjective;

    /// <summary>What it asks for may have been refused while the client counted on it.</summary>
    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.ObjectiveSubtype);
        return Do(new ObjectiveCollectTaskSLV(subtype, GetReachedLevel(call, player, subtype)));
    }

    /// <summary>The next level of an objective; refuses the command when the player has not done what it asks for.</summary>
    /// <param name="call">What the player wants.</param>
    /// <param name="player">Whose objective.</param>
    /// <param name="subtype">Which one.</param>
    /// <param name="levels">How many levels are claimed at once.</param>
    internal static int GetReachedLevel(CommandCall call, Player player, string subtype, int levels = 1)
    {
        ObjectiveMold template = Known(MoldManager.Get()?.FindMold<ObjectiveMold>(subtype), "objective");
        // Who collects before the season has begun for them would find it all once more when it does.
        if (template.temporary)
            SeasonCalendar.Renew(call.Store, player, call.World.Design.SeasonStart);
        int level = ((template.temporary ? player.tempObjectives.Get(subtype) : player.GetObjective(subtype))?.Level ?? 0) + levels;
        return template.GetLevelAt(level) is { } next && RequirementUtils.CheckRequirementsMet(next.requirements)
            ? level
            : throw new RefusedException(Error.Sync, $"{subtype} has not reached level {level}.");
    }
}

/// <summary>Pays for many objectives at once.</summary>
public sealed class PlayerLevelUpObjectives : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.LevelUpObjectives;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        // An objective that is listed several times is claimed for as many levels.
        List<string> subtypes = [.. call.Parameters.Texts(WireWords.ObjectiveSubtypes)];
        foreach ((string subtype, int levels) in subtypes.CountBy(one => one))
        {
            for (int level = 1; level <= levels; level++)
                PlayerLevelUpObjective.GetReachedLevel(call, player, subtype, level);
        }

        return Do(new ObjectiveCollectMultipleTask(subtypes, maxObjectivesPerClaim: 0));
    }
}
