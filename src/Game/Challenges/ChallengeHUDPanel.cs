namespace Solvane.Game.Challenges;

/// <summary>
/// The button of the challenges: what runs and how long, with the player's tier, or when the next one starts. It also announces starts and
/// ends. Players without a region, or in one that is closed, do not see it.
/// </summary>
[LanguageKeys]
public sealed class ChallengeHUDPanel : Component, IHudElement
{
    private const string EventLive = "event_live";
    private const string EventStarting = "event_starts";
    private const string EventSoon = "event_soon";
    private const string Completed = "completed_text";

    /// <summary>An end is announced so long before.</summary>
    private const int EndingNotice = 3600;

    /// <summary>Points and results come without a word, too.</summary>
    private const int LongestPause = 60;

    [Wired] private Label eventNameText = null!;
    [Wired] private Label countdownTimerText = null!;
    [Wired] private Image tierIcon = null!;
    [Wired] private CountBadge rewardBadge = null!;

    private Challenge? activeChallenge;
    private Challenge? startingSoon;
    private Challenge? endingSoon;
    private RealmCache? realm;
    private bool isWanted = true;

    /// <summary>What is counted down to, how much of it is shown, and when there is more to see than that.</summary>
    private long countdownEnd;
    private long shownTime;
    private long nextLook;

    public ChallengeHUDPanel()
    {
        this.ListenAlways(hub => hub.ChallengeEvent, (_, args) => OnChallengeEvent(args));
        this.ListenAlways(hub => hub.CityEvent, (_, args) => OnCityPlaceEvent(args));
        this.WhenLanguageChanges(UpdateHUD);
    }

    void IHudElement.EnterView(HudState state)
    {
        isWanted = state is HudState.PlayerBase or HudState.WorldMap;
        CheckForRealmShutdown();
    }

    /// <summary>Hides the button where there is nothing to take part in.</summary>
    public void CheckForRealmShutdown()
    {
        Player? player = Player.GetCurrentPlayer();
        RealmCache? current = player?.realmUID.HasUniqueId() == true ? RealmCache.Get(player.GetRealmUid()) : null;
        if (current != realm)
        {
            realm?.RealmUpdateEvent.Remove(OnRealmInitialUpdate);
            realm = current;
            realm?.RealmUpdateEvent.Add(OnRealmInitialUpdate);
        }

        HudPlace.Show(Object, isWanted && player?.realmUID.HasUniqueId() == true && realm?.Realm?.Shutdown != true);
    }

    /// <summary>Shows what the lists say now.</summary>
    public void UpdateHUDChallenges()
    {
        if (Player.GetCurrentPlayer()?.NetworkChallenges is { } lists)
        {
            SharedChallengeUtils.OrderChallenges(lists.activeChallenges, isCurrent: true);
            SharedChallengeUtils.OrderChallenges(lists.futureChallenges, isCurrent: false);
        }

        UpdateHUD();
    }

    protected override void HandleEnabled()
    {
        // What has begun or ended unseen is no news any more.
        (startingSoon, endingSoon) = (null, null);
        UpdateHUDChallenges();
        this.EachSecond(nameof(Tick), Tick);
    }

    protected override void HandleDisabled() => CancelAll();

    protected override void HandleDestroyed() => realm?.RealmUpdateEvent.Remove(OnRealmInitialUpdate);

    /// <summary>Nothing but the countdown changes from one second to the next.</summary>
    private void Tick()
    {
        long now = TimerManager.GetServerTimeSeconds();
        if (now >= nextLook)
            UpdateHUD();
        else if (countdownEnd > 0)
            ShowTime(now);
    }

    private void ShowTime(long now)
    {
        long left = countdownEnd - now;
        // Whole days are counted down in minutes.
        long shown = left >= CommonTimeUtils.SecondsPerDay ? left / 60 : left;
        if (shown == shownTime)
            return;
        shownTime = shown;
        countdownTimerText.Text = left > 0 ? ChallengePanel.GetFormattedTime(left) : LanguageContext.GetText(TextUtils.nowText);
    }

