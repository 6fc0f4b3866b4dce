/*
 * Checks what an image shows after a picture was asked for by name, by category, by position or
 * through a template, and what happens when there is none. Most tests start from MakeImage, whose
 * image is disabled, so that enabling it is seen to come from the call. The test on downloaded
 * pictures packs bundles with Open, imports them into an AssetBundleResourceManager of its own,
 * and follows an image that was already showing a picture. New and old pictures are told apart by
 * their size.
 */
namespace Solvane.Game.Tests.Pictures;

public sealed class PictureTests : IDisposable
{
    private readonly TestGame game = TestGame.With();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Images_get_their_pictures_and_keep_them_when_there_is_no_other()
    {
        Image[] images = [MakeImage(), MakeImage()];
        // Images and names are paired by position. The second name has no picture and the third
        // image is null, and neither may stop the rest.
        new ImageQuery([images[0], images[1], null], ["icon_hero", "icon_nothing", "icon_scout"]).Show();

        Assert.Equal("icon_hero", images[0].Sprite?.Name);
        Assert.True(images[0].Enabled);
        Assert.Null(images[1].Sprite);
        Assert.False(images[1].Enabled);

        // With enable false the picture is set but the image stays as it was, here disabled.
        SpriteResourceUtils.SetBundleSprite("icon_scout", images[1], enable: false);
        Assert.Equal("icon_scout", images[1].Sprite?.Name);
        Assert.False(images[1].Enabled);
    }

    [Fact]
    public void A_picture_can_decide_the_size_of_its_images()
    {
        Image image = MakeImage();
        AspectFitter fitter = image.Object.Add<AspectFitter>();
        new ImageQuery("sale_bg_newyear", image) { NativeSize = true, Fitter = fitter }.Show();

        Assert.Equal(new Vector2(512, 288), image.UIRect!.Rect.Size);
        // The fitter gets width divided by height, 512 / 288 or about 1.78.
        Assert.Equal(512f / 288, fitter.Ratio);
    }

    /// <summary>What templates write with a number, and what stands for nothing.</summary>
    [Theory]
    [InlineData(NamedSpriteCategoryType.Default, "loading_city")]
    [InlineData(NamedSpriteCategoryType.HeroThumbnail, "HeroMale1_Thumb")]
    [InlineData(NamedSpriteCategoryType.Social, "FacebookLogo")]
    [InlineData(NamedSpriteCategoryType.Title, null)]
    [InlineData((NamedSpriteCategoryType)99, "loading_city")]
    public void A_picture_is_looked_for_among_those_for_its_purpose(NamedSpriteCategoryType category, string? found)
    {
        Image image = MakeImage();
        // The row that expects nothing asks for a thumbnail that does exist in another category,
        // so null shows that the category limits the search. The undefined category 99 falls back
        // to the default pictures.
        SpriteResourceUtils.SetSprite(category, found ?? "HeroMale1_Thumb", image);
        Assert.Equal(found, image.Sprite?.Name);
    }

    [Fact]
    public void A_template_can_show_a_picture_that_comes_later()
    {
        Image image = MakeImage();
        // The object is inactive while the loader is added, so that the loader has its name before
        // it becomes active.
        image.Object.SetActive(false);
        ImageSpriteLoader loader = image.Object.Add<ImageSpriteLoader>();
        loader.spriteName = "not_there_yet";
        image.Object.SetActive(true);
        Routine trying = loader.StartRoutine(loader.TryEnsureSprite());
        game.Run(1);
        Assert.True(trying.IsRunning);

        // The waiting routine reads the name again at each try, so it picks up the new one, shows
        // the picture and ends.
        loader.spriteName = "icon_hero";
        game.Run(1);
        Assert.Equal(("icon_hero", true, false), (image.Sprite?.Name, image.Enabled, trying.IsRunning));
    }

    [Theory]
    [InlineData(0, "alliance_emblem_1")]
    [InlineData(17, "alliance_emblem_18")]
    [InlineData(400, "alliance_emblem_18")]
    [InlineData(-1, "alliance_emblem_1")]
    public void Alliances_show_the_emblem_that_they_keep_by_its_position(int icon, string picture)
    {
        Image image = MakeImage();
        // The stored position counts from 0 and the pictures from 1, so 17 gives emblem 18. Values
        // outside are held at the ends: 400 gives 18 and -1 gives 1.
        SpriteResourceUtils.SetAllianceEmblemSprite(icon, image);
        Assert.Equal(picture, image.Sprite?.Name);
    }

