namespace Solvane.Game.Marches;

/// <summary>The ally who has sent troops to the player's city.</summary>
public sealed class ComponentPanelRecievedTroopHeader : DismissibleTroopHeader
{
    private long playerId;

    public void SetHeader(long player, List<Unit> units)
    {
        playerId = player;
        Show(player, units[0].NetworkOwnerName, units[0].NetworkOwnerIcon, units);
    }

    private void DismissTroops() => Dismiss(Player.GetCurrentHome(), playerId);
}
