/*
 * Loads the gallery scene on a headless host and reads the engine's counters of the last frame, to
 * hold idle and hidden widgets to their cost. The host has to run before the scene is loaded, and
 * Dispose ends it and unloads the texts.
 */
namespace Solvane.Game.Tests.Gallery;

public sealed class GalleryTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    public GalleryTests()
    {
        Scenes.Load("Gallery");
        host.Run(0.5f);
    }

    public void Dispose()
    {
        host.Dispose();
        ShippedTexts.Unload();
    }

    [Fact]
    public void Widgets_cost_nothing_while_nobody_touches_them()
    {
        foreach (var tab in (string[])["buttonsTab", "textsTab", "controlsTab", "fieldsTab", "framesTab"])
        {
            host.Click(tab);
            // The tab gets a second to settle, so that opening it does not count.
            host.Run(1);
            var costs = new List<(long Bytes, int Work)>(60);
            for (var frame = 0; frame < 60; frame++)
            {
                host.Step();
                // An idle frame gives (0, 0), which equals default in the count below.
                costs.Add((EngineStats.Last.AllocatedBytes, EngineStats.Last.LayoutRebuilds + EngineStats.Last.TextLayouts));
            }

            // What a timer posts for the main thread falls into one frame or another.
            Assert.True(costs.Count(cost => cost != default) < 3, $"{tab}: {string.Join(' ', costs)}");
            Assert.InRange(EngineStats.Last.Draws, 1, 150);
        }

        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Hidden_windows_cost_no_frame_calls()
    {
        var before = EngineStats.Last.FrameCalls;
        var parent = host.Find("GalleryPanel").Transform;
        for (var i = 0; i < 300; i++)
            SceneObject.Clone(Templates.Find("GalleryControls")!, parent).SetActive(false);
        // The copies are inactive, so the number must stay what it was before cloning.
        host.Run(0.1f);

        Assert.Equal(before, EngineStats.Last.FrameCalls);
    }
}
