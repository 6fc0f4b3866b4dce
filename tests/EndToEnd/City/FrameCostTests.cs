namespace Solvane.Tests.EndToEnd;

/// <summary>What the real city costs while nobody touches it.</summary>
public sealed class FrameCostTests
{
    private const int HiddenWindows = 300;

    [Fact]
    public async Task The_city_opens_within_a_second_and_then_costs_nothing_whatever_hides_in_it()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.ReadsPictures = true;
        Assert.InRange(Open(game), 0, 1000);
        // The first picture already shows what the player has built.
        Assert.Contains(SlotController.GetSlotController()!.GetSlotInstances(), plot => plot.StructureObject != null);
        // By then the first recommendation has come in.
        game.Run(7);

        FrameStats idle = Measure(game);
        Assert.Equal(0, idle.AllocatedBytes);
        Assert.InRange(idle.Draws, 5, 150);
        Assert.InRange(idle.Milliseconds, 0, 4);

        // People in the streets change which pictures share a draw.
        CityLife.Get()!.Show(false);
        game.Run(1);
        idle = Measure(game);
        SceneObject window = Templates.Find("BuildingInfoPanel")!;
        var drawer = new SceneObject("drawer", Scenes.Active.Find<Canvas>()!.Transform);
        drawer.SetActive(false);
        for (int i = 0; i < HiddenWindows; i++)
            SceneObject.Clone(window, drawer.Transform).SetActive(true);
        game.Run(1);
        FrameStats crowded = Measure(game);
        Assert.Equal((0, idle.FrameCalls, idle.Draws), (crowded.AllocatedBytes, crowded.FrameCalls, crowded.Draws));
        Assert.InRange(crowded.Milliseconds, 0, 4);
        Assert.Empty(game.Errors);
    }

    /// <summary>What the processor did for the frame that built and first drew the game's scene, in milliseconds.</summary>
    private static double Open(RunningGame game)
    {
        double before = ProcessorTime.OfThread;
        double frame = 0;
        game.Until(() =>
        {
            double now = ProcessorTime.OfThread;
            (frame, before) = (now - before, now);
            return GameScene.Get() != null;
        });
        return frame;
    }

    /// <summary>
    /// The most that the frames of two seconds draw, the time that half of them take, and what nine in ten allocate: the server's messages
    /// come by the real clock, several a second while the game has only just begun.
    /// </summary>
    private static FrameStats Measure(RunningGame game)
    {
        var frames = new List<FrameStats>();
        for (int i = 0; i < 120; i++)
        {
            game.Run(1f / 60);
            frames.Add(EngineStats.Last);
        }
        return frames.OrderBy(one => one.Milliseconds).ElementAt(frames.Count / 2) with
        {
            AllocatedBytes = frames.Select(one => one.AllocatedBytes).Order().ElementAt(frames.Count * 9 / 10),
            FrameCalls = frames.Max(one => one.FrameCalls),
            Draws = frames.Max(one => one.Draws),
        };
    }
}
