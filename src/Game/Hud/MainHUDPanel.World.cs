/*
 * Passes clicks on to `hudStateManager`; without one they do nothing.
 */
namespace Solvane.Game.Hud;

public sealed partial class MainHUDPanel
{
    private void OnWorldClick() => hudStateManager?.Toggle();

    private void OnRegionsClick() => hudStateManager?.ShowRegionMap();
}
