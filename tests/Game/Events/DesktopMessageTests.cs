/*
 * Checks which news become desktop notices while the game's window is not in front, and which are
 * held back. The tests set the device's push preferences, raise notification, conversation,
 * alliance or chat events, run a few frames and then read game.Notices. Session.Wait moves the
 * time on for limits and reminders that depend on it. The constructor takes the focus away and
 * clears planned reminders, so each test starts with a player who is elsewhere and with nothing
 * due.
 */
using Solvane.Game.Gallery;
using static Solvane.GameModel.Data.PushPreferenceType;

namespace Solvane.Game.Tests.Events;

/// <summary>What reaches the player's desktop while another program is in front.</summary>
public sealed class DesktopMessageTests : IDisposable
{
    /// <summary>
    /// Puts a device list right behind the first brace of the player's JSON, so that the player has
    /// an active device with push enabled. The inserted text ends in a comma because the player's
    /// other fields follow it.
    /// </summary>
    private readonly TestGame game = NewCity.Open(player =>
        """{ "devices": [{ "subtype": "device", "active": true, "push_enabled": true }],""" + player[(player.IndexOf('{') + 1)..]);

    public DesktopMessageTests()
    {
        // The plan is static, so reminders left over from another test could otherwise come due in
        // this one.
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        game.Display.Focused = false;
    }

    private Device Device => game.Player.GetActiveDevice()!;

    public void Dispose() => game.Dispose();

    /// <summary>A switch that nothing asks would promise what never comes.</summary>
    [Fact]
    public void Every_switch_of_the_settings_lets_something_through_and_keeps_it_out()
    {
        // These types are left out of the loop over inbox entries. Messages and the message of the
        // day, for instance, arrive by events of their own, as the tests below show.
        PushPreferenceType[] told = [MessageReceived, MotdUpdated, CacheReceived, ChallengeStarting, MissionComplete, PeriodRewardReady];
        Notification onMarch = Read("march", ("source", "attacked"), ("target_march_id", "3"));
        BaseNotification[] entries = [.. SampleInbox.Read(game.Player).Append(onMarch).Select(new NotificationParser().Create)];
        (Device.PushPreferences, Device.PushPreferencesExtra) = (0, 0);
        // With both masks at zero no entry may pass. Otherwise the loop below could succeed
        // without its switch having any effect.
        Assert.DoesNotContain(entries, one => DesktopMessageListener.IsWanted(Device, one));
        foreach (PushPreferenceType type in PushPreferenceTable.Sections.SelectMany(section => section.Rows)
            .Select(row => row.Type).Except(told))
        {
            // Turns on exactly one switch, as each type is a bit of the mask: a type with value 3
            // gives 8. The long literal keeps types from 32 upwards from wrapping round.
            Device.PushPreferences = 1L << (int)type;
            Assert.True(entries.Any(one => DesktopMessageListener.IsWanted(Device, one)), $"{type} lets nothing through.");
        }

        // The last switch of the loop is still on, so the check names the source that this extra
        // switch has to let through.
        Device.SetPushPreference(PushPreferenceTable.Extra.Type);
        Assert.Contains(entries,
            one => DesktopMessageListener.IsWanted(Device, one) && one.source == NotificationSource.StationedUnitsDead);
    }

