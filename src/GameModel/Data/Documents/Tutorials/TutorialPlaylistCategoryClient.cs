/*
 * Describes a playlist's category, whose subtype decides the type that TutorialPlaylistClient
 * reports.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_playlist_category", Client = true)]
public partial class TutorialPlaylistCategoryClient : ClientGameMold
{
    /// <summary>
    /// GetPlaylistType does not read this flag; it uses the category's subtype, or the playlist's
    /// own ftue when there is no category.
    /// </summary>
    [Key] public bool ftue;
}
