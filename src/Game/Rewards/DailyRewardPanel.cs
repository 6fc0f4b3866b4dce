/*
 * Shows today's reward and collects it on a click or shortly before the server's midnight,
 * whichever comes first. Show fills the window, and HandleEnabled clears the flags, offers the
 * video and starts the countdown. A watched video only sets isDoubled and shows twice the amount;
 * the doubling itself is a second collect task that OnCollectClick sends after the first. If the
 * window is already done when the video ends, OnVideoWatched sends the tasks itself.
 */
namespace Solvane.Game.Rewards;

/// <summary>The reward of the day. A video that is watched first doubles it.</summary>
[LanguageKeys]
public sealed class DailyRewardPanel : WindowPanel, IGuardedWindow
{
    private const string HeaderTag = "daily_reward_header";
    private const string VipRewardTag = "daily_reward_vip_reward_label";
    private const string WatchVideoTag = "daily_reward_watch_video_label";
    private const string RewardDoubledTag = "daily_reward_reward_doubled_label";
    private const string NoVideoAvailable = "daily_reward_no_video_available";
    private const string NoVideoSupport = "daily_reward_no_video_support";
    private const string InfoText = "info_text";
    private const string HeroXpText = "objective_component_hero_xp";

    private const int MostDaysCounted = 99;
    private const float PunchScale = 0.1f;
    private const float PunchDuration = 0.6f;

    private static readonly Colour premiumGlow = new(0.584f, 0.325f, 1);
    private static readonly Colour itemGlow = new(0.302f, 0.475f, 0.702f);

    [Wired] private Image rewardImage = null!;
    [Wired] private Image rewardGlow = null!;
    [Wired] private Label headerLabel = null!;
    [Wired] private Label dailyRewardLabel = null!;
    [Wired] private Label vipRewardLabel = null!;
    [Wired] private Label doubleRewardLabel = null!;
    [Wired] private Button watchVideoButton = null!;

    private readonly Countdown dayEnd;
    private Reward? shownReward;
    /// <summary>
    /// A second collect task is due when the player collects.
    /// </summary>
    private bool isDoubled;
    /// <summary>
    /// Tells a video that ends late that the collecting has already been done here.
    /// </summary>
    private bool isCollected;

    public DailyRewardPanel() => dayEnd = new Countdown(this, nameof(OnCollectClick));

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    public override bool DarkBlur => true;

    /// <summary>The light behind a reward: premium currency has one of its own.</summary>
    public static Colour GetGlow(Reward reward) => reward.currencies is [{ Premium: true }, ..] ? premiumGlow : itemGlow;

    /// <summary>Shows the day's reward, or after it the calendar with what comes next.</summary>
    public bool CheckEntry()
    {
        Player? player = Player.GetCurrentPlayer();
        // True lets this window open with the reward filled in; in any other case the guide has
        // been shown in its place and the answer is false.
        if (player?.CanOpenDailyRewardPanel() == true && player.GetDailyReward() is { } reward)
        {
            Show(reward);
            return true;
        }

        UIController.ShowAlone<DailyRewardGuidePanel>();
        return false;
    }

    /// <summary>Fills the window for today.</summary>
    public void Show(Reward reward)
    {
        shownReward = reward;
        // The index counts from 0, the header from 1.
        headerLabel.Text = LanguageContext.GetText(HeaderTag, (Player.GetCurrentPlayer()?.GetDailyRewardIndex() ?? 0) + 1);
        ShowReward(reward, 1);
        // The value 99 is still raised, so the stored count comes to rest at 100. Each call of
        // Show counts, not each day.
        if (StoredSettings.DaysLoggedIn.Value <= MostDaysCounted)
            StoredSettings.DaysLoggedIn.Value++;
    }

