using System.Globalization;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Runs a scene for a while and tells what its frames cost.</summary>
public static class Bench
{
    /// <summary>Frames in which the scene still loads and first things are painted.</summary>
    private const double WarmUpSeconds = 2;

    /// <summary>A machine that others use too has few of them in that time.</summary>
    private const int WarmUpFrames = 60;

    private const int Reloads = 7;

    /// <summary>Milliseconds that a step takes on average.</summary>
    private const double WorthTelling = 0.05;

    /// <returns>The 10th percentile, the median and the 95th of each number, a line each.</returns>
    public static string Run(IPlatform platform, string content, string scene, float seconds)
    {
        var frames = new List<BenchFrame>();
        Application.Start(platform, content);
        Scenes.Load(scene);
        var start = platform.Clock.Seconds;
        for (var frame = 0; !Application.IsQuitting && (frame < WarmUpFrames || platform.Clock.Seconds - start < WarmUpSeconds); frame++)
            Application.RunFrame();
        start = platform.Clock.Seconds;
        while (!Application.IsQuitting && platform.Clock.Seconds - start < seconds)
        {
            var processor = Time(Application.RunFrame);
            frames.Add(new BenchFrame(EngineStats.Last, processor, [.. Enum.GetValues<FrameStep>().Select(EngineStats.Milliseconds)]));
        }

        double[] reloads = [.. Enumerable.Range(0, Reloads).Select(_ => Reload(scene)).Order()];
        Application.End();
        return Report(scene, frames)
            + string.Create(CultureInfo.InvariantCulture, $"\n{"reload, ms",-16} {reloads[Reloads / 2],12:0.##} {reloads[^1],12:0.##}");
    }

    /// <summary>The processor's milliseconds for the frames that build the scene anew and draw it.</summary>
    private static double Reload(string scene)
    {
        Scenes.Load(scene);
        return Time(Application.RunFrame) + Time(Application.RunFrame);
    }

    private static double Time(Action work)
    {
        var before = ProcessorTime.OfThread;
        work();
        return ProcessorTime.OfThread - before;
    }

    private static string Report(string scene, List<BenchFrame> frames)
    {
        if (frames.Count == 0)
            return $"{scene}: no frame was measured.";
        (string Name, Func<FrameStats, double> Of)[] columns =
        [
            ("clock, ms", f => f.Milliseconds),
            ("allocated bytes", f => f.AllocatedBytes),
            ("frame calls", f => f.FrameCalls),
            ("draws", f => f.Draws),
            ("vertices", f => f.Vertices),
            ("texts laid out", f => f.TextLayouts),
            ("uploads", f => f.Uploads),
            ("layouts", f => f.LayoutRebuilds),
        ];
        // Most steps of a frame take next to nothing.
        var steps = Enum.GetValues<FrameStep>().Where(step => frames.Average(frame => frame.Steps[(int)step]) > WorthTelling)
            .Select(step => (Name: "  " + step, Values: frames.Select(frame => frame.Steps[(int)step])));
        var lines = columns.Select(column => (column.Name, Values: frames.Select(frame => column.Of(frame.Stats)))).Concat(steps)
            .Prepend((Name: "processor, ms", Values: frames.Select(frame => frame.Processor))).Select(column =>
        {
            var values = column.Values.Order().ToArray();
            var (quick, median, slow) = (values[values.Length / 10], values[values.Length / 2], values[(int)((values.Length - 1) * 0.95)]);
            return string.Create(CultureInfo.InvariantCulture, $"{column.Name,-16} {quick,12:0.##} {median,12:0.##} {slow,12:0.##}");
        });
        return string.Join('\n', [$"{scene + ", " + frames.Count + " frames",-24} {"10 %",4} {"median",12} {"95 %",12}", .. lines]);
    }

    private sealed record BenchFrame(FrameStats Stats, double Processor, double[] Steps);
}
