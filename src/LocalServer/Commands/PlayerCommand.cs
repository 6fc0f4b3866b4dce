namespace Solvane.LocalServer.Commands;

/// <summary>
/// Does something to the player who asks. Where the client has a task for it, the server runs the same task: it checks and changes
/// the player here as it did there.
/// </summary>
public abstract class PlayerCommand : CommandHandler
{
    public sealed override ServerReply Handle(CommandCall call) => call.World.Visit(call.Store, call.Player, player => Handle(call, player));

    protected abstract ServerReply Handle(CommandCall call, Player player);

    /// <summary>Does what a task does, unless the rules say no.</summary>
    protected static ServerReply Do(BaseTask task, JsonData? reply = null) => task.Simulate()
        ? ServerReply.Success(reply)
        : ServerReply.Failure(Error.SecurityLimit, $"The rules do not allow this: {task.GetType().Name}.");

    /// <summary>What the client speaks of; refuses the command when the player does not have it.</summary>
    protected static T Known<T>(T? found, string what)
        where T : class => found ?? throw new RefusedException(Error.LookupNotFound, $"The player has no such {what}.");

    protected static Structure FindStructure(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.StructureUid);
        return Known(player.cities.Select(city => city.GetStructureByUid(uid)).FirstOrDefault(one => one != null), "structure");
    }

    protected static Research FindResearch(CommandCall call, Player player) =>
        Known(player.research.Get(call.Parameters.Text(WireWords.ResearchSubtype)), "research");

    protected static ServerReply SpeedUp(CommandCall call, IBoost work) =>
        Do(new UseBoostItemTask(call.Parameters.Text(WireWords.ItemSubtype), work, ActionLocation.BoostPanel, ReadQuantity(call)));

    /// <summary>How many are meant; nobody uses none, or fewer.</summary>
    protected static int ReadQuantity(CommandCall call) => call.Parameters.Int(WireWords.Quantity, 1) is > 0 and var quantity
        ? quantity
        : throw new RefusedException(Error.SecurityLimit, "The quantity must be at least 1.");

    protected static City FindCity(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.CityUid);
        return Known(player.cities.Find(city => city.GetUniqueId() == uid), "city");
    }
}
