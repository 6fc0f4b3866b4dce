/*
 * Gives typed access to the attributes of one recipe element. All reading goes through Text, which
 * fills the blanks and then picks the choice for the stage; Number, Numbers, Vector and Points
 * parse what it returns. Places combines such values into one matrix for each copy, and Values
 * prepares the attributes as blanks for a used model.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Solvane.Pictures;

/// <summary>Reads one part of a model at one stage of growth.</summary>
public sealed partial class ModelPart(XElement element, int stage, Func<string, string> fill)
{
    /// <summary>Whether the part is there at this stage.</summary>
    public bool Stands => stage >= Number("from", 0) && stage <= Number("to", 99);

    public string Text(string name, string otherwise = "")
    {
        if (element.Attribute(name) is not { } value)
            return otherwise;
        // Blanks are filled first, so a value put into one may itself hold choices.
        return Choices().Replace(fill(value.Value), choices =>
        {
            var each = choices.Value.Split('|');
            // Stages count from 1, and later stages keep the last choice: "1|2|3" gives 3 at stage
            // 5.
            return each[Math.Clamp(stage - 1, 0, each.Length - 1)];
        });
    }

    /// <summary>
    /// An empty attribute counts as a missing one.
    /// </summary>
    public float Number(string name, float otherwise) => Text(name) is { Length: > 0 } text ? Sum.Of(text) : otherwise;

    public float[] Numbers(string name, params float[] otherwise) =>
        Text(name) is { Length: > 0 } text ? [.. text.Split(',').Select(Sum.Of)] : otherwise;

    /// <summary>
    /// Two numbers keep the default's z; more than three give the whole default.
    /// </summary>
    public Vector3 Vector(string name, Vector3 otherwise) => Numbers(name) switch
    {
        [var all] => new Vector3(all),
        [var x, var y] => new Vector3(x, y, otherwise.Z),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => otherwise,
    };

    /// <summary>A list of points: "x,y,z x,y,z".</summary>
    public Vector3[] Points(string name) => [.. Text(name).Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(point => point.Split(',').Select(Sum.Of).ToArray())
        .Select(point => new Vector3(point[0], point[1], point.Length > 2 ? point[2] : 0))];

    /// <summary>All attributes, for the blanks of a used model; sums are worked out here, as blanks may be multiplied.</summary>
    public Dictionary<string, string> Values() => element.Attributes().Select(value => value.Name.LocalName)
        .ToDictionary(name => name, name => Text(name) is var text && Arithmetic().IsMatch(text)
            ? Sum.Of(text).ToString(CultureInfo.InvariantCulture)
            : text);

    /// <summary>Where the part stands, once for each copy.</summary>
    public IEnumerable<Matrix4x4> Places()
    {
        var (at, scale) = (Vector("at", default), Vector("scale", Vector3.One));
        var (copies, step, spin) = ((int)Number("copies", 1), Vector("step", default), Radians("spin"));
        // The order matters: the part is stretched, then turned about its own origin, and only
        // then moved.
        var own = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationX(Radians("tilt")) * Matrix4x4.CreateRotationY(Radians("roll"))
            * Matrix4x4.CreateRotationZ(Radians("turn"));
        for (var i = 0; i < copies; i++)
            yield return own * Matrix4x4.CreateTranslation(at + (step * i)) * Matrix4x4.CreateRotationZ(spin * i);
    }

    private float Radians(string name) => Number(name, 0) * MathF.PI / 180;

    /// <summary>
    /// Takes "2*0.5" but not a lone number, a list or a leading minus; those stay text.
    /// </summary>
    [GeneratedRegex(@"^[\d.]+([-+*/][\d.]+)+$")]
    private static partial Regex Arithmetic();

    /// <summary>
    /// Commas and spaces end a choice, so "1,2|3,4" at stage 2 becomes "1,3,4".
    /// </summary>
    [GeneratedRegex(@"[^,\s|]+(\|[^,\s|]+)+")]
    private static partial Regex Choices();
}
