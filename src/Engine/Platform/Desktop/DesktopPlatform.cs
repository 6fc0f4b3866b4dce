using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>A window of this computer with its pointer, keys and sound.</summary>
public sealed class DesktopPlatform : IPlatform, IDisposable
{
    private readonly DesktopDisplay display;

    /// <exception cref="InvalidOperationException">There is no screen; the message says what to do.</exception>
    public DesktopPlatform(string title, int width = 1920, int height = 1080)
    {
        if (ScreenProblem() is { } problem)
            throw new InvalidOperationException(problem);
        var input = new DesktopInput();
        display = new DesktopDisplay(title, width, height, input);
        Input = input;
        Sound = (ISoundDevice?)DesktopSound.Open(Clock) ?? new SilentSound(Clock);
    }

    public IDisplay Display => display;

    public IInputDevice Input { get; }

    public ISoundDevice Sound { get; }

    public IClock Clock { get; } = new SystemClock();

    public void Dispose()
    {
        (Sound as IDisposable)?.Dispose();
        display.Dispose();
    }

    /// <summary>What keeps a window from opening here, or null. Opening one all the same would end the process.</summary>
    public static string? ScreenProblem()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        const string advice = "Start the program on a desktop, or under a virtual screen: xvfb-run -s \"-screen 0 1920x1080x24\" ...";
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            return $"There is no screen to open a window on (DISPLAY is not set). {advice}";
        try
        {
            var screen = XOpenDisplay(0);
            if (screen == 0)
                return $"The screen {Environment.GetEnvironmentVariable("DISPLAY")} does not answer. {advice}";
            XCloseDisplay(screen);
            return null;
        }
        catch (DllNotFoundException)
        {
            return "The library libX11 is missing. On Debian or Ubuntu: apt-get install libx11-6 libgl1";
        }
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint screen);
}
