/*
 * Main VIP window: status and time left, points, daily reward, and a scrolling row of level signs
 * under a progress bar. UpdateVIPUI redraws all of that when the window is enabled, at VIP events,
 * at the start of a day and when the VIP time ends. SnapScrollView then brings the player's level
 * into sight, and ScrollTo, which the arrows use too, keeps the row aligned to whole signs. Taps
 * lead on to the windows for points, time or a single level.
 */
namespace Solvane.Game.CityPanels;

/// <summary>The player's VIP level and time, the way to more of both, and what each level brings.</summary>
[LanguageKeys]
public sealed class VipPanel : WindowPanel
{
    private const string VipStatusString = "vip_vip_status";
    private const string VipActiveString = "vip_vip_active";
    private const string AddTimeString = "vip_add_time";
    private const string ActivateVipString = "vip_activate_vip";
    private const string ExpiredString = "vip_expired";
    private const float ArrowStep = 0.25f;

    [Wired] private Label vipLevel = null!;
    [Wired] private Image vipLevelGlow = null!;
    [Wired] private Image vipIcon = null!;
    [Wired] private Label vipStatus = null!;
    [Wired] private Label vipTimeRemaining = null!;
    [Wired] private Label addVipTimeText = null!;
    [Wired] private Label currentVipPoints = null!;
    [Wired] private Button vipAddPointsButton = null!;
    [Wired] private Label vipLoginStreak = null!;
    [Wired] private Label nextDailyRewardQuantity = null!;
    [Wired] private VipIcon vipIconTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView iconScrollView = null!;
    [Wired] private Slider vipProgressSlider = null!;
    [Wired] private Button leftArrowButton = null!;
    [Wired] private Button rightArrowButton = null!;

    private readonly RowList<VipIcon, int> icons = new();
    private readonly Countdown countdown;
    private int seenLevel;

    public VipPanel()
    {
        countdown = new Countdown(this, "PopulateVipTimeRemaining");
        this.Follow(hub => hub.VipEvent, UpdateVIPUI);
        // A day without its reward ends the row of days.
        this.WhenDayBegins(UpdateVIPUI);
    }

    /// <summary>Shows what a level brings.</summary>
    public static void OnVipIconClick(int level) =>
        UIController.Show<VipLevelInfoPanel>(window => window.PopulatePanel(level), PanelType.Popup);

    /// <summary>
    /// How far the bar over the levels reaches: to the middle of the sign of the level that is reached, and on towards the next one.
    /// </summary>
    public static float CalculateVipSliderValue(Player player)
    {
        // Leaves early, so the progress towards a next level is not asked for when there is none.
        if (player.IsAtMaxVipLevel())
            return 1;
        // One sign's part of the bar. There is one sign fewer than there are levels, as
        // UpdateVIPUI makes none for level 0: 11 levels give 10 signs and a step of 0.1.
        float step = 1f / (player.GetVipLevels().Count - 1);
        // Half a sign is taken off to land on its middle. With a step of 0.1, level 4 without
        // progress gives 3.5 * 0.1 = 0.35; with a share of 0.5 it gives 0.4, halfway to the middle
        // of sign 5 at 0.45.
        return (player.GetDisplayVipLevel() - 0.5f + VipProgress.Of(player).Share) * step;
    }

    protected override void HandleCreated() => iconScrollView.Changed.Add(_ => ShowArrows());

    protected override void HandleStarted() => UIController.GetUIController()?.Explain(ExplainedFeature.Vip);

    protected override void HandleEnabled()
    {
        // Has to come before the routine, since this makes the signs that ScrollTo counts.
        UpdateVIPUI();
        StartRoutine(SnapScrollView());
    }

    private void UpdateVIPUI()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        bool isActive = player.IsVipActive();
        vipLevel.Text = $"{player.GetDisplayVipLevel()}";
        vipLevelGlow.Object.SetActive(isActive);
        vipIcon.Colour = isActive ? Colour.White : TextUtils.inactiveColor;
        vipStatus.Text = LanguageContext.GetText(isActive ? VipActiveString : VipStatusString);
        vipStatus.Colour = isActive ? TextUtils.orangeColor : TextUtils.inactiveColor;
        addVipTimeText.Text = LanguageContext.GetText(isActive ? AddTimeString : ActivateVipString);
        // The text for expired VIP goes in first and the countdown replaces it while VIP is
        // active. When the time ends, onEnd runs this method again, which then takes the other
        // branch.
        vipTimeRemaining.Text = LanguageContext.GetText(ExpiredString);
        if (isActive)
            countdown.Until(() => player.VipExpireTime, vipTimeRemaining, onEnd: UpdateVIPUI);
        else
            countdown.Stop();

