namespace Solvane.LocalServer.Commands;

/// <summary>A command about marches.</summary>
public abstract class MarchCommand : PlayerCommand
{
    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// Finds the march. If it is home already, the client has not heard of that yet: it goes on, and gives back what it has spent.
    /// </summary>
    protected static March FindMarch(CommandCall call, Player player) => player.GetMarch(call.Parameters.Long(WireWords.MarchId))
        ?? throw new RefusedException(Error.Sync, "The march is at home.");

    protected static bool IsOnItsWay(March march) => march.Stage is MarchStage.Marching or MarchStage.Returning;

    /// <summary>The carrier to send, with the stats that are switched on for the way.</summary>
    protected static List<AssignedCarrier> ReadCarriers(CommandCall call, Player player)
    {
        // The stats of several would add up.
        if (call.Parameters.Texts(WireWords.CarrierIds).Count > 1)
            throw new RefusedException(Error.SecurityLimit, "A march has one dropship.");
        List<string> stats = call.Parameters.Texts("active_stats[]");
        return [.. call.Parameters.Longs(WireWords.CarrierIds).Select((id, position) =>
        {
            var assigned = new AssignedCarrier(Known(player.GetCarrier(id), "carrier"));
            // A stat comes with the position of its carrier: "0.march_speed_modifier".
            assigned.activeStats.RemoveAll(stat => !stats.Contains($"{position}.{stat.TargetSubtype}"));
            return assigned;
        })];
    }

    /// <summary>Another player whose troops are busy on a tile.</summary>
    protected static Player? FindBusy(CommandCall call, Player player, int x, int y) =>
        call.Store.Marches.FindOther(player.UniqueId, player.GetRealmUid(), x, y) is { } busy
            ? call.World.OpenMap(call.Store).ReadPlayer(busy.Player)
            : null;

    /// <summary>An item that is made for marches.</summary>
    protected static string ReadItem(CommandCall call)
    {
        string item = call.Parameters.Text(WireWords.ItemSubtype);
        return MoldManager.Get()?.FindMold<ItemMold>(item)?.category?.subtype is "category_marchitems"
            or "category_rallyitems" or "category_recall"
            ? item
            : throw new RefusedException(Error.SecurityLimit, $"{item} is nothing for marches.");
    }

    /// <summary>The times with which the march stands where it stood, and arrives earlier.</summary>
    protected static JsonData Hasten(CommandCall call, March march, string item)
    {
        long remaining = march.StageCompleteTime - call.Store.Now;
        long left = remaining - UseMarchItemTask.GetSecondsSaved(march, item);
        long passed = remaining == 0 ? 0 : (call.Store.Now - march.StageStartTime) * left / remaining;
        return new JsonData
        {
            ["march"] = new JsonData { ["stage_start_ts"] = call.Store.Now - passed, ["stage_complete_ts"] = call.Store.Now + left },
        };
    }

    /// <summary>Calls a march back. One that has arrived keeps what it has gathered or won until now.</summary>
    protected static ServerReply Recall(CommandCall call, Player player)
    {
        March march = FindMarch(call, player);
        if (!march.CanRecall())
            return OutOfStep("The march fights, or is on its way home already.");
        bool hasArrived = march.Stage == MarchStage.Interacting;
        var outside = new MarchesOutside(call, player);
        ServerReply reply = Do(
            new RecallMarchTask(march, ActionLocation.March),
            () => new JsonData { [WireWords.Arrived] = hasArrived, [WireWords.Free] = march.FreeRecall });
        if (!reply.IsSuccess)
            return reply;
        outside.Settle();
        return reply;
    }
}

/// <summary>Sends a march from one of the player's cities to a tile.</summary>
public sealed class CityMarch : MarchCommand
{
    public override string Path => CommandInterface.City + "march";

