/*
 * Records an alliance member's help on the request it answers, and carries out its effect if the
 * request is the player's own. Apply finds the request by id in the alliance and drops the event
 * if either is missing. UpdatePlayerHelpReceieved then adds the items or speeds up the timer,
 * before listeners hear of the response.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>A member has answered a request for help, which may be the player's own.</summary>
public sealed class PlayerHelpEventProcessor : PlayerEventProcessor<NetworkPlayerHelpEvent>
{
    private const string ItemRequest = "item";

    protected override void Apply(Player player, NetworkPlayerHelpEvent pushed)
    {
        if (player.NetworkAlliance is not { } alliance || alliance.GetAllianceHelpById(pushed.helpRequestID) is not { } request)
            return;
        request.helpers.Add(new AllianceHelp(pushed.playerUID, pushed.playerName, pushed.playerIcon, pushed.quantity));
        if (request.Player == player.UniqueId)
            UpdatePlayerHelpReceieved(player, request, pushed.quantity);
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerHelpRequestEventArgs(
            alliance, AllianceEventType.HelpResponseReceived, request, pushed.playerUID, pushed.playerName, pushed.helpPlayerUid));
    }

    private static void UpdatePlayerHelpReceieved(Player player, AllianceHelpRequest request, int quantity)
    {
        if (request.subtype == ItemRequest)
        {
            // Only the item request that the player has on record is paid out. ignoreMax lets the
            // gift in even when the inventory's limit is reached.
            if (player.ItemHelpID == request.Id)
                player.Inventory.AddItem(request.TargetSubtype, quantity, ignoreMax: true);
            else
                LogUtils.LogWarning("Unable to find item help request id: " + request.Id);
            return;
        }
        if (TimerManager.Instance() is not { } timers)
            return;
        // GetBoostable may give null for a timer, hence the conditional access. The first boost
        // with the request's id gets the help.
        IBoost? helped = timers.GetTimers().Select(GameTimerUtils.GetBoostable).FirstOrDefault(boost => boost?.HelpRequestId == request.Id);
        if (helped != null)
        {
            helped.ApplyHelp();
            return;
        }
        LogUtils.LogWarning("Unable to find timer help request id: " + request.Id);
        LogUtils.LogWarning("Unable to find help request id: " + request.Id);
    }
}
