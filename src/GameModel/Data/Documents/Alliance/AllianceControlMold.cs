/*
 * Ties points to an alliance id and carries that alliance's name, tag and icon along.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance_control", Runtime = typeof(AllianceControl))]
public partial class AllianceControlMold : JsonGameMold
{
    [Key] public int points;
    [Key(Lenient | Quiet)] public long alliance;
    [Key(Lenient | Quiet)] public string? _alliance_name;
    [Key(Lenient | Quiet)] public string? _alliance_tag;
    /// <summary>
    /// Another kind of value reads as -1, but unlike the id it is warned about.
    /// </summary>
    [Key(Lenient)] public int _alliance_icon;
}
