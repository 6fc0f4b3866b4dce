namespace Solvane.Game.Events;

/// <summary>Tells the player what others have decided about them.</summary>
[LanguageKeys]
public sealed class SceneEventListener(Component owner) : SystemEventListener(owner)
{
    private const string KickTitle = "alliance_notification_kick_title";
    private const string KickMessage = "alliance_notification_kick_message";

    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.AllianceEvent.Add(OnAllianceEvent));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.AllianceEvent.Remove(OnAllianceEvent));

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        if (args.EventType == AllianceEventType.Kicked)
            Notices.Tell(KickTitle, KickMessage);
    }
}
