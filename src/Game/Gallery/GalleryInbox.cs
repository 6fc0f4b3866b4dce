namespace Solvane.Game.Gallery;

/// <summary>Every row of the inbox and of the alliance's log, one below the other.</summary>
public sealed class GalleryInbox : Component
{
    [Wired] private UIRect rows = null!;

    protected override void HandleStarted() => CoreGameSession.OnPlayerSceneInit(_ =>
    {
        var parser = new NotificationParser();
        foreach (Notification entry in SampleInbox.Read(Player.GetCurrentPlayer()!).AsEnumerable().Reverse())
            NotificationComponentFactory.CreateNotificationUI(parser.Create(entry), rows);
    });
}
