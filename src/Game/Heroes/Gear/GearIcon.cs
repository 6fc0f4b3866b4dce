namespace Solvane.Game.Heroes;

/// <summary>The picture of a piece of gear in the colour of its rarity, with its level where the template has a badge for it.</summary>
public sealed class GearIcon : Component
{
    [Wired] private Image rarityFrame = null!;
    [Wired] private Image backgroundGlow = null!;
    [Wired] private Image gearIcon = null!;

    /// <summary>For what cannot be crafted yet, or is out of reach.</summary>
    [Wired] private Material disabledMaterial = null!;
    [Wired] private Image? gearLevelBadge;
    [Wired] private Label? gearLevel;

    public void Show(Item gear, bool isDisabled = false)
    {
        bool isOfSet = gear.ItemSet != null;
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetRarityFrameName(gear.Rarity), rarityFrame);
        if (isOfSet)
            SpriteResourceUtils.SetGearSetIconSprite(GearSetTypeConverter.GetSpriteNameFromSubtype(gear.Name), gearIcon);
        else
            SpriteResourceUtils.SetGearIconSprite(EnumUtils.GetGearPictureName(gear.Slot?.subtype, gear.Rarity), gearIcon);
        Material? ownLook = isOfSet
            ? null
            : ResourceManager.GetGearMaterial(EnumUtils.GetMaterialRarityName(gear.Slot?.subtype, gear.Rarity));
        gearIcon.Colour = isDisabled ? TextUtils.inactiveColor : Colour.White;
        gearIcon.Material = isDisabled ? disabledMaterial : ownLook;
        (backgroundGlow.Enabled, backgroundGlow.Colour) =
            (!isOfSet, TextUtils.rarityColors[gear.Rarity] with { A = backgroundGlow.Colour.A });
        rarityFrame.Material = backgroundGlow.Material = isDisabled ? disabledMaterial : null;
        gearLevelBadge?.Material = rarityFrame.Material;
        gearLevelBadge?.Colour = TextUtils.rarityColors[gear.Rarity];
        gearLevel?.Text = GearTexts.LevelNumber(gear);
    }

    /// <summary>Whether the level is worth telling.</summary>
    public void ShowLevel(bool shown) => gearLevelBadge?.Object.SetActive(shown);
}
