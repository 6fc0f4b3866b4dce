/*
 * Drives the engine one frame at a time on the platform that Start stores and End lets go. Run
 * reads the clock and the input first, then lets game code, motion and layout work, and draws and
 * presents last. Each EndStep charges the time since the previous one to a step of EngineStats, so
 * moving work across such a call also moves its cost.
 */
using System.Diagnostics;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Runs the steps of each frame in their order.</summary>
internal static class FrameLoop
{
    /// <summary>More time than this between two frames means that the computer slept.</summary>
    private const double LongestWake = 30;

    private static readonly InputFrame input = new();
    private static IPlatform? platform;
    private static bool wasFocused;
    private static long stepStart;
    private static double lastFrame;

    public static IPlatform Platform => platform ?? throw new InvalidOperationException("The engine is not running.");

    public static bool IsRunning => platform != null;

    public static void Start(IPlatform devices)
    {
        platform = devices;
        wasFocused = devices.Display.Focused;
        input.Clear();
        Painter.Start(devices.Display);
        Clock.Start(devices.Clock.Seconds, devices.Clock.UtcNow);
        // Without this the first frame would measure from 0 or from an earlier run, and could be
        // taken for a wake from sleep.
        lastFrame = devices.Clock.SecondsWithSleep;
    }

    /// <summary>Ends all objects and lets go of the devices.</summary>
    public static void End()
    {
        Scenes.Reset();
        Routines.Reset();
        NamedCalls.Reset();
        Tweens.Reset();
        Animator.Reset();
        ParticleEffect.Reset();
        Voices.Reset();
        Loads.Reset();
        Lifecycle.Reset();
        Input.Reset();
        UILayout.Reset();
        Painter.Reset();
        GameContent.Reset();
        // Cleared last, because Platform throws from here on and the resets above may still ask
        // for it.
        platform = null;
    }

    public static void Run()
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        EngineStats.Begin();
        stepStart = Stopwatch.GetTimestamp();

        AdvanceClock();
        EndStep(FrameStep.Clock);
        SampleInput();
        Loads.RunFrame();
        EndStep(FrameStep.Input);
        FrameRounds.RunStarts();
        EndStep(FrameStep.Starts);
        FrameRounds.RunFrames();
        EndStep(FrameStep.Frames);
        // Starts run again between the steps, not just once a frame. This round comes after
        // EndStep has closed Frames, so its time counts towards Calls; the later rounds likewise
        // count towards the step that follows them.
        FrameRounds.RunStarts();
        NamedCalls.Run();
        EndStep(FrameStep.Calls);
        FrameRounds.RunStarts();
        Routines.Run(endOfFrame: false);
        EndStep(FrameStep.Routines);
        FrameRounds.RunStarts();
        Tweens.Run();
        Animator.RunAll();
        ParticleEffect.RunAll();
        EndStep(FrameStep.Motion);
        FrameRounds.RunStarts();
        FrameRounds.RunLateFrames();
        Voices.RunFrame();
        EndStep(FrameStep.LateFrames);
        FrameRounds.RunStarts();
        Farewell.Sweep();
        Scenes.RunChange();
        EndStep(FrameStep.Sweep);
        FrameRounds.RunStarts();
        UILayout.RunFrame();
        EndStep(FrameStep.Layout);
        FrameRounds.RunStarts();
        Routines.Run(endOfFrame: true);
        FrameRounds.RunStarts();
        // A second pass, since the routines and starts just above run after the first and may have
        // changed what is about to be drawn. Its time counts as EndOfFrame, not Layout.
        UILayout.RunFrame();
        EndStep(FrameStep.EndOfFrame);
        if (!Platform.Display.Minimised)
        {
            Painter.RunFrame();
            EndStep(FrameStep.Drawing);
        }

        // Called even when minimised and nothing was drawn. No EndStep follows, so a wait in here
        // appears in no step.
        Platform.Display.Present();
        Preferences.RunFrame();
        EngineStats.End(GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    private static void AdvanceClock()
    {
        var clock = Platform.Clock;
        var (seconds, now) = (clock.Seconds, clock.UtcNow);
        var away = clock.SecondsWithSleep - lastFrame;
        lastFrame += away;
        if (away < LongestWake)
        {
            Clock.Advance(seconds, now, 0);
            return;
        }

        // The pause is told while Clock still shows the old frame, and its end once Clock has
        // moved on. After 3600 seconds of sleep RealTime grows by at least 3600, but Time only by
        // 0.25.
        Lifecycle.Tell(Callbacks.Paused, static c => c.CallPaused(true));
        Clock.Advance(seconds, now, away);
        // A computer that has travelled is in another time zone afterwards.
        TimeZoneInfo.ClearCachedData();
        Lifecycle.Tell(Callbacks.Paused, static c => c.CallPaused(false));
    }

    private static void SampleInput()
    {
        // The same object serves all frames, so it is emptied before the devices fill it.
        input.Clear();
        Platform.Input.Sample(input);
        var focused = Platform.Display.Focused;
        if (focused != wasFocused)
        {
            wasFocused = focused;
            if (focused)
            {
                Platform.ClearNotices();
                // The player may have chosen another time zone.
                TimeZoneInfo.ClearCachedData();
            }

            Lifecycle.Tell(Callbacks.Focus, focused ? static c => c.CallFocus(true) : static c => c.CallFocus(false));
        }

        Input.RunFrame(input, focused);
        StatsDisplay.RunFrame();
    }

    private static void EndStep(FrameStep step)
    {
        var now = Stopwatch.GetTimestamp();
        EngineStats.AddTime(step, Stopwatch.GetElapsedTime(stepStart, now));
        stepStart = now;
    }
}
