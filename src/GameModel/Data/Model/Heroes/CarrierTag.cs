/*
 * Names a tag that a carrier can have in its list.
 */
namespace Solvane.GameModel.Data;

public partial class CarrierTag : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";

    public string? GetName() => Name;
}
