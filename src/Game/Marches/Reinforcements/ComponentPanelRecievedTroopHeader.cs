namespace Solvane.Game.Marches;

/// <summary>Who has sent troops to the player's city.</summary>
public sealed class ComponentPanelRecievedTroopHeader : StationedTroopHeader
{
    [Wired] private Button dismissButton = null!;
    [Wired] private UIRect spinner = null!;

    private readonly RequestButton request;
    private long playerId;

    public ComponentPanelRecievedTroopHeader() => request = new RequestButton(this);

    public void SetHeader(long player, List<Unit> units)
    {
        playerId = player;
        Show(units[0].NetworkOwnerName ?? Player.GetDisplayName("", player), units[0].NetworkOwnerIcon, units);
    }

    /// <summary>The row stays until the troops have left.</summary>
    private void DismissTroops()
    {
        if (!request.Ask(new DismissStationedUnitsTask(Player.GetCurrentHome(), playerId), dismissButton, spinner.Object, tell: Errors.All))
            LogUtils.LogWarning("Failed to dismiss troops - task error");
    }
}
