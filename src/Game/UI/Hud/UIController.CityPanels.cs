/*
 * Holds the wired confirmation controllers for building and for research.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
}
