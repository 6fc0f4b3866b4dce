namespace Solvane.Game.Tests.WorldMap;

public sealed class FullMapTests : IDisposable
{
    /// <summary>Bytes that no collection is ever needed for.</summary>
    private const int Trifle = 100;

    public void Dispose() => ShippedTexts.Unload();

    [Fact]
    public void The_fullest_map_costs_nothing_while_nothing_changes()
    {
        using var framework = new FrameworkHost();
        using var host = HeadlessHost.Start(content: Repository.Content);
        Scenes.Load("GalleryMap");
        host.Until(OpenMap.IsShown);
        host.Run(3);

        var frames = new List<FrameStats>();
        for (int i = 0; i < 180; i++)
        {
            // The timers follow this clock. By the computer's they would count more often where frames take long.
            framework.Clock.Advance(TimeSpan.FromSeconds(1.0 / 60));
            host.Step();
            frames.Add(EngineStats.Last);
        }

        // The timers of the HUD count down once a second, and a recommendation or an offer may come in meanwhile.
        Assert.InRange(frames.Count(one => one.AllocatedBytes > Trifle), 0, 4);
        Assert.InRange(frames.Max(one => one.Draws), 20, 200);
        Assert.Equal(400, WorldMapController.Get()!.GetWorldMapObjectPools().Sum(pool => pool.ActiveObjects.Count) - 1);
        Assert.Empty(host.Errors);
    }
}
