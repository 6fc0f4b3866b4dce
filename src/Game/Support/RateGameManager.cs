namespace Solvane.Game.Support;

/// <summary>Finds the moments at which a player may like to rate the game: the headquarters reaches a new age.</summary>
public sealed class RateGameManager(Component owner) : SystemEventListener(owner)
{
    private static readonly int[] levels = [8, 12, 18];

    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.StructureEvent.Add(OnStructureEvent));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.StructureEvent.Remove(OnStructureEvent));

    private static void OnStructureEvent(object? sender, StructureEventArgs args)
    {
        bool isMoment = args.Structure.GetStructureType() == StructureType.Headquarters && args.EventType switch
        {
            StructureEventType.StructureConstructionStarted => levels.Contains(args.Structure.Level + 1),
            StructureEventType.StructureInstantCompleted => levels.Contains(args.Structure.Level),
            _ => false,
        };
        if (isMoment)
            RateUsPanel.Show();
    }
}
