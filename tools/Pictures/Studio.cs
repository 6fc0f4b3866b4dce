/*
 * Loads the recipes, colours, materials and models once, then draws the selected pictures into the
 * game's content or another folder. The constructor fills everything that Draw needs, and
 * CollectIcons, if wanted, has to run before Draw, which loads the icon file it writes. Draw
 * paints recipe pictures in parallel, then writes the sprite lists and the contact sheet from the
 * results, and leaves the large grounds to DrawLand. A faulty recipe costs only its own picture
 * and is counted.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Knows all recipes and draws what is asked for into the game's content.</summary>
public sealed class Studio
{
    /// <summary>
    /// The side of a cell of the world's ground. Eight of them are more than a shared page takes: the ground needs a texture of its own.
    /// </summary>
    private const int TerrainCell = 80;

    /// <summary>What is drawn without a recipe of its own.</summary>
    private static readonly string[] lands = ["city_ground", "loading_city", "battlefield", "region_sea", "world_terrain"];

    private readonly string recipes, content;
    private readonly Palette palette;
    private readonly ModelBook models;

    public Studio(string root)
    {
        recipes = Path.Combine(root, "tools", "Pictures", "Recipes");
        content = Path.Combine(root, "content");
        var book = new RecipeBook();
        // Palette, materials and city plans lie in the same folder, so the root element decides
        // what is a book of pictures. Sorting keeps the reading order independent of the file
        // system.
        foreach (var file in Directory.GetFiles(recipes, "*.xml").Order().Where(file => XDocument.Load(file).Root!.Name == "Pictures"))
            book.Read(file);
        Pictures = [.. book.Pictures.Select(recipe => new Picture(recipe))];
        // The palette comes before the materials, which are loaded with it, and the materials
        // before the models.
        palette = Palette.Load(Path.Combine(recipes, "palette.xml"));
        models = new ModelBook(Material.Load(Path.Combine(recipes, "materials.xml"), palette));
        foreach (var file in Directory.GetFiles(Path.Combine(recipes, "Models"), "*.xml").Order())
            models.Read(file);
    }

    public IReadOnlyList<Picture> Pictures { get; }

    private string IconFile => Path.Combine(recipes, "icon-paths.json");

    /// <summary>Takes the outlines of all icons that recipes name from the package's icons.json.</summary>
    public void CollectIcons(string package) =>
        IconPaths.Collect(package, IconFile,
            Pictures.SelectMany(picture => picture.Recipe.Descendants().Attributes("icon")).Select(icon => icon.Value));

    /// <summary>Draws the pictures asked for; says how many and tells each fault.</summary>
    public int Draw(Options options)
    {
        // Checked before anything is painted. Folders and the lands count as names too, as Asks is
        // put to them as well.
        options.RequireKnown([.. Pictures.SelectMany(picture => new[] { picture.Name, picture.Folder }), .. lands]);
        var icons = IconPaths.Load(IconFile);
        // Finer pictures are painted at twice the scale asked for: with --scale 2 the painters
        // work at 2 and 4. The parallel loop shares both of them, so painting must not keep
        // changing state in a painter.
        var (painter, finerPainter) = (Painter(options.Scale), Painter(options.Scale * 2));
        var asked = Pictures.Where(picture => options.Asks(picture.Name) || options.Asks(picture.Folder)).ToList();
        // Each task writes only its own place in the array, which needs no lock and keeps the
        // order of the asked pictures for the sheet. A picture that could not be painted stays
        // null.
        var (drawn, faults) = (new SKBitmap?[asked.Count], 0);
        Parallel.For(0, asked.Count, new ParallelOptions { MaxDegreeOfParallelism = options.Threads }, i =>
        {
            try
            {
                drawn[i] = (asked[i].IsFiner ? finerPainter : painter).Paint(asked[i]);
                PictureFile.Write(Path.Combine(options.Into ?? Folder(asked[i].Folder), asked[i].Name + ".png"), drawn[i]!);
            }
            catch (RecipeException fault)
            {
                // Tasks fail side by side, so a plain increment could lose a count.
                Interlocked.Increment(ref faults);
                Console.Error.WriteLine($"{asked[i].Folder}/{asked[i].Name}: {fault.Message}");
            }
        });
        // Lists belong to the game's own folders and are left out with --into. They are grouped
        // from all pictures, not just the asked ones, and are told which were drawn in this run.
        foreach (var folder in options.Into != null ? [] : Pictures.GroupBy(picture => picture.Folder))
            SpriteList.Write(Folder(folder.Key), folder, asked.Where((_, i) => drawn[i] != null).ToHashSet());
        if (options.Sheet is { } sheet)
            ContactSheet.Write(sheet, [.. asked.Zip(drawn).Where(entry => entry.Second != null)
                .Select(entry => (entry.First.Name, entry.Second!))], options.SheetWidth);
        // The lands are outside the count below, and a RecipeException from them leaves Draw
        // instead of being counted.
        DrawLand(options);
        Console.WriteLine($"{asked.Count - faults} pictures drawn, {faults} failed");
        return faults;

        PicturePainter Painter(float scale) => new(palette, icons, models, Path.Combine(content, "fonts")) { Scale = scale };
    }

    /// <summary>
    /// The pictures that are too large for a recipe: the city's ground, the finished city, the battlefield,
    /// the sea and the world's terrain.
    /// </summary>
    private void DrawLand(Options options)
    {
        var plan = new CityPlan(Path.Combine(recipes, "city.xml"));
        var ground = new GroundPainter(plan, palette, models, options.Threads);
        if (options.Asks("city_ground"))
        {
            // The layout is written for a sketch as well, and always into the game's content.
            plan.WriteLayout(Path.Combine(Folder("City"), "layout.json"));
            if (options.Sketch is { } sketch)
                PictureFile.Write(sketch, ground.Draw(1, 0.4f));
            else
                ground.Write(ground.Draw(3), Folder("City"));
        }
        if (options.Asks("loading_city"))
            PictureFile.Write(Path.Combine(Folder("Title"), "loading_city.png"), ground.DrawGrown(1920, 1080));
        if (options.Asks("battlefield"))
        {
            var field = new GroundPainter(new CityPlan(Path.Combine(recipes, "battlefield.xml")), palette,
                models, options.Threads, "battlefield");
            PictureFile.Write(Path.Combine(Folder("Battle"), "battlefield.png"), field.DrawField(1920, 1080));
        }
        // Of the lands, only the sea and the terrain follow --into, and only the terrain follows
        // --scale.
        if (options.Asks("region_sea"))
            PictureFile.Write(Path.Combine(options.Into ?? Folder("Regions"), "region_sea.png"), OpenSea.Draw(palette, 512));
        if (options.Asks("world_terrain"))
        {
            var file = options.Into is { } bundle
                ? Path.Combine(bundle, "world_terrain.jpg")
                : Path.Combine(Folder("World"), "world_terrain.png");
            // The atlas needs whole pixels for a cell: a scale of 2 gives cells of 160 and a
            // picture 1280 wide.
            PictureFile.Write(file, new TerrainAtlas(palette, (int)MathF.Round(TerrainCell * options.Scale)).Draw());
        }
    }

    private string Folder(string name) => Path.Combine(content, "sprites", name);
}
