namespace Solvane.Game.Accounts;

/// <summary>Stands where a sign-in is not part of this program, and says so.</summary>
[LanguageKeys]
public abstract class AbsentServiceLinker(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled)
    : SocialLinker(onSuccess, onError, onCancelled)
{
    private const string NotHere = "social_link_not_initialized";

    public sealed override SocialLinkType SocialType => socialType;

    protected override void OnStart()
    {
        Notices.Error(NotHere, SharedSocialUtils.GetSocialName(SocialType));
        OnError();
    }
}

public sealed class GooglePlayMobileLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.GooglePlayMobile, onSuccess, onError, onCancelled);

public sealed class AppleLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.Apple, onSuccess, onError, onCancelled);

public sealed class GameCenterLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.GameCenter, onSuccess, onError, onCancelled);

public sealed class AmazonLoginLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.Amazon, onSuccess, onError, onCancelled);

public sealed class SteamPCLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.Steam, onSuccess, onError, onCancelled);
