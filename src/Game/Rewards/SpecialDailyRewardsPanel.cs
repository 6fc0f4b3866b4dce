/*
 * Draws a cell for each day of a temporary objective's calendar, counts down to its end and to the
 * next day, and claims the open days. The objective's level is the number of claimed days, so open
 * days minus that level is what remains to claim. Init rebuilds the whole window from this, and
 * runs again when the data or the day changes or the wait for the next day is over. One button
 * serves both to claim and to close, as closeButtonAction decides.
 */
namespace Solvane.Game.Rewards;

/// <summary>The calendar of the season: one more day opens each day, and all that are open are claimed at once.</summary>
[LanguageKeys]
public sealed class SpecialDailyRewardsPanel : WindowPanel
{
    private const string ClaimAllRewardsText = "claim_all_rewards_text";
    private const string CloseText = "closet_text";
    private const string ComeBackIn = "comeback_in";
    private const string CalendarClosed = "calendar_closed";
    private const string GiftHeader = "news_reward_toast_header";
    private const string GiftStays = "calendar_gift_stays";

    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementDailyReward rewardTemplate = null!;
    [Wired] private Label headerText = null!;
    [Wired] private SceneObject timerContainer = null!;
    [Wired] private Label timerValue = null!;
    [Wired] private Button claimButton = null!;
    [Wired] private Label claimButtonText = null!;
    [Wired] private SceneObject nextClaimContainer = null!;
    [Wired] private Label nextClaimText = null!;

    private readonly RowList<ScrollElementDailyReward, int> components = new();
    /// <summary>
    /// EndTime as SetTimer last read it, in server seconds. With 0 no countdown is started and the
    /// season does not count as over.
    /// </summary>
    private long adventEndTime;
    /// <summary>
    /// The server second that the lower countdown runs to; 0 while there is nothing to wait for.
    /// </summary>
    private long nextClaimTime;
    /// <summary>
    /// True when no open day is left to claim. It also keeps the toast away when the window is
    /// removed.
    /// </summary>
    private bool closeButtonAction;

