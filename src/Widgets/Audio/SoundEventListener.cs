/*
 * Turns game events into calls on the current SoundManager, which picks and plays the clip. Start
 * waits for a game manager and also subscribes at once; from then on every session init drops the
 * old subscriptions and makes new ones on the hub that CorePlayerEvents.Get returns. The static
 * handlers keep no state: they filter by event type, player or structure and pass on what is left.
 * Stop undoes the session subscription and ends those held in heard.
 */
namespace Solvane.Widgets.Audio;

/// <summary>Lets the player hear what happens in the game, in whichever session is the current one.</summary>
public sealed class SoundEventListener
{
    /// <summary>
    /// Compared with the subtype of an objective's category in OnObjective. It has to stay a const,
    /// because a pattern accepts nothing but constants.
    /// </summary>
    private const string ChapterObjectives = "category6";

    /// <summary>
    /// Holds the subscriptions made by SetListeners, so that they can be ended together before a
    /// renewal and in Stop.
    /// </summary>
    private readonly HeardEvents heard = new();

    /// <summary>
    /// Read anew at each event instead of being kept, so a handler reaches the manager of that
    /// moment. While it is null, the ?. in the handlers makes them do nothing.
    /// </summary>
    private static SoundManager? Sounds => SoundManager.instance;

    /// <summary>
    /// SoundManager calls this after it has read its settings, so the volumes are set before the
    /// first event can make a sound.
    /// </summary>
    public void Start()
    {
        GameClient.OnManagerInit(manager =>
        {
            // Removing before adding leaves one subscription even if this callback runs again for
            // the same manager. Twice subscribed, OnSessionInit would renew everything twice.
            manager.OnSessionInitEvent -= OnSessionInit;
            manager.OnSessionInitEvent += OnSessionInit;
        });
        // Covers a hub that is there already; without one this does nothing, and the next session
        // init tries again.
        SetListeners();
    }

    public void Stop()
    {
        GameManager.Current?.OnSessionInitEvent -= OnSessionInit;
        heard.End();
    }

    private void OnSessionInit(CoreGameSession? session)
    {
        // A null session is logged, and the renewal below goes on all the same.
        if (session == null)
            LogUtils.LogError("GameSession not set");
        // Has to come before SetListeners, which adds without removing: otherwise an event could
        // be answered twice.
        heard.End();
        SetListeners();
    }

    private void SetListeners()
    {
        // Without a hub nothing is subscribed.
        if (CorePlayerEvents.Get() is not { } hub)
            return;
        heard.Add(hub.StructureEvent, OnStructure);
        heard.Add(hub.ResearchEvent, OnResearch);
        // The cost travels as the sender. A sender of another type becomes null, for which
        // OnInsufficientCost plays nothing.
        heard.Add(hub.InsufficientCostEvent, (sender, _) => OnInsufficientCost(sender as Cost));
        heard.Add(hub.MarchEvent, OnMarch);
        heard.Add(hub.DroneEvent, OnDrone);
        heard.Add(hub.CityEvent, OnCity);
        heard.Add(hub.CollectEvent, OnCollect);
        heard.Add(hub.MissionEvent, OnMission);
        heard.Add(hub.ObjectiveEvent, OnObjective);
        heard.Add(hub.UnitProductionEvent, OnUnitProduction);
        heard.Add(hub.UIEvent, OnUI);
        heard.Add(hub.HeroEvent, OnHero);
        CoreGameSession.OnPlayerSceneInit(_ => Sounds?.StartReminders());
    }

    /// <summary>
    /// The start line is the same for outposts and other buildings. On completion they part: an
    /// outpost speaks here from level 2 on, while a new one is announced by OnCity through
    /// OutpostCreated.
    /// </summary>
    private static void OnStructure(object? sender, StructureEventArgs args)
    {
        if (args.EventType == StructureEventType.StructureConstructionStarted)
            Sounds?.PlayBuildingStartVoiceFX();
        if (args.EventType != StructureEventType.StructureConstructionCompleted)
            return;
        if (!args.Structure.IsOutpost())
        {
            // Queued before OnBuilt, so for a headquarters "vo_buildings_complete" is spoken ahead
            // of "vo_buildings_facility_upgraded".
            Sounds?.PlayBuildingCompleteVoiceFX();
            OnBuilt(args.Structure);
        }
        else if (args.Structure.Level > 1)
        {
            Sounds?.PlayBuildingOutpostUpgradedVoiceFX();
        }
    }

    private static void OnBuilt(Structure structure)
    {
        // PlayBuilt needs the home to tell whether this is the first building of its type. With no
        // home, or a subtype that has no StructureType, the follow-up is left out.
        if (Player.GetCurrentHome() is { } home && StructureTypeConverter.Subtypes.TryGet(structure.subtype, out StructureType type))
            Sounds?.PlayBuilt(home, structure, type);
    }

    private static void OnResearch(object? sender, ResearchEventArgs args)
    {
        if (args.EventType == ResearchEventType.ResearchStarted)
            Sounds?.PlayResearchStartVoiceFX();
        else if (args.EventType == ResearchEventType.ResearchCompleted)
            Sounds?.PlayResearchCompleteVoiceFX();
    }

    private static void OnInsufficientCost(Cost? cost)
    {
        // A null cost fails both tests, since null == true is false. A currency with a known type
        // may still be silent, when SoundUtils has no line for it.
        if (cost?.IsItem() == true)
            Sounds?.PlayCostInsufficientItemsVoiceFX();
        else if (cost?.IsCurrency() == true && CurrencyTypeConverter.Subtypes.TryGet(cost.TargetSubtype, out CurrencyType currency))
            Sounds?.PlayCostInsufficientVoiceFX(currency);
    }

