namespace Solvane.Game.Rewards;

/// <summary>Shows what waits for the player today: one window after the other, when no other is open.</summary>
public sealed class DailyGreeting(Component owner) : SystemEventListener(owner)
{
    /// <summary>The city is seen before anything lies over it.</summary>
    private const float SecondsOfCity = 2;

    /// <summary>Off where a program plays the game and wants the screen to itself.</summary>
    public static bool IsWanted { get; set; } = true;

    public override void Start() => Listen(GameClient.Session?.PlayerInitEvent, OnPlayerInit);

    /// <summary>Opens a window as soon as the screen is free, unless the guide is there by then.</summary>
    /// <param name="isNeeded">Asked when its turn has come.</param>
    public static void Queue<T>(Predicate<T> isNeeded)
        where T : WindowPanel => ActivityQueue.ShowActivityQueued(typeof(T), ActivityDuplicateBehaviour.Ignore, () =>
    {
        if (UIController.IsTutorialInProgress() || UIController.Window<T>() is not { } window || !isNeeded(window))
            return false;
        ActivityManager.Show(window, true);
        return true;
    });

    /// <summary>Does it once the player has had a look at the city.</summary>
    /// <param name="owner">The component that it lives with.</param>
    /// <param name="name">Of the call.</param>
    /// <param name="greet">Opens or queues a window.</param>
    /// <param name="later">Seconds that others may go first.</param>
    public static void AfterCity(Component owner, string name, Action greet, float later = 0) =>
        owner.Schedule(name, SecondsOfCity + later, greet);

    private void OnPlayerInit(object? sender, EventArgs? args) => AfterCity(Owner, nameof(DailyGreeting), Greet);

    private static void Greet()
    {
        if (!IsWanted || UIController.IsTutorialInProgress() || Player.GetCurrentPlayer() is not { dailyRewards.Count: > 0 } player
            || !player.CanOpenDailyRewardPanel())
            return;
        if (SpecialDailyRewardsPanel.IsOpen)
            Queue<SpecialDailyRewardsPanel>(_ => true);
        Queue<DailyRewardPanel>(window =>
        {
            if (!player.CanOpenDailyRewardPanel() || player.GetDailyReward() is not { } reward)
                return false;
            window.Show(reward);
            return true;
        });
        Queue<DailyRewardGuidePanel>(_ => true);
    }
}
