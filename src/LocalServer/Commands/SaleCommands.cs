/*
 * Turns an event that the client reports into sales for the player. Offers.Make yields them, each
 * is added to the store's events as a player_sale, and only then is the task granted. A call
 * without an event counts as Offers.Daily.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Makes the player the offers that suit what has just happened to them.</summary>
public sealed class PlayerUpdateSales : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.UpdateSales;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string happened = call.Parameters.Text(WireWords.RequiredEvent, otherwise: Offers.Daily);
        if (!Offers.IsToldByClients(happened))
            return ServerReply.Failure(Error.SecurityLimit, $"Clients do not know of \"{happened}\".");
        foreach (Sale sale in Offers.Make(player, happened))
        {
            call.Store.Events.Add(
                player.UniqueId, "player_sale", new JsonData { ["sale_received"] = call.World.Design.Writer.Write(sale) });
        }

        return Grant(new PlayerUpdateSalesTask(happened));
    }
}
