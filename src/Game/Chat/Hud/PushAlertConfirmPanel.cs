namespace Solvane.Game.Chats;

/// <summary>Asks once more before a message goes to the whole alliance as an alert.</summary>
[LanguageKeys]
public sealed class PushAlertConfirmPanel : Component
{
    private const string TooMany = "security_limit_error";

    [Wired] private Label messageText = null!;

    private string chatMessage = "";

    /// <summary>The alert is on its way.</summary>
    [Wired("onSent")] public Signal Sent { get; } = new();

    public void Init(string message)
    {
        chatMessage = message;
        messageText.Text = Label.Escape(message);
        Object.SetActive(true);
    }

    protected override void HandleDisabled() => Object.SetActive(false);

    private void OnSendClick()
    {
        var task = new ChatMessageTask(
            ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, chatMessage, Player.GetCurrentPlayer()?.GetAllianceUid() ?? 0, isAlert: true);
        task.RequestFailedEvent.Add((sender, _) =>
        {
            if (sender is NetCommandRequest { Error: var error } && ErrorUtils.IsClientSafeError((int)error))
                Notices.Error(TooMany);
        });
        if (task.Execute())
            Sent.Raise();
        else
            LogUtils.LogWarning("Failed to send chat.");
        Object.SetActive(false);
    }

    private void OnCancelClick() => Object.SetActive(false);
}
