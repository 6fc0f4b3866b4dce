/*
 * Describes one thing to pay: the target subtype says what, the quantity how much. Whether it
 * counts as a currency or an item is decided by SharedCostUtils, not here.
 */
namespace Solvane.ClientCore.Data;

/// <summary>A currency or an item to pay.</summary>
public partial class Cost : GameData, IDataTarget
{
    /// <summary>
    /// The first argument becomes the subtype of the cost itself and the second the thing paid, so
    /// swapping these two strings compiles but changes the meaning.
    /// </summary>
    public Cost(string subtype, string targetSubtype, long quantity)
        : this("cost", subtype) => (TargetSubtype, Quantity) = (targetSubtype, quantity);

    public Cost(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    [From("quantity")] public long Quantity { get; set; }

    public bool IsCurrency() => SharedCostUtils.IsCurrency(this);

    public bool IsItem() => SharedCostUtils.IsItem(this);

    public string? GetTargetSubtype() => TargetSubtype;

    /// <summary>Takes the cost from the player, as often as the multiplier says.</summary>
    public void Take(
        Player player,
        long multiplier = 1,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null) => throw new NotImplementedException();
}