    [Fact]
    public void News_and_messages_come_in_plain_words_and_only_while_the_player_is_elsewhere()
    {
        // All bits are set, so every switch is on and only focus and PushEnabled can hold
        // something back.
        Device.PushPreferences = -1;
        Notification upgraded = Read("progress", ("source", "vip_levelup"), ("level", "3"));
        var conversation = new Conversation("conversation", "conversation") { Target = 7, TargetName = "Vex" };
        foreach (string said in new[] { "Hello", "<b>Attack</b> at dawn?" })
            conversation.messages.Add(new Message("message", "message") { Sender = 7, Target = 1, Content = said });

        Tell();
        Assert.Equal([("VIP level up", "You have reached VIP level 3."), ("Vex", "<b>Attack</b> at dawn?")], game.Notices);

        game.Notices.Clear();
        // First the game has the focus, then it has lost it again but push is off for the device.
        // Either one alone must be enough to keep everything silent.
        game.Display.Focused = true;
        Tell();
        (game.Display.Focused, Device.PushEnabled) = (false, false);
        Tell();
        Assert.Empty(game.Notices);

        void Tell()
        {
            CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(upgraded));
            CorePlayerEvents.FireConversationEvent(new ConversationMessageEventArgs(conversation.messages[1], conversation));
            game.Step(3);
        }
    }

    /// <summary>A computer that slept hears at once of all that has happened meanwhile.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(8 * CommonTimeUtils.SecondsPerHour, 0)]
    public void Enemies_are_announced_only_while_they_are_on_the_way(long secondsAgo, int notices)
    {
        Device.PushPreferences = -1;
        Notification march = Read("march", ("source", "incoming_march"), ("owner_uid", "77"), ("owner_name", "Vex"), ("intent", "3"),
            ("target_player_uid", $"{game.Player.UniqueId}"), ("seconds_to_arrival", "1500"));
        // The march needs 1,500 seconds from the time it was sent. Sent now, it is still on its
        // way; sent eight hours (28,800 seconds) ago, it has long arrived and must not be
        // announced.
        march.SentTime = TimerManager.GetServerTimeSeconds() - secondsAgo;
        CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(march));
        game.Step(3);
        Assert.Equal(notices, game.Notices.Count);
    }

    /// <summary>An enemy next door can send twenty marches a minute, and an officer change the message of the day sixty times.</summary>
    [Fact]
    public void What_others_do_over_and_over_reaches_the_desktop_once_a_minute()
    {
        Device.PushPreferences = -1;
        game.JoinAlliance(5, "member");
        // Three marches and three changed messages of the day make three notices: one for Vex, one
        // for Joel and one for the message of the day. Marches are thus limited by the enemy's
        // name. After a minute, another round with Vex adds one of each, which makes five.
        Disturb("Vex", "Vex", "Joel");
        Assert.Equal(3, game.Notices.Count);
        Disturb("Vex");
        Assert.Equal(3, game.Notices.Count);
        game.Session.Wait(60);
        Disturb("Vex");
        Assert.Equal(5, game.Notices.Count);

        void Disturb(params string[] enemies)
        {
            foreach (string name in enemies)
            {
                Notification march = Read("march", ("source", "incoming_march"), ("owner_uid", "77"), ("owner_name", name), ("intent", "3"),
                    ("target_player_uid", $"{game.Player.UniqueId}"), ("seconds_to_arrival", "1500"));
                march.SentTime = TimerManager.GetServerTimeSeconds();
                CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(march));
                CorePlayerEvents.FireAllianceEvent(new AllianceStringSettingEventArgs(
                    game.Player.NetworkAlliance!, AllianceEventType.SettingChanged, AllianceSetting.Motd, $"No. {game.Notices.Count}"));
            }

            game.Step(3);
        }
    }

    [Fact]
    public void Whoever_never_had_an_answer_calls_the_player_once_a_minute_and_others_with_each_message()
    {
        Device.PushPreferences = -1;
        var conversation = new Conversation("conversation", "conversation") { Target = 7, TargetName = "Vex" };
        // The player has not yet written in this conversation, so the second message within the
        // minute is held back.
        Write(7, "Hey");
        Write(7, "Hey you");
        Assert.Equal([("Vex", "Hey")], game.Notices);
        // The player's own line raises no notice but counts as an answer. From here on each
        // message gets through, even two in a row.
        Write(game.Player.UniqueId, "Yes?");
        Write(7, "We need troops");
        Write(7, "Now");
        Assert.Equal([("Vex", "Hey"), ("Vex", "We need troops"), ("Vex", "Now")], game.Notices);

        void Write(long sender, string said)
        {
            var message = new Message("message", "message") { Sender = sender, Content = said };
            conversation.messages.Add(message);
            CorePlayerEvents.FireConversationEvent(new ConversationMessageEventArgs(message, conversation));
            game.Step(3);
        }
    }

    [Fact]
    public void An_alert_of_the_alliance_reaches_whoever_looks_at_something_else()
    {
        Device.PushPreferences = -1;
        // Three lines that must stay silent: an ordinary one, an alert by the player and an alert
        // by someone the player has blocked. Only the alert from sender 7 afterwards may show,
        // both as a notice and as a toast.
        Say(7, ChatDisplayType.Regular);
        Say(game.Player.UniqueId, ChatDisplayType.Alert);
        game.Player.blockedPlayers.Add(new BlockedPlayer("blocked", "blocked") { Target = 8 });
        Say(8, ChatDisplayType.Alert);
        Assert.Equal((0, false), (game.Notices.Count, game.IsShown("toastAreaPanel/titleText")));

        Say(7, ChatDisplayType.Alert);
        Assert.Equal([("Vex", "All to the gate")], game.Notices);
        Assert.Equal(("Vex", "All to the gate"), (game.Text("toastAreaPanel/titleText"), game.Text("toastAreaPanel/messageText")));

        void Say(long sender, ChatDisplayType display)
        {
            var line = new ChatMold { sender = sender, sender_name = "Vex", content = "All to the gate", display = (int)display };
            AllianceEventListener.OnChatEvent(this, new NetworkChatEventArgs(5, line));
            game.Run(0.5f);
        }
    }

    /// <summary>
    /// A threat is news only while it is fresh, so after an hour it is dropped, whereas a loss is
    /// still told. The tag decides the rest: a landmark lost by OWN, the player's alliance, or
    /// taken by ASH is told, but one lost by ASH or taken by OWN is not.
    /// </summary>
    [Theory]
    [InlineData("""{ "source": "capital_threatened", "player_name": "Joel" }""", "The citadel is in danger")]
    [InlineData("""{ "source": "capital_threatened", "player_name": "Joel" }""", null, 3600)]
    [InlineData("""{ "source": "capturable_lost", "capturable": "mothership", "alliance_tag": "OWN" }""", "Landmark taken", 3600)]
    [InlineData("""{ "source": "capturable_lost", "capturable": "mothership", "alliance_tag": "ASH" }""", null)]
    [InlineData("""{ "source": "capturable_taken", "capturable": "missile_silo", "target_x": 507, "alliance_tag": "ASH" }""", "Landmark taken")]
    [InlineData("""{ "source": "capturable_taken", "capturable": "missile_silo", "target_x": 507, "alliance_tag": "OWN" }""", null)]
    public void Whoever_looks_at_something_else_hears_that_the_alliance_may_lose_or_has_lost_a_landmark(
        string content, string? told, int secondsAgo = 1)
    {
        Device.PushPreferences = -1;
        game.JoinAlliance(5, "member");
        (game.Player.NetworkAlliance!.Tag, game.Player.NetworkAlliance.Channel) = ("OWN", 5);
        long sent = TimerManager.GetServerTimeSeconds() - secondsAgo;
        var line = new ChatMold { content = content, display = (int)ChatDisplayType.System, sent_ts = sent };
        AllianceEventListener.OnChatEvent(this, new NetworkChatEventArgs(5, line));
        game.Run(0.5f);
        // Yields a title only if there is exactly one notice; none or several give null, so a
        // landmark told twice would fail here too.
        Assert.Equal(told, game.Notices is [var (title, _)] ? title : null);
        Assert.Equal(told != null, game.IsShown("toastAreaPanel/titleText"));
    }

    [Fact]
    public void A_reminder_comes_in_its_time_unless_it_was_cancelled()
    {
        SharedPushNotificationUtils.ScheduleNotificationWithId("Saucer", "It is here.", 3, 60);
        // This reminder has id 1 and is due after 30 seconds. It is cancelled by that id, so the
        // silence after 45 seconds proves the cancelling, while the one with id 3 is not due until
        // 60. Once told, a reminder also has to leave the plan.
        SharedPushNotificationUtils.ScheduleNotificationWithId("Mission", "It has ended.", 1, 30);
        SharedPushNotificationUtils.CancelNotification(1);
        game.Session.Wait(45);
        game.Run(1.5f);
        Assert.Empty(game.Notices);
        game.Session.Wait(20);
        game.Run(1.5f);
        Assert.Equal([("Saucer", "It is here.")], game.Notices);
        Assert.Empty(SharedPushNotificationUtils.Planned);
    }

    /// <summary>
    /// Builds a notification as if read from the server's data, with the family as its subtype and
    /// each pair as one data entry; values are text, numbers included.
    /// </summary>
    private static Notification Read(string family, params (string Key, string Value)[] data) =>
        new(new NotificationMold { subtype = family, data = [.. data.Select(one => new DataMold { key = one.Key, value = one.Value })] });
}
