using System.Globalization;
using Microsoft.Extensions.Time.Testing;

namespace Solvane.LocalServer.Tests;

/// <summary>
/// A player with a grown city, who rules the realm and whose client sends whatever it likes. What a command changes is taken back, so that
/// each finds the same world.
/// </summary>
public sealed class GrownWorld : IDisposable
{
    private const long Uid = 1;

    private readonly TempFolder folder = new();
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 1, 1, 12, 0, 30, TimeSpan.Zero));
    private readonly CommandTable commands = new(typeof(CommandHandler).Assembly);
    private readonly Dictionary<string, string> names = [];
    private readonly GameWorld world;
    private readonly GameStore store;

    public GrownWorld()
    {
        world = new GameWorld(new GameDesign(new ContentFiles(Repository.Content), hasSamplePlayer: true));
        store = new GameStore(folder.Path, clock, world.Unvisited.Enter);
        store.Change(change =>
        {
            change.Players.Enter("player", "test");
            world.FoundRealms(change, seed: 1);
            world.TakeSnapshot(change, Uid);
            world.Visit(change, Uid, player =>
            {
                Prepare(player);
                Name(player);
                Crown(change, player);
                Surround(change, player);
            });
            world.Visit(change, FindEmigrant(change), emigrant => emigrant.realmUID.SetUniqueId(Realms.Home + 1));
        });
    }

    /// <summary>Every command that the server knows.</summary>
    public static IEnumerable<string> Paths => typeof(CommandHandler).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(CommandHandler)) && !type.IsAbstract)
        .Select(type => ((CommandHandler)Activator.CreateInstance(type)!).Path);

    /// <summary>The reply to a command, in which names in braces stand for numbers: {home}, {hero}, {barracks}.</summary>
    /// <exception cref="RefusedException">Its rules have said no.</exception>
    public ServerReply Send(string command)
    {
        CallLine line = Read(command);
        ServerReply reply = null!;
        store.Change(change => change.Attempt(() =>
        {
            reply = commands.Find(line.Path)!.Handle(new CommandCall(Uid, line.Parameters, change, world));
            return ServerReply.Failure(Error.None, "Taken back.");
        }));
        return reply;
    }

    /// <summary>
    /// The reply to a question: in its turn, with all that it makes first; and beside all changes, null where it cannot be given there.
    /// </summary>
    public (string InTurn, string? Beside) Ask(string question)
    {
        CallLine line = Read(question);
        CommandHandler handler = commands.Find(line.Path)!;
        string inTurn = store.Change(change => Answer(change));
        return (inTurn, store.Ask(view => handler.CanAnswer(new CommandCall(Uid, line.Parameters, view, world)) ? Answer(view) : null));

        string Answer(StoreChange change) =>
            handler.Handle(new CommandCall(Uid, line.Parameters, change, world)).ToJson(change.Now, requestId: 1);
    }

    public void Dispose()
    {
        store.Dispose();
        folder.Dispose();
    }

    private CallLine Read(string command)
    {
        foreach ((string name, string number) in names)
            command = command.Replace($"{{{name}}}", number, StringComparison.Ordinal);
        return CallLine.Read($"1 {command}")!;
    }

    /// <summary>The hero has fallen, a season is all but over, and dropships can become better.</summary>
    private void Prepare(Player player)
    {
        City home = player.GetHome()!;
        Hero hero = player.GetHero()!;
        home.GetPrimaryHeroStructure()!.RemoveHero(hero);
        hero.ReturnTime = store.Now + CommonTimeUtils.SecondsPerDay;
        home.GetStructureByBuildingSubtype("medicalbay")!.AddHero(hero);
        player.GetCapturedHeroes()[0].ReturnTime = store.Now + 60;
        home.GetStructureByBuildingSubtype("airstrip")!.Level = 20;

        BattlePass pass = player.GetActiveBattlePasses()![0];
        player.AddBattlePassPoints(1_000_000);
        player.GetBattlePassContrib(pass.UniqueId)!.ClaimedTier = pass.tiers.Count - 1;
    }

    private void Name(Player player)
    {
        City home = player.GetHome()!;
        Name("home", home.GetUniqueId());
        Name("home_x", home.X);
        Name("home_y", home.Y);
        Name("x", home.X + 5);
        Name("y", home.Y);
        Name("outpost", player.cities[1].GetUniqueId());
        Name("outpost_x", player.cities[1].X);
        Name("outpost_y", player.cities[1].Y);
        Name("hero", player.GetHero()!.UniqueIdObject.GetUniqueId());
        Name("prisoner", player.GetCapturedHeroes()[0].UniqueIdObject.GetUniqueId());
        Name("pass", player.GetActiveBattlePasses()![0].UniqueId);
        // The realm whose channel would have the number of the alliance's.
        Name("spy", player.NetworkAlliance!.Channel - ChatRooms.OfRealm(0));
        foreach (Structure structure in home.structures)
            Name(structure.subtype, structure.GetUniqueId());
    }

    private void Name(string name, long number) => names.TryAdd(name, number.ToString(CultureInfo.InvariantCulture));

    /// <summary>The player's alliance holds the capital, and one of its members has a title.</summary>
    private void Crown(StoreChange change, Player player)
    {
        RealmMap map = world.OpenMap(change);
        Place place = change.Places.OfKinds(player.GetRealmUid(), [SharedRealmDefines.CapitalLandmarkSubtype!]).First();
        Location capital = map.LocationAt(place.Realm, place.X, place.Y)!;
        capital.allianceControl.Clear();
        capital.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = player.GetAllianceUid() });
        capital.LockTime = store.Now;
        map.Change(capital);
        player.AllianceRank = AllianceRank.GetLeaderRank();
        SharedTitleUtils.GrantTitleByAlliance(player, "realm_buff_speed", player.GetAllianceUid());

        (long ally, JsonData document) = AllianceRegister.FindMembers(change, player.GetAllianceUid()).First(one => one.Id != Uid);
        Name("capital", place.Uid);
        Name("capital_x", place.X + SharedLandmarkUtils.CapitalReach);
        Name("capital_y", place.Y);
        Name("ally", ally);
        Name("ally_x", (long)document["cities"]![0]!["x"]);
        Name("ally_y", (long)document["cities"]![0]!["y"]);
    }

    /// <summary>A rally of the player is on its way, and beside free ground lies some of another alliance.</summary>
    private void Surround(StoreChange change, Player player)
    {
        City home = player.GetHome()!;
        var rally = March.Create(home, player, home.X + 100, home.Y, MarchIntent.Rally);
        player.AddMarch(rally);
        Name("rally", rally.Id);

        RealmMap map = world.OpenMap(change);
        (int X, int Y) free = map.FindFree(Realms.Home, home.X + 20, home.Y, room: 1)!.Value;
        (int X, int Y) foreign = map.FindFree(Realms.Home, home.X - 20, home.Y, room: 1)!.Value;
        map.Ground.Win(Realms.Home, foreign.X, foreign.Y, alliance: 77, points: 2000);
        (string Name, int Number)[] tiles = [("free_x", free.X), ("free_y", free.Y), ("foreign_x", foreign.X), ("foreign_y", foreign.Y)];
        Array.ForEach(tiles, one => Name(one.Name, one.Number));
    }

    /// <summary>A neighbour without an alliance, who moves to another realm.</summary>
    private long FindEmigrant(StoreChange change)
    {
        long uid = change.Documents.ReadAll(WireWords.Player).Find(one => Neighbours.IsNeighbour(one.Id) && !one.Document.HasAlliance()).Id;
        Name("emigrant", uid);
        return uid;
    }
}
