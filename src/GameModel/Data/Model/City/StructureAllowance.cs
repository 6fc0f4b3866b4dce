/*
 * Pairs a structure's subtype with a number; StructureLevel lists such pairs, and
 * Structure.GrantReward passes them to the city.
 */
namespace Solvane.GameModel.Data;

/// <summary>How many structures of a kind a city may have.</summary>
public partial class StructureAllowance : GameData, IDataTarget
{
    public StructureAllowance(string type, string subtype, string targetSubtype, int quantity)
        : this(type, subtype) => (TargetSubtype, Quantity) = (targetSubtype, quantity);

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    [From("quantity")] public int Quantity { get; set; }

    /// <summary>
    /// A new object, so changing the copy's Quantity leaves this one as it is.
    /// </summary>
    public StructureAllowance Duplicate() => new(type, subtype, TargetSubtype, Quantity);

    public string? GetTargetSubtype() => TargetSubtype;
}
