/*
 * Describes one member's call for help and collects the answers in helpers. IsValidToHelp compares
 * that list with Limit and with the player's id, while the alliance finds, adds and removes
 * requests by Id.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceHelpRequest : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    /// <summary>
    /// Must be unique within an alliance, since a second request with the same id is not added.
    /// </summary>
    [From("id")] public long Id { get; set; }
    [From("level")] public int Level { get; set; }
    [From("limit")] public int Limit { get; set; }
    [From("player")] public long Player { get; set; }
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }
    /// <summary>
    /// Its length is the number of helps given: with a Limit of 5, the fifth entry closes the
    /// request.
    /// </summary>
    [From("helpers")] public readonly List<AllianceHelp> helpers = [];

    /// <summary>So many of the last gifts came while the player was away who has asked.</summary>
    [From("_untold")] public int UntoldHelps { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;

    /// <summary>Whether someone else may help who has not done so.</summary>
    public bool IsValidToHelp(Player player) =>
        Player != player.UniqueId && helpers.Count < Limit && !helpers.Exists(help => help.Player == player.UniqueId);

    /// <summary>
    /// Matches nothing when there is no current player, because an id never equals null.
    /// </summary>
    public static bool AlreadyHelpedPredicate(AllianceHelp help) => help.Player == SharedPlayerUtils.GetCurrentPlayer()?.UniqueId;

    public override string ToString() =>
        $"AllianceHelpRequest [TargetSubtype={TargetSubtype}, Subtype={subtype}, Type={type}, Id={Id}, Level={Level}, "
        + $"Limit={Limit}, Player={Player}, CreatedTime={CreatedTime}]";
}
