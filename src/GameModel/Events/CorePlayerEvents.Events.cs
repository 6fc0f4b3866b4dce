/*
 * Lists the slots of the player event hub and the methods that raise them. Most Invoke methods go
 * through RaiseByPlayer, which makes the current player the sender, or through Raise, which takes
 * another sender. Both drop the event when there is no current player, and otherwise queue it
 * through Post, so handlers run after the raising call has returned. The Fire methods look up the
 * running session's hub and do nothing if there is none. Slots belong to one hub, so a
 * subscription does not carry over to the hub of the next session.
 */
namespace Solvane.GameModel.Events;

/// <content>
/// All events, each with what raises it and the object that its handlers get as sender. Code that holds no hub calls <c>Fire...</c>.
/// </content>
public partial class CorePlayerEvents
{
    /// <summary>
    /// InvokeAccountEvent posts this one itself instead of using the two helpers: it asks for a
    /// session that is not disposed, not for a player. The sender is args.currentPlayer.
    /// </summary>
    public EventSlot<AccountEventArgs> AccountEvent { get; } = new();
    public static void FireAccountEvent(AccountEventArgs args) => Get()?.InvokeAccountEvent(args);

    public EventSlot<ActivityLogEventArgs> ActivityLogEvent { get; } = new();
    public void InvokeActivityLogEvent(ActivityLogEventArgs args) => RaiseByPlayer(ActivityLogEvent, args);

    /// <summary>
    /// Typed as the base class, so item, member, uid, leave and setting arguments all arrive here.
    /// Handlers tell them apart by class or event type.
    /// </summary>
    public EventSlot<AllianceEventArgs> AllianceEvent { get; } = new();
    public void InvokeAllianceEvent(AllianceEventArgs args) => RaiseByPlayer(AllianceEvent, args);
    /// <summary>
    /// Without a hub the event is lost and the caller gets no sign of it; it is not kept for a
    /// later session.
    /// </summary>
    public static void FireAllianceEvent(AllianceEventArgs args) => Get()?.InvokeAllianceEvent(args);

    public EventSlot<BattlePassEventArgs> BattlePassEvent { get; } = new();
    public void InvokeBattlePassEvent(BattlePassEventArgs args) => RaiseByPlayer(BattlePassEvent, args);

    public EventSlot<BlockEventArgs> BlockEvent { get; } = new();
    public void InvokeBlockEvent(BlockEventArgs args) => RaiseByPlayer(BlockEvent, args);

    public EventSlot<BoostEventArgs> BoostEvent { get; } = new();
    public void InvokeBoostEvent(BoostEventArgs args) => RaiseByPlayer(BoostEvent, args);

    public EventSlot<CarrierEventArgs> CarrierEvent { get; } = new();
    public void InvokeCarrierEvent(CarrierEventArgs args) => RaiseByPlayer(CarrierEvent, args);

    public EventSlot<ChallengeEventArgs> ChallengeEvent { get; } = new();
    public void InvokeChallengeEvent(ChallengeEventArgs args) => RaiseByPlayer(ChallengeEvent, args);
    public static void FireChallengeEvent(ChallengeEventArgs args) => Get()?.InvokeChallengeEvent(args);

    public EventSlot<ChatEventArgs> ChatEvent { get; } = new();
    public void InvokeChatEvent(ChatEventArgs args) => RaiseByPlayer(ChatEvent, args);

    public EventSlot<CityBuffEventArgs> CityBuffEvent { get; } = new();
    /// <summary>
    /// The sender is the current home at the time of the call. Nothing here checks that it is the
    /// city in args, so handlers read args.city for the one that has the buff.
    /// </summary>
    public void InvokeCityBuffEvent(CityBuffEventArgs args) => Raise(CityBuffEvent, Player.GetCurrentHome(), args);
    public static void FireCityBuffEvent(CityBuffEventArgs args) => Get()?.InvokeCityBuffEvent(args);

    public EventSlot<CityEventArgs> CityEvent { get; } = new();
    /// <summary>
    /// The sender is the player, not the city. The previous tile in args was stored when args was
    /// built, so it still holds at delivery, while args.City may have changed by then.
    /// </summary>
    public void InvokeCityEvent(CityEventArgs args) => RaiseByPlayer(CityEvent, args);
    public static void FireCityEvent(CityEventArgs args) => Get()?.InvokeCityEvent(args);

