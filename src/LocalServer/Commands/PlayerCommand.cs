namespace Solvane.LocalServer.Commands;

/// <summary>
/// Does something to the player who asks. Where the client has a task for it, the server runs the same task: it checks and changes
/// the player here as it did there.
/// </summary>
public abstract class PlayerCommand : CommandHandler
{
    /// <summary>Both sides may be a second apart, or what a minute has produced.</summary>
    private const double PriceLeeway = 1.1;

    public sealed override ServerReply Handle(CommandCall call) => Tell(call, Answer(call));

    /// <summary>The answer as the client gets it: one that cannot go on after a refusal has to load anew.</summary>
    internal ServerReply Tell(CommandCall call, ServerReply reply) =>
        CanGoOn(reply.Error) || !call.Parameters.Has(WireWords.OrderTime) || !ErrorUtils.IsClientSafeError((int)reply.Error)
            ? reply
            : reply.As(Error.FatalSyncError);

    /// <summary>
    /// Whether a client that has done its part already goes on after a refusal: it takes everything back, or has got nothing by it.
    /// Any other one has to load anew.
    /// </summary>
    /// <param name="refusal">The code that it gets.</param>
    protected virtual bool CanGoOn(Error refusal) => false;

    /// <summary>So many seconds ago it may happen, if it was ordered then. A client of one's own can claim whatever it likes.</summary>
    protected virtual int GetMostLookBack(CommandCall call) => BaseTask.LongestWay;

    private ServerReply Answer(CommandCall call)
    {
        bool isEarly = false;
        ServerReply reply;
        var winnings = new Winnings(call.Parameters.Has(LinkWords.Unattended));
        try
        {
            if (SettlesChallenges(call.Parameters))
                call.World.SettleChallenges(call.Store);
            long moment = Math.Max(call.Moment, call.Store.Now - GetMostLookBack(call));
            reply = call.World.VisitAsOrdered(call.Store, call.Player, moment, player =>
            {
                isEarly = IsAboutToEnd() || call.IsAhead;
                return winnings.Watch(() => Handle(call, player));
            });
        }
        catch (RefusedException refusal)
        {
            return isEarly ? ServerReply.AskAgain() : ServerReply.Failure(refusal.Error, refusal.Message);
        }

        if (!reply.IsSuccess)
            return isEarly ? ServerReply.AskAgain() : reply;
        // One may lead to another.
        for (int i = 0; i < call.Later.Count; i++)
            call.Later[i]();
        call.World.BringGuestsHome(call.Store);
        reply.Winnings = winnings.Found;
        return reply;
    }

    protected abstract ServerReply Handle(CommandCall call, Player player);

    /// <summary>
    /// Does what a task does, and what its client will do with the reply. The client has done its part already, by the same rules: where
    /// they say no here, the two have fallen out.
    /// </summary>
    /// <param name="task">What the player has done.</param>
    /// <param name="reply">Makes what the client reads under "data", once the task is done.</param>
    protected static ServerReply Do(BaseTask task, Func<JsonData>? reply = null) => Do(task, reply, Error.Sync);

    /// <summary>
    /// The same for a task whose client would go on after a refusal, although it has paid or got something by then and takes
    /// nothing back. So it has to load anew.
    /// </summary>
    protected static ServerReply DoForGood(BaseTask task) => Do(task, reply: null, Error.FatalSyncError);

    /// <summary>The same for a task that changes nothing before the answer. Its client hears of a refusal and goes on.</summary>
    /// <param name="task">What the player wants.</param>
    /// <param name="reply"><inheritdoc cref="Do(BaseTask, Func{JsonData}?)" path="/param[@name='reply']"/></param>
    /// <param name="refusal">The code when the rules say no; for this one the player is told no reason.</param>
    protected static ServerReply Grant(BaseTask task, Func<JsonData>? reply = null, Error refusal = Error.LookupNotFound) =>
        Do(task, reply, refusal);

    /// <summary>Refuses a command whose client copes with knowing something else than the server.</summary>
    protected static ServerReply OutOfStep(string message) => ServerReply.Failure(Error.Sync, message);

