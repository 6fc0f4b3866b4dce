/*
 * Follows a picture bundle from the server's folder to the screen: question, failed download,
 * second try, and a restart without the files. The folder first holds shortened bundles whose
 * hashes cannot match the manifest, then whole ones, and finally none. WantPictures has to be
 * called for each start, as it names the bundle to the manager of that run.
 */
using Solvane.Engine;

namespace Solvane.Tests.EndToEnd;

public sealed class BundleTests
{
    /// <summary>Whatever device this runs on, its quality is there.</summary>
    private static readonly string[] Variants = ["looks", "looks_md", "looks_hd"];

    [Fact]
    public async Task New_pictures_come_after_a_question_and_another_try_and_stay_on_the_device()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        string folder = Path.Combine(game.BundleFolder, "dev", "static", "15.5.1", "windows");
        // The picture is packed under another name, so its size of 512 by 288 later tells that it
        // came from this bundle.
        byte[] bundle = BundleArchive.Pack(
            [("icon_hero.png", await File.ReadAllBytesAsync(Path.Combine(Repository.Content, "sprites", "Sales", "sale_bg_mechtrooper.png")))]);
        var manifest = new BundleManifest();
        foreach (string name in Variants)
        {
            // The hash is that of the whole bundle, while the file written lacks its last 100
            // bytes.
            manifest.Add(name, BundleArchive.HashOf(bundle));
            await File.WriteAllBytesAsync(Path.Combine(folder, name), bundle[..^100]);
        }

        await File.WriteAllBytesAsync(Path.Combine(folder, "windows"), BundleArchive.Pack([("AssetBundleManifest.json", manifest.ToBytes())]));
        WantPictures();

        game.Until(() => game.IsShown("descriptionText"));
        // The size is that of one shortened file, so the three variants must not be added up.
        Assert.Contains($"{(bundle.Length - 100) / 1048576.0:0.##} mb", game.Text("descriptionText"));
        // The splash lies over the question.
        game.Run(3);
        game.Click("acceptButton");
        game.Until(() => game.IsShown("NotificationBoxButton"));
        // Without the pictures the game must not have gone on to its scene.
        Assert.Null(GameScene.Get());
        foreach (string name in Variants)
            await File.WriteAllBytesAsync(Path.Combine(folder, name), bundle);
        game.Click("NotificationBoxButton");
        game.Until(() => GameScene.Get() != null);
        Assert.Equal(new System.Numerics.Vector2(512, 288), SpriteResourceUtils.GetSprite("icon_hero")!.Area.Size);

        // With the files gone from the folder, the picture can only come from what the device has
        // kept.
        game.Restart(meanwhile: () => Array.ForEach(Variants, name => File.Delete(Path.Combine(folder, name))));
        WantPictures();
        game.Until(() => GameScene.Get() != null);
        Assert.Equal(new System.Numerics.Vector2(512, 288), SpriteResourceUtils.GetSprite("icon_hero")!.Area.Size);
    }

    private static void WantPictures() => AssetBundleManager.OnAssetBundleManagerInit(manager =>
        manager.GetSubManagerOfType(AssetBundleType.Static)!.AssetBundleNames = [new BundleNameInfo { BundleName = "looks", Use = BundleUse.Windows }]);
}
