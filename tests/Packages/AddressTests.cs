/*
 * Checks the rules by which bundles are addressed, versioned, sized and matched to a device. The
 * tests share no state: each builds its input, calls the package code directly and compares the
 * result. None of them sends a request; the one about old versions starts a headless host, because
 * it goes through a stored setting. The rows of the theories sit on the borders of the rules, so a
 * changed limit shows up as one failing row.
 */
namespace Solvane.Packages.Tests;

public sealed class AddressTests
{
    [Fact]
    public void Every_format_of_a_version_is_tried_before_an_older_version()
    {
        // Two versions with two endings each give four addresses. The ending runs fastest, so
        // "2.0" is tried with "_astc" and with "" before "1.0" has its turn.
        var place = new URLInfo("http://host/bundles", "live", AssetBundleType.Dynamic, ["2.0", "1.0"], ["_astc", ""]);
        place.PreGenerate();
        var tried = new List<string?> { place.CurrentBaseUrl };
        while (place.HasNextBaseUrl)
        {
            place.SelectNextBaseUrl();
            tried.Add(place.CurrentBaseUrl);
        }

        Assert.Equal(
            [
                "http://host/bundles/live/dynamic/2.0/dynamic_windows_astc/",
                "http://host/bundles/live/dynamic/2.0/dynamic_windows/",
                "http://host/bundles/live/dynamic/1.0/dynamic_windows_astc/",
                "http://host/bundles/live/dynamic/1.0/dynamic_windows/",
            ],
            tried);
        // The step past the last address is allowed: it does not throw but leaves a null address
        // and a null manifest name.
        place.SelectNextBaseUrl();
        Assert.Equal((null, null, false), (place.CurrentBaseUrl, place.GetCurrentManifestName(), place.HasNextBaseUrl));

        // An address that starts with "file:" is joined with backslashes, and static bundles lie
        // in "windows" without the "dynamic_" prefix. PreGenerate is not called first here.
        var local = new URLInfo("file:C:", "dev", AssetBundleType.Static, ["1.0"], [""]);
        Assert.Equal(@"file:C:\dev\static\1.0\windows\", local.GetCurrentBundleBaseUrl());
    }

    /// <summary>
    /// Missing numbers count as zero and a fifth one is ignored. The first difference decides:
    /// 15.0.6 is older than 15.5.0 because 0 &lt; 5, although 6 &gt; 0. 200 is accepted as a number
    /// and 256 is not, and 0.0 as a whole is invalid.
    /// </summary>
    [Theory]
    [InlineData("15.5", "15.5.0", AssetBundleComparison.Same)]
    [InlineData("15.5.1.0.9", "15.5.1", AssetBundleComparison.Same)]
    [InlineData("15.0.6", "15.5.0", AssetBundleComparison.Older)]
    [InlineData("200.0", "15.9.9.9", AssetBundleComparison.Newer)]
    [InlineData("256.0", "15.5", AssetBundleComparison.SourceIsInvalid)]
    [InlineData("1.x", "15.5", AssetBundleComparison.SourceIsInvalid)]
    [InlineData("15.5", "0.0", AssetBundleComparison.OtherIsInvalid)]
    public void Versions_compare_number_by_number(string source, string other, AssetBundleComparison expected) =>
        Assert.Equal(expected, AssetBundleVersion.Parse(source).Compare(AssetBundleVersion.Parse(other)));

    /// <summary>
    /// An unreadable stored version, like a missing one, counts as too old, but an unreadable
    /// required version clears nothing.
    /// </summary>
    [Theory]
    [InlineData(null, "15.0", true)]
    [InlineData(null, "", false)]
    [InlineData("14.9", "15.0", true)]
    [InlineData("15.0", "15.0", false)]
    [InlineData("garbage", "15.0", true)]
    [InlineData("14.9", "garbage", false)]
    public void Bundles_of_too_old_a_version_go(string? stored, string required, bool mustGo)
    {
        using var host = HeadlessHost.Start();
        var setting = new StoredSetting<string>("last version in a test", "");
        // A value left under this name would decide the rows where nothing is stored.
        setting.Clear();
        if (stored != null)
            setting.Value = stored;
        Assert.Equal(mustGo, AssetBundleUtils.ShouldClearCache(required, setting));
        setting.Clear();
    }

    [Theory]
    [InlineData("no json", false, "")]
    [InlineData("[]", false, "")]
    [InlineData("{}", true, "")]
    [InlineData("""{"staticVersionRequiringClearCache":7}""", true, "")]
    [InlineData("""{"staticVersionRequiringClearCache":"15.0.6"}""", true, "15.0.6")]
    public void Settings_may_hold_anything(string text, bool isRead, string version)
    {
        // An object counts as read even if the version is absent or is no string; the version is
        // then empty, which asks for no clearing.
        Assert.Equal(isRead, BundleFiles.ReadSettings(text, out string found));
        Assert.Equal(version, found);
    }

    [Fact]
    public void Of_two_sizes_for_one_bundle_the_later_counts()
    {
        // The second size does not fit into 32 bits, and the entry without a name is passed over
        // without spoiling the rest.
        var sizes = FileSizeManifest.Read("""{"entries":[{"name":"a","size":1},{"name":"a","size":5000000000},{"size":3}]}""")!;
        Assert.True(sizes.TryGetEntryByName("a", out long size));
        Assert.Equal(5_000_000_000, size);
        Assert.False(sizes.TryGetEntryByName("b", out _));
        // A text without a usable entry gives null, not an empty manifest.
        Assert.All(["", "{}", """{"entries":[]}""", """{"entries":[{"name":"a","size":"big"}]}"""],
            text => Assert.Null(FileSizeManifest.Read(text)));
    }

    /// <summary>
    /// Memory and processors limit the assets, while windows may do better on a large screen: 2100
    /// with 4 processors at 1920x1080 gives Medium assets and High windows. A large screen does not
    /// lift the weakest memory row, and a small one does not lower windows beneath High assets.
    /// </summary>
    [Theory]
    [InlineData(1500, 8, 2400, 1080, AssetQuality.Worst, AssetQuality.Worst)]
    [InlineData(2099, 4, 1279, 720, AssetQuality.Worst, AssetQuality.Medium)]
    [InlineData(2099, 4, 1280, 720, AssetQuality.Medium, AssetQuality.Medium)]
    [InlineData(2100, 4, 1920, 1080, AssetQuality.Medium, AssetQuality.High)]
    [InlineData(2100, 6, 640, 360, AssetQuality.High, AssetQuality.High)]
    [InlineData(3000, 2, 1920, 1080, AssetQuality.Medium, AssetQuality.Medium)]
    [InlineData(3000, 1, 1920, 1080, AssetQuality.Worst, AssetQuality.Medium)]
    [InlineData(3072, 4, 1280, 720, AssetQuality.High, AssetQuality.High)]
    public void Devices_take_bundles_that_they_can_bear(
        int memory, int processors, int width, int height, AssetQuality assets, AssetQuality windows)
    {
        QualityLevels chosen = DeviceSpecUtils.GetQualityLevels(
            DeviceSpecUtils.GetMemorySpec(memory),
            DeviceSpecUtils.GetDeviceCapabilitiesSpec(processors, 50),
            DeviceSpecUtils.GetDeviceResolutionSpec(width, height));
        Assert.Equal(new QualityLevels(assets, windows), chosen);
    }
}