    public EventSlot<CollectEventArgs> CollectEvent { get; } = new();
    /// <summary>
    /// The sender is the player whatever the scope; the city or structure, if one was given, is in
    /// args.
    /// </summary>
    public void InvokeCollectEvent(CollectEventArgs args) => RaiseByPlayer(CollectEvent, args);

    public EventSlot<CombatResultEventArgs> CombatResultEvent { get; } = new();
    public void InvokeCombatResultEvent(CombatResultEventArgs args) => RaiseByPlayer(CombatResultEvent, args);

    public EventSlot<ConversationEventArgs> ConversationEvent { get; } = new();
    public void InvokeConversationEvent(ConversationEventArgs args) => RaiseByPlayer(ConversationEvent, args);
    public static void FireConversationEvent(ConversationEventArgs args) => Get()?.InvokeConversationEvent(args);

    public EventSlot<CounterEventArgs> CounterEvent { get; } = new();
    /// <summary>
    /// The counter is the sender. It is read from args before Raise looks for a player, so args
    /// must not be null even when the event would be dropped.
    /// </summary>
    public void InvokeCounterEvent(CounterEventArgs args) => Raise(CounterEvent, args.counter, args);

    /// <summary>
    /// Also carries the dispatch and collect classes, which handlers have to test for to reach the
    /// mission or the reward.
    /// </summary>
    public EventSlot<DroneEventArgs> DroneEvent { get; } = new();
    public void InvokeDroneEvent(DroneEventArgs args) => RaiseByPlayer(DroneEvent, args);

    public EventSlot<FriendEventArgs> FriendEvent { get; } = new();
    public void InvokeFriendEvent(FriendEventArgs args) => RaiseByPlayer(FriendEvent, args);

    /// <summary>
    /// Only a signal: args is null on each raise, so handlers must not read it and instead take the
    /// energy from the player, who is the sender. By delivery that value may be newer than the one
    /// that caused the event.
    /// </summary>
    public EventSlot<EventArgs?> HeroEnergyChangedEvent { get; } = new();
    public void InvokeHeroEnergyChangedEvent() => RaiseByPlayer(HeroEnergyChangedEvent, null);

    public EventSlot<HeroEquipEventArgs> HeroEquipEvent { get; } = new();
    public void InvokeHeroEquipEvent(HeroEquipEventArgs args) => RaiseByPlayer(HeroEquipEvent, args);

    public EventSlot<HeroEventArgs> HeroEvent { get; } = new();
    public void InvokeHeroEvent(HeroEventArgs args) => RaiseByPlayer(HeroEvent, args);

    public EventSlot<HeroSkillEventArgs> HeroSkillEvent { get; } = new();
    public void InvokeHeroSkillEvent(HeroSkillEventArgs args) => RaiseByPlayer(HeroSkillEvent, args);

    /// <summary>
    /// Works like HeroEnergyChangedEvent: the player is the sender, args is null, and handlers look
    /// up the XP themselves.
    /// </summary>
    public EventSlot<EventArgs?> HeroXpChangedEvent { get; } = new();
    public void InvokeHeroXpChangedEvent() => RaiseByPlayer(HeroXpChangedEvent, null);

    public EventSlot<HospitalEventArgs> HospitalEvent { get; } = new();
    /// <summary>
    /// The sender is the city from args, unlike CityBuffEvent, which sends the current home.
    /// </summary>
    public void InvokeHospitalEvent(HospitalEventArgs args) => Raise(HospitalEvent, args.city, args);

    public EventSlot<IncomingMarchEventArgs> IncomingMarchEvent { get; } = new();
    /// <summary>
    /// The sender is null even though a player is required, so handlers work from args alone.
    /// </summary>
    public void InvokeIncomingMarchEvent(IncomingMarchEventArgs args) => Raise(IncomingMarchEvent, null, args);

    /// <summary>
    /// Turns the usual roles round: the cost that could not be met travels as sender and args is
    /// null. A handler has to cast the sender to Cost.
    /// </summary>
    public EventSlot<EventArgs?> InsufficientCostEvent { get; } = new();
    public void InvokeInsufficientCostEvent(Cost cost) => Raise(InsufficientCostEvent, cost, null);
    public static void FireInsufficientCostEvent(Cost cost) => Get()?.InvokeInsufficientCostEvent(cost);

    public EventSlot<ItemEventArgs> ItemEvent { get; } = new();
    public void InvokeItemEvent(ItemEventArgs args) => RaiseByPlayer(ItemEvent, args);

    public EventSlot<LandmarkEventArgs> LandmarkEvent { get; } = new();
    public void InvokeLandmarkEvent(LandmarkEventArgs args) => RaiseByPlayer(LandmarkEvent, args);

