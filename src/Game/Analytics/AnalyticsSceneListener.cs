/*
 * Subscribes to the game's event hub and translates its events into calls on the analytics
 * manager. Start registers one handler per event; each picks out the cases worth measuring, takes
 * the values from the event's arguments and calls a single Send method, with no state kept between
 * events. Manager is looked up anew for each call, and a missing one means the report is skipped.
 * The handlers for items, rewards and the premium shop are in the other half of the class.
 */
namespace Solvane.Game.Analytics;

/// <summary>Turns what the player does into what the game measures.</summary>
public sealed partial class AnalyticsSceneListener(Component owner) : SystemEventListener(owner)
{
    /// <summary>
    /// Not stored, so a manager that appears after Start is still found.
    /// </summary>
    private static AnalyticsEventsManager? Manager => AnalyticsEventsManager.Get();

    public override void Start()
    {
        Listen(hub => hub.AllianceEvent, OnAllianceEvent);
        Listen(hub => hub.BoostEvent, OnBoostEvent);
        Listen(hub => hub.CarrierEvent, OnCarrierEvent);
        Listen(hub => hub.ChallengeEvent, OnChallengeEvent);
        Listen(hub => hub.CityEvent, OnCityEvent);
        Listen(hub => hub.CollectEvent, OnCollectEvent);
        Listen(hub => hub.DroneEvent, OnDroneEvent);
        Listen(hub => hub.HeroEvent, OnHeroEvent);
        Listen(hub => hub.HeroEquipEvent, OnHeroEquipEvent);
        Listen(hub => hub.ItemEvent, OnItemEvent);
        Listen(hub => hub.MinigameEvent, OnMinigameEvent);
        Listen(hub => hub.ObjectiveEvent, OnObjectiveEvent);
        Listen(hub => hub.PlayerRewardEvent, OnPlayerRewardEvent);
        Listen(hub => hub.PremiumShopEvent, OnPremiumShopEvent);
        Listen(hub => hub.ResearchEvent, OnResearchEvent);
        Listen(hub => hub.StructureEvent, OnStructureEvent);
        Listen(hub => hub.TutorialEvent, OnTutorialEvent);
        Listen(hub => hub.UnitEvent, OnUnitEvent);
    }

