/*
 * Puts bundles of pictures on the test's server and follows how the game asks for them, fails,
 * tries again or goes on without them. OfferBrokenPictures writes files that cannot match their
 * manifest, and WantPictures makes the game want them. A test then accepts with AcceptAndFail, and
 * repairs or removes the files through FileOf. The size of the sprite icon_hero tells in the end
 * whether the new or the old picture is in use.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class BundleTests
{
    private const string RetryButton = "NotificationBoxButton[1]/button";
    private const string SkipButton = "NotificationBoxButton[2]/button";

    /// <summary>Whatever device this runs on, its quality is there.</summary>
    private static readonly string[] variants = ["looks", "looks_md", "looks_hd"];
    /// <summary>
    /// The size that icon_hero has only when it comes from the offered bundle; the tests compare
    /// with it to tell new from old.
    /// </summary>
    private static readonly Vector2 newSize = new(512, 288);

    [Theory]
    [InlineData(AssetBundleType.Static)]
    [InlineData(AssetBundleType.Dynamic)]
    public async Task New_pictures_come_after_a_question_and_another_try_and_stay_on_the_device(AssetBundleType type)
    {
        await using RunningGame game = await RunningGame.StartAsync();
        byte[] bundle = OfferBrokenPictures(game, type);
        game.Until(() => game.IsShown("descriptionText"));
        // The question names the size of the file on the server, which is half the bundle. A
        // bundle of 3,145,728 bytes would read "1.5 MB", so only one of the variants is counted.
        Assert.Contains($"{bundle.Length / 2 / 1048576.0:0.##} MB", game.Text("descriptionText"));
        AcceptAndFail(game);
        // Now the files match the hashes in the manifest, so the same question can be answered
        // with another try.
        foreach (string name in variants)
            await File.WriteAllBytesAsync(FileOf(game, type, name), bundle);
        game.Click(RetryButton);
        game.Until(() => GameScene.Get() != null);
        Assert.Equal(newSize, SpriteResourceUtils.GetBundleSprite("icon_hero")!.Area.Size);

        // With the server's files gone before the game starts again, the new size can only come
        // from what the device has kept.
        game.Restart(meanwhile: () => Array.ForEach(variants, name => File.Delete(FileOf(game, type, name))));
        WantPictures(type);
        game.Until(() => GameScene.Get() != null);
        Assert.Equal(newSize, SpriteResourceUtils.GetBundleSprite("icon_hero")!.Area.Size);
    }

    [Theory]
    [InlineData(false, "assets_downloading_error_message")]
    [InlineData(true, "client_file_diskspace_save_error")]
    public async Task Who_cannot_get_the_new_pictures_reads_why_and_plays_with_the_old_ones(bool isDiskFull, string reason)
    {
        await using RunningGame game = await RunningGame.StartAsync();
        OfferBrokenPictures(game, AssetBundleType.Static);
        game.Until(() => game.IsShown("descriptionText"));
        // The disk fills up only after the question is there, so that the failure falls on the
        // fetching that follows and not on the start.
        game.IsDiskFull = isDiskFull;
        AcceptAndFail(game);
        Assert.StartsWith(LanguageContext.GetText(reason), game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        game.Click(SkipButton);
        game.Until(() => GameScene.Get() != null);
        Assert.NotEqual(newSize, SpriteResourceUtils.GetBundleSprite("icon_hero")!.Area.Size);
    }

    [Fact]
    public async Task Who_chooses_pictures_that_the_server_lacks_plays_on_and_gets_them_later()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        byte[] bundle = OfferBrokenPictures(game, AssetBundleType.Static);
        // Whole bundles replace the broken ones before the player accepts, so the first download
        // succeeds and the trouble begins only with the change of quality.
        WriteAll(bundle);
        game.Until(() => game.IsShown("descriptionText"));
        game.Run(3);
        game.Click("acceptButton");
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);

        // The chosen quality has to differ from the one in use, or nothing new would be wanted:
        // Low becomes Medium, and anything else becomes Low.
        bool isLow = AssetBundleManager.Instance!.Qualities.GuiAssetQuality == AssetQuality.Low;
        StoredSettings.PictureQuality.Value = (int)(isLow ? AssetQuality.Medium : AssetQuality.Low);
        Array.ForEach(variants, name => File.Delete(FileOf(game, AssetBundleType.Static, name)));
        AssetBundleManager.Instance.ChooseQuality(AssetQuality.None);
        // The failure is skipped twice, in the running game and after a restart, because the
        // choice is stored and the server still lacks the files.
        Skip();
        game.Restart();
        WantPictures(AssetBundleType.Static);
        Skip();

        // Once the files are back, choosing again brings the question again, and this time the
        // download runs to its end within the running game.
        WriteAll(bundle);
        AssetBundleManager.Instance.ChooseQuality(AssetQuality.None);
        game.Until(() => game.IsShown("descriptionText"));
        game.Run(1);
        game.Click("acceptButton");
        game.Until(() => AssetBundleManager.Instance.State == ManagerState.Complete);
        Assert.Equal(newSize, SpriteResourceUtils.GetBundleSprite("icon_hero")!.Area.Size);

        // Waits for the failure's box, declines another try and checks that the player is in, with
        // no box left and with the old picture.
        void Skip()
        {
            game.Until(() => game.IsShown("NotificationBoxButton"));
            // The splash lies over the question.
            game.Run(3);
            game.Click(SkipButton);
            game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
            game.Run(1);
            Assert.False(game.IsShown("NotificationBox"));
            Assert.NotEqual(newSize, SpriteResourceUtils.GetBundleSprite("icon_hero")!.Area.Size);
        }

        void WriteAll(byte[] data) => Array.ForEach(variants, name => File.WriteAllBytes(FileOf(game, AssetBundleType.Static, name), data));
    }

    [Fact]
    public async Task A_new_session_asks_once_and_leaves_out_what_has_failed_in_the_one_before()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        OfferBrokenPictures(game, AssetBundleType.Static);
        game.Until(() => game.IsShown("descriptionText"));
        // Kept so that the question of the next session can be told from this one; its being shown
        // would be true at once of the old one.
        SceneObject question = game.Find("descriptionText");
        LoseSession(game);
        game.Until(() => game.IsShown("descriptionText") && game.Find("descriptionText") != question);
        AcceptAndFail(game);

        LoseSession(game);
        game.Until(() => GameScene.Get() != null);
        // Five seconds leave time for another question or failure to show up. The manager counts
        // as complete although the broken bundles never arrived.
        game.Run(5);
        Assert.Equal(ManagerState.Complete, AssetBundleManager.Instance!.State);
        Assert.False(game.IsShown("NotificationBox"));
    }

    [Fact]
    public async Task Without_a_list_of_bundles_only_the_player_tries_again_also_in_a_new_session()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        string bundles = Path.Combine(game.BundleFolder, "dev", "static");
        // The folder is moved and not deleted, as the same files have to come back for the last
        // try.
        Directory.Move(bundles, bundles + " away");
        game.Until(() => CountFailures(game) == 1);
        LoseSession(game);
        game.Until(() => CountFailures(game) == 2);
        // Each session has failed once by now. A try that the game made by itself in these seconds
        // would raise the count above two.
        game.Run(5);
        Assert.Equal(2, CountFailures(game));

        Directory.Move(bundles + " away", bundles);
        game.Click(RetryButton);
        game.Until(() => GameScene.Get() != null);
    }

    /// <summary>
    /// Counts in the log how often fetching has failed. The lock is held while the lines are gone
    /// through, as a list that grows meanwhile would break the count.
    /// </summary>
    private static int CountFailures(RunningGame game)
    {
        lock (game.Log)
            return game.Log.Count(line => line.StartsWith("Content bundles cannot be fetched", StringComparison.Ordinal));
    }

    /// <summary>
    /// Ends the session with a sync error and answers the notice about it. Notices of earlier
    /// sessions stay in the list, so it waits for one more than before and not for a fixed number.
    /// </summary>
    private static void LoseSession(RunningGame game)
    {
        int told = game.Notices.Count;
        GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.Sync);
        game.Until(() => game.Notices.Count > told);
        game.Answer();
    }

    /// <summary>Half of each bundle lies on the server.</summary>
    /// <returns>The whole one.</returns>
    private static byte[] OfferBrokenPictures(RunningGame game, AssetBundleType type)
    {
        // A sale's background is packed under the name icon_hero, which makes the new picture
        // recognisable by its size alone.
        byte[] bundle = BundleArchive.Pack(
            [("icon_hero.png", File.ReadAllBytes(Path.Combine(Repository.Content, "sprites", "Sales", "sale_bg_newyear.png")))]);
        var manifest = new BundleManifest();
        foreach (string name in variants)
        {
            // The hash is that of the whole bundle while only its first half is written, so what
            // is downloaded cannot match until a test writes the whole one.
            manifest.Add(name, BundleArchive.HashOf(bundle));
            File.WriteAllBytes(FileOf(game, type, name), bundle[..(bundle.Length / 2)]);
        }

        // The manifest is itself a bundle and lies beside the others, under the name of their
        // folder.
        File.WriteAllBytes(FileOf(game, type, type == AssetBundleType.Static ? "windows" : "dynamic_windows"),
            BundleArchive.Pack([("AssetBundleManifest.json", manifest.ToBytes())]));
        WantPictures(type);
        return bundle;
    }

    /// <summary>
    /// Accepts the download that is bound to fail and waits for the box with its buttons. The game
    /// must not have opened by then, as the player has yet to choose.
    /// </summary>
    private static void AcceptAndFail(RunningGame game)
    {
        // The splash lies over the question.
        game.Run(3);
        game.Click("acceptButton");
        game.Until(() => game.IsShown("NotificationBoxButton"));
        Assert.Null(GameScene.Get());
    }

    /// <summary>
    /// Gives a bundle's place on the server; the static looks_hd, for one, is
    /// dev/static/15.5.1/windows/looks_hd.
    /// </summary>
    private static string FileOf(RunningGame game, AssetBundleType type, string bundle) =>
        Path.Combine(game.BundleFolder, "dev",
            type == AssetBundleType.Static ? "static/15.5.1/windows" : "dynamic/1.0/dynamic_windows", bundle);

    /// <summary>
    /// Names the bundle without the ending for its quality, so it is the game that picks one of the
    /// variants. The tests that restart call it again for the new start.
    /// </summary>
    private static void WantPictures(AssetBundleType type) => AssetBundleManager.OnAssetBundleManagerInit(manager =>
        manager.GetSubManagerOfType(type)!.AssetBundleNames = [new BundleNameInfo { BundleName = "looks", Use = BundleUse.Windows }]);
}
