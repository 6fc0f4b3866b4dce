/*
 * Runs the exchange of help inside an alliance, both for work on a timer and for items. A request
 * is made by a game model task; Announce then reads the newest entry of helpRequests, so it has to
 * come after a successful task. An answer is checked against the request and the limits, carried
 * out by a task, and then passed to Give, which spreads the news, queues a visit to the one who
 * asked and removes a request that is full. Answering one request or all of them goes through the
 * same Tire and Give.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Asks the alliance for help with something that takes time.</summary>
public abstract class RequestTimerHelp(string path) : AllianceCommand(path)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        IBoost work = FindWork(call, player);
        // A missing timer ends here like a completed one, because null is not false either. Only
        // work whose timer still runs can be helped.
        if (work.GetTimer()?.IsCompleted() != false)
            return OutOfStep("The work is done.");
        if (HelpsTaken.IsEnough(call.Store, player, work))
            return ServerReply.Failure(Error.AllianceJoinFloodLimit, "Another alliance has helped with it.");
        // A negative result means that nothing is left of the day's allowance. It is asked after
        // the other checks, so a request refused above does not reach it.
        if (DailyAllowance.HelpRequests.Use(call.Store, player) < 0)
            return ServerReply.Failure(Error.AllianceJoinFloodLimit, "The player has asked for help too often today.");
        ServerReply reply = Grant(
            new RequestHelpTask(work),
            () => new JsonData { [WireWords.HelpRequestId] = GameWorld.NextId(call.Store) }, Error.SecurityLimit);
        if (reply.IsSuccess)
            Announce(call, player, alliance);
        return reply;
    }

    /// <summary>
    /// Picks the work from the call's parameters, which is all that the kinds of requests differ
    /// in. Handle uses the result at once, so an implementation has to refuse unknown work itself
    /// and not return null.
    /// </summary>
    protected abstract IBoost FindWork(CommandCall call, Player player);

    /// <summary>Lets the other members know the newest request.</summary>
    internal static void Announce(CommandCall call, Player player, Alliance alliance)
    {
        // Relies on the task having put the new request at the end of the list. On an empty list
        // the index would throw.
        AllianceHelpRequest request = alliance.helpRequests[^1];
        // Has to be set before the request is written below, or the members would get it without
        // this time.
        request.CreatedTime = call.Store.Now;
        var data = new JsonData { ["help_request"] = call.World.Design.Writer.Write(request) };
        AllianceNews.Push(call.Store, player, WireWords.AllianceHelp, data, except: player.UniqueId);
        Neighbours.AskForHelp(call, alliance.GetUniqueId(), request);
    }
}

public sealed class StructureRequestHelp() : RequestTimerHelp(CommandInterface.Structure + WireWords.RequestHelp)
{
    protected override IBoost FindWork(CommandCall call, Player player) => FindStructure(call, player);
}

public sealed class ResearchRequestHelp() : RequestTimerHelp(CommandInterface.Research + WireWords.RequestHelp)
{
    protected override IBoost FindWork(CommandCall call, Player player) => FindResearch(call, player);
}

public sealed class CityRequestHelp() : RequestTimerHelp(CommandInterface.City + WireWords.RequestHelp)
{
    /// <summary>
    /// A city is helped through one of its production queues, chosen by subtype. Known stands in
    /// between so that Handle gets a queue and not null.
    /// </summary>
    protected override IBoost FindWork(CommandCall call, Player player) =>
        Known(FindCity(call, player).productionQueues.Get(call.Parameters.Text(WireWords.ProductionQueueSubtype)), "queue");
}

/// <summary>Asks the alliance for items of a kind, once a day.</summary>
public sealed class PlayerRequestHelp() : AllianceCommand(CommandInterface.Player + WireWords.RequestHelp)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        string item = call.Parameters.Text(WireWords.ItemSubtype);
        // Only these two categories can be asked for. An item without a category yields null here,
        // which matches neither, so it is refused too.
        if (Known(MoldManager.Get()!.FindMold<ItemMold>(item), "item").category?.subtype is not (SharedItemDefines.UpgradeParts
            or SharedItemDefines.GearMaterials))
            return ServerReply.Failure(Error.SecurityLimit, $"Nobody gives {item} away.");
        // The day is a span since the last request, not a calendar day, and its last second still
        // counts. With 86,400 seconds and a request at 1,000, the time 87,400 is refused and
        // 87,401 passes.
        if (call.Store.Now <= player.ItemHelpTimeStamp + CommonTimeUtils.SecondsPerDay)
            return ServerReply.Failure(Error.SecurityLimit, "The player has asked for something today.");
        ServerReply reply = Do(
            new RequestItemHelpTaskSLV(item), () => new JsonData { [WireWords.HelpRequestId] = GameWorld.NextId(call.Store) });
        if (reply.IsSuccess)
            RequestTimerHelp.Announce(call, player, alliance);
        return reply;
    }
}

/// <summary>Answers a member's request.</summary>
public sealed class AllianceHelpMember() : AllianceCommand(CommandInterface.Alliance + WireWords.Help)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        AllianceHelpRequest? request = alliance.GetAllianceHelpById(call.Parameters.Long(WireWords.HelpRequestUid));
        // A request that is gone gives null, which is not true, so it is treated like one that
        // this player may not help with. Past this block the request is known to exist.
        if (request?.IsValidToHelp(player) != true)
        {
            const string late = "Nobody waits for this help any more.";
            // Only gifts of items tell how many. Their clients reload when they are out of step.
            return call.Parameters.Has(WireWords.Quantity) ? ServerReply.Failure(Error.LookupNotFound, late) : OutOfStep(late);
        }

        // The kind of request decides which limit applies: gifts of items are bounded by MayGive,
        // and help with a timer counts as 1 and is bounded by the day's allowance in Tire.
        bool isForItems = request.subtype == RequestItemHelpTask.ItemRequest;
        int quantity = isForItems ? ReadQuantity(call) : 1;
        if (isForItems && !MayGive(request, quantity))
            return ServerReply.Failure(Error.SecurityLimit, $"Nobody may give {quantity} of {request.TargetSubtype}.");
        if (!isForItems && Tire(call, player, helps: 1) is { } refusal)
            return refusal;
        ServerReply reply = Grant(isForItems ? new AllianceHelpItemTask(request, quantity) : new AllianceHelpSingleTask(request));
        if (reply.IsSuccess)
            Give(call, player, alliance, request, quantity);
        return reply;
    }

    /// <summary>Counts the helps of the day. Neighbours help whoever asks.</summary>
    /// <returns>The refusal for whoever has helped enough; null for all others.</returns>
    internal static ServerReply? Tire(CommandCall call, Player player, int helps) =>
        !Neighbours.IsNeighbour(call.Player) && DailyAllowance.Helps.Use(call.Store, player, helps) < 0
            ? ServerReply.Failure(Error.AllianceJoinFloodLimit, "The player has helped with enough today.")
            : null;

    /// <summary>Lets the one who asked have the help, and everyone know of it.</summary>
    internal static void Give(CommandCall call, Player helper, Alliance alliance, AllianceHelpRequest request, int quantity)
    {
        AllianceNews.Push(call.Store, helper, WireWords.PlayerHelp, new JsonData
        {
            [WireWords.HelpRequestId] = request.Id,
            [NotificationWords.PlayerUid] = helper.UniqueId,
            [NotificationWords.PlayerName] = helper.Name,
            [NotificationWords.PlayerIcon] = helper.PlayerIcon,
            ["help_player_uid"] = request.Player,
            [WireWords.Quantity] = quantity,
        }, except: helper.UniqueId);
        // The one who asked is another player, so their inventory and timers are changed in a
        // visit to them and not from here.
        call.VisitLater(request.Player, player => Receive(call.Store, player, request, quantity));
        bool isForItems = request.subtype == RequestItemHelpTask.ItemRequest;
        // What happens while a player signs in belongs to their absence as well.
        if (isForItems && !Neighbours.IsNeighbour(request.Player)
            && call.Store.Players.GetLeaveTime(request.Player, call.Store.Now) < call.Store.Now)
            MissedGifts.Keep(call.Store, request.Player, call.World.Design.Writer.Write(request));
        // Items are complete by the sum of the gifts, timers by the number of helpers. With a
        // limit of 10, gifts of 4 and 5 make 9 and the request stays; 1 more makes 10 and it goes.
        // The count needs the present help among the helpers, so Give belongs after the task.
        if ((isForItems ? request.helpers.Sum(help => help.Quantity) : request.helpers.Count) < request.Limit)
            return;
        // The others hear of it when the visit is over.
        alliance.RemoveHelpRequest(request.Id);
        call.Store.Events.Add(helper.UniqueId, WireWords.AllianceHelpRemove, new JsonData { [WireWords.HelpRequestId] = request.Id });
    }

    /// <summary>
    /// Runs during the visit to the one who asked. Timed work is found by the request's id; if none
    /// carries it any more, no help is applied.
    /// </summary>
    private static void Receive(StoreChange store, Player player, AllianceHelpRequest request, int quantity)
    {
        if (request.subtype == RequestItemHelpTask.ItemRequest)
        {
            // Ignores the usual maximum, since the gift already counts towards the request and
            // would otherwise be lost on a full inventory.
            player.Inventory.AddItem(request.TargetSubtype, quantity, ignoreMax: true);
            return;
        }

        // The help may finish the work, while the player is busy with something else or away.
        FinishedWork? finished = Neighbours.IsNeighbour(player.UniqueId) ? null : new FinishedWork(player);
        IEnumerable<IBoost?> work = TimerManager.Instance()!.GetTimers().Select(GameTimerUtils.GetBoostable);
        if (work.FirstOrDefault(boost => boost?.HelpRequestId == request.Id) is { } helped)
        {
            // Noted before ApplyHelp, which may finish the work and so change what could be noted.
            // Neighbours have no record of finished work here and are left out.
            if (finished != null)
                HelpsTaken.Note(store, player, helped);
            helped.ApplyHelp();
        }

        // Follows ApplyHelp so that work completed by this very help can be reported as well.
        finished?.Tell((type, data) => store.Events.Add(player.UniqueId, type, data));
    }

    /// <summary>
    /// The item must exist, and the amount must fit both the maximum for its rarity and what the
    /// request still lacks. With a limit of 10 and 7 given, 3 remain, so 4 is refused even where
    /// the rarity allows 5.
    /// </summary>
    private static bool MayGive(AllianceHelpRequest request, int quantity) =>
        MoldManager.Get()!.FindMold<ItemMold>(request.TargetSubtype) is { } item
        && quantity <= SharedAllianceUtils.GetMaxDonate(item.rarity)
        && quantity <= request.Limit - request.helpers.Sum(help => help.Quantity);
}

/// <summary>Answers all requests for time.</summary>
public sealed class AllianceHelpAll() : AllianceCommand(CommandInterface.Alliance + WireWords.HelpAll)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        // Taken before the task runs, because helping changes which requests are open to this
        // player. The allowance, the results and the calls of Give all use this one array.
        AllianceHelpRequest[] open = AllianceHelpAllTask.FindOpen(alliance, player);
        if (open.Length == 0)
            return OutOfStep("Nobody waits for help any more.");
        // Counts all helps in one step: seven open requests use 7, and a refusal means that none
        // of them is helped.
        if (AllianceHelpMember.Tire(call, player, open.Length) is { } refusal)
            return refusal;
        ServerReply reply = Do(new AllianceHelpAllTask(),
            () => new JsonData { [WireWords.Results] = JsonData.NewArray(open.Select(one => (JsonData)one.Id)) });
        // Give may remove full requests from the alliance. That does not disturb the loop, which
        // walks the array and not the alliance's own list.
        if (reply.IsSuccess)
            Array.ForEach(open, request => AllianceHelpMember.Give(call, player, alliance, request, 1));
        return reply;
    }
}
