namespace Solvane.Packages.ContentBundles;

/// <summary>How strong a device is.</summary>
public enum DeviceSpec
{
    UltraLow = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    UltraHigh = 4,
}

/// <summary>What a device needs for a class; memory in megabytes.</summary>
public readonly record struct DeviceSpecLevelRequirements(
    DeviceSpec DeviceSpec, int MemoryRequirement, int ScreenWidth, int ScreenHeight, int ProcessorCount, int GraphicsShaderLevel);

/// <summary>The qualities of the world's bundles and of those for windows.</summary>
public readonly record struct QualityLevels(AssetQuality AssetQuality, AssetQuality GuiAssetQuality);
