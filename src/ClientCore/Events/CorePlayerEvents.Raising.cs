/*
 * Each method pairs one slot of the hub with a sender and passes both on, with the arguments, to
 * Raise or RaiseByPlayer. Most events go through RaiseByPlayer; the others name their sender here:
 * an object taken from the arguments, the current home, a cost, or null. Handlers may read the
 * sender in place of the arguments, so changing it changes what they get. Where the sender is read
 * with a plain dot, null arguments throw before any handler runs; where it is read with a
 * null-conditional, null arguments give a null sender and the event is still raised.
 */
namespace Solvane.ClientCore.Events;

/// <content>What raises each event, with the object that its handlers get as sender.</content>
public partial class CorePlayerEvents
{
    public void InvokeActivityLogEvent(ActivityLogEventArgs args) => RaiseByPlayer(ActivityLogEvent, args);

    public void InvokeAllianceEvent(AllianceEventArgs args) => RaiseByPlayer(AllianceEvent, args);

    public void InvokeBattlePassEvent(BattlePassEventArgs args) => RaiseByPlayer(BattlePassEvent, args);

    public void InvokeBlockEvent(BlockEventArgs args) => RaiseByPlayer(BlockEvent, args);

    public void InvokeBoostEvent(BoostEventArgs args) => RaiseByPlayer(BoostEvent, args);

    public void InvokeCarrierEvent(CarrierEventArgs args) => RaiseByPlayer(CarrierEvent, args);

    public void InvokeChallengeEvent(ChallengeEventArgs args) => RaiseByPlayer(ChallengeEvent, args);

    public void InvokeChatEvent(ChatEventArgs args) => RaiseByPlayer(ChatEvent, args);

    /// <summary>
    /// The sender is whichever home is current at the moment of the call. It is not read from the
    /// arguments, so a buff event raised after the current home has changed carries the new one.
    /// </summary>
    public void InvokeCityBuffEvent(CityBuffEventArgs args) => Raise(CityBuffEvent, Player.GetCurrentHome(), args);

    public void InvokeCityEvent(CityEventArgs args) => RaiseByPlayer(CityEvent, args);

    public void InvokeCollectEvent(CollectEventArgs args) => RaiseByPlayer(CollectEvent, args);

    public void InvokeCombatResultEvent(CombatResultEventArgs args) => RaiseByPlayer(CombatResultEvent, args);

    public void InvokeConversationEvent(ConversationEventArgs args) => RaiseByPlayer(ConversationEvent, args);

    /// <summary>
    /// The counter itself is the sender, so a handler that serves several counters can tell them
    /// apart without opening the arguments.
    /// </summary>
    public void InvokeCounterEvent(CounterEventArgs args) => Raise(CounterEvent, args.counter, args);

    public void InvokeDroneEvent(DroneEventArgs args) => RaiseByPlayer(DroneEvent, args);

    public void InvokeFriendEvent(FriendEventArgs args) => RaiseByPlayer(FriendEvent, args);

    /// <summary>
    /// There is nothing to pass but the fact of the change: handlers get null arguments and have to
    /// look up the energy themselves.
    /// </summary>
    public void InvokeHeroEnergyChangedEvent() => RaiseByPlayer(HeroEnergyChangedEvent, null);

    public void InvokeHeroEquipEvent(HeroEquipEventArgs args) => RaiseByPlayer(HeroEquipEvent, args);

    public void InvokeHeroEvent(HeroEventArgs args) => RaiseByPlayer(HeroEvent, args);

    public void InvokeHeroSkillEvent(HeroSkillEventArgs args) => RaiseByPlayer(HeroSkillEvent, args);

    /// <summary>
    /// Arguments are null here as well, so a handler reads the new XP from the hero and not from
    /// the event.
    /// </summary>
    public void InvokeHeroXpChangedEvent() => RaiseByPlayer(HeroXpChangedEvent, null);

    /// <summary>
    /// The sender is the city of the hospital event, not the player; a handler that casts the
    /// sender has to expect that.
    /// </summary>
    public void InvokeHospitalEvent(HospitalEventArgs args) => Raise(HospitalEvent, args.city, args);

    /// <summary>
    /// Sent without a sender, so handlers have only the arguments to go by.
    /// </summary>
    public void InvokeIncomingMarchEvent(IncomingMarchEventArgs args) => Raise(IncomingMarchEvent, null, args);

    /// <summary>
    /// The cost travels as the sender and the arguments are null, the reverse of the usual roles. A
    /// handler has to cast the sender to learn what could not be paid.
    /// </summary>
    public void InvokeInsufficientCostEvent(Cost cost) => Raise(InsufficientCostEvent, cost, null);

    public void InvokeItemEvent(ItemEventArgs args) => RaiseByPlayer(ItemEvent, args);

    public void InvokeLandmarkEvent(LandmarkEventArgs args) => RaiseByPlayer(LandmarkEvent, args);

    /// <summary>
    /// The sender is the reward taken from the arguments, which therefore must not be null.
    /// </summary>
    public void InvokeMarchRewardEvent(MarchRewardEventArgs args) => Raise(MarchRewardEvent, args.reward, args);

    public void InvokeMessageEvent(MessageEventArgs args) => RaiseByPlayer(MessageEvent, args);

    public void InvokeMinigameEvent(MinigameEventArgs args) => RaiseByPlayer(MinigameEvent, args);

