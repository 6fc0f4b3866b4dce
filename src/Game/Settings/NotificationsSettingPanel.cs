/*
 * Shows and changes the push settings of the player's active device. Each time it is enabled it
 * builds the rows from PushPreferenceTable, all off at first, and then
 * UpdatePushNotificationsState brings the main switch, the notes and the rows in line with the
 * device. The main switch sends a task and runs the same update afterwards, while each row sends
 * its own changes. The settings live in the device; the panel keeps only the list of its rows.
 */
namespace Solvane.Game.Settings;

/// <summary>
/// What this device may tell while the player is not looking at the game: all or nothing, and below it each kind of message.
/// </summary>
public sealed class NotificationsSettingPanel : Component
{
    [Wired] private Toggle pushNotificationToggle = null!;
    [Wired] private Label pushNotificationState = null!;
    [Wired] private UIRect pushPreferenceContainer = null!;
    [Wired] private PushPreference pushPreferenceTemplate = null!;
    [Wired] private PushPreferenceHeading pushPreferenceHeadingTemplate = null!;

    /// <summary>Says that messages come only as long as the program runs.</summary>
    [Wired] private UIRect backgroundNote = null!;

    /// <summary>Says that none can be shown.</summary>
    [Wired] private UIRect unreachableNote = null!;

    private readonly List<PushPreference> pushPreferenceList = [];

    private static Device? ActiveDevice => Player.GetCurrentPlayer()?.GetActiveDevice();

    protected override void HandleEnabled()
    {
        BuildPushPreferenceList();
        UpdatePushNotificationsState();
    }

    private void BuildPushPreferenceList()
    {
        // Anew each time, since the language may be another one.
        foreach (Transform row in pushPreferenceContainer.Children.ToArray())
            SceneObject.Destroy(row.Object);
        pushPreferenceList.Clear();
        foreach (var (heading, rows) in PushPreferenceTable.Sections)
        {
            EngineUtils.InstantiateFromTemplate(pushPreferenceHeadingTemplate, pushPreferenceContainer)
                .Init(LanguageContext.GetText(heading));
            foreach (var (type, title) in rows)
                AddRow().Init(type, LanguageContext.GetText(title), isOn: false);
            // The extra kind belongs to another enum and can't stand among the rows, so it is
            // added after those of the section whose heading matches.
            if (heading == PushPreferenceTable.Extra.Heading)
                AddRow().Init(PushPreferenceTable.Extra.Type, LanguageContext.GetText(PushPreferenceTable.Extra.Title), isOn: false);
        }
    }

    private PushPreference AddRow()
    {
        PushPreference row = EngineUtils.InstantiateFromTemplate(pushPreferenceTemplate, pushPreferenceContainer);
        pushPreferenceList.Add(row);
        return row;
    }

    private void UpdatePushNotificationsState()
    {
        Device? device = ActiveDevice;
        // Without a player or a device this is false, and everything shows as off.
        bool isOn = device?.PushEnabled == true;
        pushNotificationToggle.SetSilently(isOn);
        pushNotificationState.Text = LanguageContext.GetText(isOn ? "on_text" : "off_text");
        // With an endpoint neither note is shown. Without one exactly one is: the background note
        // if notices can be shown, otherwise the unreachable one.
        bool isReachedWhenClosed = !string.IsNullOrEmpty(device?.SnsEndpointArn);
        backgroundNote.Object.SetActive(Application.CanShowNotices && !isReachedWhenClosed);
        unreachableNote.Object.SetActive(!Application.CanShowNotices && !isReachedWhenClosed);
        pushPreferenceList.ForEach(row => row.Refresh(device));
    }

    private void TogglePushNotifications(bool isOn)
    {
        // Reminders follow only when the task went through. The update below runs either way, so a
        // failed switch goes back to what the device says.
        if (this.Try(isOn ? new EnablePushTask() : new DisablePushTask()) && Player.GetCurrentPlayer() is { } player)
            DeviceReminders.Follow(player, isOn);
        UpdatePushNotificationsState();
    }
}
