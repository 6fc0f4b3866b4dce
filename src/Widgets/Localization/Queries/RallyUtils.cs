namespace Solvane.Widgets.Localization;

/// <summary>What the signed-in player may do about rallies.</summary>
public static class RallyUtils
{
    public static bool HasAlreadySentJoinMarch(int x, int y) => Player.GetCurrentPlayer()?.marches.Exists(march =>
        march is { Intent: MarchIntent.JoinRally, Stage: not MarchStage.Returning } && (march.DestinationX, march.DestinationY) == (x, y)) == true;

    /// <summary>Whether the rally still gathers, has room, and the player's troops are not there already.</summary>
    public static bool CanJoin(Rally rally) =>
        Player.GetCurrentPlayer() is { } player
        && rally.GetState() == Rally.RallyState.Briefing
        && rally.IsInProgress()
        && !rally.IsFull()
        && rally.GetRealmUid() == player.GetRealmUid()
        && rally.GetUnitGroup(player.UniqueId) == null
        && rally.GetSituationRoom()?.City is { } city
        && !HasAlreadySentJoinMarch(city.X, city.Y);

    public static bool HasAlliancePermission() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.AllianceRank?.permissions.Get("rally") != null;
}
