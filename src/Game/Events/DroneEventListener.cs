/*
 * Plays a voice line when a drone is dispatched; other drone events stay silent, and so does a
 * missing SoundManager.
 */
namespace Solvane.Game.Events;

/// <summary>Says that a drone has left.</summary>
public sealed class DroneEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => Listen(hub => hub.DroneEvent, OnDroneEvent);

    private static void OnDroneEvent(object? sender, DroneEventArgs args)
    {
        if (args.eventType == DroneEventType.Dispatched)
            SoundManager.instance?.PlayDroneDispatchedVoiceFX();
    }
}
