/*
 * Draws the row of one kind of account and starts linking or unlinking from its button. Init has
 * to come first, since it sets the kind that a click works on and draws the present state. Linking
 * and unlinking lock the button and go to SharedSocialUtils, whose callbacks lead back either to
 * ShowState, which draws the new state, or to ResetClickedState, which just unlocks the button.
 */
namespace Solvane.Game.Accounts;

/// <summary>One kind of account: whether it is linked, and a button that changes this.</summary>
[LanguageKeys]
public class AccountLinkElement : Component, IAccountLinkElement
{
    private const string LinkedKey = "account_state_linked";
    private const string NotLinkedKey = "account_state_not_linked";
    private const string LinkAccount = "link_account";
    private const string ConnectedAccount = "connected";
    private const string UnlinkTitle = "account_unlink_title";
    private const string UnlinkMessage = "account_unlink_message";

    [Wired] private Button button = null!;
    [Wired] private Label buttonText = null!;
    [Wired] private SceneObject spinner = null!;
    [Wired] private Label? titleText;
    [Wired] private Label stateText = null!;
    [Wired] private Image iconImage = null!;

    /// <summary>
    /// True from Init until the first ShowState, so that drawing the state found at the start does
    /// not raise Linked. Later changes do raise it.
    /// </summary>
    private bool newSpawn;
    private SocialLinkType socialType;

    /// <summary>The player has linked or unlinked the account.</summary>
    public event LinkAccountDelegate? Linked;

    public virtual void Init(Player? player, SocialLinkType type)
    {
        (socialType, newSpawn) = (type, true);
        titleText?.Text = SharedSocialUtils.GetSocialName(type);
        if (SocialUtils.GetSocialSpriteName(type) is { } sprite)
            SpriteResourceUtils.SetSocialSprite(sprite, iconImage);
        if (CoreSocialUtils.IsConnected(player, type))
            OnAccountConnected();
        else
            OnAccountDisconnected();
    }

    public virtual void ResetClickedState() => SetButtonEnabled(true);

    public virtual SceneObject GetSceneObject() => Object;

    protected virtual void SetButtonEnabled(bool isEnabled)
    {
        // The answer to a request can come when the row is gone already, and then there is no
        // button left to change.
        if (IsDestroyed)
            return;
        button.Interactable = isEnabled;
        spinner.SetActive(!isEnabled);
    }

    protected virtual void OnAccountConnected() => ShowState(true, LanguageContext.GetText(ConnectedAccount));

    protected virtual void OnAccountDisconnected() => ShowState(false, LanguageContext.GetText(LinkAccount));

    protected void ShowState(bool isLinked, string caption)
    {
        if (IsDestroyed)
            return;
        ButtonUtils.ChangeButtonType(isLinked ? ButtonType.GreenActiveSmall : ButtonType.PrimaryActiveSmall, button);
        buttonText.Text = caption;
        stateText.Text = LanguageContext.GetText(isLinked ? LinkedKey : NotLinkedKey);
        if (!newSpawn)
            Linked?.Invoke(isLinked);
        newSpawn = false;
        // Frees the button that OnClick or Unlink has locked, so success needs no reset of its
        // own.
        SetButtonEnabled(true);
    }

    private void OnClick()
    {
        if (SharedSocialUtils.IsConnected(socialType))
        {
            // The button is not locked while the question stands; Unlink does that once it is
            // called.
            Notices.Ask(UnlinkTitle, UnlinkMessage, Unlink, SharedSocialUtils.GetSocialName(socialType));
            return;
        }

        SetButtonEnabled(false);
        // Error and cancelling share a callback: the state shown still holds, so only the button
        // has to be freed.
        SharedSocialUtils.SocialConnect(socialType, OnAccountConnected, ResetClickedState, ResetClickedState);
    }

    private void Unlink()
    {
        SetButtonEnabled(false);
        SharedSocialUtils.SocialDisconnect(socialType, OnAccountDisconnected, ResetClickedState);
    }
}