    /// <summary>Runs its handlers inside the call that raises a march event.</summary>
    public EventSlot<MarchEventArgs> MarchDelegate { get; } = new();

    /// <summary>
    /// The queued partner of MarchDelegate. InvokeMarchEvent posts here first and then raises the
    /// delegate, yet the delegate's handlers run first, because queued handlers wait for a later
    /// frame. Subscribe here unless the work has to be done before the raising call returns. Both
    /// get args.march as sender.
    /// </summary>
    public EventSlot<MarchEventArgs> MarchEvent { get; } = new();

    public EventSlot<MarchRewardEventArgs> MarchRewardEvent { get; } = new();
    /// <summary>
    /// The reward is the sender, so handlers that need the player have to look it up.
    /// </summary>
    public void InvokeMarchRewardEvent(MarchRewardEventArgs args) => Raise(MarchRewardEvent, args.reward, args);

    /// <summary>
    /// Goes past both helpers and Post. An override of Post therefore doesn't see these events, and
    /// there is no check for a player: the sender is whatever GetCurrentPlayer returns, null
    /// included.
    /// </summary>
    public EventSlot<MessageEventArgs> MessageEvent { get; } = new();

    /// <summary>At once: what the other one has written next may have arrived together with the answer.</summary>
    public void InvokeMessageEvent(MessageEventArgs args) => MessageEvent.RaiseNow(Player.GetCurrentPlayer(), args);

    public EventSlot<MinigameEventArgs> MinigameEvent { get; } = new();
    public void InvokeMinigameEvent(MinigameEventArgs args) => RaiseByPlayer(MinigameEvent, args);

    public EventSlot<MissionEventArgs?> MissionEvent { get; } = new();
    /// <summary>
    /// Null is a valid argument. The event is then still posted while there is a player, with both
    /// sender and args null, so handlers check args before they read the mission.
    /// </summary>
    public void InvokeMissionEvent(MissionEventArgs? args) => Raise(MissionEvent, args?.Mission, args);

    public EventSlot<NewsEventArgs> NewsEvent { get; } = new();
    public void InvokeNewsEvent(NewsEventArgs args) => RaiseByPlayer(NewsEvent, args);

    public EventSlot<NotificationEventArgs> NotificationEvent { get; } = new();
    /// <summary>
    /// Only a SingleNotificationEventArgs supplies a sender, its notification. For other arguments
    /// the cast yields null and the event goes out without a sender.
    /// </summary>
    public void InvokeNotificationEvent(NotificationEventArgs args) =>
        Raise(NotificationEvent, (args as SingleNotificationEventArgs)?.notification, args);
    public static void FireNotificationEvent(NotificationEventArgs args) => Get()?.InvokeNotificationEvent(args);

    public EventSlot<ObjectiveEventArgs?> ObjectiveEvent { get; } = new();
    /// <summary>
    /// Accepts null as InvokeMissionEvent does: handlers then get neither an objective nor
    /// arguments.
    /// </summary>
    public void InvokeObjectiveEvent(ObjectiveEventArgs? args) => Raise(ObjectiveEvent, args?.Objective, args);

    public EventSlot<MultipleObjectiveClaimEventArgs> ObjectiveMultipleClaimEvent { get; } = new();
    /// <summary>
    /// Sent without a sender, unlike ObjectiveEvent, whose sender is the one objective concerned.
    /// </summary>
    public void InvokeMultipleObjectiveClaimEvent(MultipleObjectiveClaimEventArgs args) => Raise(ObjectiveMultipleClaimEvent, null, args);

    public EventSlot<OverwriteEventArgs> OverwriteEvent { get; } = new();
    public void InvokeOverwriteEvent(OverwriteEventArgs args) => RaiseByPlayer(OverwriteEvent, args);

    public EventSlot<PlayerRewardEventArgs> PlayerRewardEvent { get; } = new();
    public void InvokePlayerRewardEvent(PlayerRewardEventArgs args) => RaiseByPlayer(PlayerRewardEvent, args);
    public static void FirePlayerRewardEvent(PlayerRewardEventArgs args) => Get()?.InvokePlayerRewardEvent(args);

    public EventSlot<RewardGrantedEventArgs> RewardGrantedEvent { get; } = new();
    public void InvokeRewardGrantedEvent(RewardGrantedEventArgs args) => RaiseByPlayer(RewardGrantedEvent, args);

