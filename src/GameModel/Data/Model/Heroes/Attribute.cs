/*
 * Holds one integer value, listed per level by heroes and carriers.
 */
namespace Solvane.GameModel.Data;

public partial class Attribute : GameData
{
    [From("value")] public int Value { get; set; }
}
