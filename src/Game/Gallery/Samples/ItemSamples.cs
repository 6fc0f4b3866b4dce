namespace Solvane.Game.Gallery;

/// <summary>The windows about items.</summary>
internal sealed class ItemSamples : WindowSamples
{
    public ItemSamples() => Add<ItemDetailsPanel>((window, _) => window.HandleContents(Item.Create("bundle_resoure_chest", 1)!));
}
