/*
 * Carries an alliance's points together with its id, name, tag and icon, so a reader has them
 * without looking the alliance up.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("alliance_control", Runtime = typeof(AllianceControl))]
public partial class AllianceControlMold : JsonGameMold
{
    [Key] public int points;
    [Key(Lenient | Quiet)] public long alliance;
    [Key(Lenient | Quiet)] public string? _alliance_name;
    [Key(Lenient | Quiet)] public string? _alliance_tag;
    [Key(Lenient)] public int _alliance_icon;
}
