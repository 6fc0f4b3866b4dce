/*
 * Holds one player's request to join an alliance, with its text and translations.
 * Alliance.GetOpenApplication finds it by Sender and passes over it once Declined is set, so a
 * declined one may remain stored.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceApplication : GameData
{
    public AllianceApplication()
        : this("alliance_application", "alliance_application")
    {
    }

    [From("sender")] public long Sender { get; set; }
    [From("content")] public string Content { get; set; } = "";
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("declined")] public bool Declined { get; set; }
    [From("declined_by")] public long DeclinedBy { get; set; }
    [From("language")] public string? Language { get; set; }
    [From("translations")] public readonly List<Translation> translations = [];
}
