/*
 * Adds the premium offer to the widgets of the HUD's root.
 */
namespace Solvane.Game.Hud;

public sealed partial class MainHUDPanel
{
    [Wired] public PremiumOfferHUDPanel? premiumOfferHUDPanel;
}
