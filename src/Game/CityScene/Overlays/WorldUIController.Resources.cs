/*
 * Keeps a bubble over each producer in the city and shows what a collection brought.
 * InitResourceIndicators creates missing bubbles, and RefreshResourceIndicators decides which of
 * them are seen. OnCollectEvent sends a trail from each producer to its counter in the HUD, then
 * shows the gain over one plot or as a list in the HUD.
 */
namespace Solvane.Game.CityScene;

/// <content>Bubbles over producers that have something to collect.</content>
public sealed partial class WorldUIController
{
    private readonly List<FacilityResourceIndicator> resourceBuildingIndicators = [];
    private CollectResourceMessage? lastGain;
    /// <summary>
    /// The message ShowGain made last, with what it needs to recognise a further gain that belongs
    /// to the same sum.
    /// </summary>
    private (CollectResourceMessage? Message, Vector3 Place, CurrencyType Currency, long Amount, long Frame) latest;

    /// <summary>Over the city stands what was just collected everywhere.</summary>
    public bool IsTellingGains => !lastGain.IsGone();

    public FacilityResourceIndicator? GetFacilityResourceIndicator(Structure structure) =>
        resourceBuildingIndicators.Find(one => ReferenceEquals(one.GetStructure(), structure));

    /// <summary>Says over a place how much was collected there. What several outposts bring at once is one sum.</summary>
    public void ShowGain(Vector3 place, CurrencyType currency, long amount)
    {
        // Outposts share the plot of the engineers, so their places are equal. Gains of 100, 50
        // and 25 in one currency and one frame become a single message that ends at 175. The frame
        // is compared too, so a message from an earlier frame is left alone.
        if (latest.Message is { } told && (latest.Place, latest.Currency, latest.Frame) == (place, currency, Clock.Frame))
        {
            latest.Amount += amount;
            told.ShowAmount(latest.Amount);
            return;
        }

        latest = (AddMessage(resourceCollectMessageTemplate, place), place, currency, amount, Clock.Frame);
        latest.Message.Animate(currency, amount);
    }

    /// <summary>Lets sparks fly where something was collected.</summary>
    public void ShowCollected(Vector3 place) =>
        SceneObject.Clone(collectEffectTemplate, SlotController.GetSlotController()!.Models).Transform.Position =
            place with { Y = CityHeights.Overlays };

    private T AddMessage<T>(T template, Vector3 place)
        where T : RisingMessage
    {
        T message = SceneObject.Clone(template, SlotController.GetSlotController()!.Models);
        places.Add(message);
        // One unit higher than the sparks of ShowCollected, which lie at the height of the
        // overlays themselves.
        places.Put(message, place with { Y = CityHeights.Overlays + 1 });
        return message;
    }

    private void OnCollectEvent(object? sender, CollectEventArgs args)
    {
        // Comes before the early return, since the bubbles have to be looked at again even when
        // nothing was collected.
        RefreshResourceIndicators();
        if (!args.changeSet.HasCollectedCurrency())
        {
            // An outpost that is given up may have nothing to leave.
            if (args.changeSet.GetCurrencyLimitsReached().Count > 0)
                FloatingMessagePanelController.TellStorageFull();
            return;
        }

        foreach (Structure structure in args.changeSet.GetStructuresCollectedFrom())
            SpawnCollectResourceTrail(structure);
        CurrencySet collected = args.changeSet.GetCurrencyCollected();
        // Collecting from one structure tells the gain over its plot; any other kind of collection
        // has no single place and goes to the HUD.
        if (args.eventType == CollectEventType.CollectStructure)
            DisplaySingleResourceGain(args.changeSet.GetStructuresCollectedFrom()[0], collected);
        else
            DisplayMultipleResourceGain(collected);
    }

    /// <summary>Shows one message for each currency that was collected, one below the other.</summary>
    private void DisplayMultipleResourceGain(CurrencySet collected)
    {
        if (UIController.GetUIController()?.mainHudPanel is not { } hud)
            return;
        int shown = 0;
        foreach (Currency currency in collected.GetCurrencies().Where(one => one.Quantity > 0))
        {
            lastGain = SceneObject.Clone(resourceCollectAllMessageTemplate, hud.Transform);
            // Each further message adds 0.2 to the third argument and lies 56 lower: the first
            // gets 0 and -90, the second 0.2 and -146, the third 0.4 and -202.
            lastGain.AnimateAll(CurrencyTypeConverter.Get(currency.subtype), currency.Quantity, 0.2f * shown, -90 - (56 * shown));
            shown++;
        }
    }

