namespace Solvane.Game.WorldMap;

/// <summary>A missile that leaves its silo and comes down on its target.</summary>
/// <param name="map">Where it is seen. The effect ends with the map.</param>
/// <param name="siloX">The silo's tile, as is the other.</param>
/// <param name="siloY">The row.</param>
/// <param name="target">Where it comes down.</param>
public sealed class SiloLaunchEffect(WorldMapController map, int siloX, int siloY, Vector3 target)
{
    /// <summary>The height of the target.</summary>
    public const float NukeHeightOffset = 70;

    /// <summary>From the moment in which it is announced until it comes down.</summary>
    public const int FlightSeconds = 10;

    /// <summary>How long it is seen at its silo, before it flies out of sight.</summary>
    public const float AscentSeconds = WarningSeconds + LaunchSeconds;

    private const float SearchSeconds = 5;
    private const float SearchInterval = 0.5f;
    private const float WarningSeconds = 5;
    private const float LaunchSeconds = 4;
    private const float ArrivalSeconds = 1;
    private const float FallSeconds = 1.1f;
    private const float ExplosionSeconds = 4;

    private readonly long realm = map.GetViewingRealm();

    /// <summary>The player may look at another region before it has come down, which has the same tiles.</summary>
    private bool IsThere => map.GetViewingRealm() == realm;

    /// <summary>The camera goes along, and the player has to watch.</summary>
    public void Track() => map.StartRoutine(Follow());

    /// <summary>Shows as much of it as is in view.</summary>
    public void Play() => map.StartRoutine(PlayInView());

    private IEnumerator<Wait> Follow()
    {
        CameraController camera = map.Camera;
        map.SelectionController?.GetCurrentSelection<WorldMapSelection>()?.Deselect();
        camera.LockCamera(stopCamera: true);
        map.SnapToTile(siloX, siloY);
        double end = Clock.Time + SearchSeconds;
        while (map.GetSiloLocation(siloX, siloY) == null && Clock.Time < end)
            yield return Wait.Seconds(SearchInterval);
        if (map.GetSiloLocation(siloX, siloY) is not { } silo)
        {
            camera.UnlockCamera();
            yield break;
        }

        IEnumerator<Wait> launch = Launch(silo, camera.UnlockCamera);
        while (launch.MoveNext())
            yield return launch.Current;
    }

    /// <summary>The camera looks at a silo that is on the map, and goes along with its missile.</summary>
    /// <param name="silo">Where it leaves.</param>
    /// <param name="arrived">Called when the camera has come to the target.</param>
    public IEnumerator<Wait> Launch(SiloController silo, Action? arrived = null)
    {
        map.SnapToWorldPosition(silo.Transform.Position with { Y = 0 });
        SiloDoor door = silo.PickDoor();
        silo.ToggleWarningLights(door, on: true);
        yield return Wait.Seconds(WarningSeconds);
        silo.LaunchMissile(door);
        yield return Wait.Seconds(LaunchSeconds);
        if (IsThere)
            map.SnapToWorldPosition(target);
        map.TriggerWorldUpdate();
        arrived?.Invoke();
        yield return Wait.Seconds(ArrivalSeconds);
        silo.ToggleWarningLights(door, on: false);
        Fall();
        yield return Wait.Seconds(FallSeconds);
        Explode();
    }

    private IEnumerator<Wait> PlayInView()
    {
        if (map.GetSiloLocation(siloX, siloY) is { } silo)
        {
            SiloDoor door = silo.PickDoor();
            silo.ToggleWarningLights(door, on: true);
            yield return Wait.Seconds(WarningSeconds);
            silo.LaunchMissile(door);
            yield return Wait.Seconds(LaunchSeconds);
            silo.ToggleWarningLights(door, on: false);
        }

        Fall();
        yield return Wait.Seconds(FallSeconds);
        Explode();
    }

    private void Fall() => Show(ResourceManager.GetSiloResources().fallingNukeTemplate, FallSeconds);

    private void Explode()
    {
        Show(ResourceManager.GetSiloResources().nukeExplosionTemplate, ExplosionSeconds);
        map.ShowDamage();
    }

    private void Show(SceneObject template, float seconds)
    {
        if (!IsThere)
            return;
        SceneObject shown = SceneObject.Clone(template, map.Passing);
        shown.Transform.Position = target;
        SceneObject.Destroy(shown, seconds);
    }
}
