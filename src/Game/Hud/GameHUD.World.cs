/*
 * Passes clicks on to hudStateManager; without one, nothing happens.
 */
namespace Solvane.Game.Hud;

public sealed partial class GameHUD
{
    private void OnWorldClick() => hudStateManager?.Toggle();

    private void OnRegionsClick() => hudStateManager?.ShowRegionMap();
}
