/*
 * Lays out up to 28 daily rewards as a grid of weeks and describes the selected one in a large
 * view beside its state. Init fills the cells around today's index and selects today's cell
 * through OnRewardClicked, which ends in ShowTime. The selected index is the state they share:
 * ShowTime compares it with Today to choose between claimed, collectable and still to come.
 * Opening the window or receiving a daily reward runs Init again, while a new day only renews the
 * time text.
 */
namespace Solvane.Game.Rewards;

/// <summary>Four weeks of daily rewards: which were collected, when the next one comes, and what the later ones bring.</summary>
[LanguageKeys]
public sealed class DailyRewardGuidePanel : WindowPanel
{
    private const string LogInForText = "log_in_for";
    private const string ComeBackInText = "comeback_in";
    private const string LargeClaimedText = "large_claimed";
    private const string DayCapital = "day_capital";

    private const int MaxSpawnCount = 28;
    private const int DaysPerWeek = 7;
    private const int Weeks = MaxSpawnCount / DaysPerWeek;

    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementDailyReward rewardTemplate = null!;
    [Wired] private GridLayout rewardsGrid = null!;
    [Wired] private Image largeRewardIcon = null!;
    [Wired] private Label largeDayLabel = null!;
    [Wired] private Label largeTimeLabel = null!;
    [Wired] private Label largeItemLabel = null!;
    [Wired] private Image largeItemGlow = null!;
    [Wired] private Image largeClaimedTick = null!;
    [Wired] private SceneObject collectButton = null!;

    private readonly RowList<ScrollElementDailyReward, Reward> components = new();
    /// <summary>
    /// Index into the player's whole list of rewards, not into the visible cells; -1 while nothing
    /// is selected.
    /// </summary>
    private int currentlySelectedComponentID = -1;

