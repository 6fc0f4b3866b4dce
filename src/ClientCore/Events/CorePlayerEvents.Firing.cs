/*
 * Static shortcuts look up the current hub through Get() at each call and hand the arguments to
 * its matching Invoke method, where the sender is chosen. Without a hub the null-conditional call
 * does nothing: the event is lost, not kept for a later hub, and the caller gets no sign of it.
 */
namespace Solvane.ClientCore.Events;

/// <content>Raising events from code that holds no hub.</content>
public partial class CorePlayerEvents
{
    public static void FireAccountEvent(AccountEventArgs args) => Get()?.InvokeAccountEvent(args);

    public static void FireAllianceEvent(AllianceEventArgs args) => Get()?.InvokeAllianceEvent(args);

    public static void FireChallengeEvent(ChallengeEventArgs args) => Get()?.InvokeChallengeEvent(args);

    public static void FireCityBuffEvent(CityBuffEventArgs args) => Get()?.InvokeCityBuffEvent(args);

    public static void FireCityEvent(CityEventArgs args) => Get()?.InvokeCityEvent(args);

    public static void FireConversationEvent(ConversationEventArgs args) => Get()?.InvokeConversationEvent(args);

    /// <summary>
    /// Takes the bare cost and no arguments object, because the hub passes the cost on as the
    /// sender.
    /// </summary>
    public static void FireInsufficientCostEvent(Cost cost) => Get()?.InvokeInsufficientCostEvent(cost);

    public static void FireNotificationEvent(NotificationEventArgs args) => Get()?.InvokeNotificationEvent(args);

    public static void FirePlayerRewardEvent(PlayerRewardEventArgs args) => Get()?.InvokePlayerRewardEvent(args);

    public static void FirePremiumShopEvent(PremiumShopEventArgs args) => Get()?.InvokePremiumShopEvent(args);

    public static void FireSecurableEvent(SecurableEventArgs args) => Get()?.InvokeSecurableEvent(args);

    public static void FireSelectionEvent(SelectionEventArgs args) => Get()?.InvokeSelectionEvent(args);

    public static void FireSupplyShopEvent(SupplyShopEventArgs args) => Get()?.InvokeSupplyShopEvent(args);

    public static void FireUIEvent(UIEventArgs args) => Get()?.InvokeUIEvent(args);

    public static void FireWorldMapEvent(WorldMapEventArgs args) => Get()?.InvokeWorldMapEvent(args);

    /// <summary>The windows tell tutorials what the player did; each game has its own arguments for that.</summary>
    public static void FireTutorialEvent(EventArgs args)
    {
        // One lookup serves both the slot and the raise, so the two belong to the same hub.
        if (Get() is { } hub)
            hub.RaiseByPlayer(hub.TutorialEvent, args);
    }
}
