/*
 * Notes another alliance with which a pact exists, as an entry in Alliance.napAlliances. Name,
 * tag, realm, faction and icon are values given at construction, so they do not follow later
 * changes of that alliance by themselves.
 */
namespace Solvane.GameModel.Data;

public partial class NapAlliance : GameData
{
    public NapAlliance(long allianceUid, long addedTime, string? name, string? tag, long realmUid, int faction, int icon)
        : this("nap_alliance", "nap_alliance") =>
        (Alliance, AddedTime, Name, Tag, RealmUid, Faction, Icon) = (allianceUid, addedTime, name, tag, realmUid, faction, icon);

    /// <summary>
    /// The id of the other alliance, not of the one that holds this entry.
    /// </summary>
    [From("alliance")] public long Alliance { get; set; }
    [From("added_ts")] public long AddedTime { get; set; }
    [From("_alliance_name")] public string? Name { get; set; }
    [From("_alliance_tag")] public string? Tag { get; set; }
    [From("_alliance_realm")] public long RealmUid { get; set; }
    [From("_alliance_faction")] public int Faction { get; set; }
    [From("_alliance_icon")] public int Icon { get; set; }
}