    /// <summary>
    /// Null arguments are allowed and reach the handlers together with a null sender, so a handler
    /// checks before it reads the mission.
    /// </summary>
    public void InvokeMissionEvent(MissionEventArgs? args) => Raise(MissionEvent, args?.Mission, args);

    public void InvokeNewsEvent(NewsEventArgs args) => RaiseByPlayer(NewsEvent, args);

    /// <summary>
    /// Only SingleNotificationEventArgs names one notification, which becomes the sender. For other
    /// kinds the cast yields null, and handlers get a null sender with the arguments intact.
    /// </summary>
    public void InvokeNotificationEvent(NotificationEventArgs args) =>
        Raise(NotificationEvent, (args as SingleNotificationEventArgs)?.notification, args);

    /// <summary>
    /// As with missions, null arguments still raise the event, with a null sender.
    /// </summary>
    public void InvokeObjectiveEvent(ObjectiveEventArgs? args) => Raise(ObjectiveEvent, args?.Objective, args);

    /// <summary>
    /// Has a slot of its own, apart from ObjectiveEvent, and no sender: listeners to single
    /// objectives do not hear it through this call.
    /// </summary>
    public void InvokeMultipleObjectiveClaimEvent(MultipleObjectiveClaimEventArgs args) => Raise(ObjectiveMultipleClaimEvent, null, args);

    public void InvokeOverwriteEvent(OverwriteEventArgs args) => RaiseByPlayer(OverwriteEvent, args);

    public void InvokePlayerRewardEvent(PlayerRewardEventArgs args) => RaiseByPlayer(PlayerRewardEvent, args);

    public void InvokePeriodicRewardEvent(PeriodicRewardEventArgs args) => RaiseByPlayer(PeriodicRewardEvent, args);

    public void InvokeTimezoneRewardEvent(TimezoneRewardEventArgs args) => RaiseByPlayer(TimezoneRewardEvent, args);

    public void InvokePlayerPurchaseEvent(PlayerPurchaseEventArgs args) => RaiseByPlayer(PlayerPurchaseEvent, args);

    public void InvokePlayerUpdateEvent(PlayerUpdateEventArgs args) => RaiseByPlayer(PlayerUpdateEvent, args);

    public void InvokePledgeEvent(PledgeEventArgs args) => RaiseByPlayer(PledgeEvent, args);

    public void InvokePowerChangedEvent(PowerEventArgs args) => RaiseByPlayer(PowerChangedEvent, args);

    public void InvokePremiumShopEvent(PremiumShopEventArgs args) => RaiseByPlayer(PremiumShopEvent, args);

    /// <summary>
    /// Null arguments are passed on with a null sender, so handlers must cope with both.
    /// </summary>
    public void InvokePurchasableRewardEvent(PurchasableRewardEventArgs? args) =>
        Raise(PurchasableRewardEvent, args?.PurchasableReward, args);

    public void InvokePurchaseXPEvent(PurchaseXPEventArgs args) => RaiseByPlayer(PurchaseXPEvent, args);

    /// <summary>
    /// The rally is the sender; null arguments would throw here, before the slot is reached.
    /// </summary>
    public void InvokeRallyEvent(RallyEventArgs args) => Raise(RallyEvent, args.rally, args);

    public void InvokeResearchEvent(ResearchEventArgs args) => RaiseByPlayer(ResearchEvent, args);

    public void InvokeSaleEvent(SaleEventArgs args) => Raise(SaleEvent, args.sale, args);

    public void InvokeSecurableEvent(SecurableEventArgs args) => RaiseByPlayer(SecurableEvent, args);

    public void InvokeSelectionEvent(SelectionEventArgs args) => RaiseByPlayer(SelectionEvent, args);

    public void InvokeStructureEvent(StructureEventArgs args) => RaiseByPlayer(StructureEvent, args);

    public void InvokeVanityStructureEvent(VanityStructureEventArgs args) => RaiseByPlayer(VanityStructureEvent, args);

    public void InvokeSupplyShopEvent(SupplyShopEventArgs args) => RaiseByPlayer(SupplyShopEvent, args);

    public void InvokeTerritoryNodeEvent(TerritoryNodeEventArgs args) => RaiseByPlayer(TerritoryNodeEvent, args);

    public void InvokeTitleEvent(TitleEventArgs args) => RaiseByPlayer(TitleEvent, args);

    /// <summary>
    /// Accepts null like missions and objectives do: sender and arguments are then both null.
    /// </summary>
    public void InvokeTrialEvent(TrialEventArgs? args) => Raise(TrialEvent, args?.trial, args);

    public void InvokeUIEvent(UIEventArgs args) => RaiseByPlayer(UIEvent, args);

    public void InvokeWindowAnimationEvent(WindowAnimationEventArgs args) => RaiseByPlayer(WindowAnimationEvent, args);

    public void InvokeWindowStateEvent(WindowStateEventArgs args) => RaiseByPlayer(WindowStateEvent, args);

    public void InvokeUnitEvent(UnitEventArgs args) => RaiseByPlayer(UnitEvent, args);

    /// <summary>
    /// The production queue is the sender, so a handler can tell which queue changed without
    /// reading the arguments.
    /// </summary>
    public void InvokeUnitProductionEvent(ProductionQueueEventArgs args) => Raise(UnitProductionEvent, args.queue, args);

    public void InvokeVipEvent(VipEventArgs args) => RaiseByPlayer(VipEvent, args);

    public void InvokeWorldMapEvent(WorldMapEventArgs args) => RaiseByPlayer(WorldMapEvent, args);
}
