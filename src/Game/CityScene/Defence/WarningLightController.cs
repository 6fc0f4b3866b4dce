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
    private const float CheckSeconds = 2;
    private const float DangerDelaySeconds = 0.5f;

    [Wired] private Animator dangerWarningLightTemplate = null!;
    [Wired] private Animator damagedWarningLightTemplate = null!;

    /// <summary>Where the lamps stand.</summary>
    [Wired] private List<SceneObject> lights = [];

    private readonly List<Animator> lightsAdded = [];
    private WarningState state;
    private WarningState previousState;
    private WarningState returnState;
    private long dangerTimeoutTime;

    /// <summary>That of the city which is shown.</summary>
    public static WarningLightController? instance { get; private set; }

    /// <summary>Lets the lamps warn of a danger for so many whole seconds.</summary>
    public void SetDanger(float seconds)
    {
        dangerTimeoutTime = TimerManager.GetServerTimeSeconds() + (long)seconds;
        state = WarningState.Danger;
    }

    protected override void HandleCreated()
    {
        if (instance != null)
        {
            SceneObject.Destroy(Object);
            return;
        }

        instance = this;
        this.WhenDestroyed(() => instance = null);
        foreach (SceneObject place in lights)
            CityHeights.Settle(place.Transform);
        StartRoutine(CheckDamaged());
        StartRoutine(Follow());
    }

    private IEnumerator<Wait> CheckDamaged()
    {
        while (true)
        {
            // During a danger, this tells what comes after it.
            if (Player.GetCurrentHome() is { } home)
                state = home.Health < City.CityCriticalHealthPercent * 0.01f * home.MaxHealth || home.MaxHealth == 0 ? WarningState.Damaged : WarningState.Idle;
            yield return Wait.Seconds(CheckSeconds);
        }
    }

    private IEnumerator<Wait> Follow()
    {
        while (true)
        {
            if (state != previousState)
                Change();
            yield return Wait.Frame;
        }
    }

    private void Change()
    {
        WarningState before = previousState;
        previousState = state;
        if (state == WarningState.Danger)
        {
            returnState = before;
            RemoveLights();
            StartRoutine(Warn());
        }
        else if (before == WarningState.Danger)
        {
            returnState = state;
        }
        else
        {
            RemoveLights();
            if (state == WarningState.Damaged)
                AddLights(damagedWarningLightTemplate);
        }
    }

    private IEnumerator<Wait> Warn()
    {
        yield return Wait.Seconds(DangerDelaySeconds);
        AddLights(dangerWarningLightTemplate);
        while (TimerManager.GetServerTimeSeconds() < dangerTimeoutTime)
            yield return Wait.Seconds(CheckSeconds);
        RemoveLights();
        (state, previousState) = (returnState, WarningState.Idle);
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
