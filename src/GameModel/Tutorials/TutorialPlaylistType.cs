/*
 * Maps a tutorial category's subtype to a playlist type by exact, case-sensitive match. Null and
 * any other text give Unknown, so no input throws.
 */
namespace Solvane.GameModel.Tutorials;

public enum TutorialPlaylistType
{
    Unknown = 0,

    /// <summary>What a player goes through first.</summary>
    Ftue = 1,

    /// <summary>What comes later.</summary>
    Extended = 2,
}

public static class TutorialPlaylistTypeConverter
{
    public static TutorialPlaylistType Get(string? tutorialCategorySubtype) => tutorialCategorySubtype switch
    {
        "ftue_tutorial" => TutorialPlaylistType.Ftue,
        "extended_tutorial" => TutorialPlaylistType.Extended,
        _ => TutorialPlaylistType.Unknown,
    };
}
