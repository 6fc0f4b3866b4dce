/*
 * Describes a reward that gives an alliance some quantity of another item, named by TargetSubtype.
 * The display name is looked up in that item's template and is null if none is found.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceItem : GameData, IDataTarget, ICloneable, IRewardable
{
    /// <summary>
    /// Type and subtype are fixed here, so only TargetSubtype tells which item is meant.
    /// </summary>
    public AllianceItem()
        : this("alliance_item", "alliance_item")
    {
    }

    public AllianceItem(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;

    public long GetQuantity() => Quantity;

    /// <summary>
    /// Quantity is an int, so the value must fit into one.
    /// </summary>
    public void SetQuantity(long value) => Quantity = (int)value;

    /// <summary>The name of the item that the alliance gets.</summary>
    public string? GetName() => MoldManager.Get()?.GetMold<ItemMold>(TargetSubtype)?.name;

    public object Clone() => new AllianceItem
    {
        TargetSubtype = TargetSubtype,
        Quantity = Quantity,
        Duration = Duration,
        ExpireTime = ExpireTime,
    };
}
