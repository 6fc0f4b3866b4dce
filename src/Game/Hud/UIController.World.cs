/*
 * Adds the wired marchUI, typed only as a nullable Component.
 */
namespace Solvane.Game.Hud;

public sealed partial class UIController
{
    [Wired] public Component? marchUI;
}
