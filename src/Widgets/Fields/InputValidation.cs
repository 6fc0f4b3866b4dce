namespace Solvane.Widgets;

/// <summary>What a checked field takes.</summary>
public enum InputValidation
{
    PlayerName = 0,
    HeroName = 1,
    AllianceName = 2,
    AllianceTag = 3,
    BookmarkCoordinate = 4,
    BookmarkName = 5,

    /// <summary>A new name; empty keeps the present one.</summary>
    AllianceNameUpdate = 6,

    /// <inheritdoc cref="AllianceNameUpdate"/>
    AllianceTagUpdate = 7,
    AllianceMotdUpdate = 8,
    AllianceDescriptionUpdate = 9,
    Email = 10,
    Number = 11,
}
