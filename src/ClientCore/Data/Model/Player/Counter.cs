namespace Solvane.ClientCore.Data;

public partial class Counter : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public long Quantity { get; set; }
    [From("alliance")] public bool Alliance { get; set; }

    public string? GetName() => Name;
}
