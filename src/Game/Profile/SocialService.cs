/*
 * Fills the account switch window from a register event and shows it as a popup or a window;
 * without an existing player or a window to fill, nothing happens.
 */
namespace Solvane.Game.Profile;

public sealed class SocialService : ISocialService
{
    public void UseRemoteCharacterOption(AccountEventRegisterArgs registerEvent, SocialLinkType socialType, bool asPopup, bool animate)
    {
        if (registerEvent.existingPlayer is not { } existing || UIController.Window<SwitchAccountWindow>() is not { } window)
            return;
        window.Init(registerEvent.currentPlayer, registerEvent.thirdPartyCode, existing, socialType);
        ActivityManager.Show(window, asPopup ? PanelType.Popup : PanelType.Window, animate);
    }
}
