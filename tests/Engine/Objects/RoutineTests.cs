/*
 * Checks routines, which are iterators that hand the engine a Wait at each yield and go on when it
 * is over. The constructor brings one actor through its first frame, so that its start doesn't mix
 * with the tests. Count and the local Steps write into steps, with "end" coming from a finally
 * block, which shows when the engine disposes of an iterator.
 */
namespace Solvane.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();
    private readonly List<string> steps = [];
    private readonly Actor actor;
    private bool isOpen;

    public RoutineTests()
    {
        actor = Actor.Enter("a");
        host.Step();
        Actor.Read();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_first_step_runs_at_once_and_later_ones_once_a_frame()
    {
        Actor.Script["a frame"] = _ =>
        {
            // Without clearing the script, each later frame would start another routine.
            Actor.Script.Clear();
            actor.StartRoutine(Count(Wait.Frame));
            Assert.Equal(["1"], steps);
        };
        host.Step();
        Assert.Equal(["1"], steps);
        host.Step();
        host.Step();
        Assert.Equal(["1", "2", "3"], steps);
    }

    [Theory]
    // Frames until the second step, counted from the frame that runs the first one.
    [InlineData("frame", 1)]
    [InlineData("end of frame", 0)]
    [InlineData("half a second", 30)]
    [InlineData("no seconds", 1)]
    [InlineData("half a real second", 30)]
    [InlineData("until open", 10)]
    [InlineData("other routine", 5)]
    public void A_routine_waits_for(string what, int frames)
    {
        // It starts before the first step. Five frames of 1/60 s are 0.08333 s, just short of
        // 0.0834, so it ends in the sixth step, five after the one that starts the waiting
        // routine.
        var other = actor.StartRoutine(Rest(0.0834f));
        var wait = what switch
        {
            "end of frame" => Wait.EndOfFrame,
            "half a second" => Wait.Seconds(0.4999f),
            "no seconds" => Wait.Seconds(0),
            "half a real second" => Wait.RealSeconds(0.4999f),
            "until open" => Wait.Until(() => isOpen),
            "other routine" => Wait.For(other),
            _ => Wait.Frame,
        };
        Actor.Script["a frame"] = _ =>
        {
            if (steps.Count == 0)
                actor.StartRoutine(Count(wait));
        };

        host.Step();
        var passed = 0;
        for (; steps.Count < 2 && passed < 100; passed++)
        {
            // Opens before the tenth step, so the waiting routine goes on after 10.
            isOpen = passed >= 9;
            host.Step();
        }

        Assert.Equal(frames, passed);
    }

    [Fact]
    public void Hiding_the_object_ends_its_routines_for_good_and_switching_the_component_off_does_not()
    {
        var routine = actor.StartRoutine(Count(Wait.Frame));
        actor.Enabled = false;
        host.Step();
        Assert.Equal(["1", "2"], steps);

        actor.Object.SetActive(false);
        // Showing the object again at once doesn't save the routine: its "end" is written and it
        // takes no third step.
        actor.Object.SetActive(true);
        host.Step();
        Assert.Equal(["1", "2", "end"], steps);
        Assert.False(routine.IsRunning);

        actor.Object.SetActive(false);
        Assert.True(actor.StartRoutine(Count(Wait.Frame)).IsDone);
        // A routine asked for on a hidden object never takes a first step, so its finally block
        // doesn't run either and steps stays at 3.
        Assert.Equal(3, steps.Count);
        Assert.Empty(host.Errors);
    }

    [Theory]
    [InlineData("hide")]
    [InlineData("destroy")]
    [InlineData("stop")]
    [InlineData("throw")]
    public void A_routine_that_ends_itself_runs_to_its_next_yield(string how)
    {
        // Declared ahead because Steps uses it. The first yield comes before that use, so it is
        // assigned by then.
        Routine? routine = null;
        routine = actor.StartRoutine(Steps());
        host.Step();
        host.Step();
        host.Step();

        // An iterator can't be disposed of while it runs, so "after" is still written and the end
        // comes at the next yield. An exception leaves through the finally block right away,
        // without "after".
        Assert.Equal(how == "throw" ? ["end"] : ["after", "end"], steps);
        Assert.Equal(how == "throw" ? 1 : 0, host.Errors.Count);
        Assert.True(routine.IsDone);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                if (how == "hide")
                    actor.Object.SetActive(false);
                else if (how == "destroy")
                    SceneObject.Destroy(actor.Object);
                else if (how == "stop")
                    actor.StopRoutine(routine);
                else
                    throw new InvalidOperationException("Oh");
                steps.Add("after");
                yield return Wait.Frame;
                steps.Add("never");
            }
            finally
            {
                steps.Add("end");
            }
        }
    }

    private static IEnumerator<Wait> Rest(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    private IEnumerator<Wait> Count(Wait wait)
    {
        try
        {
            for (var i = 1; ; i++)
            {
                steps.Add($"{i}");
                yield return wait;
            }
        }
        finally
        {
            steps.Add("end");
        }
    }
}
