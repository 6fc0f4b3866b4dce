namespace Solvane.Widgets;

/// <summary>A message that tells how long something will take.</summary>
public sealed partial class NotificationBox
{
    private const string Tick = nameof(TickCountdown);

    /// <summary>In real time: the computer may sleep meanwhile.</summary>
    private double countdownEnd;
    private string? messageFormat;
    private string? messageDefault;
    private bool displayDetailedCountdown;

    private long SecondsRemaining => Math.Max(0, (long)Math.Round(countdownEnd - Clock.RealTime));

    /// <summary>Names all parts of the time from now on.</summary>
    public void EnableDetailedCountdown()
    {
        displayDetailedCountdown = true;
        ShowCountdown();
    }

    private void SetCountdownMessage(string format, string? afterwards, int seconds)
    {
        (messageFormat, messageDefault, countdownEnd) = (format, afterwards, Clock.RealTime + seconds);
        ShowCountdown();
        ContinueCountdown();
    }

    private void ContinueCountdown()
    {
        if (SecondsRemaining > 0 && Object.ActiveInHierarchy && !IsScheduled(Tick))
            Repeat(Tick, 1, 1);
    }

    private void TickCountdown()
    {
        ShowCountdown();
        if (SecondsRemaining > 0)
            return;
        Cancel(Tick);
        if (messageDefault != null)
            SetMessage(messageDefault);
        if (performanceCountdown)
            notificationButtons.ForEach(one => ButtonUtils.ChangeButtonType(ButtonType.PrimaryActive, one.button));
    }

    private void ShowCountdown()
    {
        if (messageFormat == null)
            return;
        SetMessage(StringUtils.SafeFormat(messageFormat,
            displayDetailedCountdown ? TimeUtils.GetTimeRemaining(SecondsRemaining) : TimeUtils.GetTimeDurationText(SecondsRemaining)));
    }
}
