/*
 * Measures loading a scene of 300 inactive windows, showing one of them and filling a list. Setup
 * writes the windows and their scene into a temporary copy of the content, and only then starts
 * the headless host on that folder. BuildScene is a benchmark and also a part of Setup, because it
 * finds the canvas that the other two benchmarks use.
 */
using BenchmarkDotNet.Attributes;
using Solvane.Engine;
using Solvane.Tests;

namespace Solvane.Windows.Bench;

/// <summary>What windows cost: a scene full of them (budget 1 s), showing one (30 ms) and filling a list with 100 rows (15 ms).</summary>
[MemoryDiagnoser]
public class WindowBench
{
    private const int WindowCount = 300;
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    private HeadlessHost host = null!;
    private Canvas canvas = null!;
    private SceneObject row = null!;

    [GlobalSetup]
    public void Setup()
    {
        // Has to come first: it creates the folders that are read and written below.
        CopyContent();
        var window = File.ReadAllText(Path.Combine(folder, "templates", "Gallery", "GalleryControls.xml"));
        var includes = "";
        for (var i = 0; i < WindowCount; i++)
        {
            File.WriteAllText(Path.Combine(folder, "templates", $"Window{i}.xml"), window);
            includes += $"<Include file=\"Window{i}\" active=\"false\"/>";
        }

        File.WriteAllText(Path.Combine(folder, "scenes", "Windows.xml"), $"<Scene><Camera/><Canvas>{includes}</Canvas></Scene>");
        host = HeadlessHost.Start(content: folder);
        BuildScene();
        row = Templates.Find("GalleryRow")!;
    }

    [GlobalCleanup]
    public void End()
    {
        // The host works on this folder, so it goes before the files do.
        host.Dispose();
        Directory.Delete(folder, true);
    }

    [Benchmark]
    public void BuildScene()
    {
        Scenes.Load("Windows");
        host.Step();
        canvas = Scenes.Active.Find<Canvas>()!;
    }

    [Benchmark]
    public void ShowWindow()
    {
        var window = canvas.Transform.Children[0].Object;
        window.SetActive(true);
        host.Step();
        // Hides the window again, so that the next call has something to show.
        window.SetActive(false);
    }

    [Benchmark]
    public void FillRows()
    {
        var list = new SceneObject("rows", canvas.Transform).Add<ColumnLayout>();
        for (var i = 0; i < 100; i++)
            SceneObject.Clone(row, list.Transform);
        host.Step();
        // Without this the rows would pile up, and the second call would step a scene with 200 of
        // them.
        SceneObject.Destroy(list.Object);
    }

    private void CopyContent()
    {
        foreach (var file in Directory.EnumerateFiles(Repository.Content, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(Repository.Content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Copy throws if the target exists, which a fresh temporary folder rules out.
            File.Copy(file, copy);
        }
    }
}
