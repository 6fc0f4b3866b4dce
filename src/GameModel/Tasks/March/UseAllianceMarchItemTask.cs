namespace Solvane.GameModel.Tasks;

/// <summary>Speeds up a rally of the player's alliance, whoever leads it.</summary>
/// <param name="itemSubtype">The speed-up.</param>
/// <param name="marchId">The rally's march.</param>
/// <param name="location">Where the player did it.</param>
/// <param name="targetUid">Who leads the rally.</param>
public sealed class UseAllianceMarchItemTask(string itemSubtype, long marchId, ActionLocation location, long targetUid)
    : UseMarchItemTask(itemSubtype, marchId, location)
{
    public static bool ValidateAllianceMarchItem(string itemSubtype) => itemSubtype is "rally_25_percent_boost" or "rally_50_percent_boost";

    /// <summary>The march of a rally that has left. Every player numbers marches from 1, so the leader counts too.</summary>
    public static March? GetAllianceRallyMarch(Player player, long marchId, long leaderUid) =>
        player.Controller?.GetRallyCache()?.GetRallies()?.Find(one =>
            one.GetMarch()?.Id == marchId && one.GetOwnerUid() == leaderUid)?.GetMarch();

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        march = GetAllianceRallyMarch(player, marchId, targetUid);
        return march is { Intent: MarchIntent.Rally, Stage: MarchStage.Marching or MarchStage.Returning }
            && march.AllianceUid == player.GetAllianceUid()
            && ValidateAllianceMarchItem(itemSubtype)
            && player.Inventory.HasItem(itemSubtype);
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.ItemMarch)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.MarchId, marchId)
        .Add(WireWords.TargetUid, targetUid)
        .Recoverable()
        .Build();
}
