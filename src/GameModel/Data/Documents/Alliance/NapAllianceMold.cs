/*
 * Records another alliance on an alliance's nap list, with the time it was added and the name,
 * tag, realm, faction and icon to show.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("nap_alliance", Runtime = typeof(NapAlliance))]
public partial class NapAllianceMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long alliance;
    [Key(Lenient | Quiet)] public long added_ts;
    /// <summary>
    /// A value of another kind gives null, with a warning.
    /// </summary>
    [Key(Lenient)] public string? _alliance_name;
    [Key(Lenient)] public string? _alliance_tag;
    [Key(Lenient)] public long _alliance_realm;
    [Key(Lenient)] public int _alliance_faction;
    [Key(Lenient)] public int _alliance_icon;
}