    protected override int GetMostLookBack(CommandCall call) => MarchTask.EarliestStart;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        (int X, int Y) wish = call.Parameters.Tile();
        var intent = (MarchIntent)call.Parameters.Int("intent");
        if (intent == MarchIntent.Rally || !MarchLeader.Knows(intent))
            return ServerReply.Failure(Error.MarchDestination, $"No march leaves for this: {intent}.");
        RealmMap map = call.World.OpenMap(call.Store);
        var (x, y) = intent == MarchIntent.Secure ? SecureErrand.FindGround(call.Store, map, player.GetRealmUid(), wish) : wish;
        map.Reveal(player.GetRealmUid(), x, y);
        var staging = new StagingMarch(player.GetRealmUid(), new RealmVector(x, y), intent, (Player?)null);
        City city = FindCity(call, player);
        staging.SetOrigin(city);
        if (intent == MarchIntent.Assist)
            staging.SetStationCity(staging.GetTarget<City>());
        March march = Fill(call, player, city, staging);
        if (FindRefusal(call, map, player, staging, march) is { } refusal)
            return refusal;
        if (!Neighbours.IsNeighbour(player.UniqueId) && Pace.Marches.IsTooFast(call.Store, player.UniqueId, call.Store.Now))
            return ServerReply.Failure(Error.SecurityLimit, "The player sends marches faster than any hand could.");
        bool joinsAttack = intent == MarchIntent.JoinRally && RallyErrand.IsAgainstPlayer(map, staging.TargetPlayer!.UniqueId);
        // The player counts marches as the client does.
        ServerReply reply = Grant(new MarchTask(staging, ActionLocation.March),
            () => new JsonData
            {
                [WireWords.MarchId] = player.LastMarchId + 1,
                [WireWords.X] = x,
                [WireWords.Y] = y,
                [WireWords.EndsShield] = joinsAttack,
            });
        if (!reply.IsSuccess)
            return reply;
        March own = player.GetMarch(march.Id)!;
        Journey journey = Happening.Now(call).GoOn(player, own);
        Radar.Warn(journey, player, own);
        call.Later.Add(journey.VisitOthers);
        return reply;
    }

    /// <summary>Why the march may not leave; null if it may.</summary>
    private static ServerReply? FindRefusal(CommandCall call, RealmMap map, Player player, StagingMarch staging, March march)
    {
        var (intent, x, y) = (staging.Intent, march.DestinationX, march.DestinationY);
        // Others may have been there first, or have taken cover.
        if (SharedMarchValidationUtils.ValidateStagingMarch(staging) is var verdict and not MarchValidationResult.Success)
            return ServerReply.Failure(MarchRefusals.GetCode(staging, verdict), $"The rules do not allow this march: {verdict}.");
        if (IsTrick(staging, march))
            return ServerReply.Failure(Error.MarchDestination, "The game offers no such march.");
        // Others would find no room until the first of them is there.
        if (intent == MarchIntent.JoinRally && player.marches.Exists(
            one => one is { Intent: MarchIntent.JoinRally, Stage: MarchStage.Marching } && (one.DestinationX, one.DestinationY) == (x, y)))
            return ServerReply.Failure(Error.UnitsAlreadySent, "The player's troops are on their way there.");
        if (intent == MarchIntent.JoinRally
            && RallyErrand.Check(map, staging.TargetPlayer!.UniqueId, player, march) is var obstacle and not Error.None)
            return ServerReply.Failure(obstacle, "The rally would not take these troops.");
        Player? busy = intent is MarchIntent.AttackMarch or MarchIntent.AttackScout ? FindBusy(call, player, x, y) : null;
        if (busy?.IsFriendlyWith(player) == true)
            return ServerReply.Failure(Error.TargetIsAlly, "The troops there are an ally's.");
        // Those who are still on their way there would be struck without a warning.
        if (intent == MarchIntent.AttackMarch && busy == null)
            return ServerReply.Failure(Error.LocationMismatch, "There are no troops.");
        if (intent == MarchIntent.Build && !OutpostErrand.HasRoom(map, player, x, y))
            return ServerReply.Failure(Error.MarchDestination, "The ground belongs to another alliance, or to a city beside it.");
        if ((intent == MarchIntent.AttackMarch || SharedMarchUtils.IsAttackOnCity(intent)) && call.World.IsCeasefire(call.Store.Now))
            return ServerReply.Failure(Error.PvPDisabled, "Players cannot attack each other now.");
        return null;
    }

    /// <summary>What only a client of one's own asks for, so that the shared rules need not know it.</summary>
    private static bool IsTrick(StagingMarch staging, March march) => staging.Intent switch
    {
        // Rallies gather at home. Through an outpost of their leader troops would get across the map at once.
        MarchIntent.JoinRally => !staging.GetTarget<City>()!.IsHome(),
        // Whoever built there would stand in the way of all who fight for the landmark.
        MarchIntent.Build when SharedMarchValidationUtils.IsCoveredByLandmark(march, march.DestinationX, march.DestinationY) => true,
        // Without a way to go they need no dropship, so there could be any number of them.
        _ => march.IsInstant(),
    };

    private static March Fill(CommandCall call, Player player, City city, StagingMarch staging)
    {
        staging.SetChainAttacks(call.Parameters.Int("chain", 0));
        March march = staging.CreateMarch()!;
        if (call.Parameters.Has(WireWords.UnitSubtypes))
            march.AddUnits(ReadUnits(call, player));
        var goods = call.Parameters.Texts("currency_subtypes[]").Zip(call.Parameters.Longs("currency_quantities[]"));
        foreach (var (subtype, quantity) in goods)
        {
            if (quantity < 1 || march.currencies.Get(subtype) != null
                || MoldManager.Get()?.FindMold<CurrencyMold>(subtype)?.req_storage != true)
                throw new RefusedException(Error.SecurityLimit, "Goods need a kind and a quantity each.");
            march.AdjustCurrency(subtype, quantity);
        }

        march.carriers.AddRange(ReadCarriers(call, player));
        if (call.Parameters.Has(WireWords.HeroUid))
        {
            long uid = call.Parameters.Long(WireWords.HeroUid);
            march.Hero = Known(city.GetDeployableHero() is { } hero && hero.UniqueIdObject.GetUniqueId() == uid ? hero : null, "hero here");
        }

        if (call.Parameters.Has(WireWords.ItemSubtype))
        {
            string item = ReadItem(call);
            // It would be at home again at once, after all who are in its way were warned.
            if (RecallMarchTask.IsRecall(item))
                throw new RefusedException(Error.SecurityLimit, "Nobody calls a march back before it leaves.");
            staging.SetBoostItemSubtype(item);
        }

        return march;
    }
}

