namespace Solvane.Game.Support;

/// <summary>Finds the moments at which a player may like to rate the game: the headquarters reaches a new age.</summary>
public sealed class RateGameManager(Component owner) : SystemEventListener(owner)
{
    /// <summary>What an upgrade at once has brought is celebrated first.</summary>
    private const float SecondsAfterUpgrade = WorldUIController.CelebrationSeconds + 0.5f;

    private static readonly int[] levels = [8, 12, 18];

    public override void Start() => Listen(hub => hub.StructureEvent, OnStructureEvent);

    private void OnStructureEvent(object? sender, StructureEventArgs args)
    {
        if (args.Structure.GetStructureType() != StructureType.Headquarters)
            return;
        if (args.EventType == StructureEventType.StructureConstructionStarted && levels.Contains(args.Structure.Level + 1))
            RateUsPanel.Show();
        else if (args.EventType == StructureEventType.StructureInstantCompleted && levels.Contains(args.Structure.Level))
            Owner.Schedule(nameof(RateUsPanel), SecondsAfterUpgrade, RateUsPanel.Show);
    }
}
