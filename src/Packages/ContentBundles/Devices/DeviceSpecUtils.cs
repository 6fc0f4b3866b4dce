/*
 * Rates memory, processors and screen size separately against one table of thresholds, then turns
 * the three ratings into bundle qualities. GetQualityLevel reads the device's figures, rates each
 * through Highest and hands the ratings to GetQualityLevels, whose result depends on its arguments
 * alone. Memory weighs first, then the processor; the screen only settles cases in between.
 */
namespace Solvane.Packages.ContentBundles;

/// <summary>Rates devices, and chooses the bundles that they can bear.</summary>
public static class DeviceSpecUtils
{
    /// <summary>The renderer starts on no graphics card below this.</summary>
    private const int LeastShaderLevel = 45;

    /// <summary>
    /// Rows must ascend in every column, since the last row that is met wins. The row of zeros
    /// catches devices below Low.
    /// </summary>
    private static readonly DeviceSpecLevelRequirements[] levels =
    [
        new(DeviceSpec.UltraLow, 0, 0, 0, 0, 0),
        new(DeviceSpec.Low, 1100, 640, 360, 2, 25),
        new(DeviceSpec.Medium, 1600, 1280, 720, 4, 30),
        new(DeviceSpec.High, 2100, 1440, 810, 4, 35),
        new(DeviceSpec.UltraHigh, 3000, 1920, 1080, 6, 40),
    ];

    public static DeviceSpec GetMemorySpec(int megabytes) => Highest(level => megabytes >= level.MemoryRequirement);

    public static DeviceSpec GetDeviceCapabilitiesSpec(int processors, int shaderLevel) =>
        Highest(level => processors >= level.ProcessorCount && shaderLevel >= level.GraphicsShaderLevel);

    public static DeviceSpec GetDeviceResolutionSpec(int width, int height) =>
        Highest(level => width >= level.ScreenWidth && height >= level.ScreenHeight);

    /// <summary>The qualities for this device.</summary>
    public static QualityLevels GetQualityLevel()
    {
        (int width, int height) = GetNativeResolution();
        // The shader level passed is constant and above the top row's 40, so only the processor
        // count tells here: 4 processors meet both Medium and High, and rate High.
        QualityLevels chosen = GetQualityLevels(
            GetMemorySpec(Application.MemoryMegabytes),
            GetDeviceCapabilitiesSpec(Application.ProcessorCount, LeastShaderLevel),
            GetDeviceResolutionSpec(width, height));
        LogUtils.Log($"QualityLevels [assetQuality={chosen.AssetQuality}, guiAssetQuality={chosen.GuiAssetQuality}]");
        return chosen;
    }

    public static QualityLevels GetQualityLevels(DeviceSpec memory, DeviceSpec capability, DeviceSpec screen)
    {
        if (memory <= DeviceSpec.Low || (memory == DeviceSpec.Medium && capability <= DeviceSpec.Low))
            return new(AssetQuality.Worst, AssetQuality.Worst);
        if (memory == DeviceSpec.Medium)
            return new(screen <= DeviceSpec.Low ? AssetQuality.Worst : AssetQuality.Medium, AssetQuality.Medium);

        // With more memory less is asked of the processor.
        DeviceSpec enoughForAll = memory == DeviceSpec.High ? DeviceSpec.UltraHigh : DeviceSpec.High;
        // With 2100 to 2999 megabytes this takes 6 processors, from 3000 on only 4.
        if (capability >= enoughForAll)
            return new(AssetQuality.High, AssetQuality.High);
        if (capability >= DeviceSpec.Medium)
            return new(AssetQuality.Medium, screen >= DeviceSpec.High ? AssetQuality.High : AssetQuality.Medium);
        // Capability is Low or UltraLow by now. 2 processors with 1280x720 give the world Medium;
        // a smaller screen or a single processor leaves it at Worst.
        bool canBearWorld = capability == DeviceSpec.Low && screen >= DeviceSpec.Medium;
        return new(canBearWorld ? AssetQuality.Medium : AssetQuality.Worst, AssetQuality.Medium);
    }

    /// <summary>The largest resolution that the screen can show.</summary>
    private static (int Width, int Height) GetNativeResolution()
    {
        (int width, int height) = ((int)Application.ScreenSize.X, (int)Application.ScreenSize.Y);
        // A mode is taken only if neither side shrinks, so 1600x900 is passed over after
        // 1280x1024. Without modes the current size stands.
        foreach (DisplayMode mode in Application.DisplayModes)
        {
            if (mode.Width >= width && mode.Height >= height)
                (width, height) = (mode.Width, mode.Height);
        }

        return (width, height);
    }

    private static DeviceSpec Highest(Predicate<DeviceSpecLevelRequirements> isMet) => Array.FindLast(levels, isMet).DeviceSpec;
}
