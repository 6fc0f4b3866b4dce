/*
 * Groups tutorials in array order under a category, with a flag named ftue.
 */
namespace Solvane.ClientCore.Data;

[Document("tutorial_playlist", Client = true)]
public partial class TutorialPlaylistClient : ClientGameMold
{
    [Key] public bool ftue;
    [Key] public TutorialClient[]? tutorials;
    [Key] public TutorialPlaylistCategoryClient? category;
}