    public EventSlot<PeriodicRewardEventArgs> PeriodicRewardEvent { get; } = new();
    public void InvokePeriodicRewardEvent(PeriodicRewardEventArgs args) => RaiseByPlayer(PeriodicRewardEvent, args);

    public EventSlot<TimezoneRewardEventArgs> TimezoneRewardEvent { get; } = new();
    public void InvokeTimezoneRewardEvent(TimezoneRewardEventArgs args) => RaiseByPlayer(TimezoneRewardEvent, args);

    public EventSlot<PlayerPurchaseEventArgs> PlayerPurchaseEvent { get; } = new();
    public void InvokePlayerPurchaseEvent(PlayerPurchaseEventArgs args) => RaiseByPlayer(PlayerPurchaseEvent, args);

    public EventSlot<PlayerUpdateEventArgs> PlayerUpdateEvent { get; } = new();
    public void InvokePlayerUpdateEvent(PlayerUpdateEventArgs args) => RaiseByPlayer(PlayerUpdateEvent, args);

    public EventSlot<PledgeEventArgs> PledgeEvent { get; } = new();
    public void InvokePledgeEvent(PledgeEventArgs args) => RaiseByPlayer(PledgeEvent, args);

    public EventSlot<PowerEventArgs> PowerChangedEvent { get; } = new();
    /// <summary>
    /// The sender is the player, whose power may have changed again by delivery. The values in args
    /// are those of the change that raised the event.
    /// </summary>
    public void InvokePowerChangedEvent(PowerEventArgs args) => RaiseByPlayer(PowerChangedEvent, args);

    public EventSlot<PremiumShopEventArgs> PremiumShopEvent { get; } = new();
    public void InvokePremiumShopEvent(PremiumShopEventArgs args) => RaiseByPlayer(PremiumShopEvent, args);
    public static void FirePremiumShopEvent(PremiumShopEventArgs args) => Get()?.InvokePremiumShopEvent(args);

    public EventSlot<PurchasableRewardEventArgs?> PurchasableRewardEvent { get; } = new();
    /// <summary>
    /// With null args the event still goes out, and the sender is null too.
    /// </summary>
    public void InvokePurchasableRewardEvent(PurchasableRewardEventArgs? args) =>
        Raise(PurchasableRewardEvent, args?.PurchasableReward, args);

    public EventSlot<PurchaseXPEventArgs> PurchaseXPEvent { get; } = new();
    public void InvokePurchaseXPEvent(PurchaseXPEventArgs args) => RaiseByPlayer(PurchaseXPEvent, args);

    public EventSlot<RallyEventArgs> RallyEvent { get; } = new();
    /// <summary>
    /// The sender is args.rally, read before the check for a player, so args must not be null.
    /// </summary>
    public void InvokeRallyEvent(RallyEventArgs args) => Raise(RallyEvent, args.rally, args);

    /// <summary>
    /// Carries ResearchEventArgs and ResearchUpgradeEventArgs alike; handlers test for the second
    /// to get level, costs and time.
    /// </summary>
    public EventSlot<ResearchEventArgs> ResearchEvent { get; } = new();
    public void InvokeResearchEvent(ResearchEventArgs args) => RaiseByPlayer(ResearchEvent, args);

    public EventSlot<SaleEventArgs> SaleEvent { get; } = new();
    /// <summary>
    /// The sale is the sender, and args must not be null, for the same reason as in
    /// InvokeRallyEvent.
    /// </summary>
    public void InvokeSaleEvent(SaleEventArgs args) => Raise(SaleEvent, args.sale, args);

    public EventSlot<SecurableEventArgs> SecurableEvent { get; } = new();
    public void InvokeSecurableEvent(SecurableEventArgs args) => RaiseByPlayer(SecurableEvent, args);
    public static void FireSecurableEvent(SecurableEventArgs args) => Get()?.InvokeSecurableEvent(args);

    public EventSlot<SelectionEventArgs> SelectionEvent { get; } = new();
    public void InvokeSelectionEvent(SelectionEventArgs args) => RaiseByPlayer(SelectionEvent, args);
    public static void FireSelectionEvent(SelectionEventArgs args) => Get()?.InvokeSelectionEvent(args);

    /// <summary>
    /// The sender is the player, so handlers take the structure from args.Structure. Moves and
    /// upgrades arrive here as derived classes.
    /// </summary>
    public EventSlot<StructureEventArgs> StructureEvent { get; } = new();
    public void InvokeStructureEvent(StructureEventArgs args) => RaiseByPlayer(StructureEvent, args);

