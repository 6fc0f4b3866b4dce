/*
 * Checks once on Attach and then on each tick whether purchasable rewards have expired, whether
 * the periodic reward can be claimed or has changed, and whether a timezone reward has become
 * active. The last seen state of each is kept in fields, so that only a change raises an event and
 * not every tick. For periodic and timezone rewards the first look only records. Nothing is
 * checked until the timer manager has its time.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Tells when rewards that wait for a certain time can be had, and when offered ones have changed.</summary>
public sealed class PlayerRewardController : IController<Player>
{
    private const int EpicPeriod = 1;

    private readonly RefreshWindow purchasable;
    private readonly List<(TimezoneRewardMold Reward, TimezoneRewardState State)> timeZoneRewardStates = [];
    private Player? player;
    /// <summary>
    /// 0 means that no time has been recorded yet.
    /// </summary>
    private long nextPeriodicRewardTime;
    /// <summary>
    /// Stays set once the reward is available, so that this is announced a single time.
    /// </summary>
    private bool readyToClaim;

    public PlayerRewardController() => purchasable = new RefreshWindow(() => GetPlayerRewardRefreshSeconds(), Expire);

    /// <summary>
    /// Reads the same setting as MissionController, so a change of it affects the refresh of both.
    /// </summary>
    public static int GetPlayerRewardRefreshSeconds() => ServerConfigKeys.MissionRefresh.Value;

    public void Attach(Player target)
    {
        player = target;
        TimerManager.Instance()?.TickDelegate += OnSecondTick;
        OnSecondTick();
    }

    public void Detach()
    {
        TimerManager.Instance()?.TickDelegate -= OnSecondTick;
        player = null;
    }

    private void OnSecondTick()
    {
        // Without the time, the comparisons below would mean nothing.
        if (TimerManager.Instance()?.HasTime() != true)
            return;
        purchasable.Update();
        if (player == null)
            return;
        UpdatePeriodicClaim(player, TimerManager.GetServerTimeSeconds());
        if (player.timezoneRewards.Count > 0)
            UpdateTimezoneRewardClaim(player);
    }

    private void Expire()
    {
        // The rewards are renewed before the event, so that listeners already find the new ones.
        if (player != null)
            SharedPurchaseUtils.RenewRewards(player);
        SharedPlayerUtils.Raise(
            hub => hub.InvokePurchasableRewardEvent(new PurchasableRewardEventArgs(null, PurchasableRewardEventType.Expired)));
    }

    /// <summary>
    /// With a recorded time of 1000, nothing happens at 1000, and second 1001 announces the reward.
    /// When the player's time then moves to 4600, the change is announced and the wait begins
    /// again.
    /// </summary>
    private void UpdatePeriodicClaim(Player target, long now)
    {
        if (nextPeriodicRewardTime == 0)
        {
            nextPeriodicRewardTime = target.NextPeriodTime;
            // A reward that is already due at the first look is marked as ready without an event.
            readyToClaim = nextPeriodicRewardTime < now;
        }
        else if (nextPeriodicRewardTime != target.NextPeriodTime)
        {
            nextPeriodicRewardTime = target.NextPeriodTime;
            // Cleared so that the new time can be announced in its turn, on a later tick at the
            // earliest.
            readyToClaim = false;
            Raise(target, PeriodicRewardEventType.RewardChanged);
        }
        else if (!readyToClaim && nextPeriodicRewardTime < now)
        {
            readyToClaim = true;
            Raise(target, PeriodicRewardEventType.RewardAvailableToClaim);
        }
    }

    private static void Raise(Player target, PeriodicRewardEventType type) => SharedPlayerUtils.Raise(hub =>
        hub.InvokePeriodicRewardEvent(new PeriodicRewardEventArgs(type, target.NextPeriodType == EpicPeriod)));

    private void UpdateTimezoneRewardClaim(Player target)
    {
        // The first look fills the list silently. While there are no molds it stays empty and is
        // tried again on the next tick.
        if (timeZoneRewardStates.Count == 0)
        {
            timeZoneRewardStates.AddRange(
                (MoldManager.Get()?.GetMolds<TimezoneRewardMold>() ?? []).Select(one => (one, StateOf(target, one))));
            return;
        }
        for (int i = 0; i < timeZoneRewardStates.Count; i++)
        {
            var (reward, lastState) = timeZoneRewardStates[i];
            TimezoneRewardState state = StateOf(target, reward);
            if (state == lastState)
                continue;
            // Each change is recorded, but only a change to Active is announced.
            timeZoneRewardStates[i] = (reward, state);
            if (state == TimezoneRewardState.Active)
                CorePlayerEvents.Get()?.InvokeTimezoneRewardEvent(new(TimezoneRewardEventType.RewardAvailableToClaim));
        }
    }

    private static TimezoneRewardState StateOf(Player target, TimezoneRewardMold reward) =>
        TimezoneRewardUtils.GetRewardState(target, reward, out _, out _);
}