    public DailyRewardGuidePanel()
    {
        // A collected reward changes which cells count as past, so the whole grid is filled anew.
        // Rewards from other sources are ignored.
        this.Listen(hub => hub.PlayerRewardEvent, (_, args) =>
        {
            if (args is PlayerRewardLiteralEventArgs { rewardSource: RewardSource.DailyReward })
                Init();
        });
        this.WhenDayBegins(ShowTime);
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    private static int Today => Player.GetCurrentPlayer()?.GetDailyRewardIndex() ?? 0;

    private static bool IsReady => Player.GetCurrentPlayer()?.CanOpenDailyRewardPanel() == true;

    /// <summary>The first reward shown: the week of today if four weeks follow, else the last four.</summary>
    public static int GetSpawnStartIndex(int currentDailyRewardIndex, int dailyRewardsCount)
    {
        // Integer division rounds down to the first day of a week: index 10 gives 10 / 7 * 7 = 7.
        // An index past the end is first pulled back to the last reward.
        int start = currentDailyRewardIndex < 0 ? 0 : Math.Min(currentDailyRewardIndex, dailyRewardsCount - 1) / DaysPerWeek * DaysPerWeek;
        // Steps back by whole weeks until 28 rewards fit. With 35 rewards and index 20, start goes
        // from 14 to 7, as 7 + 28 is 35. With fewer than 28 it falls below zero, which ends the
        // loop, and the last line makes it 0.
        while (start >= 0 && start + MaxSpawnCount > dailyRewardsCount)
            start -= DaysPerWeek;
        return Math.Max(start, 0);
    }

    public void Init()
    {
        IReadOnlyList<Reward> rewards = Player.GetCurrentPlayer()?.dailyRewards ?? [];
        int today = Today;
        int index = GetSpawnStartIndex(today, rewards.Count);
        currentlySelectedComponentID = -1;
        // Skip takes the index before the first cell raises it. From then on it counts along with
        // the cells, so each one gets its place in the whole list; this needs the cells to be
        // filled in order.
        components.Fill(scrollView, rewardTemplate, rewards.Skip(index).Take(MaxSpawnCount),
            (cell, reward) => Fill(cell, reward, index++, today));
        if (components.Rows.FirstOrDefault(cell => cell.Id == today) is { } current)
            OnRewardClicked(current);
    }

    public void OnRewardClicked(ScrollElementDailyReward cell)
    {
        Reward reward = cell.Reward;
        // Only the first currency can bring a large picture; without one the cell's own picture is
        // used.
        if (reward.currencies is [{ } currency, ..] && EnumUtils.GetCurrencyLargeSpriteName(currency.subtype) is { } large)
            SpriteResourceUtils.SetBundleSprite(large, largeRewardIcon);
        else
            largeRewardIcon.Sprite = cell.Picture;
        largeDayLabel.Text = $"{LanguageContext.GetText(DayCapital)} {cell.Id + 1}";
        largeItemLabel.Text = reward.GetRewardString();
        largeItemGlow.Colour = DailyRewardPanel.GetGlow(reward);
        // Must come before the new id is stored, because it finds the old cell by that id. It also
        // precedes SetSelected, so that a click on the cell already selected leaves it selected.
        DeselectPrevious();
        cell.SetSelected();
        currentlySelectedComponentID = cell.Id;
        ShowTime();
    }

    protected override void HandleEnabled()
    {
        FitCells();
        Init();
    }

    protected override void HandleRectChanged() => FitCells();

    /// <summary>
    /// The countdown runs only while the window is open; Init starts it again on the next opening.
    /// </summary>
    protected override void HandleDisabled() => Cancel(nameof(RewardCountdown));

    private void Fill(ScrollElementDailyReward cell, Reward reward, int index, int today)
    {
        cell.Init(reward, index, today, day: index + 1);
        cell.Clicked.Add(() => OnRewardClicked(cell));
        cell.UnsetSelected();
        if (index == today)
        {
            cell.SetCurrent();
        }
        else if (index < today)
        {
            cell.SetActive();
        }
        else
        {
            cell.SetInactive();
            cell.SetFaint();
        }
    }

    private void ShowTime()
    {
        // Negative for a day gone by, 0 for today's cell, positive for a later one.
        int days = currentlySelectedComponentID - Today;
        // Stopped for every selection, or the countdown of today's cell would go on overwriting
        // the label of another.
        Cancel(nameof(RewardCountdown));
        largeClaimedTick.Object.SetActive(days < 0);
        collectButton.SetActive(days == 0 && IsReady);
        if (days == 0)
            this.EachSecond(nameof(RewardCountdown), RewardCountdown, beginsNow: true);
        // With today at index 6 and cell 9 selected, days is 3: the text says 3 while today's
        // reward is ready, and 4 once it has to be waited for.
        largeTimeLabel.Text = days switch
        {
            < 0 => LanguageContext.GetText(LargeClaimedText),
            0 => "",
            // After the reward of today, the next one comes tomorrow.
            _ => LanguageContext.GetText(LogInForText, IsReady ? days : days + 1),
        };
    }

    private void DeselectPrevious() => components.Rows.FirstOrDefault(cell => cell.Id == currentlySelectedComponentID)?.UnsetSelected();

    private void RewardCountdown()
    {
        // Asked again each second, so the button appears when the wait is over without any event.
        collectButton.SetActive(IsReady);
        largeTimeLabel.Text = IsReady
            ? ""
            : LanguageContext.GetText(ComeBackInText, GetCountdown(Player.GetCurrentPlayer()?.GetNextDailyRewardTime() ?? 0));
    }

    /// <summary>Hours, minutes and seconds; whole days are left out.</summary>
    internal static string GetCountdown(long seconds) => $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}";

    /// <summary>The cells are as large as the room for all weeks allows.</summary>
    private void FitCells()
    {
        (Vector2 room, Vector2 spacing) = (rewardsGrid.UIRect!.Rect.Size, rewardsGrid.Spacing);
        // One spacing is added to the room because seven cells have only six gaps. A width of 760
        // with spacing 10 gives 770 / 7 - 10 = 100; a height of 390 gives 400 / 4 - 10 = 90. The
        // smaller, 90, becomes both sides of the cell.
        rewardsGrid.CellSize = new Vector2(
            Math.Min(((room.X + spacing.X) / DaysPerWeek) - spacing.X, ((room.Y + spacing.Y) / Weeks) - spacing.Y));
    }

    private void OnCollectClick() => HudPlace.ToggleWindow(nameof(DailyRewardPanel));
}
