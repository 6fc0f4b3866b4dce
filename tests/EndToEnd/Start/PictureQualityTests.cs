/*
 * Drives a sample player through the game's picture bundles. One test switches the quality and
 * measures the ground and a portrait; the others ask DynamicResourceManager for a picture and a
 * template that are not there at the first request. Each test starts and disposes a RunningGame of
 * its own, and waits with Until because loading goes on over several frames.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>The bundles that come with the game, on the real server.</summary>
public sealed class PictureQualityTests
{
    private static AssetBundleManager Bundles => AssetBundleManager.Instance!;

    [Fact]
    public async Task Each_quality_has_pictures_of_its_own_and_the_map_keeps_none_of_them_when_it_is_left()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        HudStateManager views = HudStateManager.Get()!;
        views.ShowWorld(skipDelay: true);
        game.Until(() => views.State == HudState.WorldMap);
        // High is chosen again after Worst, so the way back up is covered too: the ground has to
        // grow from 640 to 1536 once more.
        foreach ((AssetQuality quality, int ground, int portrait) in new[]
        {
            (AssetQuality.Low, 640, 480), (AssetQuality.Medium, 1024, 720),
            (AssetQuality.High, 1536, 960), (AssetQuality.Worst, 640, 480), (AssetQuality.High, 1536, 960),
        })
        {
            Bundles.ChooseQuality(quality);
            // Both are awaited, as Complete does not tell which quality is shown, while the width
            // does.
            game.Until(() => Bundles.State == ManagerState.Complete && WidthOfGround() == ground);
            Assert.Equal(portrait, SpriteResourceUtils.GetBundleSprite("HeroMale1_Full")!.Area.Width);
        }

        views.ShowCity();
        // The loop ends on High with a ground of 1536, so 640 means that the material no longer
        // holds that picture.
        game.Until(() => WidthOfGround() == 640);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task Pictures_on_demand_open_their_bundle_for_half_a_minute()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        for (int times = 0; times < 2; times++)
        {
            List<string> found = [];
            // The first request returns null and hands over the picture later. The second returns
            // it at once and calls back as well, hence two names in the list.
            Assert.Null(DynamicResourceManager.GetTestSprite("test_card", (name, _) => found.Add(name)));
            game.Until(() => found.Count > 0);
            Assert.NotNull(DynamicResourceManager.GetTestSprite("test_card", (name, _) => found.Add(name)));
            Assert.Equal(["test_card", "test_card"], found);
            Assert.NotNull(Bundles.GetLoadedAssetBundle("test_sprites"));
            // One second more than the half minute. The second round shows that a closed bundle
            // can be opened again.
            game.Run(31);
            Assert.Null(Bundles.GetLoadedAssetBundle("test_sprites"));
        }
    }

    [Fact]
    public async Task A_template_on_demand_shows_the_picture_of_its_bundle()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        Image? found = null;
        Assert.Null(DynamicResourceManager.GetTestTemplate("test_card", (_, template) => found = SceneObject.Clone(template)));
        game.Until(() => found != null);
        Assert.Equal("test_card", found!.Sprite?.Name);
    }

    private static int WidthOfGround() => Resources.Load<Material>("world_terrain")!.GetTexture(Material.MainTexture)!.Width;
}
