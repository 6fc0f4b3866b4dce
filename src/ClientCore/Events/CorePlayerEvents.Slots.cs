/*
 * Holds one slot for each kind of event; listeners add handlers to it and the Invoke methods raise
 * it. The slots are created with the hub and cannot be replaced, which matters because a handler
 * must be removed from the same slot it was added to. Another hub has other slots: Follow compares
 * the slot it finds with the one it heard before, moves its handler over and refreshes. A nullable
 * argument type marks events whose handlers must expect null arguments.
 */
namespace Solvane.ClientCore.Events;

/// <content>All events, by what they are about.</content>
public partial class CorePlayerEvents
{
    public EventSlot<AccountEventArgs> AccountEvent { get; } = new();

    public EventSlot<ActivityLogEventArgs> ActivityLogEvent { get; } = new();

    /// <summary>
    /// Carries many kinds of news, told apart by EventType, so listeners filter. CacheXpChanged,
    /// for example, refreshes what WhenBonusesChange serves but not what WhenMembershipChanges
    /// does.
    /// </summary>
    public EventSlot<AllianceEventArgs> AllianceEvent { get; } = new();

    public EventSlot<BattlePassEventArgs> BattlePassEvent { get; } = new();

    public EventSlot<BlockEventArgs> BlockEvent { get; } = new();

    public EventSlot<BoostEventArgs> BoostEvent { get; } = new();

    public EventSlot<CarrierEventArgs> CarrierEvent { get; } = new();

    public EventSlot<ChallengeEventArgs> ChallengeEvent { get; } = new();

    public EventSlot<ChatEventArgs> ChatEvent { get; } = new();

    public EventSlot<CityBuffEventArgs> CityBuffEvent { get; } = new();

    public EventSlot<CityEventArgs> CityEvent { get; } = new();

    public EventSlot<CollectEventArgs> CollectEvent { get; } = new();

    public EventSlot<CombatResultEventArgs> CombatResultEvent { get; } = new();

    public EventSlot<ConversationEventArgs> ConversationEvent { get; } = new();

    public EventSlot<CounterEventArgs> CounterEvent { get; } = new();

    public EventSlot<DroneEventArgs> DroneEvent { get; } = new();

    public EventSlot<FriendEventArgs> FriendEvent { get; } = new();

    /// <summary>
    /// Typed as nullable because it is raised with null: a filter given to Follow would get null
    /// too.
    /// </summary>
    public EventSlot<EventArgs?> HeroEnergyChangedEvent { get; } = new();

    public EventSlot<HeroEquipEventArgs> HeroEquipEvent { get; } = new();

    public EventSlot<HeroEventArgs> HeroEvent { get; } = new();

    public EventSlot<HeroSkillEventArgs> HeroSkillEvent { get; } = new();

    public EventSlot<EventArgs?> HeroXpChangedEvent { get; } = new();

    /// <summary>
    /// One of the five slots behind WhenTroopsChange, whose components refresh at each raise
    /// without looking at the arguments.
    /// </summary>
    public EventSlot<HospitalEventArgs> HospitalEvent { get; } = new();

    public EventSlot<IncomingMarchEventArgs> IncomingMarchEvent { get; } = new();

    /// <summary>
    /// Handlers find the Cost in the sender, as the arguments are null.
    /// </summary>
    public EventSlot<EventArgs?> InsufficientCostEvent { get; } = new();

    /// <summary>
    /// Also brings PlayerRenameEventArgs, which WhenNamesChange picks out by type.
    /// </summary>
    public EventSlot<ItemEventArgs> ItemEvent { get; } = new();

    public EventSlot<LandmarkEventArgs> LandmarkEvent { get; } = new();

    /// <summary>Runs its handlers inside the call that raises a march event.</summary>
    public EventSlot<MarchEventArgs> MarchDelegate { get; } = new();

    /// <summary>
    /// Has the same argument type as MarchDelegate, so the compiler does not notice when the two
    /// are mixed up. WhenTroopsChange follows this one.
    /// </summary>
    public EventSlot<MarchEventArgs> MarchEvent { get; } = new();

    public EventSlot<MarchRewardEventArgs> MarchRewardEvent { get; } = new();

