/*
 * Groups tutorials into a playlist and works out its type and whether the current player has
 * finished it. Completion is false without a current player, and a tutorial for which the player
 * has no record counts as unfinished.
 */
using Solvane.GameModel.Tutorials;

namespace Solvane.GameModel.Data;

[Document("tutorial_playlist", Client = true)]
public partial class TutorialPlaylistClient : ClientGameMold
{
    [Key] public bool ftue;
    /// <summary>
    /// With a current player, a null or empty list counts as complete, and null elements are
    /// skipped.
    /// </summary>
    [Key] public TutorialClient[]? tutorials;
    [Key] public TutorialPlaylistCategoryClient? category;

    /// <summary>
    /// A category wins over the flag: with a category set, ftue is ignored even when true. Without
    /// one, ftue true gives Ftue and false gives Extended.
    /// </summary>
    public TutorialPlaylistType GetPlaylistType() =>
        category != null ? TutorialPlaylistTypeConverter.Get(category.subtype)
        : ftue ? TutorialPlaylistType.Ftue
        : TutorialPlaylistType.Extended;

    /// <summary>The current player has finished all of its tutorials.</summary>
    public bool IsPlaylistComplete() =>
        Player.GetCurrentPlayer() is { } player
        && tutorials?.OfType<TutorialClient>().All(tutorial => player.tutorials.Get(tutorial.subtype)?.IsComplete() == true) != false;
}
