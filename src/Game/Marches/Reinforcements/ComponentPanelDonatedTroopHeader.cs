/*
 * Shows troops the player has stationed in another player's city and lets them be recalled.
 * SetHeader draws what is known at once, and ShowCity adds the city when its owner is loaded.
 */
namespace Solvane.Game.Marches;

/// <summary>Whose city the player's troops defend.</summary>
public sealed class ComponentPanelDonatedTroopHeader : StationedTroopHeader
{
    [Wired] private Label locationData = null!;

    private StationedUnits troops = null!;

    public void SetHeader(StationedUnits stationed)
    {
        // Stored first, as ShowCity and RecallTroops read the coordinates from it.
        troops = stationed;
        Show(stationed.PlayerUid, stationed.GetDisplayName(), stationed.NetworkPlayerIcon, stationed.units);
        // Removes an earlier city's text, which would otherwise stay if the host or city is not
        // found.
        locationData.Text = "";
        if (Player.GetContainer(stationed.PlayerUid) is { } host)
            this.Await(host.Player, ShowCity);
    }

    private void ShowCity(Player? host)
    {
        if (host?.GetCity(troops.X, troops.Y) is { } city)
            locationData.Text = $"<color=white>{PlayerTexts.GetName(city)}</color> {TextUtils.Tile(troops.X, troops.Y)}";
    }

    private void RecallTroops()
    {
        if (this.Try(new RecallStationedUnitsTask(Player.GetCurrentHome(), troops.X, troops.Y, troops.PlayerUid)))
            Object.GetInParents<SecurityStationPanel>()?.UpdatePanelInfo();
        else
            LogUtils.LogWarning("Failed to recall troops - task error");
    }
}
