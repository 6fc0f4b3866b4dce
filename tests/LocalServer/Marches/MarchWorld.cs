using System.Globalization;

namespace Solvane.LocalServer.Tests;

/// <summary>Two players side by side in the real game's world, whose time passes when a test says so.</summary>
public abstract class MarchWorld : ServedWorld
{
    protected const long Mira = 1;
    protected const long Joel = 2;

    /// <summary>Whoever wins it lives there.</summary>
    protected const string Landmark = "enemy_city_tessrow";

    private readonly Dictionary<long, LinkPeer> clients = [];
    private int calls;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        clients[Mira] = await TestServer.LoginAsync(Server.Address, "mira");
        clients[Joel] = await TestServer.LoginAsync(Server.Address, "joel");
        Settle(Mira, 100, 100);
        Settle(Joel, 110, 100);
        clients[Joel].Send($"watch {Realms.Home} 9");
        await clients[Joel].SettleAsync();
    }

    public override async Task DisposeAsync()
    {
        foreach (LinkPeer client in clients.Values)
            client.Dispose();
        await base.DisposeAsync();
    }

    protected T Read<T>(long uid, Func<Player, T> read)
    {
        T result = default!;
        Visit(uid, player => result = read(player));
        return result;
    }

    /// <summary>Puts a location on the map and returns its tile.</summary>
    protected (int X, int Y) Put(string subtype, int x, int y)
    {
        OnMap(map =>
        {
            (x, y) = map.FindFree(Realms.Home, x, y)!.Value;
            Location location = Location.Create(subtype)!;
            (location.Realm, location.X, location.Y) = (Realms.Home, x, y);
            map.Add(location);
        });
        return (x, y);
    }

    /// <summary>Leaves so few troops in the landmark that players can win it, and returns its tile.</summary>
    protected (int X, int Y) WeakenLandmark()
    {
        (int X, int Y) tile = default;
        OnMap(map =>
        {
            TileMold place = MoldManager.Get()!.FindMold<LocationMold>(Landmark)!.GetValidTile()!;
            tile = (place.x, place.y);
            Location landmark = map.LocationAt(Realms.Home, tile.X, tile.Y)!;
            landmark.units[0].Quantity = 10;
            map.Change(landmark);
        });
        return tile;
    }

    protected Location? Find((int X, int Y) tile)
    {
        Location? found = null;
        OnMap(map => found = map.LocationAt(Realms.Home, tile.X, tile.Y));
        return found;
    }

    /// <summary>Sends 50 men off to found an outpost, and tells where.</summary>
    protected async Task<(int X, int Y)> SendSettlersAsync(long uid)
    {
        Visit(uid, player =>
        {
            player.Inventory.AddItem("mobile_outpost_vehicle", 1, ignoreMax: true);
            player.research.Add(new Research(MoldManager.Get()!.FindMold<ResearchMold>("operationsunlockoutpostdepot1")!) { Level = 1 });
        });
        (int X, int Y) tile = default;
        OnMap(map => tile = map.FindFree(Realms.Home, 95, 100)!.Value);
        await SendAsync(uid, MarchIntent.Build, tile, units: 50);
        return tile;
    }

    /// <summary>The player can lead a rally, and pay for it.</summary>
    protected static void BuildWarRoom(Player player)
    {
        Build(player, "war_room");
        player.CurrencySet.SetCurrency("currency8", 5000, RewardSource.Unknown);
    }

    protected static Structure WarRoom(Player player) => player.GetHome()!.GetStructureByBuildingSubtype("war_room")!;

    protected async Task CallRallyAsync((int X, int Y) target, int seconds = 300)
    {
        long room = Read(Mira, player => WarRoom(player).GetUniqueId());
        JsonData reply = await CallAsync(Mira, $"/structure/rally?structure_uid={room}&x={target.X}&y={target.Y}&seconds={seconds}");
        Assert.True((string)reply["type"] == "success", reply.ToJson());
    }

    protected (int X, int Y) Home(long uid) => Read(uid, player => (player.GetHome()!.X, player.GetHome()!.Y));

    protected void Wait(int minutes) => Clock.Advance(TimeSpan.FromMinutes(minutes));

    /// <summary>What the next news of the map says, for a player who watches it.</summary>
    protected Task<JsonData> WatchAsync(long uid) => HearAsync(uid, "realm");

    /// <summary>Lets a player listen to a chat channel.</summary>
    protected void Listen(long uid, long channel) => clients[uid].Send($"subscribe {channel}");

    /// <summary>A player closes the game, and the server notices it.</summary>
    protected void Close(long uid)
    {
        clients[uid].Dispose();
        Assert.True(SpinWait.SpinUntil(() => !Server.World.IsPresent(uid), FrameworkHost.Patience));
    }

    /// <summary>A player comes back after their session has ended, or goes on with it after a lost link.</summary>
    protected async Task ReturnAsync(long uid, bool isNew = true)
    {
        clients[uid].Dispose();
        clients[uid] = await TestServer.LoginAsync(Server.Address, uid == Mira ? "mira" : "joel", isNew);
    }

    /// <summary>What the next packet of a kind says that reaches a player.</summary>
    protected async Task<JsonData> HearAsync(long uid, string type)
    {
        while (true)
        {
            JsonData packet = await clients[uid].ReadJsonAsync();
            if ((string)packet["type"] == type)
                return packet["data"]!;
        }
    }

    protected async Task<JsonData> CallAsync(long uid, string command) =>
        await clients[uid].CallAsync(++calls, command.Replace("[]", "%5B%5D"));

    /// <summary>Sends infantry, a hero or nobody; the reply is the server's.</summary>
    protected async Task<JsonData> MarchAsync(
        long uid, MarchIntent intent, (int X, int Y) tile, long units = 0, bool hero = false, string more = "")
    {
        JsonData city = Server.GetPlayer(uid)["cities"]![0]!;
        string command = string.Create(
            CultureInfo.InvariantCulture,
            $"/city/march?city_uid={city["uid"]}&x={tile.X}&y={tile.Y}&intent={(int)intent}&carrier_ids[]=1{more}");
        if (units > 0)
            command += $"&unit_subtypes[]={Infantry}&unit_quantities[]={units}";
        if (hero)
            command += $"&hero_uid={Read(uid, player => player.GetHero()!.UniqueIdObject.GetUniqueId())}";
        return await CallAsync(uid, command);
    }

    /// <summary>The player's home moves to where chance wants it.</summary>
    protected async Task MoveAnywhereAsync(long uid)
    {
        Visit(uid, player => player.Inventory.AddItem(UseRandomTeleportTask.ItemSubtype, 1, ignoreMax: true));
        string city = $"city_uid={Read(uid, player => player.GetHome()!.GetUniqueId())}";
        await CallAsync(uid, $"/city/item?{city}&item_subtype={UseRandomTeleportTask.ItemSubtype}");
    }

    /// <summary>The player's home moves to another realm; the reply is the server's.</summary>
    protected async Task<JsonData> EmigrateAsync(long uid)
    {
        Visit(uid, player => player.Inventory.AddItem("city_relocate", 1, ignoreMax: true));
        string city = $"city_uid={Read(uid, player => player.GetHome()!.GetUniqueId())}";
        return await CallAsync(uid, $"/city/item?{city}&item_subtype=city_relocate&x=20&y=20&realm_uid=3");
    }

    protected async Task SendAsync(long uid, MarchIntent intent, (int X, int Y) tile, long units = 0, bool hero = false, string more = "")
    {
        JsonData reply = await MarchAsync(uid, intent, tile, units, hero, more);
        Assert.True((string)reply["type"] == "success", reply.ToJson());
    }

    private void Settle(long uid, int x, int y)
    {
        Server.Change(store => Server.World.Visit(store, uid, player =>
        {
            City home = player.GetHome()!;
            RealmMap map = Server.World.OpenMap(store);
            player.realmUID.SetUniqueId(Realms.Home);
            player.HomeRealm = Realms.Home;
            (home.X, home.Y) = map.FindFree(Realms.Home, x, y)!.Value;
            map.Reveal(Realms.Home, home.X, home.Y);
            player.UpdateCachedRealms();
        }));
    }
}
