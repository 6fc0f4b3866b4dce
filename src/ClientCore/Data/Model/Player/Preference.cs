/*
 * Holds one text under the key "value", empty until set.
 */
namespace Solvane.ClientCore.Data;

public partial class Preference : GameData
{
    [From("value")] public string Value { get; set; } = "";
}
