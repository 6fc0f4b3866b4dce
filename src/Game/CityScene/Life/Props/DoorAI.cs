/*
 * Toggles a gate between open and closed whenever the clock passes idleTime, which each move sets
 * anew. A finished unit from the structure's own queue only brings idleTime forward, so
 * HandleFrame remains the one place that moves the gate.
 */
namespace Solvane.Game.CityScene;

/// <summary>A gate that opens now and then, and whenever something that was built in there comes out.</summary>
public sealed class DoorAI : Component
{
    public enum DoorState
    {
        Open = 0,
        Closed = 1,
    }

    [Wired] public Animator animator = null!;
    [Wired] public BuildingAudioController? buildingAudioController;
    [Wired] public DoorState doorState = DoorState.Closed;

    /// <summary>When it moves next.</summary>
    [Wired] public double idleTime = 10;

    /// <summary>
    /// Acts on a closed gate only: one that is already open keeps its time and closes as planned.
    /// </summary>
    public DoorAI() => this.Listen(hub => hub.UnitProductionEvent, (_, args) =>
    {
        if (args.eventType == ProductionEventType.UnitCompleted && doorState == DoorState.Closed && IsFrom(args.queue))
            idleTime = Clock.Time;
    });

    /// <summary>
    /// Returns a moment on the clock, not a duration. A closed gate rests 5 to 20 seconds, an open
    /// one 2 to 5.
    /// </summary>
    public static double GetIdleTime(bool closed) => Clock.Time + (closed ? Chance.Range(5, 20) : Chance.Range(2, 5));

    protected override void HandleFrame()
    {
        if (Clock.Time <= idleTime)
            return;
        bool opens = doorState == DoorState.Closed;
        doorState = opens ? DoorState.Open : DoorState.Closed;
        idleTime = GetIdleTime(closed: !opens);
        animator.SetTrigger(opens ? "Open" : "Close");
        SoundManager.instance?.PlayDoorOpen1SFX(buildingAudioController?.GetAudioSource());
    }
    private bool IsFrom(ProductionQueue queue) =>
        Object.GetInParents<StructureInstance>()?.GetStructure()?.ProductionQueue == queue.subtype;
}
