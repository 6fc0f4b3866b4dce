/*
 * Describes a decorative structure that can be granted as a reward line, with its size, price and
 * requirements. IRewardable callers read and write the count as a long, though it is stored as an
 * int.
 */
namespace Solvane.ClientCore.Data;

public partial class VanityStructure : GameData, IRewardable, ICloneable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("width")] public int Width { get; set; }
    [From("height")] public int Height { get; set; }
    [From("coordinates")] public string? coordinates;
    [From("limit")] public int Limit { get; set; }
    [From("costs")] public readonly List<Cost> costs = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    /// <summary>
    /// Keeps the low 32 bits in an unchecked context: 4294967297 would be stored as 1.
    /// </summary>
    public void SetQuantity(long value) => Quantity = (int)value;

    /// <summary>
    /// Type and subtype go through the constructor; the copy's quantity can then change without
    /// touching the source.
    /// </summary>
    public object Clone() => new VanityStructure(type, subtype)
    {
        Name = Name,
        coordinates = coordinates,
        Quantity = Quantity,
        Width = Width,
        Height = Height,
    };
}
