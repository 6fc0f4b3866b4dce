/*
 * Draws one level of an objective with its progress, its rewards and either a collect or a help
 * button. CreateMissionExpanded must run first, as it stores the objective and level that the
 * other members read. Events on structures, research, the hero and matching counters then call
 * FollowWork, which renews the help button and the progress. ShowProgress prefers a countdown of
 * running work over a plain count, and both use the same bar and label.
 */
namespace Solvane.Game.Missions;

/// <summary>A level of an objective: how far it is, what it brings, and a button that claims it or leads to where it is met.</summary>
public sealed class ComponentMissionExpanded : Component, IFoldingRow
{
    private const string PowerSprite = "icon_reward_power";

    private static readonly Dictionary<ObjectiveCategoryType, string> pictures = new()
    {
        [ObjectiveCategoryType.Structure] = "icon_build",
        [ObjectiveCategoryType.Research] = "icon_research",
        [ObjectiveCategoryType.Troops] = "icon_troops",
        [ObjectiveCategoryType.Defences] = "icon_defenses",
        [ObjectiveCategoryType.Hero] = "icon_hero",
        [ObjectiveCategoryType.Key] = "icon_target",
    };

    [Wired] public Button collectButton = null!;
    [Wired] private Image objectiveImage = null!;
    [Wired] private Label objectiveHeaderText = null!;
    [Wired] private ObjectiveHelpButton helpButton = null!;
    [Wired] private Slider progressBar = null!;
    [Wired] private Label progressLabel = null!;
    [Wired] private RewardFold rewards = null!;

    /// <summary>The button that leads to the goal.</summary>
    [Wired] private ButtonType helpLook = ButtonType.SecondaryActive;

    private readonly Countdown countdown;
    private Objective? objective;
    private int level;

    public ComponentMissionExpanded()
    {
        // What is under way can be ended for nothing when little time is left.
        countdown = new Countdown(this) { Ticked = () => helpButton.Refresh() };
        this.Follow(hub => hub.StructureEvent, FollowWork);
        this.Follow(hub => hub.ResearchEvent, FollowWork);
        this.WhenHeroChanges(FollowWork);
        // Counters change for many reasons, so just those that this level asks for lead to a
        // redraw. Comparing with true also covers a row that has no objective yet.
        this.Follow(
            () => CorePlayerEvents.Get()?.CounterEvent, FollowWork,
            args => objective?.GetLevelAt(level)?.requirements.Exists(one => one.TargetSubtype == args.counter.subtype) == true);
    }

    /// <summary>
    /// The level is part of the value, so that two levels of one objective are told apart when
    /// folding is remembered. HashCode is seeded anew for each process, so the value must not be
    /// stored beyond a run.
    /// </summary>
    long IFoldingRow.Owner => HashCode.Combine(objective!.subtype, level);

    bool IFoldingRow.IsUnfolded
    {
        get => rewards.IsUnfolded;
        set => rewards.Unfold(value);
    }

    public Objective GetObjective() => objective!;

    public int GetLevel() => level;

    public void CreateMissionExpanded(Objective shown, int missionLevel)
    {
        (objective, level) = (shown, missionLevel);
        ObjectiveLevel? goal = shown.GetLevelAt(missionLevel);
        ObjectiveCategoryType category = ObjectiveCategoryTypeConverter.Get(shown.Category?.subtype);
        objectiveHeaderText.Text = shown.GetTitle(missionLevel);
        // A category without an entry in the table leaves the image as it was.
        if (pictures.TryGetValue(category, out string? picture))
            SpriteResourceUtils.SetBundleSprite(picture, objectiveImage);

        // A level that is not found counts as incomplete, so the help button shows and not the
        // collect button.
        bool isComplete = goal?.IsComplete() == true;
        collectButton.Object.SetActive(isComplete);
        helpButton.Object.SetActive(!isComplete);
        helpButton.Init(shown, missionLevel, helpLook);
        rewards.Init(FindRewards());
        ShowProgress(category, goal);
    }

