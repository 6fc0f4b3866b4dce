namespace Solvane.Game.Store;

/// <summary>The friends whose gifts the shard condenser brings.</summary>
[LanguageKeys]
public static class FriendUtils
{
    private const string InviteMessage = "shard_reactor_invite_message";
    private const string InviteCopied = "shard_reactor_invite_copied";

    /// <summary>Whether friends are shown as they look where they are known from; otherwise by the portraits that they have here.</summary>
    public static bool SupportsProfilePictures => FacebookLibrary.Instance.HasPictures;

    public static string GetFriendPlatformString() => SharedSocialUtils.GetSocialName(SocialLinkType.FacebookMobile);

    /// <summary>Gives the player an invitation to pass on, with the page of the game if it has one.</summary>
    public static void InviteFriends()
    {
        Application.Clipboard = $"{LanguageContext.GetText(InviteMessage)} {DeploymentSettings.Current.DownloadPage}".TrimEnd();
        Notices.Show(NotificationBoxStyle.Success, "success_text", InviteCopied);
    }

    public static void ShowSign(Image icon)
    {
        FriendSocialType type = SharedPlayerUtils.GetServiceNoErrors<IFriendsService>()?.GetFriendSocialType()
            ?? FriendSocialType.NotSupported;
        icon.Enabled = false;
        if (SocialUtils.GetSocialSpriteName(type) is { } sprite)
            SpriteResourceUtils.SetSocialSprite(sprite, icon);
    }
}
