/*
 * Adds two wired confirm controllers, which callers must check for null.
 */
namespace Solvane.Game.Hud;

public sealed partial class UIController
{
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
}
