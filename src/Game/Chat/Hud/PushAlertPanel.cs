namespace Solvane.Game.Chats;

/// <summary>Lets officers send what they write as an alert to the whole alliance.</summary>
public sealed class PushAlertPanel : Component
{
    private static readonly Colour activeAlertColour = Colour.FromBytes(0xFF, 0xAC, 0x4C);

    [Wired] private Toggle toggleAlertButton = null!;
    [Wired] private Label sendPushText = null!;
    [Wired] private Image alertActiveImage = null!;
    [Wired] private UIRect pushAlertDescriptionLitePanel = null!;
    [Wired] private InputField chatInputField = null!;

    public bool IsToggledOn => toggleAlertButton.IsOn;

    public void SetPushActive(bool active)
    {
        toggleAlertButton.SetSilently(active);
        ShowState(active);
    }

    protected override void HandleCreated()
    {
        chatInputField.Changed.Add(text =>
        {
            SetUsable(text.Length > 0);
            // It lies over what is being written.
            pushAlertDescriptionLitePanel.Object.SetActive(false);
        });
        if (StoredSettings.PushAlertDescribed.Value)
            return;
        pushAlertDescriptionLitePanel.Object.SetActive(true);
        StoredSettings.PushAlertDescribed.Value = true;
    }

    protected override void HandleEnabled() => SetUsable(chatInputField.Text.Length > 0);

    private void OnToggle(bool active)
    {
        SetPushActive(active);
        // Enter is to send the message, not to switch back.
        chatInputField.Select();
    }

    /// <summary>Without words there is nothing to alert anybody with; the choice stays as it was.</summary>
    private void SetUsable(bool usable)
    {
        toggleAlertButton.Interactable = usable;
        ShowState(usable && IsToggledOn);
    }

    private void ShowState(bool isActive)
    {
        sendPushText.Colour = isActive ? Colour.White : TextUtils.inactiveColor;
        alertActiveImage.Colour = isActive ? activeAlertColour : TextUtils.inactiveColor;
    }
}
