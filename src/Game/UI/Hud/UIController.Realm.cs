/*
 * Reaches the windows for titles and for the wonder's states. Contested, secured and controlled
 * each have a window class of their own, so the caller picks the property that fits the state;
 * nothing here checks it.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public TitleDetailsPanel? titleDetailsPanel => UIController.Window<TitleDetailsPanel>();
    public WonderContestedPanel? contestedWonderPanel => UIController.Window<WonderContestedPanel>();
    public WonderSecuredPanel? securedWonderPanel => UIController.Window<WonderSecuredPanel>();
    public WonderControlledPanel? controlledWonderPanel => UIController.Window<WonderControlledPanel>();
    public WonderTitleApplicationPanel? titleApplicationPanel => UIController.Window<WonderTitleApplicationPanel>();
    public WonderStateInfoPanel? wonderStateInfoPanel => UIController.Window<WonderStateInfoPanel>();
    public WonderDefenderInfoPanel? defenderOfSolvaneInfoPanel => UIController.Window<WonderDefenderInfoPanel>();
}
