/*
 * Gives game code one place to announce what happened to the player: the code that makes a change
 * builds the event arguments and passes them to the matching Invoke method. Six events are also
 * exposed as EventSlot properties, so holders of this interface can reach those slots directly,
 * while the others can just be raised through it. Derived argument classes travel through the
 * method of their base class, so listeners sort them by type field or class.
 */
using Solvane.GameModel.Tutorials;

namespace Solvane.GameModel.Events;

/// <summary>Tells everyone who listens what happened to the signed-in player.</summary>
public interface IPlayerEvents
{
    /// <summary>
    /// This slot and the five after it each have an Invoke method of the same name, which takes the
    /// same argument type.
    /// </summary>
    EventSlot<AllianceEventArgs> AllianceEvent { get; }

    EventSlot<CityEventArgs> CityEvent { get; }

    EventSlot<CounterEventArgs> CounterEvent { get; }

    EventSlot<NotificationEventArgs> NotificationEvent { get; }

    EventSlot<ResearchEventArgs> ResearchEvent { get; }

    EventSlot<StructureEventArgs> StructureEvent { get; }

    void InvokeAccountEvent(AccountEventArgs args);

    void InvokeActivityLogEvent(ActivityLogEventArgs args);

    void InvokeAllianceEvent(AllianceEventArgs args);

    void InvokeBattlePassEvent(BattlePassEventArgs args);

    void InvokeBlockEvent(BlockEventArgs args);

    void InvokeBoostEvent(BoostEventArgs args);

    void InvokeCarrierEvent(CarrierEventArgs args);

    void InvokeChallengeEvent(ChallengeEventArgs args);

    void InvokeChatEvent(ChatEventArgs args);

    void InvokeCityBuffEvent(CityBuffEventArgs args);

    void InvokeCityEvent(CityEventArgs args);

    void InvokeCollectEvent(CollectEventArgs args);

    void InvokeCombatResultEvent(CombatResultEventArgs args);

    void InvokeConversationEvent(ConversationEventArgs args);

    void InvokeCounterEvent(CounterEventArgs args);

    void InvokeDroneEvent(DroneEventArgs args);

    void InvokeFriendEvent(FriendEventArgs args);

    /// <summary>
    /// Says that hero energy changed, but not for which hero or by how much.
    /// </summary>
    void InvokeHeroEnergyChangedEvent();

    void InvokeHeroEquipEvent(HeroEquipEventArgs args);

    void InvokeHeroEvent(HeroEventArgs args);

    void InvokeHeroSkillEvent(HeroSkillEventArgs args);

    /// <summary>
    /// Like the energy event it carries no data, so a listener must look up the current XP itself.
    /// </summary>
    void InvokeHeroXpChangedEvent();

    void InvokeHospitalEvent(HospitalEventArgs args);

    void InvokeIncomingMarchEvent(IncomingMarchEventArgs args);

    void InvokeInsufficientCostEvent(Cost cost);

    /// <summary>
    /// Accepts the whole item family, such as BuyItemEventArgs, PlayerRenameEventArgs and
    /// UseItemEventArgs.
    /// </summary>
    void InvokeItemEvent(ItemEventArgs args);

    void InvokeLandmarkEvent(LandmarkEventArgs args);

    void InvokeMarchEvent(MarchEventArgs args);

    void InvokeMarchRewardEvent(MarchRewardEventArgs args);

    void InvokeMessageEvent(MessageEventArgs args);

    void InvokeMinigameEvent(MinigameEventArgs args);

    /// <summary>
    /// The argument may be null, as for the objective, purchasable reward and trial events, so
    /// implementations must cope with an event without data.
    /// </summary>
    void InvokeMissionEvent(MissionEventArgs? args);

    void InvokeNewsEvent(NewsEventArgs args);

    void InvokeNotificationEvent(NotificationEventArgs args);

    void InvokeObjectiveEvent(ObjectiveEventArgs? args);

    void InvokeMultipleObjectiveClaimEvent(MultipleObjectiveClaimEventArgs args);

    void InvokeOverwriteEvent(OverwriteEventArgs args);

    /// <summary>
    /// Literal, currency and relocation rewards all pass through here, and the type field tells
    /// them apart.
    /// </summary>
    void InvokePlayerRewardEvent(PlayerRewardEventArgs args);

    void InvokePeriodicRewardEvent(PeriodicRewardEventArgs args);

    void InvokePlayerPurchaseEvent(PlayerPurchaseEventArgs args);

    void InvokePlayerUpdateEvent(PlayerUpdateEventArgs args);

    void InvokePledgeEvent(PledgeEventArgs args);

    void InvokePowerChangedEvent(PowerEventArgs args);

    /// <summary>
    /// Shop, store purchase and Steam DLC events share this method, since their classes derive from
    /// PremiumShopEventArgs.
    /// </summary>
    void InvokePremiumShopEvent(PremiumShopEventArgs args);

    void InvokePurchasableRewardEvent(PurchasableRewardEventArgs? args);

    void InvokePurchaseXPEvent(PurchaseXPEventArgs args);

    void InvokeRallyEvent(RallyEventArgs args);

    void InvokeResearchEvent(ResearchEventArgs args);

    void InvokeSaleEvent(SaleEventArgs args);

    void InvokeSecurableEvent(SecurableEventArgs args);

    void InvokeStructureEvent(StructureEventArgs args);

    void InvokeVanityStructureEvent(VanityStructureEventArgs args);

    void InvokeSupplyShopEvent(SupplyShopEventArgs args);

    void InvokeTerritoryNodeEvent(TerritoryNodeEventArgs args);

    void InvokeTitleEvent(TitleEventArgs args);

    void InvokeTrialEvent(TrialEventArgs? args);

    void InvokeTutorialDelegate(TutorialEventArgs args);

    void InvokeUIEvent(UIEventArgs args);

    void InvokeUnitEvent(UnitEventArgs args);

    void InvokeUnitProductionEvent(ProductionQueueEventArgs args);

    void InvokeVipEvent(VipEventArgs args);

    void InvokeWorldMapEvent(WorldMapEventArgs args);
}
