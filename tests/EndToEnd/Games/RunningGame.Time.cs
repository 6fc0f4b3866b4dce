namespace Solvane.Tests.EndToEnd;

/// <content>How time passes: frame by frame, or in leaps for which client and server have to be at rest.</content>
public sealed partial class RunningGame
{
    private const float FrameSeconds = 1f / 60;

    /// <summary>Hardly any time passes in the game while the machine does its work.</summary>
    private const float Instant = 0.001f;

    private readonly LinkRest link;

    /// <summary>
    /// Runs frames until this has come about. Link and server work on their own threads meanwhile: while something is on its way, hardly
    /// any time passes in the game, however busy the machine is.
    /// </summary>
    /// <param name="done">What has to come about.</param>
    /// <param name="frame">The seconds that pass in the game with each look.</param>
    public void Until(Func<bool> done, float frame = FrameSeconds)
    {
        DateTime end = DateTime.UtcNow + patience;
        while (!done())
        {
            Assert.True(DateTime.UtcNow < end, "It did not come about in time.\n" + string.Join('\n', host.Errors));
            Step(frame <= Instant || link.HasCome() ? frame : Instant);
            Thread.Sleep(1);
        }
    }

    /// <summary>Runs frames until client and server have heard everything from each other, in hardly any time of the game.</summary>
    public void Settle()
    {
        while (!link.HasCome())
        {
            Step(Instant);
            Thread.Sleep(1);
        }
    }

    /// <summary>Lets time pass in one frame, as nobody looks.</summary>
    public void Pass(float seconds)
    {
        Settle();
        Step(seconds);
    }

    /// <summary>Runs frames. What is on its way comes before the next one, however busy the machine is.</summary>
    public void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += FrameSeconds)
        {
            Step();
            // For another game's server time passes only while that game plays, and some answers need time.
            if (Server != null)
                Settle();
        }
    }

    /// <summary>The computer sleeps, with the program on it.</summary>
    /// <param name="seconds">For how long.</param>
    /// <param name="isWokenByHand">The mouse wakes it, and has moved when the program goes on.</param>
    public void Sleep(float seconds, bool isWokenByHand = false)
    {
        if (isWokenByHand)
            host.Platform.Input.Pointer += new Vector2(100, 100);
        Step(seconds);
    }

    private void Step(float seconds = FrameSeconds)
    {
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        host.Step(seconds);
    }
}
