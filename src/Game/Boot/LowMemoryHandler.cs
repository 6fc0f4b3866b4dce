using System.Globalization;

namespace Solvane.Game.Boot;

/// <summary>Gives memory back when the machine runs short of it, and notes now and then what the player was doing.</summary>
public sealed class LowMemoryHandler : Component
{
    private const float SecondsBetweenLooks = 5;
    private const float LogDelay = 900;

    /// <summary>Pictures that are thrown away have to be read again, so that does not happen all the time.</summary>
    private const float UnloadDelay = 60;

    private double nextUnloadTime;
    private double nextLogAllowedTime;

    /// <summary>Frees what nothing shows, as often as it makes sense.</summary>
    public void HandleLowMemory()
    {
        if (GameClient.IsShuttingDown())
            return;
        if (Clock.RealTime >= nextUnloadTime)
        {
            nextUnloadTime = Clock.RealTime + UnloadDelay;
            EngineUtils.ForceClearMemory();
        }

        if (Clock.RealTime < nextLogAllowedTime)
            return;
        nextLogAllowedTime = Clock.RealTime + LogDelay;
        LogUtils.LogWarning($"Low Memory [{string.Join(", ", Describe())}]");
    }

    protected override void HandleEnabled() => Repeat(nameof(Look), SecondsBetweenLooks, SecondsBetweenLooks);

    protected override void HandleDisabled() => CancelAll();

    private void Look()
    {
        if (Application.IsMemoryShort)
            HandleLowMemory();
    }

    private static IEnumerable<string> Describe()
    {
        if (Player.GetCurrentPlayer() is { } player)
            yield return $"pUID={player.UniqueId}";
        yield return $"model={Application.DeviceModel}";
        yield return $"sysM={Application.MemoryMegabytes}";
        yield return string.Create(CultureInfo.InvariantCulture, $"time={Clock.RealTime:0}");
        if (GameManager.Current?.GetSceneManager().GetScene() is { } scene)
            yield return $"scene={(int)scene.GetState()}";
        if (ActivityManager.GetCurrentPanel() is { } panel)
            yield return $"panel={panel.GetType().Name}";
        yield return $"tut={(UIController.IsTutorialInProgress() ? 1 : 0)}";
    }
}