    public SpecialDailyRewardsPanel()
    {
        this.Listen(hub => hub.BattlePassEvent, (_, args) =>
        {
            // With a new season comes its calendar.
            if (args.EventType == BattlePassEventType.Reloaded)
                Init();
        });
        this.Listen(hub => hub.ObjectiveEvent, (_, args) =>
        {
            // The server has refused some of the days.
            if (args?.EventType == ObjectiveEventType.TakenBack)
                Init();
        });
        this.WhenDayBegins(Init);
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>Whether there is a calendar at this time.</summary>
    public static bool IsOpen => SharedObjectiveUtils.CanDisplayTempObjectives(SeasonCalendarWords.Subtype);

    private static ObjectiveMold? Calendar => MoldManager.Get()?.FindMold<ObjectiveMold>(SeasonCalendarWords.Subtype);

    /// <summary>The last second in which days are claimed; 0 where the design names none.</summary>
    private static long EndTime =>
        Calendar?.levels?[^1]?.requirements?.LastOrDefault(one => one.target_subtype == SeasonCalendarWords.ClosesAt)?.Time ?? 0;

    /// <summary>Other objectives may be temporary too.</summary>
    private static Objective? Progress => Player.GetCurrentPlayer()?.tempObjectives.Get(SeasonCalendarWords.Subtype);

    public void Init()
    {
        if (Player.GetCurrentPlayer() == null)
        {
            LogUtils.LogWarning("Player is null initializing special daily reward panel.");
            return;
        }

        ObjectiveMold? calendar = Calendar;
        if (calendar != null)
            headerText.Text = TextUtils.Capitals(LanguageContext.GetServerLanguageEntry(calendar.name));
        // Comes first because SetClaimButtonState ends in SetNextClaimTimer, which reads
        // adventEndTime.
        SetTimer();
        SpawnTempObjectiveComponents(calendar);
        SetClaimButtonState();
    }

    /// <summary>Claims the open days of a season that ends at midnight, before they are lost even for somebody who looks at them.</summary>
    public static void ClaimBeforeEnd()
    {
        if (EndTime == 0 || EndTime > CommonTimeUtils.GetMidnight())
            return;
        // With 5 days open and 3 claimed, 2 are left, and the order below names the subtype twice.
        int left = GetClaimableAmount() - GetCurrentSpecialDayIndex();
        if (left < 1)
            return;
        // One order for all: over a slow link the last of many would come too late.
        new ObjectiveCollectMultipleTask([.. Enumerable.Repeat(SeasonCalendarWords.Subtype, left)], maxObjectivesPerClaim: 0).Execute();
        // A hidden window needs no redraw here, as HandleEnabled runs Init when it is shown.
        if (UIController.Window<SpecialDailyRewardsPanel>() is { IsActiveAndEnabled: true } window)
            window.Init();
    }

    /// <summary>How many days are claimed.</summary>
    public static int GetCurrentSpecialDayIndex() => Progress?.Level ?? 0;

    /// <summary>How many days have opened until now. One without a condition neither counts nor ends the row.</summary>
    public static int GetClaimableAmount() => (Calendar?.levels ?? []).Skip(1)
        .Where(day => day?.requirements is { Length: > 0 })
        .TakeWhile(day => RequirementUtils.CheckRequirementsMet(day!.requirements))
        .Count();

    /// <summary>When the day after the claimed ones opens; 0 when there is none.</summary>
    public static long NextClaimTime() =>
        Calendar?.GetLevelAt(GetCurrentSpecialDayIndex() + 1)?.requirements?.FirstOrDefault(one =>
            one.target_subtype == SeasonCalendarWords.OpensAt)?.Time ?? 0;

    /// <summary>The calendar opens by itself no more today.</summary>
    public override void OnPanelActivityRemove()
    {
        if (IsOpen && !closeButtonAction)
            GenericToastPanel.Answer(ToastStyle.Neutral, GiftHeader, GiftStays);
    }

    protected override void HandleCreated() => claimButton.Clicked.Add(OnClaimClick);

    protected override void HandleEnabled() => Init();

    protected override void HandleDisabled()
    {
        // Both countdowns are started again by Init when the window is enabled.
        Cancel(nameof(SetCountdownTimer));
        Cancel(nameof(UpdateClaimNextTimer));
    }

    private void SetTimer()
    {
        adventEndTime = EndTime;
        if (adventEndTime == 0)
            LogUtils.LogWarning("No end time set up for advent calendar");
        else
            this.EachSecond(nameof(SetCountdownTimer), SetCountdownTimer, beginsNow: true);
    }

    private void SetCountdownTimer()
    {
        long left = adventEndTime - TimerManager.GetServerTimeSeconds();
        // The end second itself still belongs to the season: at 0 the timer shows, at -1 it is
        // hidden and stopped. SetNextClaimTimer draws the same line.
        timerContainer.SetActive(left >= 0);
        if (left >= 0)
        {
            timerValue.Text = TimeUtils.GetTimeRemaining(left);
            return;
        }

        Cancel(nameof(SetCountdownTimer));
        SetClaimButtonState();
    }

    private void SpawnTempObjectiveComponents(ObjectiveMold? calendar)
    {
        int claimed = GetCurrentSpecialDayIndex();
        // Level 0 is the state before any claim and gets no cell, so 25 levels give days 1 to 24.
        // Math.Max turns a missing calendar, which would give -1, into an empty list, and the cell
        // code then never runs.
        components.Fill(scrollView, rewardTemplate, Enumerable.Range(1, Math.Max(0, (calendar?.levels?.Length ?? 0) - 1)), (cell, day) =>
        {
            // A day without a reward gets an empty one, so that the cell has something to read.
            // With 3 claimed, days 1 to 3 show the tick and the others keep their cover.
            cell.Init((Reward)(calendar!.levels![day]!.reward ?? new RewardMold()), day, claimed, day);
            cell.UnsetSelected();
            cell.SetShut(!RequirementUtils.CheckRequirementsMet(calendar.levels[day]!.requirements));
        });
    }

    private void SetClaimButtonState()
    {
        bool canClaim = GetClaimableAmount() > GetCurrentSpecialDayIndex();
        ShowButton(canClaim ? ButtonType.GreenActive : ButtonType.SecondaryActive, canClaim ? ClaimAllRewardsText : CloseText);
        // Must be set before SetNextClaimTimer, which offers a countdown only when there is
        // nothing to claim.
        closeButtonAction = !canClaim;
        SetNextClaimTimer();
    }

    private void ShowButton(ButtonType look, string caption)
    {
        ButtonUtils.ChangeButtonType(look, claimButton);
        claimButtonText.Text = LanguageContext.GetText(caption);
    }

    private void SetNextClaimTimer()
    {
        long now = TimerManager.GetServerTimeSeconds();
        // The season may end before all days are claimed.
        bool isOver = 0 < adventEndTime && adventEndTime < now;
        // A missing next day gives 0 and one that is already open gives a past time; neither is
        // greater than now, so both end as 0.
        nextClaimTime = closeButtonAction && NextClaimTime() is var next && next > now ? next : 0;
        nextClaimContainer.SetActive(isOver || nextClaimTime > 0);
        if (nextClaimTime > 0)
        {
            this.EachSecond(nameof(UpdateClaimNextTimer), UpdateClaimNextTimer, beginsNow: true);
            return;
        }

        Cancel(nameof(UpdateClaimNextTimer));
        // Reached without a countdown. The text is set in each such case, but the container shows
        // it only if the season is over.
        nextClaimText.Text = LanguageContext.GetText(CalendarClosed);
    }

    private void UpdateClaimNextTimer()
    {
        long left = nextClaimTime - TimerManager.GetServerTimeSeconds();
        if (left >= 1)
        {
            nextClaimText.Text = LanguageContext.GetText(ComeBackIn, DailyRewardGuidePanel.GetCountdown(left));
            return;
        }

        // Cancelled before Init, which may schedule the same name for the following day;
        // cancelling afterwards would stop that new countdown.
        Cancel(nameof(UpdateClaimNextTimer));
        Init();
    }

    private void OnClaimClick()
    {
        if (closeButtonAction)
        {
            ActivityManager.Back(false);
            return;
        }

        // The number of claimed days is also the row of the next one, since rows count from 0 and
        // days from 1. With 2 claimed and 4 open, the loop runs with targets 2 and 3, which are
        // the rows of days 3 and 4.
        int target = GetCurrentSpecialDayIndex();
        for (int left = GetClaimableAmount() - target; left > 0; left--)
        {
            // The cover is wiped only for a task that Try accepts.
            if (this.Try(new ObjectiveCollectTaskSLV(SeasonCalendarWords.Subtype, target)))
                components.Rows.ElementAtOrDefault(target)?.Claim();
            target++;
        }

        // Set directly, without comparing the counts again, so the button closes the window from
        // here on. If the server takes days back, the objective event runs Init, which works the
        // state out anew.
        closeButtonAction = true;
        ShowButton(ButtonType.SecondaryActive, CloseText);
        Input.NoteRenewed(claimButton.Object);
        SetNextClaimTimer();
        SoundManager.instance?.PlayCollectRewardSFX();
    }
}
