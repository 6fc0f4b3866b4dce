/*
 * Holds the wired march UI, typed only as Component.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public Component? marchUI;
}
