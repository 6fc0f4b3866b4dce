using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Settings;

/// <summary>How the picture is shown. All but the brightness, which the player has to see, waits for the save button.</summary>
[LanguageKeys]
public sealed class GraphicsPanel : Component
{
    private const int LeastHeight = 768;
    private const float Percent = 100;

    private static readonly string[] windowModes = ["graphics_fullscreen", "graphics_windowed"];

    private static readonly (AssetQuality Quality, string Key)[] qualities =
    [
        (AssetQuality.None, "graphics_quality_automatic"),
        (AssetQuality.Low, "graphics_quality_low"),
        (AssetQuality.Medium, "graphics_quality_medium"),
        (AssetQuality.High, "graphics_quality_high"),
    ];

    [Wired] private Dropdown windowedDropdown = null!;
    [Wired] private Dropdown resolutionDropdown = null!;
    [Wired] private Dropdown qualityDropdown = null!;
    [Wired] private Toggle vsyncCheckbox = null!;
    [Wired] private Toggle antiAliasingCheckbox = null!;
    [Wired] private Toggle anisotropicTexturesCheckbox = null!;
    [Wired] private Slider brightnessSlider = null!;
    [Wired] private Label brightnessState = null!;
    [Wired] private Button saveButton = null!;

    private readonly List<(int Width, int Height)> resolutionList = [];
    private (int Width, int Height) shownSize;

    private static GraphicsManager Manager => GraphicsManager.instance!;

    private bool WantsFullScreen => windowedDropdown.Index == 0;

    /// <summary>As long as nobody has chosen a size, the one that the window has counts as chosen.</summary>
    private static GraphicsSettings Saved => Manager.SavedSettings is { ResolutionWidth: 0 } fresh
        ? fresh with { Fullscreen = Application.IsFullScreen, ResolutionWidth = PresentSize.Width, ResolutionHeight = PresentSize.Height }
        : Manager.SavedSettings;

    private static (int Width, int Height) PresentSize => ((int)Application.ScreenSize.X, (int)Application.ScreenSize.Y);

    private GraphicsSettings Chosen
    {
        get
        {
            var (width, height) = resolutionList[resolutionDropdown.Index];
            return new GraphicsSettings(
                WantsFullScreen, width, height, vsyncCheckbox.IsOn, antiAliasingCheckbox.IsOn, anisotropicTexturesCheckbox.IsOn,
                brightnessSlider.Value / Percent, qualities[qualityDropdown.Index].Quality);
        }
    }

    protected override void HandleEnabled()
    {
        GraphicsSettings saved = Manager.SavedSettings;
        shownSize = PresentSize;
        FillResolutions(saved);
        Fill(windowedDropdown, windowModes.Select(key => GetText(key)), Application.IsFullScreen ? 0 : 1);
        Fill(qualityDropdown, qualities.Select(one => GetText(one.Key)),
            Math.Max(0, Array.FindIndex(qualities, one => one.Quality == saved.PictureQuality)));
        vsyncCheckbox.SetSilently(saved.Vsync);
        antiAliasingCheckbox.SetSilently(saved.AntiAliasing);
        anisotropicTexturesCheckbox.SetSilently(saved.AnisotropicTextures);
        brightnessSlider.SetSilently(saved.Brightness * Percent);
        UpdateSaveButtonState();
    }

    /// <summary>The player can also pull the window to another size. It stays, unless they have chosen one here.</summary>
    protected override void HandleFrame()
    {
        if (PresentSize == shownSize)
            return;
        bool isChosen = resolutionList[resolutionDropdown.Index] != shownSize;
        shownSize = PresentSize;
        if (!isChosen)
            FillResolutions(Manager.SavedSettings);
        UpdateSaveButtonState();
    }

    /// <summary>What was only tried out does not stay.</summary>
    protected override void HandleDisabled() => GraphicsManager.instance?.ApplyBrightness(Manager.SavedSettings.Brightness);

    private static void Fill(Dropdown dropdown, IEnumerable<string> texts, int index)
    {
        dropdown.Options = [.. texts.Select(text => new Option(text))];
        dropdown.Index = index;
    }

    private void FillResolutions(GraphicsSettings saved)
    {
        // A full screen does not tell how large the window was.
        (int Width, int Height) present = Application.IsFullScreen && saved.ResolutionWidth > 0
            ? (saved.ResolutionWidth, saved.ResolutionHeight)
            : PresentSize;
        resolutionList.Clear();
        // The player may have given the window a size that is not on offer, and saving something else must not change it.
        resolutionList.AddRange(Application.DisplayModes.Where(mode => mode.Height >= LeastHeight).Select(mode => (mode.Width, mode.Height))
            .Append(present).Distinct().Order());
        Fill(resolutionDropdown, resolutionList.Select(one => $"{one.Width} x {one.Height}"), resolutionList.IndexOf(present));
    }

    private void OnChoice() => UpdateSaveButtonState();

    private void OnBrightnessValueChanged(float value)
    {
        Manager.ApplyBrightness(value / Percent);
        UpdateSaveButtonState();
    }

    /// <summary>While the slider is held, the scene is seen as it will be.</summary>
    private void OnBrightnessHeld(bool isHeld)
    {
        if (UIController.GetUIController()?.panelBackgroundBlur is not { } backdrop)
            return;
        if (isHeld)
            backdrop.HideOut();
        else
            backdrop.HideIn();
    }

    private void OnSaveClick()
    {
        Manager.SaveSettings(Chosen);
        UpdateSaveButtonState();
    }

    private void UpdateSaveButtonState()
    {
        resolutionDropdown.Interactable = !WantsFullScreen;
        brightnessState.Text = brightnessSlider.Value.ToString("+0;-0;0", System.Globalization.CultureInfo.CurrentCulture);
        // A window that was pulled to another size can go back to the one that is stored.
        bool isAsChosen = Chosen == Saved && (WantsFullScreen || resolutionList[resolutionDropdown.Index] == PresentSize);
        ButtonUtils.ChangeButtonType(isAsChosen ? ButtonType.Disabled : ButtonType.PrimaryActive, saveButton);
    }
}
