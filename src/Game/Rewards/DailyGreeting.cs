namespace Solvane.Game.Rewards;

/// <summary>Shows what waits for the player today: one window after the other, when no other is open.</summary>
public sealed class DailyGreeting(Component owner) : SystemEventListener(owner)
{
    /// <summary>The city is seen before anything lies over it.</summary>
    private const float SecondsOfCity = 2;

    /// <summary>So long before the server's midnight, what the day has brought and nobody has taken is collected by itself.</summary>
    private const long SecondsToSpare = 5;

    private Countdown? dayEnd;

    /// <summary>Off where a program plays the game and wants the screen to itself.</summary>
    public static bool IsWanted { get; set; } = true;

    public override void Start()
    {
        dayEnd = new Countdown(Owner, nameof(CollectLeft));
        Listen(GameClient.Session?.PlayerInitEvent, OnPlayerInit);
    }

    /// <summary>Opens a window as soon as the screen is free, unless the guide is there by then.</summary>
    /// <param name="isNeeded">Asked when its turn has come.</param>
    public static void Queue<T>(Predicate<T> isNeeded)
        where T : WindowPanel =>
        UIController.ShowWhenFree<T>(isNeeded: window => !UIController.IsTutorialInProgress() && isNeeded(window));

    /// <summary>Does it once the player has had a look at the city.</summary>
    /// <param name="owner">The component that it lives with.</param>
    /// <param name="name">Of the call.</param>
    /// <param name="greet">Opens or queues a window.</param>
    /// <param name="later">Seconds that others may go first.</param>
    public static void AfterCity(Component owner, string name, Action greet, float later = 0) =>
        owner.Schedule(name, SecondsOfCity + later, greet);

    /// <summary>Collects what still lies there as the day ends.</summary>
    /// <param name="dayEnd">Goes by the server's clock, however slowly the device counts.</param>
    /// <param name="collect">Called once.</param>
    /// <param name="secondsToSpare">Before midnight; fewer for what the others may still complete.</param>
    public static void AwaitLastCall(Countdown dayEnd, Action collect, long secondsToSpare = SecondsToSpare)
    {
        long lastCall = Math.Max(TimerManager.GetServerTimeSeconds() + 1, CommonTimeUtils.GetMidnight() - secondsToSpare);
        dayEnd.Until(() => lastCall, text: null, () => BaseTask.GiveUnattended(collect));
    }

    private void OnPlayerInit(object? sender, EventArgs? args) => AfterCity(Owner, nameof(DailyGreeting), Greet);

    private void Greet()
    {
        if (!IsWanted || UIController.IsTutorialInProgress() || Player.GetCurrentPlayer() is not { dailyRewards.Count: > 0 } player
            || !player.CanOpenDailyRewardPanel())
            return;
        // The season may end before its turn comes.
        Queue<SpecialDailyRewardsPanel>(_ => SpecialDailyRewardsPanel.IsOpen);
        Queue<DailyRewardPanel>(window =>
        {
            if (!player.CanOpenDailyRewardPanel() || player.GetDailyReward() is not { } reward)
                return false;
            window.Show(reward);
            return true;
        });
        Queue<DailyRewardGuidePanel>(_ => true);
        AwaitLastCall(dayEnd!, CollectLeft);
    }

    /// <summary>The day's reward still waits behind another window, and a missed day would end the row of days.</summary>
    private static void CollectLeft()
    {
        // The player may have taken it without waiting for its turn.
        if (ActivityQueue.GetQueue()?.ContainsKey(typeof(DailyRewardPanel)) == true
            && Player.GetCurrentPlayer()?.CanOpenDailyRewardPanel() == true)
            new CollectDailyRewardTask().Execute();
    }
}
