namespace Solvane.Game.Localization;

public static class AllianceHelpRequestExtensions
{
    /// <summary>Whether a player may still help: not themselves, not twice, and not once enough have helped.</summary>
    public static bool CanHelp(this AllianceHelpRequest request, Player? player, Predicate<AllianceHelp> hasHelped) =>
        player != null && request.Player != player.UniqueId && request.helpers.Count < request.Limit && !request.helpers.Exists(hasHelped);
}
