/*
 * Checks calls that a component asks for by method name, once with Schedule or again and again
 * with Repeat. Rings on the timer counts the calls that came, while the host moves time on between
 * the checks.
 */
namespace Solvane.Engine.Tests;

public sealed class NamedCallTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();
    private readonly Timer timer = new SceneObject("timer").Add<Timer>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Calls_come_by_name_after_their_delay_and_never_inside_the_asking_call()
    {
        timer.Schedule("Ring", 0);
        // No method is called Other: with a delegate given, the name just serves to identify the
        // call.
        timer.Schedule("Other", 0.5f, timer.Ring);
        Assert.Equal(0, timer.Rings);
        Assert.True(timer.IsScheduled("Ring"));
        host.Step();
        Assert.Equal(1, timer.Rings);
        Assert.False(timer.IsScheduled("Ring"));
        host.Run(0.4f);
        Assert.Equal(1, timer.Rings);
        host.Run(0.2f);
        Assert.Equal(2, timer.Rings);
    }

    [Fact]
    public void Starting_a_name_again_replaces_it_and_a_call_may_ask_for_itself()
    {
        timer.Schedule("Ring", 0.1f);
        timer.Schedule("Ring", 0.3f);
        host.Run(0.2f);
        Assert.Equal(0, timer.Rings);

        timer.Schedule("RingAgain", 0.3f);
        host.Run(1);
        // The replaced Ring comes once at 0.3 s. RingAgain comes at about 0.5 s and asks for
        // itself once more while there are fewer than 3 rings, which makes 3.
        Assert.Equal(3, timer.Rings);
    }

    [Fact]
    public void Repeated_calls_keep_their_rhythm_without_making_up_for_long_frames()
    {
        timer.Repeat("Ring", 0.1f, 0.1f);
        host.Run(1.05f);
        Assert.Equal(10, timer.Rings);
        // This frame passes both 1.1 s and 1.2 s but rings once. The next rings come at 1.3 s and
        // 1.4 s, still in the old rhythm.
        host.Step(0.2f);
        Assert.Equal(11, timer.Rings);
        host.Run(0.2f);
        Assert.Equal(13, timer.Rings);
        timer.Cancel("Ring");
        host.Run(1);
        Assert.Equal(13, timer.Rings);
    }

    [Fact]
    public void Hidden_objects_are_still_called_and_destroyed_ones_are_not()
    {
        timer.Repeat("Ring", 0, 0);
        timer.Object.SetActive(false);
        host.Step();
        Assert.Equal(1, timer.Rings);
        SceneObject.Destroy(timer.Object);
        timer.Schedule("Ring", 0);
        host.Step();
        Assert.Equal(1, timer.Rings);
        Assert.Equal(0, NamedCalls.Count);
    }

    [Fact]
    public void An_unknown_method_is_an_error_in_the_log()
    {
        timer.Schedule("Wrong", 0);
        // The name is looked up when the call is asked for, so the error is there without a step.
        Assert.Contains("'Wrong'", Assert.Single(host.Errors));
    }

    private class Bell : Component
    {
        public int Rings { get; private set; }

        public void Ring() => Rings++;

        private void RingAgain()
        {
            Ring();
            if (Rings < 3)
                Schedule("RingAgain", 0.1f);
        }
    }

    /// <summary>
    /// Adds nothing on purpose: the names must also be found in the base class, even the private
    /// RingAgain.
    /// </summary>
    private sealed class Timer : Bell;
}
