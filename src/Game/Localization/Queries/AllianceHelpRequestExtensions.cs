namespace Solvane.Game.Localization;

public static class AllianceHelpRequestExtensions
{
    /// <summary>Asks the alliance to shorten a timer; false when that is not possible, or no longer.</summary>
    public static bool RequestHelp(this GameTimer? timer)
    {
        if (timer?.IsAllianceHelpAllowed() != true)
            return false;
        if (new RequestHelpTask(GameTimerUtils.GetBoostable(timer)).Execute())
            return true;
        LogUtils.LogWarning("Alliance Help Failed");
        return false;
    }

    /// <summary>Whether a player may still help: not themselves, not twice, and not once enough have helped.</summary>
    public static bool CanHelp(this AllianceHelpRequest request, Player? player, Predicate<AllianceHelp> hasHelped) =>
        player != null && request.Player != player.UniqueId && request.helpers.Count < request.Limit && !request.helpers.Exists(hasHelped);
}
