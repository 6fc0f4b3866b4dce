/*
 * Checks which game events reach the player as a notification box or as a toast. The tests open a
 * game, raise an event or change the player's state, let the game run for a moment and then read
 * the labels on screen. One test adds a SceneEventManager to a bare TestGame by hand; the others
 * start from NewCity.Open() and expect the toasts without adding anything.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Events;

public sealed class SceneEventManagerTests
{
    [Fact]
    public void Who_is_sent_out_of_the_alliance_reads_it_at_once_and_only_in_the_game_scene()
    {
        // With echoed texts a label shows its own key, which is why the header can be compared
        // with the key below.
        using var texts = LoadedTexts.Echo("alliance_notification_kick_title", "alliance_notification_kick_message");
        using var game = TestGame.With();
        var manager = new SceneObject("events").Add<SceneEventManager>();
        game.Step();

        Kick();
        Assert.Equal("alliance_notification_kick_title", game.Text("NotificationBox/headerText"));
        // The first box has to go, or HasActivity would still find it after the second kick.
        ActivityManager.Close(false);
        SceneObject.Destroy(manager.Object);
        // The manager is gone after this step, so the same event must open nothing.
        game.Step();
        Kick();
        Assert.False(ActivityManager.HasActivity());

        void Kick()
        {
            CorePlayerEvents.Get()!.InvokeAllianceEvent(new AllianceEventArgs(null, AllianceEventType.Kicked));
            game.Run(0.5f);
        }
    }

    [Theory]
    [InlineData("tier_1_light_infantry", true, true)]
    [InlineData("tier_1_light_infantry", false, false)]
    [InlineData("tier_1_basic_defense", true, false)]
    public void Players_hear_of_troops_that_a_reward_has_put_into_the_shelter(string troops, bool hasShelter, bool isTold)
    {
        using TestGame game = NewCity.Open();
        // Whatever shelters the new city has are removed first, so that hasShelter alone decides.
        game.Home().structures.RemoveAll(one => one.subtype == "shelter");
        if (hasShelter)
            game.Home().structures.Add((Structure)MoldManager.Get()!.CloneMold<StructureMold>("shelter")!);

        // 20 units granted with a multiplier of 2 give the 40 in the message.
        game.Player.Controller!.GrantReward(
            Reward.Create(null, units: [Unit.Create(troops, game.Player.UniqueId, 20)!]), RewardSource.Mission, 2);
        game.Run(0.5f);

        Assert.Equal(isTold, game.IsShown("toastAreaPanel/titleText"));
        if (isTold)
            Assert.Equal("Troops safe in the shelter: 40.", game.Text("toastAreaPanel/messageText"));
    }

    [Fact]
    public void Regular_customers_hear_of_what_they_get_on_top()
    {
        using TestGame game = NewCity.Open();

        game.Player.AddPurchaseXp(100);
        game.Run(0.5f);

        Assert.Equal("Thanks for your purchases", game.Text("toastAreaPanel/titleText"));
    }

    [Fact]
    public void What_others_and_time_have_changed_is_told_at_once_with_the_reason_as_in_the_inbox()
    {
        using TestGame game = NewCity.Open();
        // These sources are expected as toasts. IncomingMarch is added in the filter below as a
        // counterexample.
        NotificationSource[] told =
        [
            NotificationSource.InteractFailed, NotificationSource.Recall, NotificationSource.JoinRallyReturning,
            NotificationSource.StationReturning, NotificationSource.AssistDeparted, NotificationSource.InteractContest,
            NotificationSource.InteractSecure, NotificationSource.Scouted, NotificationSource.StationedUnitsDead,
            NotificationSource.HeroExecuted, NotificationSource.HeroReleased, NotificationSource.HeroReturned,
            NotificationSource.HeroRevived, NotificationSource.AllyRescue, NotificationSource.AllyUpgrade,
            NotificationSource.CityDemolished, NotificationSource.TitleGranted, NotificationSource.TitleRevoked, NotificationSource.Promote,
            NotificationSource.Demote, NotificationSource.Leader, NotificationSource.InteractScout,
            NotificationSource.CityNuked, NotificationSource.MarchNuked,
        ];
        // The alliance's log has entries of the same names about other members, and an enemy raises the alarm.
        BaseNotification[] news =
        [
            .. SampleInbox.Read(game.Player)
                .Where(one => told.Contains(one.GetSource()!.Value) || one.GetSource() == NotificationSource.IncomingMarch)
                .Select(new NotificationParser().Create),
        ];
        Array.ForEach(news, one => CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(one.notification)));
        game.Run(0.2f);

        List<Label> labels = [];
        // Many toasts are raised at once, so labels that are inactive at the moment are collected
        // too.
        ToastAreaPanel.GetPanel()!.Object.GetAll(labels, inactive: true);
        string[] texts = [.. labels.Select(one => one.Text)];
        // The check works both ways: alliance entries and incoming marches must be absent, and the
        // rest must be there in the words that Describe gives.
        Assert.All(news, one => Assert.Equal(
            one.NotificationType != NotificationType.Alliance && one.source != NotificationSource.IncomingMarch,
            texts.Contains(NotificationComponentFactory.Describe(one)!.Value.Info)));
        // The reason stands on a line of its own at the end of the toast.
        Assert.Contains(texts, text => text.EndsWith("\nRally canceled", StringComparison.Ordinal));
    }
}
