namespace Solvane.Game.Accounts;

/// <summary>Its button says in full what it does, as the owner of this kind of account wants it.</summary>
[LanguageKeys]
public sealed class AppleAccountLinkElement : AccountLinkElement
{
    private const string ConnectDescriptionText = "social_link_connect_description";
    private const string DisconnectDescriptionText = "social_link_disconnect_description";

    private static string Name => SharedSocialUtils.GetSocialName(SocialLinkType.Apple);

    protected override void OnAccountConnected() => ShowState(true, LanguageContext.GetText(DisconnectDescriptionText, Name));

    protected override void OnAccountDisconnected() => ShowState(false, LanguageContext.GetText(ConnectDescriptionText, Name));
}
