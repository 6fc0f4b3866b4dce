namespace Solvane.Game.Chats;

/// <summary>The emotes to choose from, for those who do not know their names.</summary>
public sealed class ChatEmotePicker : Component
{
    [Wired] private ChatEmoteSystem emoteSystem = null!;
    [Wired] private InputField chatInputField = null!;
    [Wired] private Button buttonTemplate = null!;
    [Wired] private UIRect picker = null!;

    private readonly RowList<Button, EmoteData> buttons = new();

    /// <summary>Puts the emotes away; false when they were not open.</summary>
    public bool Close()
    {
        bool wasOpen = picker.Object.ActiveInHierarchy;
        picker.Object.SetActive(false);
        return wasOpen;
    }

    // Whoever writes would like to see the answers below it.
    protected override void HandleCreated() => chatInputField.Changed.Add(_ => Close());

    protected override void HandleDisabled() => Close();

    private void Toggle()
    {
        if (buttons.Rows.Count == 0)
        {
            buttons.Fill(picker, buttonTemplate, emoteSystem.Emotes, (button, emote) =>
            {
                button.Object.GetInChildren<Label>(inactive: true)!.Text = emote.value;
                button.Clicked.Add(() => Pick(emote));
            });
        }

        picker.Object.SetActive(!picker.Object.ActiveSelf);
    }

    private void Pick(EmoteData emote)
    {
        picker.Object.SetActive(false);
        chatInputField.Write(emote.value);
    }
}
