namespace Solvane.Widgets.Localization;

public static class AllianceHelpRequestExtensions
{
    /// <summary>Asks the alliance to shorten a timer; false when that is not possible, or no longer.</summary>
    /// <param name="timer">Of the work that takes too long.</param>
    /// <param name="place">Where the player asks, and is told of a refusal.</param>
    public static bool RequestHelp(this GameTimer? timer, Component place) =>
        timer?.IsAllianceHelpAllowed() == true && place.Try(new RequestHelpTask(GameTimerUtils.GetBoostable(timer)));

    /// <summary>Whether a player may still help: not themselves, not twice, and not once enough have helped.</summary>
    public static bool CanHelp(this AllianceHelpRequest request, Player? player, Predicate<AllianceHelp> hasHelped) =>
        player != null && request.Player != player.UniqueId && request.helpers.Count < request.Limit && !request.helpers.Exists(hasHelped);
}
