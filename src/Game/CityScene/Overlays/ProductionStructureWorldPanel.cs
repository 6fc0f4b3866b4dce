/*
 * Shows the progress of the production queue that belongs to the bound structure. SetStructure
 * picks the queue from the current home, production events lead to Refresh, and Refresh chooses
 * the icon and either the running timer or the idle look. IsWorking and ShouldHideCanvas read the
 * same queue, so SetStructure has to come first.
 */
namespace Solvane.Game.CityScene;

/// <summary>What a building trains, builds or heals.</summary>
public sealed class ProductionStructureWorldPanel : WorkWorldPanel
{
    [Wired] private Sprite infantrySprite = null!;
    [Wired] private Sprite vehiclesSprite = null!;
    [Wired] private Sprite defensesSprite = null!;
    [Wired] private Sprite healSprite = null!;

    private ProductionQueue? queue;

    public ProductionStructureWorldPanel() => this.Listen(hub => hub.UnitProductionEvent, OnProductionEvent);

    public override void SetStructure(Structure? newStructure)
    {
        // Null keeps the old queue, just as StructureWorldPanel keeps the old structure.
        queue = newStructure == null ? queue : Player.GetCurrentHome()?.GetProductionQueue(newStructure.ProductionQueue);
        base.SetStructure(newStructure);
    }

    /// <summary>
    /// A hospital without anyone to heal has nothing to tell, nor has a building that waits for another one with the same queue.
    /// </summary>
    public bool ShouldHideCanvas() => GetStructure() is { } structure && (structure.IsHospital()
        ? Player.GetCurrentHome()?.HasInjuredUnits() == false && queue?.IsEmpty() != false
        : queue?.GetCurrentUnit() is { } unit && UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) != structure.subtype);

    /// <summary>
    /// False without a queue. A queue with units counts as working even when its timer has run out,
    /// though Refresh then shows idle.
    /// </summary>
    public bool IsWorking() => queue is { } one && !one.IsEmpty();

    protected override void Refresh()
    {
        // Other structure types keep the icon that is already set.
        icon.Sprite = StructureTypeConverter.Get(GetStructure()?.subtype) switch
        {
            StructureType.Barracks => infantrySprite,
            StructureType.MedicalBay => healSprite,
            StructureType.Factory => vehiclesSprite,
            StructureType.Wall => defensesSprite,
            _ => icon.Sprite,
        };
        if (queue is { troopTimer: { } timer } && !queue.IsEmpty() && timer.GetTimeRemaining() > 0)
            ShowWork(LanguageContext.GetServerLanguageEntry(queue.GetCurrentUnit()?.Name), timer.GetTimeRemaining, timer.GetDuration);
        else
            ShowIdle();
    }

    private void OnProductionEvent(object? sender, ProductionQueueEventArgs args)
    {
        // The three event types form one pattern, so the structure check applies to them all.
        if (HasStructure() && args.eventType is ProductionEventType.Started or ProductionEventType.Resumed or ProductionEventType.Ended)
            Refresh();
    }
}