    public EventSlot<VanityStructureEventArgs> VanityStructureEvent { get; } = new();
    public void InvokeVanityStructureEvent(VanityStructureEventArgs args) => RaiseByPlayer(VanityStructureEvent, args);

    public EventSlot<SupplyShopEventArgs> SupplyShopEvent { get; } = new();
    public void InvokeSupplyShopEvent(SupplyShopEventArgs args) => RaiseByPlayer(SupplyShopEvent, args);
    public static void FireSupplyShopEvent(SupplyShopEventArgs args) => Get()?.InvokeSupplyShopEvent(args);

    public EventSlot<TerritoryNodeEventArgs> TerritoryNodeEvent { get; } = new();
    public void InvokeTerritoryNodeEvent(TerritoryNodeEventArgs args) => RaiseByPlayer(TerritoryNodeEvent, args);

    public EventSlot<TitleEventArgs> TitleEvent { get; } = new();
    public void InvokeTitleEvent(TitleEventArgs args) => RaiseByPlayer(TitleEvent, args);

    public EventSlot<TrialEventArgs?> TrialEvent { get; } = new();
    /// <summary>
    /// Null args are posted as well, with a null sender, so handlers check before they read the
    /// trial.
    /// </summary>
    public void InvokeTrialEvent(TrialEventArgs? args) => Raise(TrialEvent, args?.trial, args);

    /// <summary>
    /// Typed as plain EventArgs because two kinds of raise share it. FireTutorialEvent queues what
    /// the windows report, while InvokeTutorialDelegate runs the handlers at once with
    /// TutorialEventArgs. Handlers have to test the class of args and can't assume that they run in
    /// a later frame.
    /// </summary>
    public EventSlot<EventArgs> TutorialEvent { get; } = new();
    /// <summary>The windows tell tutorials what the player did; each game has its own arguments for that.</summary>
    public static void FireTutorialEvent(EventArgs args)
    {
        // Naming the hub makes sure that the slot and the raise belong to the same one, which two
        // calls to Get would not promise.
        if (Get() is { } hub)
            hub.RaiseByPlayer(hub.TutorialEvent, args);
    }

    public EventSlot<UIEventArgs> UIEvent { get; } = new();
    public void InvokeUIEvent(UIEventArgs args) => RaiseByPlayer(UIEvent, args);
    public static void FireUIEvent(UIEventArgs args) => Get()?.InvokeUIEvent(args);

    public EventSlot<WindowAnimationEventArgs> WindowAnimationEvent { get; } = new();
    public void InvokeWindowAnimationEvent(WindowAnimationEventArgs args) => RaiseByPlayer(WindowAnimationEvent, args);

    public EventSlot<WindowStateEventArgs> WindowStateEvent { get; } = new();
    public void InvokeWindowStateEvent(WindowStateEventArgs args) => RaiseByPlayer(WindowStateEvent, args);

    /// <summary>
    /// Typed as the base class: discard, shelter, stationed and production-confirmed arguments all
    /// come through here, with the player as sender.
    /// </summary>
    public EventSlot<UnitEventArgs> UnitEvent { get; } = new();
    public void InvokeUnitEvent(UnitEventArgs args) => RaiseByPlayer(UnitEvent, args);

    public EventSlot<ProductionQueueEventArgs> UnitProductionEvent { get; } = new();
    /// <summary>
    /// The sender is the live queue, not the player. Handlers that need the units as they were at
    /// the raise read args.units, which is a list of its own.
    /// </summary>
    public void InvokeUnitProductionEvent(ProductionQueueEventArgs args) => Raise(UnitProductionEvent, args.queue, args);

    public EventSlot<VipEventArgs> VipEvent { get; } = new();
    public void InvokeVipEvent(VipEventArgs args) => RaiseByPlayer(VipEvent, args);

    public EventSlot<WorldMapEventArgs> WorldMapEvent { get; } = new();
    public void InvokeWorldMapEvent(WorldMapEventArgs args) => RaiseByPlayer(WorldMapEvent, args);
    /// <summary>
    /// For code without a hub. The call may drop the event twice over: here when there is no hub,
    /// or in RaiseByPlayer when there is no player.
    /// </summary>
    public static void FireWorldMapEvent(WorldMapEventArgs args) => Get()?.InvokeWorldMapEvent(args);

    /// <summary>Raised at once, so that what waits for the end opens with it.</summary>
    public EventSlot<LiteActionEventArgs> LiteActionEvent { get; } = new();
}