    /// <summary>
    /// Combat levels are held between 1 and 6, so 0 looks like 1 and 7 like 6. The build carrier's
    /// name holds no level, and its view from behind ends in _b.
    /// </summary>
    [Theory]
    [InlineData(CarrierType.Combat, 0, true, "dropship_1_combat")]
    [InlineData(CarrierType.Combat, 7, false, "dropship_6_combat_back")]
    [InlineData(CarrierType.Build, 7, false, "truck_mcv_b")]
    public void Carriers_of_all_levels_have_a_look(CarrierType type, int level, bool forward, string picture) =>
        Assert.Equal(picture, SpriteResourceUtils.GetCarrierSprite(type, level, forward)?.Name);

    /// <summary>
    /// The intent decides alone when there is no location. A location such as invader_ufo_3
    /// overrides it with a more exact icon.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.AttackScout, null, "icon_scout")]
    [InlineData(MarchIntent.Hunt, null, "icon_invader")]
    [InlineData(MarchIntent.Hunt, "invader_ufo_3", "icon_ufo")]
    [InlineData(MarchIntent.AttackNpc, null, "icon_alienactivity")]
    [InlineData(MarchIntent.AttackNpc, "black_ops_sector_2", "icon_blackops_flat")]
    [InlineData(MarchIntent.Assault, null, "icon_raid")]
    public void A_march_shows_what_it_is_up_to(MarchIntent intent, string? location, string picture) =>
        Assert.Equal(picture, ResourceManager.GetMarchResources().GetIconForMarch(intent, location).Name);

    /// <summary>
    /// Without a readable itinerary each file replaces the picture of its own name. With one, the
    /// itinerary decides: icon_scout takes the file icon_hero, and new_picture takes apple from the
    /// shared bundle. icon_rally names a missing file and icon_ufo a missing bundle, so both keep
    /// their old pictures, and so does icon_hero, which is not listed.
    /// </summary>
    [Theory]
    [InlineData(null, "icon_hero")]
    [InlineData("no itinerary", "icon_hero")]
    [InlineData("""{"icon_scout": "icon_hero", "icon_rally": "lost", "new_picture": "shared_hd/apple", "icon_ufo": "lost_hd/apple"}""",
        "icon_scout")]
    public void Downloaded_pictures_take_the_place_of_those_that_came_with_the_game_wherever_these_are_shown(
        string? itinerary, string replaced)
    {
        string[] names = ["icon_hero", "icon_scout", "icon_rally", "icon_ufo", "new_picture"];
        byte[] picture = File.ReadAllBytes(Path.Combine(Repository.Content, "sprites", "Sales", "sale_bg_newyear.png"));
        Image shown = MakeImage();
        // The image gets its picture before the download, because what is already on the screen
        // must change too.
        SpriteResourceUtils.SetBundleSprite(replaced, shown);
        List<(string, byte[])> files = [("icon_hero.png", picture), ("new_picture.png", picture)];
        if (itinerary != null)
            files.Add((AssetBundleItinerary.ItineraryName + ".json", System.Text.Encoding.UTF8.GetBytes(itinerary)));
        Bundle shared = Open([("apple.png", picture)]);

        var pictures = new AssetBundleResourceManager();
        // The second bundle holds an icon_hero that is not a picture, and it must not hide the one
        // from the first bundle.
        pictures.ImportItineraries([Open(files), Open([("icon_hero.txt", [])])], name => name == "shared_hd" ? shared : null);
        Assert.Equal([replaced, "new_picture"], names.Where(IsNew));
        // The sprite keeps its size of 96 while its area becomes 512 by 288, so layouts that rely
        // on the size do not move.
        Assert.Equal(new Vector2(96), shown.Sprite!.Size);
        Assert.Equal(pictures.GetSprite(replaced), shown.Sprite);

        // Clearing takes the downloads away, and the sprite that the image holds gets its old area
        // back without being set again.
        pictures.ClearCachedAssets();
        Assert.Equal([], names.Where(IsNew));
        Assert.Equal(new Vector2(96), shown.Sprite.Area.Size);

        // The downloaded picture is 512 by 288, so the area tells whether a name leads to it.
        bool IsNew(string name) => pictures.GetSprite(name)?.Area.Size == new Vector2(512, 288);
    }

    private Bundle Open(List<(string, byte[])> files)
    {
        LoadOperation<Bundle> load = Bundle.OpenAsync(BundleArchive.Pack(files));
        game.Until(() => load.IsDone);
        return load.Result!;
    }

    private static Image MakeImage()
    {
        // The image is placed on the current canvas, so the scene must be open first, as
        // TestGame.With sees to.
        Image image = new SceneObject("image", CoreCanvasScene.Current!.GetCanvas().Transform).Add<Image>();
        image.Enabled = false;
        return image;
    }
}
