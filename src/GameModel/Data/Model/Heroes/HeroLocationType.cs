/*
 * Lists where a hero can be, NoHero being the zero default.
 */
namespace Solvane.GameModel.Data;

public enum HeroLocationType
{
    NoHero = 0,
    PrimaryHeroStructure = 1,
    Hospital = 2,
    March = 3,
    Captured = 4,
}
