/*
 * Describes an item that an alliance owns, usable as a reward line; its name comes from the
 * target's template.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_item", Runtime = typeof(AllianceItem))]
public partial class AllianceItemMold : JsonGameMold, IRewardable, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int quantity;
    [Key] public int duration;
    [Key(Lenient | Quiet)] public long expire_ts;

    /// <summary>
    /// Null without a target, a registry or an ItemMold of that subtype.
    /// </summary>
    public string? GetName() => target_subtype == null ? null : MoldManager.Get()?.GetMold<ItemMold>(target_subtype)?.name;

    public string? GetTargetSubtype() => target_subtype;

    public long GetQuantity() => quantity;

    /// <summary>
    /// The field has 32 bits, so callers must keep the value within the int range.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;
}
