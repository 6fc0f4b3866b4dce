using System.Xml.Linq;
using SkiaSharp;
using Solvane.Pictures;

// dotnet run --project tools/Pictures [FOLDER or NAME ...] [--sheet FILE] [--icons icons.json]
// Draws the pictures named (all without a name) into content/sprites. --sheet also shows them side by side.
// --icons takes the outlines that the recipes name from the package @iconify-json/game-icons.
var options = Options.Parse(args);
var root = Options.FindRoot();
var recipes = Path.Combine(root, "tools", "Pictures", "Recipes");
var book = new RecipeBook();
foreach (var file in Directory.GetFiles(recipes, "*.xml").Order().Where(file => XDocument.Load(file).Root!.Name == "Pictures"))
    book.Read(file);

var iconFile = Path.Combine(recipes, "icon-paths.json");
if (options.Icons is { } package)
    IconPaths.Collect(package, iconFile, book.Pictures.Descendants().Attributes("icon").Select(icon => icon.Value));

var palette = Palette.Load(Path.Combine(recipes, "palette.xml"));
var models = new ModelBook(Material.Load(Path.Combine(recipes, "materials.xml"), palette));
foreach (var file in Directory.GetFiles(Path.Combine(recipes, "Models"), "*.xml").Order())
    models.Read(file);
var painter = new PicturePainter(palette, IconPaths.Load(iconFile), models, Path.Combine(root, "content", "fonts"));
var pictures = book.Pictures.Select(recipe => new Picture(recipe)).ToList();
var asked = pictures.Where(options.Asks).ToList();
var drawn = new SKBitmap[asked.Count];
var faults = 0;
Parallel.For(0, asked.Count, new ParallelOptions { MaxDegreeOfParallelism = options.Threads }, i =>
{
    try
    {
        drawn[i] = painter.Paint(asked[i]);
        PictureFile.Write(Path.Combine(root, "content", "sprites", asked[i].Folder, asked[i].Name + ".png"), drawn[i]);
    }
    catch (RecipeException fault)
    {
        Interlocked.Increment(ref faults);
        Console.Error.WriteLine($"{asked[i]}: {fault.Message}");
    }
});
if (options.Names.Any(name => name.IsMatch("city_ground")))
{
    var plan = new CityPlan(Path.Combine(recipes, "city.xml"));
    plan.WriteLayout(Path.Combine(root, "content", "sprites", "City", "layout.json"));
    var ground = new GroundPainter(plan, palette, models);
    if (options.Sketch is { } sketch)
        PictureFile.Write(sketch, ground.Draw(1, 0.4f));
    else
        ground.Write(ground.Draw(3), Path.Combine(root, "content", "sprites", "City"));
}
if (options.Names.Any(name => name.IsMatch("world_terrain")))
    PictureFile.Write(Path.Combine(root, "content", "sprites", "World", "world_terrain.png"), new TerrainAtlas(palette).Draw());
foreach (var folder in pictures.GroupBy(picture => picture.Folder))
    SpriteList.Write(Path.Combine(root, "content", "sprites", folder.Key), folder, asked.ToHashSet());
if (options.Sheet is { } sheet)
    ContactSheet.Write(sheet, [.. asked.Select((picture, i) => (picture.Name, drawn[i])).Where(entry => entry.Item2 != null)], options.SheetWidth);
Console.WriteLine($"{asked.Count - faults} pictures drawn, {faults} failed");
return faults == 0 ? 0 : 1;
