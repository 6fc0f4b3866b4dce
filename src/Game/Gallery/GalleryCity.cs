/*
 * Starts a playable session from local JSON documents. HandleCreated loads the documents if
 * needed, starts the game, sets server time and configuration by hand, and then gives the session
 * its player. HandleStarted afterwards tells the session of the scene, which relies on all of that
 * being done.
 */
namespace Solvane.Game.Gallery;

/// <summary>Signs in a player with a grown city, without a server. What is under way in it has run for a third of its time.</summary>
public sealed class GalleryCity : Component
{
    protected override void HandleCreated()
    {
        GameManager game = GameManager.Instance;
        // The documents outlive a reload, as in the game itself.
        if (!game.GetMoldManager()!.HasMoldsLoaded())
            ReadDocuments(game);
        game.StartGame();
        // The same moment sets the server clock and dates the player's upgrades and queues, so
        // their progress agrees with the clock.
        long now = CommonTimeUtils.ToUnixTimeTicks(Clock.UtcNow.Ticks);
        TimerManager.Instance()!.SetServerTime(now);
        CoreGameSession session = game.GetGameSession()!;
        var config = new ServerConfig();
        SharedJsonConfig.Parse(config, JsonData.Parse(FileUtils.ReadTextFile(PathOf("server_config"))!)!);
        session.SetServerConfig(config);
        var player = (Player)ReadPlayer(game.GetMoldManager()!, now);
        player.EarlyInit();
        session.SetPlayer(player);
    }

    protected override void HandleStarted() => GameManager.Instance.GetGameSession()!.SceneChanged(GameScene.Get());

    private static void ReadDocuments(GameManager game)
    {
        game.GetMoldManager()!.SetSchema(SchemaParser.ParseSchema(PathOf("schema")), 1);
        game.GetMoldManager()!.ParseMolds(PathOf("molds"));
        game.GetClientMoldManager()!.ParseMolds(PathOf("client_molds"));
        SampleTexts.Load();
    }

    private static PlayerMold ReadPlayer(MoldManager molds, long now)
    {
        PlayerMold player = JsonData.Parse(FileUtils.ReadTextFile(PathOf("sample_player"))!)!.ParseBaseObject<PlayerMold>(molds)!;
        // Two thirds of the duration remain: an upgrade of 300 ends at now + 200, as if 100 had
        // passed. Only the first city is adjusted, and it must exist.
        foreach (StructureMold structure in player.cities![0].structures!.Where(one => one.upgrading_for > 0))
            structure.upgrade_ts = now + (structure.upgrading_for * 2 / 3);
        // The queues get fixed times instead: 600 of 1800 have passed, again a third. A city
        // without queues is left as it is.
        foreach (ProductionQueueMold queue in player.cities[0].production_queues ?? [])
            (queue.start_ts, queue.finish_ts) = (now - 600, now + 1200);
        return player;
    }

    private static string PathOf(string name) => Path.Combine(Application.ContentFolder, "data", name + ".json");
}
