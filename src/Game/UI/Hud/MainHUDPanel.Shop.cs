/*
 * Holds the HUD's wired premium offer widget, which may be null.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public PremiumOfferHUDPanel? premiumOfferHUDPanel;
}
