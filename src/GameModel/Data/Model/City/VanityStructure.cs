using System.Globalization;

namespace Solvane.GameModel.Data;

/// <summary>All copies of one decoration that the player owns, with the cells where some of them stand.</summary>
public partial class VanityStructure : GameData, IRewardable, ICloneable
{
    /// <summary>The placed copies, as in "3:-2,5:7".</summary>
    [From("coordinates")] public string? coordinates;
    [From("costs")] public readonly List<Cost> costs = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];

    [From("name")] public string Name { get; set; } = "";

    [From("quantity")] public int Quantity { get; set; }

    [From("width")] public int Width { get; set; }

    [From("height")] public int Height { get; set; }

    [From("limit")] public int Limit { get; set; }

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Quantity = (int)value;

    /// <summary>Whether at least one copy stands in the city.</summary>
    public bool HasVanity() => !string.IsNullOrEmpty(coordinates);

    /// <summary>The cells of the placed copies, added to the given list; null when nothing is known of any.</summary>
    public List<(int X, int Y)>? ParseCoordinates(List<(int X, int Y)>? list = null)
    {
        if (coordinates == null)
            return null;
        list ??= [];
        int x = -1;
        foreach (string pair in coordinates.Split(VanityCoordinatesReader.CoordinatesSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] values = pair.Split(VanityCoordinatesReader.CoordinatesValueSeparator);
            // A lone number is a y in the column of the copy before.
            if (values.Length > 1)
                x = int.Parse(values[^2], CultureInfo.InvariantCulture);
            list.Add((x, int.Parse(values[^1], CultureInfo.InvariantCulture)));
        }
        return list;
    }

    public object Clone() => new VanityStructure(type, subtype)
    {
        Name = Name,
        coordinates = coordinates,
        Quantity = Quantity,
        Width = Width,
        Height = Height,
    };
}
