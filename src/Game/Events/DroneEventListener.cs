namespace Solvane.Game.Events;

/// <summary>Says that a drone has left.</summary>
public sealed class DroneEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.DroneEvent.Add(OnDroneEvent));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.DroneEvent.Remove(OnDroneEvent));

    private static void OnDroneEvent(object? sender, DroneEventArgs args)
    {
        if (args.eventType == DroneEventType.Dispatched)
            SoundManager.instance?.PlayDroneDispatchedVoiceFX();
    }
}
