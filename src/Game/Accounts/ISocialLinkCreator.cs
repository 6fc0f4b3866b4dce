/*
 * Lets SocialLinkFactory find a kind of account by GetLinkType and make its linker or unlinker
 * without knowing the classes; the delegates give the shape of the functions that make them.
 */
namespace Solvane.Game.Accounts;

public delegate SocialLinker SocialLinkCreateDelegate(Action? onSuccess, Action? onError, Action? onCancelled);

public delegate SocialUnlinker SocialUnlinkCreateDelegate(Action? onSuccess, Action? onError);

/// <summary>Knows how one kind of account is linked and unlinked.</summary>
public interface ISocialLinkCreator
{
    SocialLinker CreateSocialLinker(Action? onSuccess, Action? onError, Action? onCancelled);

    SocialUnlinker CreateSocialUnlinker(Action? onSuccess, Action? onError);

    SocialLinkType GetLinkType();
}
