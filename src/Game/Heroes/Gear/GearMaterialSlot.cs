/*
 * Fills one row with a cost: icon, name, "held/needed" count and one of two frames. Init does it
 * all in one pass and keeps the item for a later tap, so its owner has to call Init again when the
 * inventory changes.
 */
namespace Solvane.Game.Heroes;

/// <summary>A material that gear needs, and how much of it there is. A tap tells more about it.</summary>
public sealed class GearMaterialSlot : Component
{
    private const string MissingHex = "#ED4E1D";

    [Wired] private Image componentIcon = null!;
    [Wired] private Label componentName = null!;
    [Wired] private Label componentValue = null!;
    [Wired] private SceneObject activeFrame = null!;
    [Wired] private SceneObject inactiveFrame = null!;

    private Item? material;

    public static bool IsMet(Cost cost) => Held(cost) >= cost.Quantity;

    /// <summary>
    /// Holding 3 of 5 gives "3/5" with the 3 in MissingHex and the inactive frame; holding 5 turns
    /// both over.
    /// </summary>
    public void Init(Cost cost)
    {
        material = Item.Create(cost.TargetSubtype, 1);
        SpriteResourceUtils.SetCostSprite(cost, componentIcon);
        componentName.Text = LanguageContext.GetServerLanguageEntry(material?.Name) ?? "";
        componentValue.Text = $"{TextUtils.ColorTag($"{Held(cost)}", IsMet(cost) ? TextUtils.highlightedHex : MissingHex)}/{cost.Quantity}";
        activeFrame.SetActive(IsMet(cost));
        inactiveFrame.SetActive(!IsMet(cost));
    }

    /// <summary>
    /// Without a player this is 0, so only a cost of 0 would count as met.
    /// </summary>
    private static int Held(Cost cost) => Player.GetCurrentPlayer()?.Inventory.Quantity(cost.TargetSubtype) ?? 0;

    private void ComponentInfoClick()
    {
        if (material != null)
            ItemDetailsPanel.Open(window => window.HandleContents(material));
    }
}
