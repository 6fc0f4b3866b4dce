/*
 * Names, for each kind of account, the unlinker that takes it from the player. Most of them only
 * hand their SocialLinkType and the callbacks to SocialUnlinker, which does the work. Amazon and
 * the Facebook kinds also end the sign-in held on this device, but at different moments: Amazon
 * when the unlinking starts, Facebook when its result is handled.
 */
namespace Solvane.Game.Accounts;

public sealed class TarnwickUnlinker(Action? onSuccess, Action? onError) : SocialUnlinker(SocialLinkType.Tarnwick, onSuccess, onError);

public sealed class GooglePlayMobileUnlinker(Action? onSuccess, Action? onError)
    : SocialUnlinker(SocialLinkType.GooglePlayMobile, onSuccess, onError);

public sealed class GooglePlayPCUnlinker(Action? onSuccess, Action? onError)
    : SocialUnlinker(SocialLinkType.GooglePlayStandalone, onSuccess, onError);

public sealed class SteamPCUnlinker(Action? onSuccess, Action? onError) : SocialUnlinker(SocialLinkType.Steam, onSuccess, onError);

public sealed class AppleUnlinker(Action? onSuccess, Action? onError) : SocialUnlinker(SocialLinkType.Apple, onSuccess, onError);

public sealed class GameCenterUnlinker(Action? onSuccess, Action? onError) : SocialUnlinker(SocialLinkType.GameCenter, onSuccess, onError);

public sealed class AmazonLoginUnlinker(Action? onSuccess, Action? onError) : SocialUnlinker(SocialLinkType.Amazon, onSuccess, onError)
{
    public override void Start(Player? player)
    {
        base.Start(player);
        // Follows the base call directly and does not wait for the result of the unlinking.
        AmazonLoginManager.Instance.SignOut();
    }
}

public sealed class FacebookPCUnlinker(Action? onSuccess, Action? onError)
    : FacebookUnlinker(SocialLinkType.FacebookStandalone, onSuccess, onError);

public sealed class FacebookMobileUnlinker(Action? onSuccess, Action? onError)
    : FacebookUnlinker(SocialLinkType.FacebookMobile, onSuccess, onError);

public sealed class FacebookCloudUnlinker(Action? onSuccess, Action? onError)
    : FacebookUnlinker(SocialLinkType.FacebookCloud, onSuccess, onError);

/// <summary>Signs the player out there as well.</summary>
public abstract class FacebookUnlinker(SocialLinkType type, Action? onSuccess, Action? onError) : SocialUnlinker(type, onSuccess, onError)
{
    /// <summary>
    /// Logging out belongs to the result and not to the start, so the Facebook sign-in is kept
    /// while the request is still under way. It comes before the base call, so it is done by the
    /// time the base class handles the result.
    /// </summary>
    protected override void OnDeregisterResult(object? sender, EventArgs args)
    {
        FacebookLibrary.Instance.LogOut();
        base.OnDeregisterResult(sender, args);
    }
}