    protected static List<Unit> ReadUnits(CommandCall call, Player player)
    {
        List<string> subtypes = call.Parameters.Texts(WireWords.UnitSubtypes);
        List<long> quantities = call.Parameters.Longs(WireWords.UnitQuantities);
        if (subtypes.Count == 0 || subtypes.Count != quantities.Count
            || subtypes.Distinct().Count() != subtypes.Count || quantities.Exists(one => one is < 1 or > int.MaxValue))
            throw new RefusedException(Error.SecurityLimit, "Troops need a kind and a quantity each.");
        return [.. subtypes.Select((subtype, i) =>
            MoldManager.Get()?.FindMold<UnitMold>(subtype) == null ? null : Unit.Create(subtype, player.UniqueId, quantities[i]))
            .Select(unit => Known(unit, "kind of troops"))];
    }

    /// <summary>What the client speaks of; refuses the command when the player does not have it.</summary>
    protected static T Known<T>(T? found, string what)
        where T : class => found ?? throw new RefusedException(Error.LookupNotFound, $"The player has no such {what}.");

    protected static Structure FindStructure(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.StructureUid);
        return Known(player.cities.Select(city => city.GetStructureByUid(uid)).FirstOrDefault(structure => structure != null), "structure");
    }

    protected static Research FindResearch(CommandCall call, Player player) =>
        Known(player.research.Get(call.Parameters.Text(WireWords.ResearchSubtype)), "research");

    protected static ServerReply SpeedUp(CommandCall call, IBoost work) =>
        Do(new UseBoostItemTask(call.Parameters.Text(WireWords.ItemSubtype), work,
            ActionLocation.BoostPanel, ReadQuantity(call)) { MayBeLate = true });

    /// <summary>How many are meant; nobody uses none, or fewer.</summary>
    protected static int ReadQuantity(CommandCall call) => call.Parameters.Int(WireWords.Quantity, 1) is > 0 and var quantity
        ? quantity
        : throw new RefusedException(Error.SecurityLimit, "The quantity must be at least 1.");

    /// <summary>
    /// Refuses what would cost the player clearly more premium currency than they have agreed to: it pays for missing goods too, and
    /// a raid may have taken some of those that the player still counted on.
    /// </summary>
    /// <param name="call">The order.</param>
    /// <param name="agreed">The parameter with the price that the player has read; some clients do not send it.</param>
    /// <param name="price">What it would cost now.</param>
    protected static void CheckPrice(CommandCall call, string agreed, long price)
    {
        if (call.Parameters.Has(agreed) && price > PriceLeeway * call.Parameters.Longs(agreed).Sum(one => (double)one))
            throw new RefusedException(Error.Sync, $"It costs {price} by now.");
    }

    /// <summary>Whether premium currency pays for missing goods alone. Where it pays for nothing, all goods must be there.</summary>
    protected static bool SkipsTime(CommandCall call, bool isPremium) => isPremium && call.Parameters.Flag(WireWords.SkipTime);

    /// <summary>A piece of gear in the inventory. Only gear has levels.</summary>
    protected static Item FindGear(CommandCall call, Player player)
    {
        Item? item = player.Inventory.Get(call.Parameters.Text(WireWords.ItemSubtype), call.Parameters.Int(WireWords.Level));
        return Known(item?.Slot == null ? null : item, "piece of gear");
    }

    protected static City FindCity(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.CityUid);
        return Known(player.cities.Find(city => city.GetUniqueId() == uid), "city");
    }

    /// <summary>
    /// Work begins when its order arrives, so it can end here a second after it did for the client, whose player builds on it at once.
    /// </summary>
    private static bool IsAboutToEnd()
    {
        TimerManager clock = TimerManager.Instance()!;
        return Array.Exists(clock.GetTimers(), timer => !timer.IsCompleted() && timer.GetCompletionTime() == clock.GetTime() + 1);
    }

    private static ServerReply Do(BaseTask task, Func<JsonData>? reply, Error refusal)
    {
        if (!task.Simulate())
            return ServerReply.Failure(refusal, $"The rules do not allow this: {task.GetType().Name}.");
        JsonData data = reply?.Invoke() ?? JsonData.NewObject();
        task.Confirm(data);
        return ServerReply.Success(data);
    }
}