    /// <summary>
    /// The work that leads to the goal has begun or ended, or some of what counts is done. What the player has unfolded stays so.
    /// </summary>
    private void FollowWork()
    {
        // A completed level is left as it stands; the switch between the help and collect buttons
        // happens in CreateMissionExpanded.
        if (objective?.GetLevelAt(level) is not { } goal || goal.IsComplete())
            return;
        helpButton.Init(objective, level, helpLook);
        ShowProgress(ObjectiveCategoryTypeConverter.Get(objective.Category?.subtype), goal);
    }

    private void ShowProgress(ObjectiveCategoryType category, ObjectiveLevel? goal)
    {
        // Stopped first, or an earlier countdown would go on writing to the bar and label that the
        // count below uses.
        countdown.Stop();
        IBoost? work = MissionUtils.FindWork(category, level, goal?.requirements ?? []);
        (long current, long target) = GetCount(category, goal);
        // A target of 1 has no steps worth showing, so without running work the bar is hidden.
        progressBar.Object.SetActive(work != null || target > 1);
        if (work != null)
        {
            // The timer is read through functions at each use, so a changed duration is followed,
            // and a timer that is gone gives 0.
            countdown.Start(() => work.GetTimer()?.GetTimeRemaining() ?? 0, () => work.GetTimer()?.GetDuration() ?? 0,
                progressLabel, progressBar);
        }
        else if (target > 1)
        {
            // The helper takes the whole and what is left, as for a timer: 4 of 10 is passed as 10
            // and 6.
            progressBar.SetSilently(EngineUtils.UpdateProgressSlider(target, target - current));
            progressLabel.Text = $"{TextUtils.DisplayShortenedValue(current)}/{TextUtils.DisplayShortenedValue(target)}";
        }
    }

    /// <summary>What has been done of what the level counts; nothing for one that counts nothing.</summary>
    private static (long Current, long Target) GetCount(ObjectiveCategoryType category, ObjectiveLevel? goal)
    {
        // Requires a quantity above 1 and a named counter. Anything else, or no player, gives (0,
        // 0), which ShowProgress takes as no count.
        if (goal?.requirements.Get("counter") is not { Quantity: > 1, TargetSubtype: { } counter } asked
            || Player.GetCurrentPlayer() is not { } player)
            return default;
        (long current, long target) = (player.GetCounterQuantity(counter), asked.Quantity);
        // A hero begins at level 1, so the first level-up makes it 2.
        if (category == ObjectiveCategoryType.Hero)
            (current, target) = (current + (HeroContext.Shown == null ? 0 : 1), target + 1);
        // Capped so that 12 of 10 shows as 10 of 10 and what is left does not fall below 0. For a
        // hero, 2 level-ups of 4 asked become 3 of 5 by the shift above.
        return (Math.Min(current, target), target);
    }

    private IEnumerable<MissionReward> FindRewards()
    {
        // A currency repeats its short quantity as the longer text, while other kinds give their
        // name there too.
        foreach (RewardLine line in RewardLines.Of(objective!.CalculateReward(level))
            .Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item))
            yield return new(line.SpriteName, line.ShortQuantity,
                line.Kind == RewardKind.Currency ? line.ShortQuantity : line.NameAndQuantity, line.Details);
        // Power is not among the reward lines, so it is added last, and just when the level brings
        // some.
        if (objective.GetPowerGain(level) is > 0 and var power)
            yield return new(PowerSprite, TextUtils.DisplayShortenedValue(power), TextUtils.DisplayShortenedValue(power), null);
    }

    /// <summary>
    /// Sends the subtype and level to claim, and leaves the row itself unchanged.
    /// </summary>
    private void MissionCollectOnClick() => this.Try(new ObjectiveCollectTaskSLV(objective!.subtype, level));
}
