using Solvane.Engine;

namespace Solvane.Game.Tests.WorldMap;

public sealed class FullMapTests
{
    [Fact]
    public void The_fullest_map_costs_nothing_while_nothing_changes()
    {
        using var host = HeadlessHost.Start(content: Repository.Content);
        Scenes.Load("GalleryMap");
        OpenMap.Await(() => host.Step());
        host.Run(3);

        var frames = new List<FrameStats>();
        for (int i = 0; i < 180; i++)
        {
            host.Step();
            frames.Add(EngineStats.Last);
        }

        // The city's timers count down once a second. The map looks at its marches twice as often.
        Assert.InRange(frames.Count(one => one.AllocatedBytes > 0), 0, 3);
        Assert.InRange(frames.Max(one => one.Draws), 20, 150);
        Assert.Equal(400, WorldMapController.Get()!.GetWorldMapObjectPools().Sum(pool => pool.ActiveObjects.Count) - 1);
        Assert.Empty(host.Errors);
    }
}
