using System.Globalization;

namespace Solvane.Packages.ContentBundles;

/// <summary>How one version stands to another.</summary>
public enum AssetBundleComparison
{
    SourceIsInvalid = 0,
    OtherIsInvalid = 1,
    Same = 2,
    Older = 3,
    Newer = 4,
}

/// <summary>A version of the content, such as "15.5.1": up to four numbers below 256.</summary>
public readonly record struct AssetBundleVersion(byte Major, byte Minor, byte Revision, byte Build)
{
    private const int Parts = 4;

    public bool IsValid => this != default;

    /// <summary>
    /// Major weighs most: 15.5.0 gives 0x0F050000, above 0x0F000600 for 15.0.6.
    /// </summary>
    private uint Rank => ((uint)Major << 24) | ((uint)Minor << 16) | ((uint)Revision << 8) | Build;

    /// <summary>An unreadable text gives the invalid version.</summary>
    public static AssetBundleVersion Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return default;
        Span<byte> values = stackalloc byte[Parts];
        string[] parts = text.Split('.');
        // Parts after the fourth are ignored, even unreadable ones.
        for (int i = 0; i < Math.Min(parts.Length, Parts); i++)
        {
            // Only digits pass, so "256", "-1" or an empty part makes the whole version invalid.
            if (!byte.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out values[i]))
                return default;
        }

        return new AssetBundleVersion(values[0], values[1], values[2], values[3]);
    }

    public AssetBundleComparison Compare(AssetBundleVersion other)
    {
        // Checked first, so two invalid versions give SourceIsInvalid.
        if (!IsValid)
            return AssetBundleComparison.SourceIsInvalid;
        if (!other.IsValid)
            return AssetBundleComparison.OtherIsInvalid;
        return Rank.CompareTo(other.Rank) switch
        {
            < 0 => AssetBundleComparison.Older,
            0 => AssetBundleComparison.Same,
            _ => AssetBundleComparison.Newer,
        };
    }
}
