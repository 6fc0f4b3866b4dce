namespace Solvane.ClientCore.Data;

public partial class Cost : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public long Quantity { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
