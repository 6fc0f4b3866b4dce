namespace Solvane.Game.CityScene;

public enum WarningState
{
    Idle = 0,

    /// <summary>The city is about to fall.</summary>
    Damaged = 1,

    /// <summary>Something threatens it at this moment.</summary>
    Danger = 2,
}

/// <summary>The lamps of the city that blink when something is wrong.</summary>
public sealed class WarningLightController : Component
{
    private const float CheckSeconds = 0.2f;
    private const float DangerDelaySeconds = 0.5f;

    private static readonly SingleComponent<WarningLightController> single = new();

    [Wired] private Animator dangerWarningLightTemplate = null!;
    [Wired] private Animator damagedWarningLightTemplate = null!;

    /// <summary>Where the lamps stand.</summary>
    [Wired] private List<SceneObject> lights = [];

    private readonly List<Animator> lightsAdded = [];
    private long dangerTimeoutTime;

    /// <summary>Null when the lamps have to begin anew.</summary>
    private WarningState? shown = WarningState.Idle;

    /// <summary>The controller of the city that is shown.</summary>
    public static WarningLightController? instance => single.Instance;

    /// <summary>Lets the lamps warn of a danger for so many whole seconds.</summary>
    public void SetDanger(float seconds) => (dangerTimeoutTime, shown) = (TimerManager.GetServerTimeSeconds() + (long)seconds, null);

    protected override void HandleCreated()
    {
        if (!single.Take(this))
            return;
        foreach (SceneObject place in lights)
            CityHeights.Settle(place.Transform);
        StartRoutine(Follow());
    }

    private WarningState FindState()
    {
        if (TimerManager.GetServerTimeSeconds() < dangerTimeoutTime)
            return WarningState.Danger;
        return Player.GetCurrentHome() is { } home
            && (home.MaxHealth == 0 || home.Health < City.CityCriticalHealthPercent * 0.01f * home.MaxHealth)
            ? WarningState.Damaged
            : WarningState.Idle;
    }

    private IEnumerator<Wait> Follow()
    {
        while (true)
        {
            WarningState state = FindState();
            if (state != shown)
            {
                shown = state;
                RemoveLights();
                if (state == WarningState.Danger)
                    yield return Wait.Seconds(DangerDelaySeconds);
                if (state != WarningState.Idle)
                    AddLights(state == WarningState.Danger ? dangerWarningLightTemplate : damagedWarningLightTemplate);
            }

            yield return Wait.Seconds(CheckSeconds);
        }
    }

    /// <summary>Each begins somewhere else, lest all blink at once.</summary>
    private void AddLights(Animator template)
    {
        foreach (SceneObject place in lights)
        {
            Animator light = SceneObject.Clone(template, place.Transform);
            light.Restart(Chance.Range(0, light.Current.Length));
            lightsAdded.Add(light);
        }
    }

    private void RemoveLights() => EngineUtils.ClearComponentList(lightsAdded);
}
