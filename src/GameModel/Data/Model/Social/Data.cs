/*
 * Holds one pair of texts, written by ToString as "key: value".
 */
namespace Solvane.GameModel.Data;

public partial class Data : GameData
{
    [From("key")] public string Key { get; set; } = "";
    [From("value")] public string Value { get; set; } = "";

    public override string ToString() => $"{Key}: {Value}";
}
