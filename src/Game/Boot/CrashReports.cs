using System.Globalization;
using System.Text;

namespace Solvane.Game.Boot;

/// <summary>
/// Stands for a crash service: what ends the program is written into a file of the device, with the last lines of the log.
/// </summary>
public static class CrashReports
{
    public const string FileName = "crash.txt";

    private const int LineCount = 100;

    private static readonly LastEntries<string> lines = new(LineCount);
    private static bool isWatching;

    /// <summary>Begins to watch, once in a run.</summary>
    public static void Start()
    {
        if (isWatching)
            return;
        isWatching = true;
        ProgramLog.Written += (level, text, stack) => lines.Add(stack == null ? $"{level}: {text}" : $"{level}: {text}\n{stack}");
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Write(crash.ExceptionObject);
        ProgramLog.Message($"Crash reports stay on this device, in {FileName}.");
    }

    public static void Write(object failure)
    {
        string time = TimerManager.Clock.GetUtcNow().ToString("u", CultureInfo.InvariantCulture);
        string game =
            $"version {GameBuildInfo.buildVersion}, server {GameBuildInfo.serverEnvironment.GetServerType()}, platform {HostPlatform.Current.PlatformWord}";
        string report =
            $"{time} {game}, scene {CoreCanvasScene.Current?.GetState()}\n{failure}\n\nThe last lines of the log:\n{string.Join('\n', lines)}\n";
        Directory.CreateDirectory(Application.DataFolder);
        // Half a letter in the log must not cost the report.
        FileUtils.Save(Encoding.UTF8.GetBytes(SecretMask.Hide(report)), Path.Combine(Application.DataFolder, FileName));
    }
}
