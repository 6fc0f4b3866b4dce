namespace Solvane.Game.Items;

/// <summary>An item that the player has.</summary>
public sealed class ScrollElementInventory : UsableItemRow
{
    private static readonly string[] frames = ["slot_core", "slot_uncommon", "slot_rare", "slot_epic", "slot_augmented", "slot_prototype"];

    [Wired] private Image rarityFrame = null!;
    [Wired] private UIRect newItemIndicator = null!;

    protected override ActionLocation Location => ActionLocation.Inventory;

    public void Init(Item item, bool isNew)
    {
        Init(item);
        newItemIndicator.Object.SetActive(isNew);
        SpriteResourceUtils.SetBundleSprite(frames[Math.Clamp(item.Rarity, 0, frames.Length - 1)], rarityFrame);
    }

    protected override string DescribeOwned(int owned) => "x " + TextUtils.DisplayShortenedValue(owned);
}
