namespace Solvane.Game.Settings;

/// <summary>
/// Keeps what the player has chosen for the picture, and applies it: at the start, when it is saved, and to the cameras of each new scene.
/// </summary>
public sealed class GraphicsManager : Component
{
    public const float MostBrightness = 0.5f;

    private const int LeastWidth = 800;
    private const int LeastHeight = 600;
    private const int LeastFrameRate = 30;

    private static readonly SingleComponent<GraphicsManager> single = new();

    /// <summary>Null before the first scene.</summary>
    public static GraphicsManager? instance => single.Instance;

    public GraphicsSettings SavedSettings { get; private set; } = GetGraphicsSettings();

    public DisplayMode NativeResolution { get; private set; }

    public int HighestTargetFrameRate { get; private set; }

    /// <summary>What is stored on this device.</summary>
    public static GraphicsSettings GetGraphicsSettings() => new(
        StoredSettings.Fullscreen.Value,
        StoredSettings.ResolutionWidth.Value,
        StoredSettings.ResolutionHeight.Value,
        StoredSettings.VerticalSync.Value,
        StoredSettings.AntiAliasing.Value,
        StoredSettings.AnisotropicTextures.Value,
        Math.Clamp(StoredSettings.GameBrightness.Value, -MostBrightness, MostBrightness),
        (AssetQuality)StoredSettings.PictureQuality.Value);

    public void SaveSettings(GraphicsSettings settings)
    {
        bool isOtherQuality = settings.PictureQuality != SavedSettings.PictureQuality;
        SavedSettings = settings;
        StoredSettings.Fullscreen.Value = settings.Fullscreen;
        StoredSettings.ResolutionWidth.Value = settings.ResolutionWidth;
        StoredSettings.ResolutionHeight.Value = settings.ResolutionHeight;
        StoredSettings.VerticalSync.Value = settings.Vsync;
        StoredSettings.AntiAliasing.Value = settings.AntiAliasing;
        StoredSettings.AnisotropicTextures.Value = settings.AnisotropicTextures;
        StoredSettings.GameBrightness.Value = settings.Brightness;
        StoredSettings.PictureQuality.Value = (int)settings.PictureQuality;
        Preferences.Save();
        ApplyGraphicsSettings();
        if (isOtherQuality)
            AssetBundleManager.Instance?.ChooseQuality(AssetQuality.None);
    }

    public void ApplyGraphicsSettings()
    {
        LogUtils.Log($"Applying Graphics Settings [savedSettings={SavedSettings}]");
        if (SavedSettings is { ResolutionWidth: not 0, ResolutionHeight: not 0 })
            SetResolution(SavedSettings.ResolutionWidth, SavedSettings.ResolutionHeight, SavedSettings.Fullscreen);
        Application.VerticalSync = SavedSettings.Vsync;
        Application.AntiAliasing = SavedSettings.AntiAliasing;
        Application.AnisotropicFiltering = SavedSettings.AnisotropicTextures;
        ApplyBrightness(SavedSettings.Brightness);
    }

    /// <summary>Also what is not saved yet, so that the player sees it.</summary>
    /// <param name="value">From -0.5 to 0.5; 0 leaves the picture as it is drawn.</param>
    public void ApplyBrightness(float value)
    {
        if (HudStateManager.Get() is not { } views)
            return;
        ApplyBrightness(views.cityCamera, value);
        ApplyBrightness(views.worldCamera, value);
        ApplyBrightness(views.regionCamera, value);
        // The windows and the HUD need no camera.
        ApplyBrightness(CoreCanvasScene.Current?.GetCanvas(), value);
    }

    protected override void HandleCreated()
    {
        if (!single.Take(this, keepAcrossScenes: true))
            return;
        NativeResolution = SharedGraphicsSettingUtils.GetNativeResolution(HostPlatform.Current.IsMobileBuild);
        HighestTargetFrameRate = SharedGraphicsSettingUtils.GetHighestScreenRefreshRate(LeastFrameRate);
        ApplyGraphicsSettings();
        // Only the cameras are new: the window may have another size by now, which the player has given it by hand.
        Scenes.Loaded += OnSceneLoaded;
        WhenDestroyed(() => Scenes.Loaded -= OnSceneLoaded);
    }

    private static void ApplyBrightness(Component? shown, float value)
    {
        if (shown?.Object.Get<BrightnessTKW>() is { } effect)
            effect.Brightness = 1 + value;
    }

    private void OnSceneLoaded(Scene scene) => ApplyBrightness(SavedSettings.Brightness);

    /// <summary>The full screen has one size only, and a window too small to play in becomes as large as the screen.</summary>
    private void SetResolution(int width, int height, bool fullscreen) => Application.SetDisplayMode(
        fullscreen || width < LeastWidth || height < LeastHeight
            ? NativeResolution with { FullScreen = fullscreen }
            : new DisplayMode(width, height, FullScreen: false));
}