    private void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        // An event can still arrive after the listener is destroyed, and one without an alliance
        // has no id to report.
        if (IsDestroyed || args.Alliance is not { } alliance)
            return;
        switch (args.EventType)
        {
            case AllianceEventType.Join:
                Manager?.SendAllianceJoin(alliance.GetUniqueId());
                break;
            case AllianceEventType.Leave:
                Manager?.SendAllianceLeave(alliance.GetUniqueId());
                break;
            // The type of the event alone does not give access to the result, so the class is
            // tested too; a claim response of another class is not reported.
            case AllianceEventType.ClaimCacheResponse when args is AllianceCacheCollectResultEventArgs claimed:
                Manager?.SendCacheClaimed(claimed.result);
                break;
            case AllianceEventType.Create:
                // Tag and name may be null on the alliance, while the report takes plain strings,
                // so null becomes empty.
                Manager?.SendAllianceCreate(alliance.GetUniqueId(), alliance.Tag ?? "", alliance.Name ?? "");
                break;
        }
    }

    private void OnBoostEvent(object? sender, BoostEventArgs args) =>
        Manager?.SendBoostItem(args.boostType.ToString(), args.itemSubtype, args.targetSubtype);

    private void OnCarrierEvent(object? sender, CarrierEventArgs args)
    {
        if (IsDestroyed)
            return;
        // A change of carrier is reported whatever its event type, but an upgrade only when
        // completed, unlike research and structures, which count from their start.
        if (args is CarrierChangedEventArgs changed)
            Manager?.SendCarrierChange(changed.previousSubtype, changed.Carrier.subtype);
        else if (args is CarrierUpgradeEventArgs { EventType: CarrierEventType.UpgradeCompleted } upgraded)
            Manager?.SendCarrierUpgrade(upgraded.Carrier, upgraded.upgradeToLevel, upgraded.costs);
    }

    private void OnChallengeEvent(object? sender, ChallengeEventArgs args)
    {
        if (IsDestroyed || args is not ChallengeClaimedEventArgs { challenge: { } challenge } claimed
            || Player.GetCurrentPlayer() is not { } player)
            return;
        // The contribution in the event goes first and the player's stored one is the fallback.
        // When both are null there is no claimed tier, and nothing is sent.
        if ((claimed.contribution ?? player.GetChallengeContribution(challenge)) is { } contribution)
            Manager?.SendChallengeCollected(challenge.PointSource, contribution.ClaimedTier);
    }

    /// <summary>The server may have an offer for whom it hits that hard.</summary>
    private void OnCityEvent(object? sender, CityEventArgs args)
    {
        if (!IsDestroyed && args.EventType == CityEventType.CriticalHealth)
            Manager?.SendCriticalHealth();
    }

    private void OnCollectEvent(object? sender, CollectEventArgs args)
    {
        if (args.changeSet is { } collected)
            Manager?.SendCollectedResources(collected.GetCurrencyCollected());
    }

    private void OnDroneEvent(object? sender, DroneEventArgs args)
    {
        // A dispatch needs no reward; a collection without one is not reported.
        if (args is DroneDispatchEventArgs sent)
            Manager?.SendDroneDeploy(sent.missionSubtype);
        else if (args is DroneCollectEventArgs { reward: { } reward })
            Manager?.SendDroneCollect(reward);
    }

    private void OnHeroEvent(object? sender, HeroEventArgs args)
    {
        if (IsDestroyed)
            return;
        // Sends the new level and the difference: a hero going from 10 to 12 gives 12 and 2, so
        // several levels at once make one report.
        if (args is HeroLevelUpEventArgs up)
            Manager?.SendHeroLevelChange(up.Hero.Level, up.Hero.Level - up.prevLevel);
        else if (args is HeroSkillLevelEventArgs skill)
            Manager?.SendHeroSkill(skill.skillSubtype, skill.points);
    }

    private void OnHeroEquipEvent(object? sender, HeroEquipEventArgs args)
    {
        // The word "or" joins the two patterns, not the two conditions, so IsDestroyed guards both
        // event types.
        if (!IsDestroyed && args.EventType is HeroEquipEventType.Upgrade or HeroEquipEventType.UpgradeEquipped)
            Manager?.SendEquipmentLevelUp(args.oldItem, args.newItem);
    }

    private void OnMinigameEvent(object? sender, MinigameEventArgs args)
    {
        if (args is CasinoSpinEventArgs spin)
            Manager?.SendCasinoSpin(spin.isHighRoller, spin.cost, spin.reward);
    }

    private void OnObjectiveEvent(object? sender, ObjectiveEventArgs? args)
    {
        // The arguments may be null here; the comparison is then false and nothing is sent.
        if (!IsDestroyed && args?.EventType == ObjectiveEventType.Collect)
            Manager?.SendObjectiveCollect(args.Objective);
    }

    private void OnResearchEvent(object? sender, ResearchEventArgs args)
    {
        // Counts a timed research when it starts and an instant one when it completes, as an
        // instant one passes through the second case. Other research events are ignored.
        if (!IsDestroyed && args is ResearchUpgradeEventArgs { EventType: ResearchEventType.ResearchStarted
            or ResearchEventType.ResearchInstantCompleted } begun)
            Manager?.SendResearch(begun.Research, begun.costs);
    }

    private void OnStructureEvent(object? sender, StructureEventArgs args)
    {
        // Only started constructions and instant completions go on, so the later end of a timed
        // one is not reported from here.
        if (IsDestroyed || args is not StructureUpgradeEventArgs
            {
                EventType: StructureEventType.StructureConstructionStarted or StructureEventType.StructureInstantCompleted,
            } begun)
            return;
        // Level 1 means a new building; a target of 2 or more is an upgrade of one that stands.
        if (begun.upgradeToLevel > 1)
            Manager?.SendStructureUpgrade(begun.Structure, begun.costs);
        else
            Manager?.SendStructureBuild(begun.Structure, begun.costs);
    }

    private void OnTutorialEvent(object? sender, EventArgs args)
    {
        if (args is TutorialStageEventArgs stage)
            Manager?.SendTutorial(stage.subStages);
    }

    private void OnUnitEvent(object? sender, UnitEventArgs args)
    {
        // Reports units on the confirmation of their production, instant or not; the flag tells
        // handlers which it was.
        if (!IsDestroyed && args is UnitProductionConfirmedEventArgs made)
            Manager?.SendUnitProduction(made.unit.subtype, made.quantity, made.isInstant, made.costs);
    }
}