    private void OnChallengeEvent(ChallengeEventArgs args)
    {
        if (args.eventType == ChallengeEventType.ContributionUpdate)
        {
            UpdateHUD();
            return;
        }

        CheckForRealmShutdown();
        UpdateHUDChallenges();
    }

    private void OnCityPlaceEvent(CityEventArgs args)
    {
        if (args.EventType is CityEventType.CityRelocated or CityEventType.CityPlacedInRealm)
            CheckForRealmShutdown();
    }

    private void OnRealmInitialUpdate(object? sender, EventArgs? args) => CheckForRealmShutdown();

    private void UpdateHUD()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // An alliance hears of its results some time after its members.
        rewardBadge.SetValue(PanelPastChallenge.CalculateRewardCount(), isCappedLow: true);
        long now = TimerManager.GetServerTimeSeconds();
        List<Challenge> active = player.NetworkChallenges?.activeChallenges ?? [];
        Challenge? next = player.NetworkChallenges?.GetUpcoming().FirstOrDefault()
            ?? player.NetworkChallenges?.futureChallenges.FirstOrDefault();
        Challenge? last = activeChallenge;
        // A challenge that is over stays in the list until the server has been asked again; others may still run.
        activeChallenge = active.Find(challenge => challenge.EndTime > now) ?? active.FirstOrDefault();
        if (activeChallenge != null)
            Show(EventLive, activeChallenge.EndTime, null, ChallengeStanding.Of(activeChallenge, player).Tier);
        else if (last != null)
            Show(EventLive, 0, Completed);
        else
            Show(EventStarting, next?.StartTime ?? 0, EventSoon);
        Announce(next, now);
        // The end of the last one is told for a moment.
        nextLook = activeChallenge == null && last != null ? now + 1 : FindNextLook(now);
    }

    /// <summary>When there is something else to tell, or soon enough.</summary>
    private long FindNextLook(long now)
    {
        long[] moments = [countdownEnd, startingSoon?.StartTime ?? 0,
            (endingSoon?.EndTime ?? 0) - EndingNotice, PanelPastChallenge.GetNextLoss()];
        return moments.Where(moment => moment > now).Append(now + LongestPause).Min();
    }

    /// <param name="label">What the time is about.</param>
    /// <param name="end">What is counted down to; 0 for nothing.</param>
    /// <param name="otherwise">What to say then.</param>
    /// <param name="tier">The player's.</param>
    private void Show(string label, long end, string? otherwise, int tier = -1)
    {
        eventNameText.Text = LanguageContext.GetText(label);
        (countdownEnd, shownTime) = (end, long.MinValue);
        if (end > 0)
            ShowTime(TimerManager.GetServerTimeSeconds());
        else
            countdownTimerText.Text = LanguageContext.GetText(otherwise!);
        if (tier >= 0)
            SpriteResourceUtils.SetEventSprite(tier, tierIcon);
        else
            SpriteResourceUtils.SetBundleSprite("hud_icon_events", tierIcon);
    }

    private void Announce(Challenge? next, long now)
    {
        // While the computer slept, they may have come and gone.
        if (startingSoon?.EndTime <= now)
            startingSoon = null;
        if (endingSoon?.EndTime <= now)
            endingSoon = null;
        if (startingSoon?.StartTime <= now)
            Tell(ref startingSoon, isUpcoming: true);
        if (next?.StartTime > now && next.UniqueId != startingSoon?.UniqueId)
        {
            startingSoon = next;
            // The device tells it even when the game is closed by then.
            DeviceReminders.Plan(PushPreferenceType.ChallengeStarting);
        }

        if (activeChallenge?.EndTime - now >= EndingNotice)
            endingSoon = activeChallenge;
        if (endingSoon?.EndTime - now <= EndingNotice)
            Tell(ref endingSoon, isUpcoming: false);
    }

    private static void Tell(ref Challenge? announced, bool isUpcoming)
    {
        Challenge challenge = announced!;
        announced = null;
        ToastAreaPanel.Show<EventStartToastPanel>(toast => toast.Init(challenge, isUpcoming));
    }
}
