/*
 * Draws one switch and sends its changes. Init sets the kind it stands for, Refresh shows the
 * device's present setting, and a click goes through Send, which keeps the new setting on the
 * device only if its task succeeds. Show sets the toggle silently, so that drawing a state is not
 * taken for a click.
 */
namespace Solvane.Game.Settings;

/// <summary>One kind of message that the server may send to this device, to be switched on and off.</summary>
public sealed class PushPreference : Component
{
    [Wired] private Label title = null!;
    [Wired] private Label toggleLabel = null!;
    [Wired] private Toggle toggle = null!;

    /// <summary>
    /// The two enums number their kinds separately, so Number has a meaning only together with
    /// IsExtra.
    /// </summary>
    private (bool IsExtra, int Number) kind;

    public void Init(PushPreferenceType type, string text, bool isOn) => Init((false, (int)type), text, isOn);

    public void Init(PushPreferenceExtraType type, string text, bool isOn) => Init((true, (int)type), text, isOn);

    private void Init((bool IsExtra, int Number) newKind, string text, bool isOn)
    {
        (kind, title.Text) = (newKind, text);
        Show(isOn);
    }

    /// <summary>Shows what the device is set to. While it gets no messages at all, there is nothing to choose.</summary>
    public void Refresh(Device? device)
    {
        bool isOpen = device?.PushEnabled == true;
        Show(isOpen && device!.IsPushPreferenceSet(kind.IsExtra, kind.Number));
        toggle.Interactable = isOpen;
    }

    private void Show(bool isOn)
    {
        toggle.SetSilently(isOn);
        title.Colour = toggleLabel.Colour = isOn ? Colour.White : TextUtils.secondary1Color;
        toggleLabel.Text = LanguageContext.GetText(isOn ? "on_text" : "off_text");
    }

    private void OnToggleClick(bool isOn)
    {
        // Send stands last, so it runs only with a player and a device. If one of the three fails,
        // the switch returns to its former side.
        if (Player.GetCurrentPlayer() is not { } player || player.GetActiveDevice() is not { } device || !Send(device, isOn))
        {
            Show(!isOn);
            return;
        }

        Show(isOn);
        // An extra number cast to PushPreferenceType would name a kind of the wrong set.
        if (!kind.IsExtra)
            DeviceReminders.Follow(player, (PushPreferenceType)kind.Number, isOn);
    }

    /// <summary>
    /// The device is changed first because the task is built from its values; if the task fails,
    /// both saved values are put back.
    /// </summary>
    private bool Send(Device device, bool isOn)
    {
        (long preferences, long extra) = (device.PushPreferences, device.PushPreferencesExtra);
        if (isOn)
            device.SetPushPreference(kind.IsExtra, kind.Number);
        else
            device.UnsetPushPreference(kind.IsExtra, kind.Number);
        if (this.Try(new SetPushPreferencesTask(device.PushPreferences, device.PushPreferencesExtra)))
            return true;
        (device.PushPreferences, device.PushPreferencesExtra) = (preferences, extra);
        return false;
    }
}
