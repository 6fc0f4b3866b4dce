namespace Solvane.Game.Tests.Events;

public sealed class SceneEventManagerTests
{
    [Fact]
    public void Who_is_sent_out_of_the_alliance_reads_it_at_once_and_only_in_the_game_scene()
    {
        using var texts = LoadedTexts.Echo("alliance_notification_kick_title", "alliance_notification_kick_message");
        using var game = TestGame.With();
        var manager = new SceneObject("events").Add<SceneEventManager>();
        game.Step();

        Kick();
        Assert.Equal("alliance_notification_kick_title", game.Text("NotificationBox/headerText"));
        ActivityManager.Close(false);
        SceneObject.Destroy(manager.Object);
        game.Step();
        Kick();
        Assert.False(ActivityManager.HasActivity());

        void Kick()
        {
            CorePlayerEvents.Get()!.InvokeAllianceEvent(new AllianceEventArgs(null, AllianceEventType.Kicked));
            game.Run(0.5f);
        }
    }
}
