using System.Globalization;

namespace Solvane.Packages.Measuring;

/// <summary>
/// Stands where a service would measure how the game is played. What it would be told is written to a file of this device, as long as the
/// player agrees to that; nothing leaves it.
/// </summary>
public class MeasurementFile(string name) : OutsideService(name)
{
    public const string FileName = "analytics.txt";

    private readonly string name = name;

    protected override void OnStart(Action<bool> finished)
    {
        LogUtils.Log($"{name} is not part of this build; a stand-in writes what it would be told to {FileName}.");
        finished(true);
    }

    protected void Write(string text)
    {
        if (!IsReady || EngineLegalConsentProvider.GetCurrentConsent() is not { dataTracking: true })
            return;
        string time = TimerManager.Clock.GetUtcNow().ToString("u", CultureInfo.InvariantCulture);
        Try(() => File.AppendAllText(Path.Combine(Application.DataFolder, FileName), $"{time} {name}: {text}\n"));
    }
}
