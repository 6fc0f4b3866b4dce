/*
 * Gathers picture names from three sources and checks that each leads to a picture in the
 * repository's content. Methods that build names are found by reflection and called through
 * AllArguments and Ask, places and structures come from the game's data and tables, and names
 * written in the windows are picked out of their source text with PictureName. Failing names are
 * collected and compared with an empty list, so one run shows them all. Lower bounds on the counts
 * keep a search that finds nothing from passing.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Solvane.Game.Tests.Pictures;

/// <summary>A picture that the code can ask for exists.</summary>
public sealed partial class PictureNamesTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    public void Dispose()
    {
        host.Dispose();
        // The theory about durations loads texts for a language, and they must not remain for
        // later tests.
        ShippedTexts.Unload();
    }

    /// <summary>Every method that names a picture is asked for all values that it takes.</summary>
    [Fact]
    public void Everything_that_has_a_kind_has_a_picture()
    {
        // A new public static method of these classes is covered by itself if its name contains
        // SpriteName and it returns a string. Null results, for refused values or kinds without a
        // picture, drop out at OfType.
        var names = new[] { typeof(EnumUtils), typeof(SpriteUtils), typeof(ButtonUtils) }
            .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static))
            .Where(method => method.Name.Contains("SpriteName") && method.ReturnType == typeof(string))
            .SelectMany(method => AllArguments(method.GetParameters()).Select(arguments => Ask(method, arguments)))
            .OfType<string>()
            .Concat(UnitVocabulary.Units.Values.Select(unit => unit.Sprite))
            .Concat(UnitVocabulary.Units.Keys.Select(EnumUtils.GetTroopPictureName))
            .Distinct().ToList();

        Assert.True(names.Count > 700, $"Only {names.Count} names were found.");
        Assert.Equal([], names.Where(name => SpriteResourceUtils.GetBundleSprite(name) == null));
        // That a picture exists does not prove it is the right one, so two names are checked in
        // full.
        Assert.Equal("item_shop_speedup3m", SpriteUtils.GetItemSpriteName(ItemType.Boost_3m));
        Assert.Equal("item_large_shop_heroxp", SpriteUtils.GetBuffSpriteName(BuffType.HeroXP));
    }

    [Fact]
    public void Every_place_of_the_design_is_seen_on_the_map()
    {
        JsonData places =
            JsonData.Parse(File.ReadAllText(Path.Combine(Repository.Content, "data", "molds.json")))!["location"]!["_subtypes"]!;
        TileSelectionResources map = ResourceManager.GetTileInfoPanelResources();

        // The capital stands in the scene.
        Assert.Equal(["mothership"], places.Members.Select(one => one.Name)
            .Where(subtype => map.GetPicture(new Location(new LocationMold { subtype = subtype, level = 1 })) == null));
    }

    /// <summary>It grows in steps, and lists show its sign. Outposts share a plain one.</summary>
    [Fact]
    public void Every_structure_is_seen_in_the_city_and_in_lists()
    {
        const int highestLevel = 25;
        const string plain = "structure_icon_plain";

        // A structure fails if even one level from 1 to 25 has no picture.
        Assert.Equal([], StructureTypeConverter.Subtypes.Select(row => row.Subtype)
            .Where(subtype => Enumerable.Range(1, highestLevel).Any(level => StructurePictures.Find(subtype, level) == null)));
        // The outposts come in the order in which GetValues returns them, which is by value.
        // Another structure that falls back to the plain icon makes this fail.
        Assert.Equal([StructureType.StrategicOutpost, StructureType.HarvestOutpost],
            Enum.GetValues<StructureType>().Where(structure => EnumUtils.GetBuildingSpriteName(structure) == plain));
    }

    [Theory]
    [InlineData("en-US", "shield_8h", "8h")]
    [InlineData("ru-RU", "shield_8h", "8ч")]
    [InlineData("de-DE", "boost_currency3_7d", "7T")]
    [InlineData("ru-RU", "speedup15m", "15м")]
    [InlineData("en-US", "currency3_2m", "")]
    [InlineData("en-US", "player_rename", "")]
    public void Items_show_how_long_they_last_in_the_players_language(string language, string item, string shown)
    {
        ShippedTexts.Load(language);
        var image = new SceneObject("item", null, rect: true).Add<Image>();
        // A caption is set beforehand, so the rows that expect an empty text prove that an old
        // duration is cleared.
        image.Caption = "3h";

        // The duration is taken from the name: speedup15m gives 15m, while currency3_2m ends in
        // the same form and must give nothing.
        SpriteResourceUtils.SetBundleSprite("item_shop_" + item, image);

        Assert.Equal(shown, image.Caption);
    }

    [Fact]
    public void Pictures_that_windows_name_themselves_exist()
    {
        // One of the two groups is empty in each match, so joining them gives the name whichever
        // half of the pattern matched.
        var names = Repository.WindowSources
            .SelectMany(file => PictureName().Matches(File.ReadAllText(file))
                .Select(match => match.Groups[1].Value + match.Groups[2].Value)).Distinct().ToList();

        // Some texts have names of the same form.
        string texts = File.ReadAllText(Path.Combine(Repository.Content, "languages", "client_en-US.json"));
        Assert.True(names.Count > 100, $"Only {names.Count} names were found.");
        // A name without a picture is excused if a key in the English texts ends in an underscore
        // and that name.
        Assert.Equal([], names.Where(name => SpriteResourceUtils.GetBundleSprite(name) == null && !texts.Contains($"_{name}\"")));
    }

    /// <summary>Else downloaded pictures would show in some windows only.</summary>
    [Fact]
    public void All_windows_get_their_pictures_from_one_place()
    {
        // Sources in this folder may load sprites directly. Others that do so are listed by the
        // check.
        string own = Path.Combine("src", "Widgets", "Pictures");
        Assert.Equal([], Repository.WindowSources
            .Where(file => !file.Contains(own) && File.ReadAllText(file).Contains("Resources.Load<Sprite>")));
    }

    /// <summary>
    /// Builds each combination of values for the parameters. It starts with one empty list, so a
    /// method without parameters is called once, and each parameter multiplies the lists by its
    /// values: a bool and an int give 2 times 6, or 12 calls. A parameter of another type has no
    /// values, which leaves no combinations, so the method is not called.
    /// </summary>
    private static IEnumerable<object[]> AllArguments(ParameterInfo[] parameters)
    {
        IEnumerable<object[]> all = [[]];
        foreach (ParameterInfo parameter in parameters)
        {
            object[] values = parameter.ParameterType switch
            {
                { IsEnum: true } type => [.. Enum.GetValues(type).Cast<object>()],
                var type when type == typeof(bool) => [true, false],
                var type when type == typeof(int) => [1, 2, 3, 4, 5, 6],
                _ => [],
            };
            all = [.. all.SelectMany(_ => values, (before, value) => (object[])[.. before, value])];
        }

        return all;
    }

    /// <summary>Null for values that the method refuses.</summary>
    private static string? Ask(MethodInfo method, object[] arguments)
    {
        // Invoke wraps what the method itself throws in a TargetInvocationException. Other errors,
        // such as arguments that do not fit, still fail the test.
        try
        {
            return (string?)method.Invoke(null, arguments);
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }

    /// <summary>
    /// The first half takes a text that is the first argument of a call and holds no brace, so
    /// interpolated names are left out. The second takes texts with a known prefix wherever they
    /// stand, except names of sprite maps ending in _sprites and texts continued with a plus sign,
    /// which are only part of a name.
    /// </summary>
    [GeneratedRegex("""(?:[GS]etBundleSprite|ImageQuery)\(\s*"([^"{]+)"[,)]|"((?:icon|action|hud_icon|unit_icon|structure_icon)_[a-z0-9_]*[a-z0-9])(?<!_sprites)"(?!\s*\+)""")]
    private static partial Regex PictureName();
}
