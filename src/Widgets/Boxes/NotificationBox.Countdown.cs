namespace Solvane.Widgets;

/// <summary>A message that tells how long something will take.</summary>
public sealed partial class NotificationBox
{
    private const string Tick = nameof(TickCountdown);

    private int secondsRemaining;
    private string? messageFormat;
    private string? messageDefault;
    private bool displayDetailedCountdown;

    /// <summary>Names all parts of the time from now on.</summary>
    public void EnableDetailedCountdown()
    {
        displayDetailedCountdown = true;
        ShowCountdown();
    }

    private void SetCountdownMessage(string format, string? afterwards, int seconds)
    {
        (messageFormat, messageDefault, secondsRemaining) = (format, afterwards, seconds);
        ShowCountdown();
        ContinueCountdown();
    }

    private void ContinueCountdown()
    {
        if (secondsRemaining > 0 && Object.ActiveInHierarchy && !IsScheduled(Tick))
            Repeat(Tick, 1, 1);
    }

    private void TickCountdown()
    {
        secondsRemaining--;
        ShowCountdown();
        if (secondsRemaining > 0)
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
        long remaining = Math.Max(secondsRemaining, 0);
        SetMessage(StringUtils.SafeFormat(messageFormat,
            displayDetailedCountdown ? TimeUtils.GetTimeRemaining(remaining) : TimeUtils.GetTimeDurationText(remaining)));
    }
}
