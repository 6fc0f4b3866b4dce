namespace Solvane.Game.Chats;

/// <summary>Asks once more before a message goes to the whole alliance as an alert.</summary>
public sealed class PushAlertConfirmPanel : Component
{
    [Wired] private Label messageText = null!;

    private string chatMessage = "";

    /// <summary>The alert is on its way.</summary>
    [Wired("onSent")] public Signal Sent { get; } = new();

    /// <summary>The server does not take it; these were the words.</summary>
    public Signal<string> Refused { get; } = new();

    public void Init(string message)
    {
        chatMessage = message;
        messageText.Text = Label.Escape(message);
        Object.SetActive(true);
    }

    protected override void HandleDisabled() => Object.SetActive(false);

    private void OnSendClick()
    {
        string said = chatMessage;
        Player player = Player.GetCurrentPlayer()!;
        var task = new ChatMessageTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, said, player.GetAllianceUid(), isAlert: true);
        task.RequestFailedEvent.Add((sender, _) =>
        {
            if (sender is NetCommandRequest { Error: var error } && ErrorUtils.IsClientSafeError((int)error))
                Refused.Raise(said);
        });
        if (task.Execute())
        {
            ChatDrafts.Await(new ChatReader(player.UniqueId, ChatRoomType.Alliance, player.GetAllianceUid()), said, task);
            Sent.Raise();
        }
        else
        {
            LogUtils.LogWarning("Failed to send chat.");
        }

        Object.SetActive(false);
    }

    private void OnCancelClick() => Object.SetActive(false);
}
