namespace Solvane.Game.CityScene;

/// <content>How much is seen.</content>
public sealed partial class CameraController
{
    private const float Epsilon = 0.5f;

    [Wired] private float defaultZoom = 300;
    [Wired] private float minZoom;
    [Wired] private float maxZoom;

    /// <summary>How far a gesture may go past the limits, to come back after it.</summary>
    [Wired] private float zoomElasticRangeMin = 5;
    [Wired] private float zoomElasticRangeMax = 15;

    [Wired] private float zoomSmoothing = 8;
    [Wired] private float audioListenerRange = 400;
    [Wired] private float audioListenerBuffer;

    private float originalZoom;
    private float targetZoom;
    private bool zooming;
    private Routine? zoomRoutine;

    /// <summary>The ground must fill the view, also that of a wide screen and of a gesture past the limit.</summary>
    private float FarthestZoom
    {
        get
        {
            if (centresGround || cityBounds.Width <= 0)
                return maxZoom;
            Vector2 screen = Application.ScreenSize;
            float whole = Math.Min(cityBounds.Height, cityBounds.Width * screen.Y / screen.X) / 2;
            return Math.Clamp(whole - zoomElasticRangeMax, minZoom, maxZoom);
        }
    }

    /// <summary>0 at the closest, 1 at the farthest.</summary>
    public float GetZoomLevel() => minZoom == maxZoom ? minZoom : (viewCamera.Size - minZoom) / (maxZoom - minZoom);

    public bool HasZoomInput() => Input.Touches.Length == 2;

    public void ZoomToDefault()
    {
        StopZoom();
        viewCamera.Size = defaultZoom;
        SetParticleZoom(defaultZoom);
    }

    /// <summary>The zoom ends where it is, with its next step.</summary>
    public void StopZoom() => zooming = false;

    public void SetAudioListenerZoom()
    {
        if (cachedAudioListener is { Enabled: true } ears && !ears.IsGone())
            ears.Transform.LocalPosition = new Vector3(0, 0,
                DefaultCityView.Y - (GetZoomLevel() * audioListenerRange) - audioListenerBuffer);
    }

    /// <summary>Only the city has effects that depend on it.</summary>
    public void SetParticleZoom(float size)
    {
        if (ParticleController.instance is { } particles && particles.cityCamera == viewCamera)
            particles.OnCameraZoom(size);
    }

    /// <summary>After a gesture past the limits the view eases back.</summary>
    public void HandleElasticZoom()
    {
        if (zooming || HasZoomInput())
            return;
        if (FarthestZoom is var farthest && viewCamera.Size > farthest + Epsilon)
            StartZoom(farthest);
        else if (viewCamera.Size < minZoom - Epsilon)
            StartZoom(minZoom);
    }

    /// <summary>A larger window shows more, which may lie beyond the edges or not be there yet.</summary>
    private void FitScreen()
    {
        viewCamera.Size = Math.Min(viewCamera.Size, FarthestZoom + zoomElasticRangeMax);
        KeepWithinEdges();
        CameraMoved?.Invoke(true);
        CameraStopped?.Invoke();
    }

    private void ChangeZoom(float size)
    {
        float target = Math.Clamp(size, minZoom - zoomElasticRangeMin, FarthestZoom + zoomElasticRangeMax);
        if (zooming)
            targetZoom = target;
        else
            StartZoom(target);
    }

    private void StartZoom(float target)
    {
        // A routine that was told to stop may still wait for its last step.
        if (zoomRoutine is { IsRunning: true })
        {
            StopRoutine(zoomRoutine);
            ZoomCompleted?.Invoke();
        }

        (originalZoom, targetZoom, zooming) = (viewCamera.Size, target, true);
        zoomRoutine = StartRoutine(Zoom());
    }

    private IEnumerator<Wait> Zoom()
    {
        while (zooming && Math.Abs(viewCamera.Size - targetZoom) > Epsilon)
        {
            originalZoom = viewCamera.Size = float.Lerp(originalZoom, targetZoom, Math.Clamp(zoomSmoothing * Clock.Delta, 0, 1));
            SetAudioListenerZoom();
            SetParticleZoom(originalZoom);
            KeepWithinEdges();
            CameraZoomed?.Invoke();
            yield return Wait.Frame;
        }

        zooming = false;
        ZoomCompleted?.Invoke();
    }
}
