/*
 * Lists the supported kinds of account, one row each. The list is built anew whenever the panel is
 * enabled and whenever an account has been linked or removed, so rows are replaced and not updated
 * in place. Each new row draws its own state in Init.
 */
namespace Solvane.Game.Accounts;

/// <summary>The accounts elsewhere that players can link to theirs, each with its button.</summary>
public sealed class AccountsPanel : Component
{
    [Wired] private UIRect accountLinkContainerTransform = null!;
    [Wired] private AccountLinkElement accountLinkElementTemplate = null!;
    [Wired] private AppleAccountLinkElement? accountLinkElementAppleTemplate;
    [Wired] private SceneObject? linkingDescriptionContainer;

    private readonly RowList<AccountLinkElement, SocialLinkType> accountLinkElements = new();

    public AccountsPanel() => this.Listen(hub => hub.AccountEvent, (_, change) =>
    {
        if (change.accountEventType is AccountEventType.Deregister or AccountEventType.LinkSuccess)
            ShowAccounts();
    });

    /// <summary>Whatever stood over the settings is gone, so nobody can be waiting for it.</summary>
    public void OnPanelRefresh()
    {
        // Frees buttons that a click has locked, without building the rows anew.
        foreach (AccountLinkElement row in accountLinkElements.Rows)
            row.ResetClickedState();
    }

    protected override void HandleEnabled() => ShowAccounts();

    private void ShowAccounts()
    {
        // Without this the rows of the last build would stay beside the new ones.
        accountLinkElements.Clear();
        foreach (SocialLinkType type in SocialUtils.GetSupportedLinkTypes())
        {
            // Apple has a template of its own where one is wired; otherwise it takes the common
            // one like the rest.
            AccountLinkElement template = type == SocialLinkType.Apple && accountLinkElementAppleTemplate != null
                ? accountLinkElementAppleTemplate
                : accountLinkElementTemplate;
            accountLinkElements.Add(accountLinkContainerTransform, template, type, (row, one) => row.Init(Player.GetCurrentPlayer(), one));
        }

        // The description is shown with one row or more, and hidden when no kind is supported.
        linkingDescriptionContainer?.SetActive(accountLinkElements.Rows.Count > 0);
    }
}
