namespace Solvane.Game.Accounts;

/// <summary>Tells the player when a linked account has been taken along to another city, on another device.</summary>
[LanguageKeys]
public sealed class AccountEventListener(Component owner) : SystemEventListener(owner)
{
    private const string Title = "account_link_success";
    private const string Moved = "social_link_moved";

    public override void Start() => Listen(CoreGameSession.Current?.NetProcessor.OtherEvents, OnPushed);

    /// <summary>An account without an id is one that is no longer the player's.</summary>
    private static void OnPushed(object? sender, AbstractNetworkEvent args)
    {
        if (args is not NetworkPlayerThirdPartyEvent { id: null or "" } moved
            || Player.GetCurrentPlayer() is not { } player || SocialAccount.Find(moved.field) is not { } account)
            return;
        account.SetId(player, null);
        SocialLinkType type = SocialAccount.All.First(pair => pair.Value == account).Key;
        CorePlayerEvents.FireAccountEvent(new AccountEventDeregisterArgs(player, type));
        Notices.Tell(Title, Moved, SharedSocialUtils.GetSocialName(type));
    }
}
