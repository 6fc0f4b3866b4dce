/*
 * Compares the pictures under content/sprites with the recipes that Studio reads from the same
 * root. Most tests only look at names, sizes and models and change nothing. The last one really
 * draws a few pictures, into a temporary folder and under two cultures. A few large pictures,
 * known by the start of their names, are exempt from the checks of recipes and sizes, but not from
 * that of unique names.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Xml.Linq;

namespace Solvane.Pictures.Tests;

/// <summary>The committed pictures are those that the recipes describe.</summary>
public class ContentTests
{
    private const int LargestSide = 512;
    private static readonly string root = Options.FindRoot();
    private static readonly string sprites = Path.Combine(root, "content", "sprites");

    /// <summary>Pictures without a recipe, or too large for the shared pages on purpose.</summary>
    private static readonly string[] large = ["city_ground_", "loading_city", "world_terrain", "battlefield", "logo", "region_sea"];

    [Fact]
    public void Every_recipe_is_drawn_and_every_picture_has_a_recipe()
    {
        // Brought to the form "folder/name" with forward slashes, as the recipes give it, so that
        // the lists match on each system. They are compared as sorted lists, not sets, so two
        // recipes for one picture fail too.
        var drawn = Directory.GetFiles(sprites, "*.png", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(sprites, file), null).Replace('\\', '/'))
            .Where(name => !IsLarge(name));
        var described = new Studio(root).Pictures.Select(picture => $"{picture.Folder}/{picture.Name}").Where(name => !IsLarge(name));

        Assert.Equal(described.Order(StringComparer.Ordinal), drawn.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Names_are_unique_in_all_folders_whatever_their_case()
    {
        // "a/Icon.png" and "b/icon.png" clash, since neither folder nor case tells them apart.
        var twice = Directory.GetFiles(sprites, "*.png", SearchOption.AllDirectories)
            .GroupBy(file => Path.GetFileName(file).ToLowerInvariant()).Where(files => files.Count() > 1).Select(files => files.Key);

        Assert.Empty(twice);
    }

    [Fact]
    public void Pictures_fit_the_shared_pages()
    {
        // Finer pictures may exceed the limit. They are matched by file name alone, which is
        // enough as long as names are unique across folders.
        var finer = new Studio(root).Pictures.Where(picture => picture.IsFiner).Select(picture => picture.Name + ".png").ToHashSet();
        var tooLarge = Directory.GetFiles(sprites, "*.png", SearchOption.AllDirectories)
            .Where(file => !IsLarge(Path.GetFileName(file)) && !finer.Contains(Path.GetFileName(file)) && Sides(file).Max() > LargestSide);

        Assert.Empty(tooLarge);
    }

    /// <summary>Otherwise a picture stays as it was, whatever becomes of its model.</summary>
    [Fact]
    public void Recipes_name_models_that_exist()
    {
        var known = Directory.GetFiles(Path.Combine(root, "tools", "Pictures", "Recipes", "Models"))
            .SelectMany(file => XDocument.Load(file).Root!.Elements()).Select(model => model.Attribute("name")!.Value);
        var named = new Studio(root).Pictures.SelectMany(picture => picture.Recipe.Descendants("Model").Attributes("of"))
            .Select(model => model.Value);

        // Goes one way only: a model that no recipe names is no error.
        Assert.Empty(named.Except(known));
    }

    /// <summary>Where a comma parts whole and broken numbers, a line of 2.2 would become one of 22.</summary>
    [Fact]
    public void Pictures_do_not_depend_on_the_language_of_the_machine()
    {
        // The empty name is the invariant culture, with a point in numbers; German uses a comma.
        // The files are compared byte by byte.
        Assert.Equal(Draw(""), Draw("de-DE"));

        static byte[][] Draw(string language)
        {
            var (before, folder) = (CultureInfo.CurrentCulture, Directory.CreateTempSubdirectory().FullName);
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(language);
            try
            {
                // The pictures go into the temporary folder, so the committed ones are not
                // overwritten.
                string[] wanted = ["item_shop_shield_1d", "glyph_left", "icon_chest", "--into", folder];
                Assert.Equal(0, new Studio(root).Draw(Options.Parse(wanted)));
                // Sorted, because the order of files in a folder is not guaranteed and the two
                // runs are compared by position.
                return [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal).Select(File.ReadAllBytes)];
            }
            finally
            {
                // Restored even after a failure, or later tests on this thread would run in the
                // wrong culture.
                CultureInfo.CurrentCulture = before;
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    /// <summary>
    /// Takes the last part of the name first, so that "folder/name" and a bare file name give the
    /// same answer.
    /// </summary>
    private static bool IsLarge(string name) => large.Any(large => Path.GetFileName(name).StartsWith(large, StringComparison.Ordinal));

    private static int[] Sides(string file)
    {
        using var stream = File.OpenRead(file);
        // A PNG starts with 8 bytes of signature, then 4 of length and 4 of type for the first
        // chunk. Width and height follow at 16 and 20 as big-endian numbers, so 24 bytes are
        // enough; a shorter file throws.
        var header = new byte[24];
        stream.ReadExactly(header);
        return [BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(20))];
    }
}
