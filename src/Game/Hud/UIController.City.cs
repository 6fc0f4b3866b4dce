/*
 * Gives access to widgets used in the city and turns a set of collected currencies into a
 * staggered column of messages under the main HUD.
 */
namespace Solvane.Game.Hud;

public sealed partial class UIController
{
    /// <summary>
    /// Looked up on each access, so it follows currentHUD and is null while there is none.
    /// </summary>
    public SlotSelectionPanel? slotSelectionPanel => mainHudPanel?.currentHUD?.plotPanel;
    [Wired] public WorldUIController? worldUIController;
    [Wired] public CityBuffController? cityBuffController;
    [Wired] public PlayerRewardToastController? playerRewardToastController;
    [Wired] public CollectResourceMessage? resourceCollectAllMessageTemplate;

    /// <summary>Shows one message for each currency that was collected, one below the other.</summary>
    public void DisplayMultipleResourceGain(CurrencySet collected)
    {
        if (resourceCollectAllMessageTemplate == null || mainHudPanel == null)
            return;
        int shown = 0;
        foreach (Currency currency in collected.GetCurrencies().Where(one => one.Quantity > 0))
        {
            CollectResourceMessage message = SceneObject.Clone(resourceCollectAllMessageTemplate, mainHudPanel.Transform);
            // Both values grow with the messages already shown: the third, with shown at 2, gets
            // 0.4 and -90 - 112 = -202.
            message.AnimateAll(CurrencyTypeConverter.Get(currency.subtype), currency.Quantity, 0.2f * shown, -90 - (56 * shown));
            shown++;
        }
    }
}
