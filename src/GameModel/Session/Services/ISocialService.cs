namespace Solvane.GameModel.Session;

public interface ISocialService
{
    /// <summary>Lets the player choose between this city and the one that has the account already.</summary>
    void UseRemoteCharacterOption(AccountEventRegisterArgs registerEvent, SocialLinkType socialType, bool asPopup, bool animate);
}
