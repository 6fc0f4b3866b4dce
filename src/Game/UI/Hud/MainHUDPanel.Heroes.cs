/*
 * Looks up the windows for heroes and their gear anew on each read, with null as a possible
 * answer.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public HeroPanel? heroPanel => UIController.Window<HeroPanel>();
    /// <summary>
    /// Found by its name as text, so the compiler won't notice if the two stop matching.
    /// </summary>
    public WindowPanel? containmentPanel => UIController.Window("ContainmentPanel");
    public HeroLevelUpPanel? heroLevelUpPanel => UIController.Window<HeroLevelUpPanel>();
    public ViewGearPanel? viewGearPanel => UIController.Window<ViewGearPanel>();
    public HeroArmoryPanelController? heroArmoryPanel => UIController.Window<HeroArmoryPanelController>();
}
