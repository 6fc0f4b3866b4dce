/*
 * Holds the HUD's wired city parts; all are nullable, so check them before use.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public CurrencyPanel? premiumCurrencyHUDPanel;
    [Wired] public Component? cityShieldHUDPanel;
    [Wired] public FloatingMessagePanelController? floatingMessagePanelController;
    [Wired] public WindowPanel? buffPanel;
    [Wired] public UIRect? eventHUDPanel;
}
