/*
 * Holds a quantity of an alliance item together with the subtype it targets and its time limits.
 */
namespace Solvane.ClientCore.Data;

public partial class AllianceItem : GameData, IDataTarget, IQuantifiable
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;

    public long GetQuantity() => Quantity;

    /// <summary>
    /// Narrows to int, so pass values within int range.
    /// </summary>
    public void SetQuantity(long value) => Quantity = (int)value;
}
