namespace Solvane.Game.CityScene;

/// <content>Light over what has just been finished.</content>
public sealed partial class WorldUIController
{
    /// <summary>So long a finished building is seen before anything comes over it.</summary>
    public const float CelebrationSeconds = 2;

    /// <summary>The light over the headquarters is the largest.</summary>
    private const float SmallLight = 0.6f;

    private LiteAction? celebration;

    public bool IsCelebrating => celebration?.IsInProgress == true;

    private void OnResearchEvent(ResearchEventArgs args)
    {
        UpdateOverlays();
        if (args.EventType == ResearchEventType.ResearchCompleted
            && Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.ResearchLab) is { } lab)
            ShowLight(lab, SmallLight);
    }

    private void OnUnitProductionEvent(ProductionQueueEventArgs args)
    {
        UpdateOverlays();
        if (args.eventType != ProductionEventType.UnitsProduced || args.units is not [{ } unit, ..])
            return;
        // Several kinds of buildings may share a queue.
        StructureType type = args.queue.IsHospital()
            ? StructureType.MedicalBay
            : StructureTypeConverter.Get(UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype));
        if (GetProductionStructureWorldPanel(type)?.GetStructure() is { } producer)
            ShowLight(producer, SmallLight);
    }

    /// <summary>Behind a window nobody would see it, so it waits until the player is back in the city.</summary>
    private void ShowFinished(Structure structure)
    {
        int level = structure.Level;
        if (ActivityQueue.GetQueue() != null)
            ActivityQueue.ShowActivityQueued(() => Celebrate(structure, level));
    }

    private bool Celebrate(Structure structure, int level)
    {
        if (structure.Level < level)
            return false;
        bool isHeadquarters = structure.IsStructureType(StructureType.Headquarters);
        if (HudStateManager.GetHudState() == HudState.PlayerBase && ShowLight(structure, isHeadquarters ? 1 : SmallLight))
        {
            if (isHeadquarters && SlotController.GetSlotController()?.Get(structure) is { } slot)
                cityCamera?.BringIntoView(slot.Transform.Position, GetAnchor(slot));
            ShowGrown(structure, level);
            celebration = ActivityQueue.HoldFor(CelebrationSeconds);
        }

        if (isHeadquarters)
            UIController.Window<HeadquartersUpgradePanel>()?.Show(level);
        return IsCelebrating || ActivityManager.HasActivity();
    }

    /// <summary>It stretches, and a sign names it, unless the one over the selected structure does already.</summary>
    private void ShowGrown(Structure structure, int level)
    {
        if (SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return;
        slot.Poke();
        if (slot != selectedSlot)
            AddMessage(finishedMessageTemplate, GetAnchor(slot)).Animate(structure, level, CelebrationSeconds);
    }

    /// <returns>False for a structure that does not stand in the city.</returns>
    private bool ShowLight(Structure structure, float size)
    {
        if (SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return false;
        Animator effect = SceneObject.Clone(hqUpgradeEffectTemplate, slot.Transform);
        effect.Transform.LocalScale *= size;
        SceneObject.Destroy(effect.Object, effect.ClipLength("rise"));
        return true;
    }
}
