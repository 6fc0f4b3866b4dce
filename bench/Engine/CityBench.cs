/*
 * Steps a headless host through frames of an idle city, once without hidden windows and once with
 * 300, so that the two results show what hidden ones cost. Setup loads the scene, adds the windows
 * and prints the draws and the worst allocation before the benchmark repeats the same step.
 */
using BenchmarkDotNet.Attributes;
using Solvane.Engine;
using Solvane.ClientCore.Session;
using Solvane.Game.Boot;
using Solvane.Tests;

namespace Solvane.Windows.Bench;

/// <summary>
/// A frame of a grown city that nobody touches, without the graphics card's part: 4 ms, no memory, 150 draws, whatever hides in it.
/// </summary>
[MemoryDiagnoser]
public class CityBench
{
    private HeadlessHost host = null!;

    [Params(0, 300)]
    public int HiddenWindows { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        GameStart.Prepare(DeploymentSettings.Read(Path.Combine(Repository.Content, DeploymentSettings.FileName)));
        host = HeadlessHost.Start(content: Repository.Content);
        Scenes.Load("GalleryCity");
        host.Run(3);
        var drawer = new SceneObject("drawer", Scenes.Active.Find<Canvas>()!.Transform);
        // The parent is off before the clones come: each is switched on itself, yet stays hidden
        // through the parent.
        drawer.SetActive(false);
        for (var i = 0; i < HiddenWindows; i++)
            SceneObject.Clone(Templates.Find("BuildingInfoPanel")!, drawer.Transform).SetActive(true);
        host.Run(1);
        // Keeps the peak, as a mean would hide a rare allocation: 120 bytes in one of 120 frames
        // would look like 1.
        var most = 0L;
        for (var i = 0; i < 120; i++)
        {
            host.Step();
            most = Math.Max(most, EngineStats.Last.AllocatedBytes);
        }

        Console.WriteLine($"{EngineStats.Last.Draws} draws, {EngineStats.Last.FrameCalls} frame calls, at most {most} bytes in a frame");
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark]
    public void IdleFrame() => host.Step();
}
