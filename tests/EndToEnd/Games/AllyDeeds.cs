using System.Globalization;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What members of an alliance do and see in their own games. All of it is text, so that another program can ask for it.</summary>
internal sealed partial class AllyDeeds
{
    private readonly RunningGame game;
    private readonly Dictionary<string, Func<string, string>> deeds;
    private string lastHeard = "";
    private RestlessHand? hand;

    public AllyDeeds(RunningGame game)
    {
        this.game = game;
        deeds = new()
        {
            ["touch"] = seed => (hand ??= new RestlessHand(game, int.Parse(seed), _ => { }, isAtWar: true) { LongestWait = 2 }).Act(),
            ["leave-windows"] = _ => LeaveWindows(),
            ["sight"] = _ => Look(MapSight.Describe),
            ["settle"] = _ => Run(new CityPlaceTask()),
            ["place"] = _ => $"{Player.GetHome()!.X} {Player.GetHome()!.Y}",
            ["gather"] = _ => Gather(),
            ["sleep"] = seconds => Sleep(float.Parse(seconds, CultureInfo.InvariantCulture)),
            ["join"] = alliance => Join(long.Parse(alliance)),
            ["visit"] = alliance => Visit(long.Parse(alliance)),
            ["kick"] = uid => Kick(long.Parse(uid)),
            ["claim"] = challenge => Claim(long.Parse(challenge)),
            ["help"] = _ => Run(new AllianceHelpAllTask()),
            ["say"] = text => Run(new ChatMessageTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, text, -1)),
            ["shout"] = text => Run(new ChatMessageTask(ChatRoomType.Realm, ChatDisplayRoomType.HomeRealm, text, Player.GetRealmUid())),
            ["write"] = toAndText => Write(toAndText.Split(' ', 2)),
            ["read"] = _ => Look(() => Player.conversations.LastOrDefault()?.messages.LastOrDefault()?.Content ?? ""),
            ["heard"] = _ => Look(() => lastHeard),
            ["alliance"] = _ => Look(Describe),
            ["click"] = name => Click(name),
            ["see"] = name => Look(() => game.IsShown(name) ? game.Text(name) : ""),
            ["is-told"] = line => Look(() => PlayedTests.IsTold(line).ToString()),
            ["rally"] = _ => JoinRally(),
            ["stat"] = name => Look(() => Player.GetStatValue(name).ToString(CultureInfo.InvariantCulture)),
            ["uid"] = _ => Player.UniqueId.ToString(),
            ["left"] = _ => Player.lastSessionEndTs.ToString(),
            ["rename"] = name => Run(new PlayerRenameTask(name, ActionLocation.PlayerProfile)),
            ["map"] = tile => Watch(Tile(tile)),
            ["city"] = _ => ShowCity(),
            ["outpost"] = tile => Look(() => FindOutpost(Tile(tile))),
            ["become"] = uid => Become(uid),
            ["settings"] = _ => Open<SettingsPanel>(),
            ["rallies"] = _ => Open<RalliesOverviewPanel>(),
            ["sign-in"] = name => SignIn(name),
            ["messages"] = _ => Look(() => Player.GetActiveDevice()!.PushEnabled ? "on" : "off"),
        };
        AddMembership();
        AddTroops();
        GameSession.GetCurrentSession()!.NetProcessor.ChatEvents.Add((_, heard) =>
        {
            // Players see their own lines by another way. What others say counts here, not what the server announces.
            if (heard.chat.sender != Player.UniqueId && heard.chat.display != (int)ChatDisplayType.System)
                lastHeard = heard.chat.content ?? "";
        });
    }

    private static Player Player => Player.GetCurrentPlayer()!;

    public string Do(string deed, string about = "") => deeds[deed](about);

    /// <summary>Hears what is said from now on, and knows who belongs to the alliance.</summary>
    public void Listen()
    {
        GameSession.GetCurrentSession()!.GetWatcherManager()!.ChannelWatcher.Subscribe(Player.NetworkAlliance!.Channel);
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        game.Until(() => alliance.LookupMembers() != null);
    }

    /// <summary>Waits until this game, another one and the server have the same alliance.</summary>
    public void AgreeWith(SecondGame other)
    {
        string[] views = [];
        DateTime end = DateTime.UtcNow.AddSeconds(45);
        game.Until(() =>
        {
            views = [DescribeServer(Player.GetAllianceUid()), Do("alliance"), other.Do("alliance")];
            return views.Distinct().Count() == 1 || DateTime.UtcNow > end;
        });
        Assert.Equal(views[0], views[1]);
        Assert.Equal(views[0], views[2]);
    }

    /// <summary>The alliance with its members' ranks, as far as all must agree.</summary>
    public static string Describe()
    {
        if (!Player.HasAlliance())
            return "none";
        List<Player> members = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.Members.Value ?? [];
        JsonData alliance = new RecordJson(MoldManager.Get()!).Write(Player.NetworkAlliance!);
        return Describe(alliance, members.Select(one => (one.UniqueId, one.AllianceRank?.subtype)));
    }

    public static string Describe(JsonData alliance, IEnumerable<(long Uid, string? Rank)> members)
    {
        // These change all the time, and clients ask for them when they show them.
        foreach (string asked in (string[])["_power", "territory", "challenge_positions"])
            alliance.Remove(asked);
        // An order is told as of the moment at which it was given, so two entries of the same second may change places.
        if (alliance["notifications"] is { IsArray: true } log)
            alliance["notifications"] = JsonData.NewArray(log.Items.OrderBy(entry => (long)entry!["id"]));
        IEnumerable<JsonMember> keys = Acting.WithoutTimes(alliance).Members.OrderBy(one => one.Name, StringComparer.Ordinal);
        return string.Join(", ", members.OrderBy(one => one.Uid)) + " " + string.Join(", ", keys.Select(one => $"{one.Name} {one.Value}"));
    }

    /// <summary>The alliance with its members' ranks as the server knows it.</summary>
    public string DescribeServer(long uid)
    {
        if (uid < 1)
            return "none";
        return game.Server.Change(store =>
        {
            JsonData alliance = store.Documents.Read(AllianceRegister.Kind, uid)!;
            NotificationTable.AddTo(alliance, store.Notifications.Read(AllianceRegister.Kind, uid));
            return Describe(alliance,
                store.Documents.FindAllies(uid).Select(one => (one.Id, one.Document["alliance_rank"]!["subtype"].GetString())));
        });
    }

    /// <summary>The player closes the game and comes back.</summary>
    private string Sleep(float seconds)
    {
        game.Restart(seconds);
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        if (Player.HasAlliance())
            Listen();
        return "";
    }

    private string Join(long uid)
    {
        AllianceContainer container = SharedAllianceUtils.GetAllianceContainer(uid)!;
        game.Until(() => container.LookupAlliance() != null);
        Run(new AllianceJoinTask(container.Alliance.Value));
        Listen();
        return "";
    }

    /// <summary>Looks at an alliance, be it the own one or another.</summary>
    private string Visit(long uid)
    {
        AllianceJoinPanel.Open(uid);
        game.Run(0.5f);
        // Of an alliance that is remembered, the window asks for the latest once more.
        game.Settle();
        return "";
    }

    /// <summary>Takes what a challenge pays, and tells whether it has paid.</summary>
    private string Claim(long uid)
    {
        bool isPaid = SharedChallengeUtils.ClaimChallenge(Player.NetworkChallenges!.GetChallenge(uid));
        // Tiers and place are claimed one after the other.
        foreach (string verb in new[] { WireWords.CollectTiers, WireWords.CollectPosition })
            game.Until(
                () => !GameClient.GetManager()!.GetNetworkHandler()!.CommandHandler.ContainsCommand(CommandInterface.Challenge + verb));
        return isPaid.ToString();
    }

    private string Kick(long uid)
    {
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        game.Until(() => alliance.GetCachedPlayer(uid) != null);
        return Run(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Kick, alliance.GetCachedPlayer(uid)!));
    }

    /// <summary>Sends troops to the rally that the alliance has heard of.</summary>
    private string JoinRally()
    {
        AllianceRallyCache known = Player.Controller!.GetRallyCache()!;
        known.RequestRallies();
        game.Until(() => known.Count > 0);
        City leader = known.GetRallies()![0].GetSituationRoom()!.City!;
        game.March(MarchIntent.JoinRally, (leader.X, leader.Y), units: 10);
        return "";
    }

    /// <summary>Sends troops to a field in sight, and tells where it is.</summary>
    private string Gather()
    {
        Location field = game.FindPlaces(one => one.IsResourceTile() && !one.IsPremiumResourceTile()).First();
        game.March(MarchIntent.Gather, (field.X, field.Y), units: 10);
        return $"{field.X} {field.Y}";
    }

    /// <summary>Looks at a tile of the world map, and goes on looking there.</summary>
    private string Watch((int X, int Y) tile)
    {
        game.Until(() => HudStateManager.Get() != null);
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        WorldMapController.Get()!.SnapToTile(tile.X, tile.Y);
        game.Until(() => GridOf(tile) != null);
        return "";
    }

    private string ShowCity()
    {
        HudStateManager.Get()!.ShowCity();
        game.Until(() => HudStateManager.GetHudState() == HudState.PlayerBase);
        return "";
    }

    /// <summary>What the player's map has there now, without asking anybody.</summary>
    private static string FindOutpost((int X, int Y) tile) =>
        GridOf(tile)?.GetCityAt(tile.X, tile.Y)?.GetOutpostStructure() is { } core ? $"{core.subtype} {core.Level}" : "";

    private static RealmGridData? GridOf((int X, int Y) tile) =>
        RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: true).GetGridDataFromTile(tile.X, tile.Y);

    private static (int X, int Y) Tile(string told) => (int.Parse(told.Split(' ')[0]), int.Parse(told.Split(' ')[1]));

    private string Write(string[] toAndText) =>
        Run(new ChatMessageTask(ChatRoomType.Message, ChatDisplayRoomType.Message, toAndText[1], long.Parse(toAndText[0])));

    /// <summary>The game begins anew with another city.</summary>
    private string Become(string uid)
    {
        game.Until(() => Player.GetCurrentPlayer()?.UniqueId.ToString() == uid);
        return uid;
    }

    private string Open<T>()
        where T : WindowPanel
    {
        game.Until(() => GameScene.Get() != null && UIController.Window<T>() != null);
        ActivityManager.Show(UIController.Window<T>()!, true);
        return "";
    }

    /// <summary>Signs in with an account elsewhere, on the page that the game opens.</summary>
    private string SignIn(string name)
    {
        game.Until(() => game.OpenedAddresses.Count > 0);
        game.SignIn(name);
        return "";
    }

    private string LeaveWindows()
    {
        hand?.LeaveAll();
        return "";
    }

    private string Click(string name)
    {
        game.Until(() => game.IsShown(name));
        // Windows slide in, and some buttons wait for what the server tells.
        game.Run(0.5f);
        game.Settle();
        game.Click(name);
        return "";
    }

    private string Run(BaseTask task)
    {
        // What the server has told the others may still be on its way here.
        game.Settle();
        game.Run(task);
        return "";
    }

    private string Look(Func<string> see)
    {
        game.Run(0.05f);
        return see();
    }
}
