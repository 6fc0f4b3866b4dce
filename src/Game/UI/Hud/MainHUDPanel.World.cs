/*
 * Looks up world map windows and passes two HUD clicks on to hudStateManager.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public NuclearLaunchPopupPanel? nuclearSiloLaunchPanel => UIController.Window<NuclearLaunchPopupPanel>();
    /// <summary>
    /// Typed as plain WindowPanel, since the lookup is by name.
    /// </summary>
    public WindowPanel? alienReportPanel => UIController.Window("AlienReportPanel");
    public WindowPanel? bookmarkPanel => UIController.Window("BookmarkPanel");

    /// <summary>
    /// Does nothing while hudStateManager is null.
    /// </summary>
    private void OnWorldClick() => hudStateManager?.Toggle();

    private void OnRegionsClick() => hudStateManager?.ShowRegionMap();
}