/// <summary>Calls back a march that is on its way, for free if it may turn.</summary>
public sealed class MarchRecall : MarchCommand
{
    public override string Path => CommandInterface.March + WireWords.Recall;

    protected override ServerReply Handle(CommandCall call, Player player) => Recall(call, player);
}

/// <summary>Ends the work of a march before its time.</summary>
public sealed class MarchStop : MarchCommand
{
    public override string Path => CommandInterface.March + "stop";

    protected override ServerReply Handle(CommandCall call, Player player) => Recall(call, player);
}

/// <summary>Uses an item on a march: to call it back, to give it room, or to make it faster.</summary>
public sealed class MarchItem : MarchCommand
{
    public override string Path => CommandInterface.March + WireWords.Item;

    protected override int GetMostLookBack(CommandCall call) =>
        RecallMarchTask.IsRecall(call.Parameters.Text(WireWords.ItemSubtype)) ? BaseTask.LongestWay : MarchTask.EarliestStart;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string item = ReadItem(call);
        if (RecallMarchTask.IsRecall(item))
            return Recall(call, player);
        March march = FindMarch(call, player);
        if (!IsOnItsWay(march) || (march.Stage == MarchStage.Returning && IsNews(call, march)))
            return OutOfStep("The march has arrived.");
        // Items for other marches cost half as much.
        if (march.Intent == MarchIntent.Rally && !UseAllianceMarchItemTask.ValidateAllianceMarchItem(item))
            return OutOfStep($"{item} is nothing for rallies.");
        if (!UseMarchItemTask.ValidateMarchBoost(march, item))
            return OutOfStep("The march would be faster than marches may be.");
        long arrival = march.StageCompleteTime;
        ServerReply reply = Do(new UseMarchItemTask(item, march.Id, ActionLocation.March), () => Hasten(call, march, item));
        // More room to carry is no news for whoever was warned.
        if (!reply.IsSuccess || march.Stage != MarchStage.Marching || march.StageCompleteTime == arrival)
            return reply;
        Journey journey = Happening.Now(call).GoOn(player, march);
        Radar.Correct(journey, player, march);
        call.Later.Add(journey.VisitOthers);
        return reply;
    }

    /// <summary>
    /// Whether the player's client has yet to hear what has become of the march. Until then its player means the way out.
    /// </summary>
    private static bool IsNews(CommandCall call, March march) => call.Store.Events
        .Waiting(call.Player, type: WireWords.PlayerNotification)
        .Select(stored => stored.Data["notification"])
        .OfType<JsonData>()
        .Select(Notification.ParseNotification)
        .Any(entry => (entry[NotificationWords.OwnerUid], entry[NotificationWords.Id]) == ($"{call.Player}", $"{march.Id}"));
}
