/*
 * Turns a link type and two functions into an ISocialLinkCreator; the functions run anew on each
 * call and get that call's callbacks.
 */
namespace Solvane.Game.Accounts;

public sealed class SocialLinkCreator(SocialLinkType linkType, SocialLinkCreateDelegate createLink, SocialUnlinkCreateDelegate createUnlink)
    : ISocialLinkCreator
{
    public SocialLinker CreateSocialLinker(Action? onSuccess, Action? onError, Action? onCancelled) =>
        createLink(onSuccess, onError, onCancelled);

    public SocialUnlinker CreateSocialUnlinker(Action? onSuccess, Action? onError) => createUnlink(onSuccess, onError);

    public SocialLinkType GetLinkType() => linkType;
}