        currentVipPoints.Text = TextUtils.DisplayShortenedValue(player.VipPoints);
        vipAddPointsButton.Interactable = !player.IsAtMaxVipLevel();
        OffNote.Set(vipAddPointsButton, LanguageContext.GetText("highest_level_reached"));
        vipLoginStreak.Text = $"{player.GetDailyRewardStreak()}";
        nextDailyRewardQuantity.Text = $"+{player.GetPlayerVipNextDailyPoints()}";

        vipProgressSlider.SetSilently(CalculateVipSliderValue(player));
        // The signs are made once and later only marked anew. With 11 levels they carry 1 to 10.
        // Math.Max keeps the count from going below zero when there are no levels, as
        // Enumerable.Range would throw; the row then stays empty and the next update tries again.
        if (icons.Rows.Count == 0)
            icons.Fill(scrollView, vipIconTemplate,
                Enumerable.Range(1, Math.Max(player.GetVipLevels().Count - 1, 0)), (icon, level) => icon.Init(level));
        foreach (VipIcon icon in icons.Rows)
            icon.SetAchieved(icon.Level <= player.GetDisplayVipLevel());
    }

    /// <summary>Begins where the player is. The levels have to have their places by then.</summary>
    private IEnumerator<Wait> SnapScrollView()
    {
        yield return Wait.EndOfFrame;
        if (Player.GetCurrentPlayer() is not { } player)
            yield break;
        int level = player.GetDisplayVipLevel();
        // Spreads the signs from 0 to 1: with 11 levels, level 1 gives 0, level 4 gives 3/9 and
        // level 10 gives 1. The branch for levels below 2 also avoids a division by zero when
        // there are just two levels.
        float place = level < 2 ? 0 : (level - 1f) / (player.GetVipLevels().Count - 2);
        ScrollTo(place);
        // Whoever comes back from another window finds the levels where they were, unless they have reached a new one there.
        yield return Wait.EndOfFrame;
        if (level != seenLevel)
            ScrollTo(place);
        seenLevel = level;
        ShowArrows();
    }

    private void ShowArrows()
    {
        // The small margins let a position that is a rounding error away from an end count as that
        // end, so 0.9995 already turns the right arrow off.
        leftArrowButton.Interactable = iconScrollView.HorizontalNormalizedPosition > 0.001f;
        rightArrowButton.Interactable = iconScrollView.HorizontalNormalizedPosition < 0.999f;
    }

    private void ClickLeft() => Scroll(-ArrowStep);

    private void ClickRight() => Scroll(ArrowStep);

    /// <summary>
    /// The sum may leave the range from 0 to 1; ScrollTo clamps it.
    /// </summary>
    private void Scroll(float distance) => ScrollTo(iconScrollView.HorizontalNormalizedPosition + distance);

    /// <summary>Goes to where the first level in sight is a whole one.</summary>
    private void ScrollTo(float position)
    {
        float room = iconScrollView.Viewport!.Rect.Width;
        // How many signs do not fit into view. With 10 signs, a viewport of 500 and a row of 1000
        // it is 10 * (1 - 0.5) = 5.
        float hiddenLevels = MathF.Round(icons.Rows.Count * (1 - (room / scrollView.Rect.Width)));
        iconScrollView.StopMovement();
        // Rounds to a whole number of signs passed: with 5 hidden, 0.33 becomes 1.65, then 2, and
        // so 0.4. If all signs fit, the position is 0 and nothing is divided by zero.
        iconScrollView.HorizontalNormalizedPosition =
            hiddenLevels > 0 ? Math.Clamp(MathF.Round(position * hiddenLevels) / hiddenLevels, 0, 1) : 0;
        ShowArrows();
    }

    private void OnVipBuyPointsClick() => UIController.Show<VipBuyPointsPanel>();

    private void OnVipBuyTimeClick() => UIController.Show<VipBuyTimePanel>();
}
