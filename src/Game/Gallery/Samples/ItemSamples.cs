/*
 * Shows item windows with items made from their subtype, a shop category, and a crate that the
 * player owns.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about items.</summary>
internal sealed class ItemSamples : WindowSamples
{
    /// <summary>
    /// Serves both as the mold's name and as the key in the player's inventory.
    /// </summary>
    private const string Crate = "bundle_crafting_loot_epic";

    public ItemSamples()
    {
        Add<ItemDetailsPanel>((window, _) => window.HandleContents(Item.Create("bundle_resoure_chest", 1)!));
        Add<ItemsCategoryPanel>((window, _) => window.PopulatePanel(MainShopCategoryType.Bundle));
        Add<LootBoxPercentageInformationPanel>((window, _) => window.Init(MoldManager.Get()!.GetMold<ItemMold>(Crate)));
        // The task and the window must get the same crate, and the player's inventory has to
        // contain it.
        Add<LootBoxRewardPanel>((window, player) =>
        {
            Item crate = player.Inventory.Get(Crate)!;
            window.Init(new UsePlayerItemTaskSLV(crate, ActionType.OpenChest, ActionLocation.Inventory), crate, 1);
        });
    }
}
