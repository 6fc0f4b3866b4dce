using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>One finished picture's recipe: its name, size and slice margins, and the layers that make it.</summary>
public sealed class Picture(XElement recipe)
{
    public string Name { get; } = recipe.Text("name");
    public string Folder { get; } = recipe.Text("folder");
    public string Border { get; } = recipe.Text("border");
    /// <summary>The point it hangs from, as shares of its width and height from the lower left.</summary>
    public string Pivot { get; set; } = recipe.Text("pivot");
    public XElement Recipe => recipe;
    /// <summary>Drawn with twice the pixels to each side, for places that show it larger than its size.</summary>
    public bool IsFiner { get; } = recipe.Text("finer") == "true";

    public SKSizeI Size { get; } = recipe.Numbers("size", 128) switch
    {
        [var side] => new((int)side, (int)side),
        [var width, var height] => new((int)width, (int)height),
        _ => throw new RecipeException("a size has one or two numbers"),
    };

    public override string ToString() => $"{Folder}/{Name}";
}
