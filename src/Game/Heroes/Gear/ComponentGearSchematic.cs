/*
 * Fills one entry for a piece of gear that the armory may make. SetGear does it all in one pass:
 * it keeps the piece, asks GearCrafting whether the armory's level suffices and whether the costs
 * are met, and sets the lock, notes, button and count from those two answers. A locked piece is
 * shown too, with the armory level it needs.
 */
namespace Solvane.Game.Heroes;

/// <summary>A piece that the armory can make, or will once it has the level for it.</summary>
[LanguageKeys]
public sealed class ComponentGearSchematic : Component
{
    private const string Have = "have_text";

    [Wired] private GearSummary summary = null!;
    [Wired] private SceneObject lockIcon = null!;
    [Wired] private Label gearCount = null!;
    [Wired] private SceneObject armoryRequirementHolder = null!;
    [Wired] private Label armoryRequirementText = null!;
    [Wired] private SceneObject equippedItemHolder = null!;
    [Wired] private SceneObject readyNote = null!;
    [Wired] private Button viewButton = null!;

    public Item Gear { get; private set; } = null!;

    public void SetGear(Item gear)
    {
        // Comes first, since Matches compares with Gear and is used further down.
        Gear = gear;
        bool isUnlocked = GearCrafting.CheckIfCraftable(gear);
        summary.Show(gear, GearTexts.Rarity(gear), !isUnlocked);
        lockIcon.SetActive(!isUnlocked);
        armoryRequirementHolder.SetActive(!isUnlocked);
        armoryRequirementText.Text = GearTexts.Armory(GearCrafting.NeededArmory(gear));
        Hero? hero = HeroContext.Shown;
        // Without a shown hero the left side is null, which does not equal true, so the marker is
        // hidden.
        equippedItemHolder.SetActive(hero?.equipped.Exists(Matches) == true);
        bool canBeMade = GearCrafting.CanBeMadeNow(gear);
        readyNote.SetActive(canBeMade);
        ButtonUtils.SetButtonBackground(canBeMade ? ButtonType.PrimaryActiveSmall : ButtonType.SecondaryActiveSmall, viewButton);
        gearCount.Object.SetActive(isUnlocked);
        gearCount.Text = LanguageContext.GetText(Have) + TextUtils.ColorTag($"{GetEquipmentCount(hero)}", TextUtils.highlightedHex);
    }

    /// <summary>All copies, held or worn, each once.</summary>
    private int GetEquipmentCount(Hero? hero) => (Player.GetCurrentPlayer()?.Inventory.GetItems() ?? [])
        .Concat(hero?.equipped ?? []).Distinct().Where(Matches).Sum(item => item.Quantity);

    /// <summary>
    /// Copies of another level or rarity match too, as only the subtype is compared.
    /// </summary>
    private bool Matches(Item item) => item.subtype == Gear.subtype;

    private void ViewGear() => ViewGearPanel.Open(Gear, isCrafting: true);
}
