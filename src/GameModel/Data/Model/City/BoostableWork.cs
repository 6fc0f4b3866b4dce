namespace Solvane.GameModel.Data;

/// <summary>What all timed work has in common that speed-ups and allies shorten.</summary>
internal static class BoostableWork
{
    /// <summary>Shortens the work, or logs why it cannot be.</summary>
    public static bool TryBoost(this IBoost work, long seconds, string whenIdle, string whenForbidden)
    {
        GameTimer? timer = work.GetTimer();
        if (timer?.IsBoostingAllowed() != true)
        {
            LogUtils.LogWarning(timer == null ? whenIdle : whenForbidden);
            return false;
        }
        timer.Boost(seconds);
        return true;
    }

    /// <summary>Allies are asked once for each run.</summary>
    public static bool MayAskForHelp(bool allowed, long requestId) => allowed && requestId == -1;

    /// <param name="work">What is not to be helped with any more.</param>
    /// <param name="player">Whose allies were asked.</param>
    public static void ClearHelpRequest(this IBoost work, Player? player)
    {
        if (work.HelpRequestId < 0)
            return;
        long request = work.HelpRequestId;
        work.HelpRequestId = -1;
        work.GetTimer()?.WithdrawAllianceHelp();
        if (player?.NetworkAlliance is not { } alliance)
            return;
        player.RemoveHelpRequest(request);
        SharedPlayerUtils.Raise(
            hub => hub.InvokeAllianceEvent(new AllianceNumberEventArgs(alliance, AllianceEventType.HelpRemove, request)));
    }

    /// <summary>The seconds of help at a level; those beyond the table get its last entry.</summary>
    public static long GetHelpBand(long[] bands, int level, string whenBeyond)
    {
        if (level >= bands.Length)
            LogUtils.LogError(whenBeyond);
        return bands[Math.Clamp(level, 0, bands.Length - 1)];
    }
}