    /// <summary>
    /// Shows only the first line in the given order of kinds. The multiplier changes the text
    /// alone: one item reads as its bare name at 1 and as "2 x" and its name at 2, while hero XP
    /// keeps its quantity and shows the multiplier before it. A reward without lines leaves picture
    /// and text as they were.
    /// </summary>
    public void ShowReward(Reward reward, int multiplier)
    {
        if (RewardLines.Of(reward).Order(RewardKind.HeroXp, RewardKind.Currency, RewardKind.Item, RewardKind.Unit) is [{ } line, ..])
        {
            // Only a currency may have a large picture; otherwise the line's own sprite serves.
            string? large = line.Kind == RewardKind.Currency ? EnumUtils.GetCurrencyLargeSpriteName(line.Source!.subtype) : null;
            SpriteResourceUtils.SetBundleSprite(large ?? line.SpriteName, rewardImage);
            dailyRewardLabel.Text = Describe(line, multiplier);
            rewardGlow.Colour = GetGlow(reward);
        }

        vipRewardLabel.Text = LanguageContext.GetText(VipRewardTag,
            TextUtils.Highlight($"{Player.GetCurrentPlayer()?.GetPlayerVipNextDailyPoints() ?? 0}"));
    }

    protected override void HandleEnabled()
    {
        (isDoubled, isCollected) = (false, false);
        bool isOffered = AdManager.Instance.IsSupported;
        OfferVideo(isOffered, isOffered ? WatchVideoTag : NoVideoSupport);
        // Runs OnCollectClick five seconds before midnight, or one second from now if the window
        // opens later than that.
        DailyGreeting.AwaitLastCall(dayEnd, OnCollectClick);
    }

    /// <summary>A single thing is not counted.</summary>
    private static string Describe(RewardLine line, int multiplier) => line.Kind switch
    {
        RewardKind.HeroXp => LanguageContext.GetText(HeroXpText,
            TextUtils.Highlight($"{multiplier} x {SharedCostUtils.LargeValueFormat(line.Quantity)}")),
        _ when line.Quantity * multiplier < 2 => line.Name,
        RewardKind.Currency =>
            TextUtils.Amount(TextUtils.Highlight(SharedCostUtils.LargeValueFormat(line.Quantity * multiplier)), line.Name),
        _ => TextUtils.Highlight($"{line.Quantity * multiplier} x ") + line.Name,
    };

    private void OfferVideo(bool isOffered, string note)
    {
        watchVideoButton.Object.SetActive(isOffered);
        doubleRewardLabel.Text = LanguageContext.GetText(note);
    }

    private void OnWatchVideo()
    {
        // False from ShowVideoAd brings a notice and leaves the button in place; the last callback
        // instead removes the button and changes the note.
        if (!AdManager.Instance.ShowVideoAd(VideoPlacements.DoubleDailyReward, OnVideoWatched, () => OfferVideo(false, NoVideoAvailable)))
            Notices.Tell(InfoText, NoVideoAvailable);
    }

    private void OnVideoWatched()
    {
        // The end of the day has collected it in the meantime. Once the next one has begun, the video doubles the reward of that day.
        if (isCollected || !IsActiveAndEnabled)
        {
            // If the day's reward is still open, this task takes it and the next one doubles it,
            // two in all. If it was taken before, only the doubling below is sent.
            if (Player.GetCurrentPlayer()?.CanOpenDailyRewardPanel() == true)
                this.Try(new CollectDailyRewardTask());
            this.Try(new CollectDailyRewardTask());
            CloseAlone();
            return;
        }

        isDoubled = true;
        OfferVideo(false, RewardDoubledTag);
        // Needs Show to have run, which sets the reward. Nothing is collected yet; the text now
        // matches the two tasks that OnCollectClick will send.
        ShowReward(shownReward!, 2);
        foreach (Component one in (Component[])[rewardImage, dailyRewardLabel, doubleRewardLabel])
            one.Transform.PunchScale(new Vector3(PunchScale), PunchDuration, vibrato: 0, elasticity: 0.5f);
    }

    private void OnCollectClick()
    {
        // Both the button and the countdown lead here, so the countdown is stopped before it can
        // collect a second time.
        dayEnd.Stop();
        isCollected = true;
        // The order of the conditions matters: the first task goes out only if the reward is still
        // open, and the doubling only if Try accepted the first and the video was watched. The
        // window closes in every case.
        if (Player.GetCurrentPlayer()?.CanOpenDailyRewardPanel() == true && this.Try(new CollectDailyRewardTask()) && isDoubled)
            this.Try(new CollectDailyRewardTask());
        CloseAlone();
    }
}
