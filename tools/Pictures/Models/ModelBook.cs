/*
 * Turns model recipes from XML into meshes. Read has to load the recipes before Build can find
 * them by name. Build gathers the values for the blanks and passes each part to Add, which makes
 * the solid and puts a copy at each of its places. Groups call Add again for their inner parts,
 * and a Use calls Build for another model, so both can nest.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>
/// Builds models from their recipes. A model is a list of solids and of other models; {blanks} take the values that a
/// Use gives, and "1|2|3" gives a value for each stage of growth.
/// </summary>
public sealed partial class ModelBook(IReadOnlyDictionary<string, Material> materials)
{
    private readonly Dictionary<string, XElement> models = [];

    public void Read(string file)
    {
        // A name that was already read, even from another file, makes Add throw.
        foreach (var model in XDocument.Load(file).Root!.Elements())
            models.Add(model.Text("name"), model);
    }

    public Mesh Build(string name, int stage, IReadOnlyDictionary<string, string> values)
    {
        if (!models.TryGetValue(name, out var model))
            throw new RecipeException($"no model '{name}'");
        // The model's own attributes serve as defaults for its blanks; values from the caller
        // replace them.
        var known = model.Attributes().ToDictionary(value => value.Name.LocalName, value => value.Value);
        foreach (var (key, value) in values)
            known[key] = value;
        var mesh = new Mesh();
        foreach (var part in model.Elements())
            Add(mesh, part, stage, known);
        return mesh;
    }

    private void Add(Mesh mesh, XElement element, int stage, Dictionary<string, string> values)
    {
        var part = new ModelPart(element, stage, text => Fill(text, values));
        if (!part.Stands)
            return;
        Mesh solid;
        switch (element.Name.LocalName)
        {
            case "Group":
                // Inner parts are placed within the group first, so the group's own places then
                // move them all together.
                solid = new Mesh();
                foreach (var inner in element.Elements())
                    Add(solid, inner, stage, values);
                break;
            case "Blend":
                // The Blend's "soft" is what a body uses when it names none itself.
                var bodies = element.Elements().SelectMany(inner =>
                    ModelSolids.Blended(inner.Name.LocalName, new ModelPart(inner, stage, text => Fill(text, values)),
                        part.Number("soft", 0.05f)));
                solid = new BlendSurface([.. bodies], part.Number("cell", 0.02f)).Build(Find(part.Text("is", "hull")));
                break;
            case "Use":
                solid = Build(part.Text("model"), stage, part.Values());
                break;
            default:
                solid = ModelSolids.Build(element.Name.LocalName, part, Find);
                break;
        }
        // The solid is built once and copied into the mesh for each place.
        foreach (var place in part.Places())
            mesh.Add(solid, place);
    }

    private Material Find(string name) => materials.TryGetValue(name, out var material)
        ? material
        : throw new RecipeException($"no material '{name}'");

    /// <summary>
    /// Replaced text is not searched again, so a blank inside a value stays as it is.
    /// </summary>
    private static string Fill(string text, Dictionary<string, string> values) => text.Contains('{')
        ? Blank().Replace(text, blank => values.TryGetValue(blank.Groups[1].Value, out var value) ? value
            : throw new RecipeException($"nothing fills {blank.Value}"))
        : text;

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Blank();
}
