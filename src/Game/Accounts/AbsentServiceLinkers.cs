namespace Solvane.Game.Accounts;

/// <summary>Stands where a sign-in is not part of this program, and says so.</summary>
public abstract class AbsentServiceLinker(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled)
    : SocialLinker(onSuccess, onError, onCancelled)
{
    public sealed override SocialLinkType SocialType => socialType;

    protected override void OnStart() => FailWithNotice(NotHere);
}

public sealed class GameCenterLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : AbsentServiceLinker(SocialLinkType.GameCenter, onSuccess, onError, onCancelled);
