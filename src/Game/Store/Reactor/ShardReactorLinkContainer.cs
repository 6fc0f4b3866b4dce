/*
 * Fills in the message on enabling and runs the sign-in behind its button. Subclasses supply the
 * text and may extend what happens on an error; success leads on through the parent Facebook
 * panel.
 */
namespace Solvane.Game.Store;

/// <summary>A message whose button signs the player in where their friends are known from.</summary>
public abstract class ShardReactorLinkContainer : Component
{
    [Wired] private Label messageText = null!;
    [Wired] private Image socialIcon = null!;
    [Wired] private Button linkButton = null!;

    private ShardCondenserFacebookPanel? panel;

    protected abstract string Message { get; }

    /// <summary>
    /// Looked up on first use and then kept, so the container must sit below that panel.
    /// </summary>
    protected ShardCondenserFacebookPanel Panel => panel ??= Object.GetInParents<ShardCondenserFacebookPanel>()!;

    protected override void HandleEnabled()
    {
        messageText.Text = LanguageContext.GetText(Message, FriendUtils.GetFriendPlatformString());
        FriendUtils.ShowSign(socialIcon);
        SetButtonEnabled(true);
    }

    protected virtual void OnConnectError() => SetButtonEnabled(true);

    private void OnLinkToSocialClick()
    {
        // Blocks a second tap while signing in; each callback enables the button again, so an
        // override of OnConnectError must call the base.
        SetButtonEnabled(false);
        SharedSocialUtils.SocialConnect(SocialLinkType.FacebookMobile, OnAccountConnected, OnConnectError, OnConnectError);
    }

    private void OnAccountConnected()
    {
        SetButtonEnabled(true);
        // The player may have left before the answer came.
        if (!IsDestroyed && Object.ActiveInHierarchy)
            Panel.GoOn();
    }

    private void SetButtonEnabled(bool isEnabled)
    {
        if (!IsDestroyed)
            linkButton.Interactable = isEnabled;
    }
}
