using System.Diagnostics;

namespace Solvane.Window.Tests;

/// <summary>Moves the real pointer and presses the real keys of the screen that the window is on.</summary>
internal static class Hand
{
    private const float Patience = 3;

    /// <summary>A window that is smaller than the screen stands in its middle.</summary>
    private static Vector2 Corner
    {
        get
        {
            var screen = Application.DisplayModes.First(mode => mode.FullScreen);
            return (new Vector2(screen.Width, screen.Height) - Application.ScreenSize) / 2;
        }
    }

    /// <param name="pixel">From the lower left.</param>
    public static IEnumerator<Wait> Move(Vector2 pixel)
    {
        var corner = Corner;
        var (x, y) = ((int)MathF.Round(corner.X + pixel.X), (int)MathF.Round(corner.Y + Application.ScreenSize.Y - pixel.Y));
        // The event takes its way through the system; a press before it arrives would hit the old place.
        return Do(() => Vector2.Distance(Input.Pointer, pixel) < 3, "The pointer does not follow.", "mousemove", $"{x}", $"{y}");
    }

    public static IEnumerator<Wait> Press() =>
        Do(() => Input.Touches.Length > 0, "The window does not see the button.", "mousedown", "1");

    public static IEnumerator<Wait> Release() =>
        Do(() => Input.Touches.Length == 0, "The window does not see the button come up.", "mouseup", "1");

    /// <param name="notches">Positive away from the hand.</param>
    public static IEnumerator<Wait> Wheel(int notches) =>
        Do(null, "", "click", "--repeat", $"{Math.Abs(notches)}", "--delay", "30", notches > 0 ? "4" : "5");

    public static IEnumerator<Wait> Type(string text) => Do(null, "", "type", "--delay", "30", text);

    /// <param name="key">As xdotool names keys: Return, Escape, ctrl+a.</param>
    public static IEnumerator<Wait> PressKey(string key) => Do(null, "", "key", key);

    public static void TakePicture(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var (size, corner) = (Application.ScreenSize, Corner);
        using var process = Start("import", "-window", "root", "-crop",
            $"{size.X}x{size.Y}+{(int)corner.X}+{(int)corner.Y}", "+repage", file);
        process.WaitForExit();
        Check(process);
    }

    /// <summary>The program goes on meanwhile, or it would see only the last of several events.</summary>
    private static IEnumerator<Wait> Do(Func<bool>? hasArrived, string problem, params string[] arguments)
    {
        using var process = Start("xdotool", arguments);
        while (!process.HasExited)
            yield return Wait.Frame;
        Check(process);
        var end = Clock.RealTime + Patience;
        while (hasArrived?.Invoke() == false)
        {
            if (Clock.RealTime > end)
                throw new TourFailure(problem);
            yield return Wait.Frame;
        }
    }

    private static Process Start(string program, params string[] arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;

    private static void Check(Process process)
    {
        if (process.ExitCode != 0)
            throw new TourFailure($"{process.StartInfo.FileName} failed: {process.StandardError.ReadToEnd().Trim()}");
    }
}
