using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Lets a player act in the running game.</summary>
internal static class Acting
{
    /// <summary>What only the server writes into a player's document, and the alliance, which is kept by itself.</summary>
    private static readonly string[] toldToOthers =
        ["_alliance", "_alliance_tag", "_alliance_name", "_alliance_faction"];

    private static readonly string[] listsWithoutOrder = ["counters", "items", "preferences"];

    /// <summary>The last step of a march.</summary>
    private const string SendButton = "MarchConfirmContentPanel/deployButton";

    /// <summary>Which of them a player is asked to press depends on how much there is to choose.</summary>
    private static readonly string[] marchSteps = ["selectButton", "assignButton", "MarchDeployContentPanel/deployButton", SendButton];

    /// <summary>How often it is looked whether both sides agree.</summary>
    private const int Looks = 200;

    public static void EnterCity(this RunningGame game)
    {
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        // To ask for a realm counts as a visit, on this side only with the answer.
        if (Player.GetCurrentPlayer()!.GetRealmUid() is > 0 and var realm)
            game.Until(() => !RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: false).IsRequestingRealm());
        game.AssertInStep();
    }

    /// <summary>Lets time pass in long frames, as nobody looks.</summary>
    public static void Wait(this RunningGame game, float seconds)
    {
        const float frame = 0.25f;
        for (float time = 0; time < seconds; time += frame)
            game.Pass(frame);
    }

    /// <summary>Runs a task up to the server's agreement. Then both sides have the same player.</summary>
    public static void Do(this RunningGame game, BaseTask task)
    {
        game.Run(task);
        game.AssertInStep();
    }

    /// <summary>Runs a task up to the server's agreement.</summary>
    public static void Run(this RunningGame game, BaseTask task)
    {
        bool? agreed = null;
        task.RequestReceivedEvent.Add((_, _) => agreed = true);
        task.RequestFailedEvent.Add((_, _) => agreed = false);
        Assert.True(task.Execute(), $"The client refused {task}.\n{string.Join('\n', game.Log.TakeLast(5))}");
        game.Until(() => agreed != null);
        Assert.True(agreed, $"The server refused {task}.");
    }

    /// <summary>Asks the server something, and returns what it answers; null when it refuses.</summary>
    public static T? Ask<T>(this RunningGame game, QueryTask<T> question)
        where T : class
    {
        T? answer = null;
        bool isAnswered = false;
        question.Answered.Add((_, result) => (answer, isAnswered) = (result, true));
        Assert.True(question.Execute(), $"The client refused {question}.");
        game.Until(() => isAnswered);
        return answer;
    }

    /// <summary>Runs a task that the server has to refuse, and tells with which code it does.</summary>
    public static Error Refuse(this RunningGame game, BaseTask task)
    {
        Error? answer = null;
        task.RequestReceivedEvent.Add((_, _) => answer = Error.None);
        task.RequestFailedEvent.Add((request, _) => answer = ((NetCommandRequest)request!).Error);
        Assert.True(task.Execute(), $"The client refused {task}.");
        game.Until(() => answer != null);
        Assert.NotEqual(Error.None, answer);
        return answer!.Value;
    }

    /// <summary>Where the player would click on the element; null while something covers it.</summary>
    public static Vector2? FindPlace(SceneObject target)
    {
        try
        {
            return Elements.Reach(target);
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Clicks one after the other, each as soon as it is there and has come to rest.</summary>
    public static void ClickThrough(this RunningGame game, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            game.Until(() => game.IsShown(button));
            game.Run(0.5f);
            game.Click(button);
        }
    }

    /// <summary>Agrees to what the windows of a march propose, up to the last one.</summary>
    public static void Compose(this RunningGame game)
    {
        for (int i = 0; i < marchSteps.Length; i++)
        {
            game.Until(() => marchSteps.Any(game.IsShown));
            game.Run(0.5f);
            if (game.IsShown(SendButton))
                return;
            game.Click(marchSteps.First(game.IsShown));
        }

        Assert.Fail("The windows of a march lead nowhere.");
    }

    /// <summary>Agrees to all, and sends the march.</summary>
    public static void SendOff(this RunningGame game)
    {
        game.Compose();
        game.Click(SendButton);
    }

    /// <summary>Buys something in the open shop, and closes the window that says thank you.</summary>
    public static void BuyForMoney(this RunningGame game, string row)
    {
        game.Click(row + "/buyButton");
        game.Pay();
        game.Until(() => game.IsShown("ShopPurchaseCompletePanel"));
        game.Run(0.3f);
        game.Click("ShopPurchaseCompletePanel/okButton");
        game.Run(0.3f);
    }

    /// <summary>Agrees to the price that the store names.</summary>
    public static void Pay(this RunningGame game)
    {
        game.Until(() => game.IsShown("NotificationBoxButton[2]/button"));
        game.Run(0.3f);
        game.Click("NotificationBoxButton[2]/button");
    }

    /// <summary>Sends a march as the map's windows do.</summary>
    public static March March(this RunningGame game, MarchIntent intent, (int X, int Y) tile, int units = 0, int hits = 0)
    {
        Player player = Player.GetCurrentPlayer()!;
        City home = player.GetHome()!;
        long realm = player.GetRealmUid();
        game.Fetch(realm, tile.X, tile.Y);
        game.Until(() => SharedDestinationUtils.GetDestination(realm, tile.X, tile.Y) != null);

        var staging = new StagingMarch(realm, new RealmVector(tile.X, tile.Y), intent, (Player?)null);
        staging.SetOrigin(home);
        staging.SetChainAttacks(hits);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(player.marchCarriers.First(one => SharedCarrierUtils.IsCarrierAvailable(player, one))));
        if (units > 0)
            march.AdjustUnit("tier_1_light_infantry", units);
        if (hits > 0)
            march.Hero = home.GetDeployableHero();
        game.Run(new MarchTask(staging, ActionLocation.March));
        return march;
    }

    /// <summary>What the server tells now of the grid around a tile.</summary>
    public static RealmGridData Fetch(this RunningGame game, long realm, int x, int y)
    {
        RealmCache cache = RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: true);
        game.Until(() => cache.Realm != null);
        ((RealmController)RealmController.Get()!).RequestGridSingle(realm, x, y, force: true);
        game.Until(() => cache.GetGridDataFromTile(x, y) != null);
        return cache.GetGridDataFromTile(x, y)!;
    }

    /// <summary>The places of this kind around the player's home, the nearest first.</summary>
    public static IEnumerable<Location> FindPlaces(this RunningGame game, Func<Location, bool> isWanted)
    {
        (Player player, City home) = (Player.GetCurrentPlayer()!, Player.GetCurrentHome()!);
        return game.Fetch(player.GetRealmUid(), home.X, home.Y).GetLocations()!.Where(isWanted)
            .OrderBy(one => Math.Abs(one.X - home.X) + Math.Abs(one.Y - home.Y));
    }

    /// <summary>Changes the player on the server while the game is closed.</summary>
    public static void Prepare(this RunningGame game, Action<Player> change)
    {
        long uid = Player.GetCurrentPlayer()!.UniqueId;
        game.Restart(meanwhile: () => game.Visit(uid, change));
        game.EnterCity();
    }

    /// <summary>Changes any player on the server, as if something had happened to them.</summary>
    public static void Visit(this RunningGame game, long uid, Action<Player> change) =>
        game.Server.Change(store => game.Server.World.Visit(store, uid, change));

    /// <summary>Whoever takes heroes prisoner needs one.</summary>
    public static void BuildPrison(this City home) => home.PutUp("hostilecontainment");

    /// <summary>A structure stands in the city as if it had been built long ago.</summary>
    /// <param name="home">The player must be visited.</param>
    /// <param name="subtype">What it is.</param>
    /// <param name="level">How high.</param>
    /// <param name="uid">Its number, which no other has.</param>
    public static Structure PutUp(this City home, string subtype, int level = 1, long uid = 900)
    {
        var structure = (Structure)MoldManager.Get()!.CloneMold<StructureMold>(subtype)!;
        structure.uniqueId.SetUniqueId(uid);
        structure.Level = level;
        home.AddStructure(structure);
        return structure;
    }

    /// <summary>Changes any player, and the map.</summary>
    public static void Visit(this RunningGame game, long uid, Action<Player, RealmMap> change) =>
        game.Server.Change(store => game.Server.World.Visit(store, uid, player => change(player, game.Server.World.OpenMap(store))));

    /// <summary>Both sides have the same player, as soon as what is on its way between them has arrived.</summary>
    public static void AssertInStep(this RunningGame game)
    {
        game.Settle();
        JsonDifference? difference = null;
        for (int look = 0; look < Looks && (look == 0 || difference != null); look++)
        {
            if (look > 0)
                Pause(game);
            difference = FindDifference(game);
        }

        if (difference != null)
            Assert.Fail(difference.ToString());
    }

    private static void Pause(RunningGame game)
    {
        game.Run(0.02f);
        Thread.Sleep(20);
    }

    private static JsonDifference? FindDifference(RunningGame game)
    {
        // One side begins the minute a moment before the other, and has its production then.
        if (TimerManager.GetServerTimeSeconds() % 60 is 59 or < 2)
            game.Wait(3);
        return game.Compare(Player.GetCurrentPlayer()!.UniqueId, DescribePlayer()).FirstOrDefault();
    }

    /// <summary>The player as this program's client knows them.</summary>
    public static JsonData DescribePlayer()
    {
        Player player = Player.GetCurrentPlayer()!;
        JsonData client = new RecordJson(MoldManager.Get()!).Write(player);
        (client["power"], client["core_level"]) = (player.Power, player.GetHomeLevel());
        return client;
    }

    /// <summary>The differences between the server's player and what a client has told of them.</summary>
    public static IEnumerable<JsonDifference> Compare(this RunningGame game, long uid, JsonData client)
    {
        JsonData server = game.Server.GetPlayer(uid);
        foreach (string apart in toldToOthers)
            _ = server.Remove(apart) | client.Remove(apart);
        // What was done offline, or is booked when a window closes, comes in another order on the other side.
        foreach (string list in listsWithoutOrder)
        {
            Sort(server, list);
            Sort(client, list);
        }

        return JsonDifference.Find(WithoutTimes(server), WithoutTimes(client));
    }

    private static void Sort(JsonData player, string list)
    {
        if (player[list] is { } entries)
            player[list] = JsonData.Parse(
                $"[{string.Join(',', entries.Items.Select(one => one!.ToJson()).Order(StringComparer.Ordinal))}]");
    }

    /// <summary>The same second begins a moment later on the other side.</summary>
    public static JsonData WithoutTimes(JsonData json)
    {
        foreach (JsonMember member in json.Members.ToArray())
        {
            bool isToldToOthers = member.Name.StartsWith("_station_", StringComparison.Ordinal)
                || member.Name is "_top_alliance" or "_top_player" or "_leader" or "_population" or "_age";
            if (isToldToOthers || member.Name.EndsWith("_ts", StringComparison.Ordinal) || member.Name == "item_help_timestamp")
                json.Remove(member.Name);
            else
                WithoutTimes(member.Value ?? JsonData.NewObject());
        }
        foreach (JsonData? item in json.Items)
            WithoutTimes(item ?? JsonData.NewObject());
        return json;
    }
}
