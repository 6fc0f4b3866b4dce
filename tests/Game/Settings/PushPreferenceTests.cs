/*
 * Checks one row of the push settings, from the click on its switch to the request sent and the
 * reminders planned on the device itself. The constructor puts a row on the window layer and
 * clears the planned reminders, which are static and would carry over from other tests. Each test
 * fills the row with Init, lets it run briefly and then clicks.
 */
namespace Solvane.Game.Tests.Settings;

public sealed class PushPreferenceTests : IDisposable
{
    private readonly TestGame game = TestGame.With(
        player: """{ "devices": [{ "subtype": "device", "active": true, "push_enabled": true }] }""");
    private readonly PushPreference row;

    public PushPreferenceTests()
    {
        row = SceneObject.Clone(Resources.Load<PushPreference>(nameof(PushPreference))!,
            CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
    }

    /// <summary>
    /// Looked up at each use, and it throws if the player has no active device.
    /// </summary>
    private Device Device => game.Player.GetActiveDevice()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_choice_reaches_the_server_with_both_masks_and_leaves_the_others_alone()
    {
        Device.SetPushPreference(PushPreferenceType.MessageReceived);
        row.Init(PushPreferenceExtraType.StationUnitsDead, "Stationed units lost", isOn: false);
        game.Run(0.1f);
        Assert.Empty(game.Server.Sent);

        game.Click("toggle");
        Assert.True(Device.IsPushPreferenceSet(true, (int)PushPreferenceExtraType.StationUnitsDead));
        // Each preference is one bit: MessageReceived gives 2 in the ordinary mask,
        // StationUnitsDead gives 128 in the extra one. Both masks are sent though only one has
        // changed, and nothing may go out before the click.
        Assert.Equal("/player/set_push_preferences?push_preferences=2&push_preferences_extra=128", game.Server.Sent.Single());
    }

    [Fact]
    public void Where_the_device_gets_no_messages_the_switch_goes_back()
    {
        Device.PushEnabled = false;
        row.Init(PushPreferenceType.MessageReceived, "Messages", isOn: false);
        game.Run(0.1f);
        game.Click("toggle");
        Assert.False(row.Object.GetInChildren<Toggle>()!.IsOn);
        Assert.Equal(0, Device.PushPreferences);
    }

    [Theory]
    [InlineData(PushPreferenceType.PeriodRewardReady)]
    [InlineData(PushPreferenceType.ChallengeStarting)]
    public void What_this_device_plans_by_itself_follows_the_switch(PushPreferenceType type)
    {
        long soon = TimerManager.GetServerTimeSeconds() + 60;
        // Both the saucer and a challenge are due in 60 seconds, whichever type is tested, so a
        // single plan proves that the switch affects only its own kind.
        game.Player.NextPeriodTime = soon;
        game.Player.SetChallenges((PlayerChallenges)game.Session.Read<PlayerChallengesMold>(
            $$"""{ "future": [{ "subtype": "challenge", "uid": 1, "start_ts": {{soon}} }] }"""));
        row.Init(type, "Reminder", isOn: false);
        game.Run(0.1f);
        game.Click("toggle");
        Assert.Single(SharedPushNotificationUtils.Planned);
        game.Click("toggle");
        Assert.Empty(SharedPushNotificationUtils.Planned);
    }
}