    public EventSlot<MessageEventArgs> MessageEvent { get; } = new();

    public EventSlot<MinigameEventArgs> MinigameEvent { get; } = new();

    /// <summary>
    /// Arguments may be null, and the sender is null with them.
    /// </summary>
    public EventSlot<MissionEventArgs?> MissionEvent { get; } = new();

    public EventSlot<NewsEventArgs> NewsEvent { get; } = new();

    public EventSlot<NotificationEventArgs> NotificationEvent { get; } = new();

    public EventSlot<ObjectiveEventArgs?> ObjectiveEvent { get; } = new();

    public EventSlot<MultipleObjectiveClaimEventArgs> ObjectiveMultipleClaimEvent { get; } = new();

    public EventSlot<OverwriteEventArgs> OverwriteEvent { get; } = new();

    public EventSlot<PlayerRewardEventArgs> PlayerRewardEvent { get; } = new();

    public EventSlot<PeriodicRewardEventArgs> PeriodicRewardEvent { get; } = new();

    public EventSlot<TimezoneRewardEventArgs> TimezoneRewardEvent { get; } = new();

    public EventSlot<PlayerPurchaseEventArgs> PlayerPurchaseEvent { get; } = new();

    public EventSlot<PlayerUpdateEventArgs> PlayerUpdateEvent { get; } = new();

    public EventSlot<PledgeEventArgs> PledgeEvent { get; } = new();

    public EventSlot<PowerEventArgs> PowerChangedEvent { get; } = new();

    public EventSlot<PremiumShopEventArgs> PremiumShopEvent { get; } = new();

    public EventSlot<PurchasableRewardEventArgs?> PurchasableRewardEvent { get; } = new();

    public EventSlot<PurchaseXPEventArgs> PurchaseXPEvent { get; } = new();

    public EventSlot<RallyEventArgs> RallyEvent { get; } = new();

    /// <summary>
    /// Followed by WhenRequirementsChange and through it by WhenBonusesChange, so one raise
    /// refreshes components of both kinds.
    /// </summary>
    public EventSlot<ResearchEventArgs> ResearchEvent { get; } = new();

    public EventSlot<SaleEventArgs> SaleEvent { get; } = new();

    public EventSlot<SecurableEventArgs> SecurableEvent { get; } = new();

    public EventSlot<SelectionEventArgs> SelectionEvent { get; } = new();

    /// <summary>
    /// Reaches the same two groups of listeners as ResearchEvent. Several raises in one frame lead
    /// to one refresh, since Follow schedules it under a name.
    /// </summary>
    public EventSlot<StructureEventArgs> StructureEvent { get; } = new();

    public EventSlot<VanityStructureEventArgs> VanityStructureEvent { get; } = new();

    public EventSlot<SupplyShopEventArgs> SupplyShopEvent { get; } = new();

    public EventSlot<TerritoryNodeEventArgs> TerritoryNodeEvent { get; } = new();

    public EventSlot<TitleEventArgs> TitleEvent { get; } = new();

    public EventSlot<TrialEventArgs?> TrialEvent { get; } = new();

    /// <summary>
    /// Declared with plain EventArgs so that any game's own type fits; a handler tests the type
    /// before it reads anything.
    /// </summary>
    public EventSlot<EventArgs> TutorialEvent { get; } = new();

    public EventSlot<UIEventArgs> UIEvent { get; } = new();

    public EventSlot<WindowAnimationEventArgs> WindowAnimationEvent { get; } = new();

    public EventSlot<WindowStateEventArgs> WindowStateEvent { get; } = new();

    public EventSlot<UnitEventArgs> UnitEvent { get; } = new();

    /// <summary>
    /// Separate from UnitEvent, so whoever shows troop numbers has to follow both, as
    /// WhenTroopsChange does.
    /// </summary>
    public EventSlot<ProductionQueueEventArgs> UnitProductionEvent { get; } = new();

    public EventSlot<VipEventArgs> VipEvent { get; } = new();

    public EventSlot<WorldMapEventArgs> WorldMapEvent { get; } = new();

    /// <summary>Nothing raises it.</summary>
    public EventSlot<LiteActionEventArgs> LiteActionEvent { get; } = new();
}