    private void SpawnCollectResourceTrail(Structure structure)
    {
        // The trail needs both ends: a plot in view of an active camera, and a counter in the HUD
        // for what the structure yields. If either is missing, there are neither sparks nor trail.
        if (structure.IsOutpost() || cityCamera is not { Object.ActiveInHierarchy: true }
            || SlotController.GetSlotController()?.Get(structure) is not { } slot
            || UIController.GetUIController()?.mainHudPanel is not { } hud || UIController.Part<MainCurrencyHUDPanel>() is not { } counters
            || counters.GetCurrencyPanelFromResourceName(structure.subtype) is not { } counter
            || GameScene.Get()?.GetCanvas() is not { } canvas)
            return;
        ShowCollected(GetAnchor(slot));
        CollectResourceTrailIndicator trail = SceneObject.Clone(resourceTrailTemplate, hud.Transform);
        // The plot lies in the world and the trail in the HUD, so the start is converted from
        // world to viewport and from there to the canvas.
        Vector2 from = canvas.FromViewport(cityCamera.GetCamera().WorldToViewport(GetAnchor(slot)));
        trail.Animate(structure.subtype, from, counter.Icon.Transform.Position, scale: 1.5f, delay: 0);
        // The counter is told how long the trail takes to arrive.
        counter.Expect(CollectResourceTrailIndicator.Arrival);
    }

    /// <summary>
    /// An outpost has no plot of its own here, so the engineers' building stands in for it. Null
    /// when that has no plot either.
    /// </summary>
    private static SlotInstance? PlotOf(Structure structure) => SlotController.GetSlotController()?.Get(
        structure.IsOutpost() ? Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Engineering) : structure);

    private void DisplaySingleResourceGain(Structure structure, CurrencySet collected)
    {
        if (structure.GetResourceProduction()?.subtype is { } currency && collected.Quantity(currency) > 0 && PlotOf(structure) is { } slot)
            ShowGain(GetAnchor(slot), CurrencyTypeConverter.Get(currency), collected.Quantity(currency));
    }

    private void InitResourceIndicators()
    {
        if (Player.GetCurrentHome() is not { } city)
            return;
        // May be called again at any time, since SpawnResourceIndicator passes over structures
        // that already have a bubble.
        foreach (Structure structure in city.GetGeneratingStructures())
            SpawnResourceIndicator(structure);
        // The engineers get a bubble only while there are outposts to harvest, as they collect for
        // them.
        if (FacilityResourceIndicator.GetHarvestOutposts().Any()
            && city.GetStructureByBuildingType(StructureType.Engineering) is { } engineers)
            SpawnResourceIndicator(engineers);
    }

    private void SpawnResourceIndicator(Structure structure)
    {
        if (structure.IsOutpost() || StructureTypeConverter.Get(structure.subtype) == StructureType.Headquarters
            || GetFacilityResourceIndicator(structure) != null || SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return;
        FacilityResourceIndicator indicator = Spawn(resourceIndicatorTemplate);
        indicator.SetResourceIcon(structure.subtype);
        // Has to come before the indicator joins the list, because RefreshResourceIndicators
        // counts on each one there having a structure.
        indicator.SetStructure(structure);
        places.Put(indicator, GetAnchor(slot));
        resourceBuildingIndicators.Add(indicator);
        RefreshResourceIndicators();
    }

    /// <summary>Where a structure's name or the end of its construction stands, a bubble would lie across the words.</summary>
    private void RefreshResourceIndicators()
    {
        foreach (FacilityResourceIndicator indicator in resourceBuildingIndicators)
        {
            bool hasRoom = indicator.GetSlot() != selectedSlot && GetConstructionCanvas(indicator.GetStructure()!) == null;
            indicator.SetShown(hasRoom && indicator.IsWorthCollecting());
        }
    }
}
