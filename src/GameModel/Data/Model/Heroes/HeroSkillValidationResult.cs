/*
 * Lists the outcomes of checking a skill upgrade, Success being zero.
 */
namespace Solvane.GameModel.Data;

public enum HeroSkillValidationResult
{
    Success = 0,
    UpgradeLevelReached = 1,
    RequirementsNotMet = 2,
    NotEnoughSkillPoints = 3,
    Error = 4,
}
