/*
 * Looks up the item details window anew on each read.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public ItemDetailsPanel? itemDetailsPanel => UIController.Window<ItemDetailsPanel>();
}