    private static void OnMarch(object? sender, MarchEventArgs args)
    {
        // Marches of other players, and those marked silent, are passed over before anything else
        // is looked at.
        if (args.silent || args.player == null || args.player != Player.GetCurrentPlayer())
            return;
        MarchIntent intent = args.march.Intent;
        switch (args.eventType)
        {
            // Must stand before the general MarchStart case, which would take it otherwise. A
            // Build march thus says "vo_buildings_outpost_deployed" and not
            // "vo_march_units_deployed".
            case MarchEventType.MarchStart when intent == MarchIntent.Build:
                Sounds?.PlayBuildingOutpostDeployedVoiceFX();
                break;
            case MarchEventType.MarchStart:
                Sounds?.PlayMarchStartedSound(intent);
                break;
            case MarchEventType.MarchArrival:
                Sounds?.PlayMarchArrivedSound(intent);
                break;
            // Those who have fallen on the way are not back at base.
            case MarchEventType.MarchComplete when args.march.Stage == MarchStage.Returning || intent == MarchIntent.Transfer:
                Sounds?.PlayMarchCompleteSound(intent);
                break;
            // Both events ask for the same line. PlayVoice refuses a clip that is already waiting,
            // so a recall closely followed by a return need not be spoken twice.
            case MarchEventType.MarchRecall or MarchEventType.MarchReturning:
                Sounds?.PlayMarchReturningSound(intent);
                break;
        }
    }

    private static void OnDrone(object? sender, DroneEventArgs args)
    {
        if (args.eventType == DroneEventType.Returned)
            Sounds?.PlayDroneReturningVoiceFX();
        else if (args.eventType == DroneEventType.Available)
            Sounds?.PlayDroneReadyVoiceFX();
    }

    private static void OnCity(object? sender, CityEventArgs args)
    {
        if (args.EventType == CityEventType.OutpostCreated)
            Sounds?.PlayBuildingOutpostConstructedVoiceFX();
    }

    private static void OnCollect(object? sender, CollectEventArgs args)
    {
        List<string> full = args.changeSet.GetCurrencyLimitsReached();
        // Anything collected gives the collect sound, even if some store is full as well. The
        // error sound is for a full store with nothing collected.
        if (args.changeSet.HasCollectedCurrency())
            Sounds?.PlayCollectResourcesSFX();
        else if (full.Count > 0)
            Sounds?.PlayErrorSFX();

        foreach (string subtype in full)
        {
            // A subtype without a CurrencyType is skipped, but it still counts in full.
            if (CurrencyTypeConverter.Subtypes.TryGet(subtype, out CurrencyType currency))
                ResourceSoundUtils.TryPlayStorageFullVoiceFX(currency, playAtOnce: false);
        }

        // Comes after the loop because it empties storageFullVoiceQueue: the stores are to be
        // judged together, as several separate lines or one for all.
        if (full.Count > 0)
            Sounds?.PlayStorageFullVoiceFX();
    }

    private static void OnMission(object? sender, MissionEventArgs? args)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        // With null args neither test holds and nothing is said.
        if (args?.EventType == MissionEventType.Start)
            Sounds?.Say("vo_missions_started");
        else if (args?.EventType is MissionEventType.InstantComplete or MissionEventType.Complete)
            Sounds?.Say("vo_missions_complete");
    }

    private static void OnObjective(object? sender, ObjectiveEventArgs? args)
    {
        // The pattern also requires args, its Objective and the Category to be non-null, so no
        // separate checks are needed.
        if (Player.GetCurrentPlayer() != null
            && args is { EventType: ObjectiveEventType.Complete, Objective.Category.subtype: ChapterObjectives })
            Sounds?.Say("vo_missions_objective_complete");
    }

    private static void OnUnitProduction(object? sender, ProductionQueueEventArgs args)
    {
        // Hospitals speak on Started and UnitsProduced, other queues on UnitQueued and
        // UnitCompleted. The first unit decides the line for the whole batch, and the Count test
        // guards that index.
        switch (args.eventType)
        {
            case ProductionEventType.UnitsProduced when args.queue.IsHospital():
                Sounds?.PlayUnitsHealingCompleteVoiceFX();
                break;
            case ProductionEventType.Started when args.queue.IsHospital():
                Sounds?.PlayUnitsHealingStartVoiceFX();
                break;
            case ProductionEventType.UnitCompleted when !args.queue.IsHospital() && args.units.Count > 0:
                Sounds?.PlayUnitCompleteSound(args.units[0].UnitType);
                break;
            case ProductionEventType.UnitQueued when !args.queue.IsHospital() && args.units.Count > 0:
                Sounds?.PlayUnitStartedSound(args.units[0].UnitType);
                break;
        }
    }

    private static void OnUI(object? sender, UIEventArgs args)
    {
        // Other interface events make no sound here.
        if (args is ButtonClickEventArgs click)
            Sounds?.PlayButtonSFX(click.buttonSound);
    }

    private static void OnHero(object? sender, HeroEventArgs args)
    {
        if (args.EventType != HeroEventType.LevelUp || args.Hero == null)
            return;
        // The effect begins at once, while the spoken line joins the queue and may come later.
        Sounds?.PlayHeroLevelUpSFX();
        Sounds?.PlayHeroLevelUpVoiceFX();
    }
}
