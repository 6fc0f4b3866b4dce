namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the missions that are offered now.</summary>
public sealed class MissionRefreshTask() : PlayerReloadTask("missions")
{
    /// <summary>
    /// A new list is on its way, asked for or bought with an item. The server knows missions by their places in it, so none can be named until
    /// it is here.
    /// </summary>
    public static bool IsListUnknown => GameClient.GetManager()?.GetNetworkHandler()?.CommandHandler.ContainsCommand(one =>
        one.Command is CommandInterface.Player + WireWords.Load or CommandInterface.Player + WireWords.Item
        && one.Params.Contains("missions", StringComparison.Ordinal)) == true;

    protected override void Replace(Player player, JsonData? result)
    {
        if (this.GetList<Mission, MissionMold>(result.Get("missions")) is { } missions)
            player.SetMissions(missions);
    }
}
