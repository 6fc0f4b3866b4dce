namespace Solvane.Widgets;

/// <summary>
/// Shows the time that is left and how far a bar has come, with each second of the server while its owner is shown. It ends by itself.
/// <code>countdown.Start(() => structure.GetUpgradeTimeRemaining(), structure.GetUpgradeDuration(), timerText, progressSlider);</code>
/// </summary>
public sealed class Countdown
{
    private const int Minute = 60;
    private const int Hour = 3_600;

    /// <summary>What is over may wait a moment for the server to say so.</summary>
    private static readonly Func<long, string> shortTime = left => TimeUtils.GetTimeDurationText(Math.Max(0, left));

    private readonly Component owner;
    private readonly string call;
    private Func<long>? remaining;
    private Func<long>? duration;
    private Label? text;
    private Slider? slider;
    private Action? onEnd;
    private long written;

    /// <param name="owner">Made in its constructor. When it is hidden, the countdown stops.</param>
    /// <param name="call">Names the refresh, for owners with several.</param>
    public Countdown(Component owner, string call = "UpdateProgress")
    {
        (this.owner, this.call) = (owner, call);
        owner.WhileEnabled(() => { }, Stop);
        owner.WhenLanguageChanges(() =>
        {
            written = -1;
            Refresh();
        });
    }

    /// <summary>How the time is written; short by default.</summary>
    public Func<long, string> Format { get; init; } = shortTime;

    /// <summary>Whether the text leaves seconds out above an hour.</summary>
    public bool ShowsMinutes { get; init; }

    /// <summary>Called with each second, for what else changes with the time.</summary>
    public Action? Ticked { get; init; }

    /// <param name="remaining">Seconds left.</param>
    /// <param name="duration">Seconds of the whole; it changes when the work is sped up.</param>
    /// <param name="text">Shows the time left.</param>
    /// <param name="slider">Shows the share that is done.</param>
    /// <param name="onEnd">Called once when no time is left.</param>
    public void Start(Func<long> remaining, Func<long> duration, Label? text, Slider? slider, Action? onEnd = null)
    {
        (this.remaining, this.duration, this.text, this.slider, this.onEnd) = (remaining, duration, text, slider, onEnd);
        written = -1;
        Refresh();
        if (this.remaining != null && !owner.IsScheduled(call))
            owner.EachSecond(call, Refresh);
    }

    /// <summary>For time that is only written: no bar shows how much has passed.</summary>
    public void Start(Func<long> remaining, Label? text, Action? onEnd = null) => Start(remaining, () => 0, text, slider: null, onEnd);

    /// <param name="moment">The server's second that is waited for; it may change meanwhile.</param>
    /// <param name="text">Shows the time left.</param>
    /// <param name="onEnd">Called once when it has come.</param>
    public void Until(Func<long> moment, Label? text, Action? onEnd = null) =>
        Start(() => Math.Max(0, moment() - TimerManager.GetServerTimeSeconds()), text, onEnd);

    public void Stop()
    {
        remaining = null;
        owner.Cancel(call);
    }

    private void Refresh()
    {
        if (remaining == null)
            return;
        long left = remaining();
        // Above an hour a text that names the minutes is the same for a minute, and nothing is made for it.
        long shown = left >= Hour && (ShowsMinutes || Format == shortTime) ? left / Minute * Minute : left;
        if (shown != written)
            text?.Text = Format(left);
        written = shown;
        slider?.SetSilently(EngineUtils.UpdateProgressSlider(duration!(), left));
        Ticked?.Invoke();
        if (left >= 1)
            return;
        Stop();
        onEnd?.Invoke();
    }
}
