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
        Offers.Tell(call.Store, call.World.Design, player, Offers.Make(player, happened));
        return Grant(new PlayerUpdateSalesTask(happened));
    }
}
