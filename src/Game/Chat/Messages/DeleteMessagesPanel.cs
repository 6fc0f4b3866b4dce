/*
 * Shows how many conversations are chosen and passes the player's answer on through two signals,
 * leaving the deletion itself to whoever listens.
 */
namespace Solvane.Game.Chats;

/// <summary>Asks before conversations are deleted.</summary>
[LanguageKeys]
public class DeleteMessagesPanel : Component
{
    private const string ConversationsSelected = "chat_delete_message_checkbox_description";

    [Wired] private Label checkboxText = null!;
    [Wired] protected Button deleteButton = null!;

    public Signal DeleteClicked { get; } = new();

    public Signal DeleteAborted { get; } = new();

    /// <param name="numConversations">How many are selected; none can be deleted while it is 0.</param>
    public virtual void Init(int numConversations)
    {
        checkboxText.Text = LanguageContext.GetText(ConversationsSelected, numConversations);
        deleteButton.Interactable = numConversations > 0;
        Object.SetActive(true);
    }

    private void OnDeleteClick()
    {
        // Closed before the signal is raised, because a listener such as
        // ConversationListPanel.Refresh reads whether this panel is active to decide if rows show
        // their toggles.
        Object.SetActive(false);
        DeleteClicked.Raise();
    }

    private void OnCancelClick()
    {
        Object.SetActive(false);
        DeleteAborted.Raise();
    }
}
