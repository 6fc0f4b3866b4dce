namespace Solvane.GameModel.Rules;

/// <summary>Daily rewards that wait during some hours of the player's own day.</summary>
public static class TimezoneRewardUtils
{
    private const long Day = CommonTimeUtils.SecondsPerDay;

    /// <param name="player">Whose day counts.</param>
    /// <param name="reward">The reward's document.</param>
    /// <param name="startTimeServer">When the window opens or opened, in server time.</param>
    /// <param name="endTimeServer">When it closes.</param>
    public static TimezoneRewardState GetRewardState(
        Player player, TimezoneRewardMold reward, out long startTimeServer, out long endTimeServer)
    {
        (startTimeServer, endTimeServer) = (0, 0);
        if (reward.start_time == 0 || reward.end_time == 0)
            return TimezoneRewardState.Unavailable;
        long claimed = player.timezoneRewards.Get(reward.subtype)?.LastClaimedTime ?? 0;
        return GetRewardState(
            player.LastTimezoneChange,
            player.TimezoneOffset,
            reward.start_time,
            reward.end_time,
            claimed,
            out startTimeServer,
            out endTimeServer);
    }

    public static TimezoneRewardState GetRewardState(
        long lastTimezoneChange,
        int timeZoneOffset,
        int startTime,
        int endTime,
        long lastClaimedTime,
        out long startTimeServer,
        out long endTimeServer)
    {
        long now = TimerManager.GetServerTimeSeconds();
        long localMidnight = now - ((now + timeZoneOffset) % Day);
        long start = localMidnight + startTime;
        long end = localMidnight + endTime;
        bool isClaimed = lastClaimedTime >= start;

        TimezoneRewardState state = now < start ? TimezoneRewardState.Future
            : isClaimed ? TimezoneRewardState.Claimed
            : now < end ? TimezoneRewardState.Active
            : TimezoneRewardState.Expired;
        if (state is TimezoneRewardState.Claimed or TimezoneRewardState.Expired)
            (start, end) = (start + Day, end + Day);

        // Moving to another time zone must not bring the same reward twice a day.
        long unlocked = lastTimezoneChange + Day - timeZoneOffset;
        if (unlocked >= end)
        {
            (start, end) = (start + Day, end + Day);
            state = TimezoneRewardState.Future;
        }
        else if (unlocked > start)
        {
            start = unlocked;
        }
        (startTimeServer, endTimeServer) = (start, end);
        return state;
    }
}
