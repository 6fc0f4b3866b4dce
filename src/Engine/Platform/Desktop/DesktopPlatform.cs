namespace Solvane.Engine.Platform;

/// <summary>A window of this computer with its pointer, keys and sound.</summary>
public sealed class DesktopPlatform : IPlatform, IDisposable
{
    private readonly DesktopDisplay display;
    private readonly DesktopNotices notices;

    static DesktopPlatform() => DriverMemory.Tune();

    /// <exception cref="InvalidOperationException">There is no screen; the message says what to do.</exception>
    public DesktopPlatform(string title, int width = 1920, int height = 1080)
    {
        if (ScreenProblem() is { } problem)
            throw new InvalidOperationException(problem);
        var input = new DesktopInput();
        display = new DesktopDisplay(title, width, height, input);
        ScreenCheck.End();
        notices = new DesktopNotices(title);
        Input = input;
        Sound = (ISoundDevice?)DesktopSound.Open(Clock) ?? new AwaitedSound(Clock, () => DesktopSound.Open(Clock));
    }

    /// <summary>Tells the player why there is no window. The program ends right after.</summary>
    public static Action<string> CannotOpen { get; set; } = ProgramLog.Error;

    public IDisplay Display => display;

    public IInputDevice Input { get; }

    public ISoundDevice Sound { get; }

    public IClock Clock { get; } = new SystemClock();

    public bool CanShowNotices => DesktopNotices.AreKnown;

    /// <inheritdoc cref="DesktopDisplay.SetIcon"/>
    public void SetIcon(byte[] png) => display.SetIcon(png);

    public void ReturnMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        DriverMemory.Trim();
    }

    public void ReturnFreed() => ThreadPool.QueueUserWorkItem(static _ => DriverMemory.Trim());

    public void ShowNotice(string title, string text) => notices.Show(title, text);

    public void ClearNotices() => notices.Clear();

    public void Dispose()
    {
        notices.Dispose();
        (Sound as IDisposable)?.Dispose();
        display.Dispose();
    }

    /// <summary>What keeps a window from opening here, and what helps; null when nothing does.</summary>
    public static string? ScreenProblem() => ScreenCheck.FindProblem();
}
