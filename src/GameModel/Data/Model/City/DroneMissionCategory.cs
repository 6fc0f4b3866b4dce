namespace Solvane.GameModel.Data;

public partial class DroneMissionCategory : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";

    /// <summary>The category of the subtype's template; null for an unknown subtype.</summary>
    public static DroneMissionCategory? Create(string subtype) =>
        (DroneMissionCategory?)MoldManager.Get()?.GetMold<DroneMissionCategoryMold>(subtype);

    public string? GetName() => Name;
}
