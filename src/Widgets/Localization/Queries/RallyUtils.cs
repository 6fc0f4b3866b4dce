namespace Solvane.Widgets.Localization;

/// <summary>What the signed-in player may do about rallies.</summary>
public static class RallyUtils
{
    public static bool HasAlreadySentJoinMarch(int x, int y) => Player.GetCurrentPlayer()?.marches.Exists(march =>
        march is { Intent: MarchIntent.JoinRally, Stage: not MarchStage.Returning } && (march.DestinationX, march.DestinationY) == (x, y)) == true;

    public static bool HasAlliancePermission() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.AllianceRank?.permissions.Get("rally") != null;
}
