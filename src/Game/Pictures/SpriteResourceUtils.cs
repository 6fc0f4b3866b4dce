namespace Solvane.Game.Pictures;

/// <summary>
/// Puts pictures onto images, by name or by what they stand for. All windows get their pictures here, so that downloaded ones take the place
/// of those that came with the game.
/// </summary>
public static class SpriteResourceUtils
{
    /// <summary>For what is no image. Null when there is no such picture.</summary>
    public static Sprite? GetSprite(string? spriteName) =>
        string.IsNullOrEmpty(spriteName) ? null
        : GlobalResourceManager.Instance is { } manager ? manager.AssetBundleResources.GetSprite(spriteName)
        : Resources.Load<Sprite>(spriteName);

    /// <param name="spriteName">Of any family of pictures.</param>
    /// <param name="image">Stays as it was when there is no such picture.</param>
    /// <param name="enable">Switches the image on with its picture.</param>
    public static void SetSprite(string? spriteName, Image? image, bool enable = true) => new ImageQuery(spriteName, image) { Enable = enable }.Show();

    public static void SetCurrencySprite(CurrencyType type, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetCurrencySpriteName(type), image, enable);

    public static void SetCurrencySpriteLarge(CurrencyType type, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetCurrencyLargeSpriteName(type), image, enable);

    public static void SetItemSprite(ItemType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetItemSpriteName(type), image, enable);

    public static void SetItemLargeSprite(ItemType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetItemLargeSpriteName(type), image, enable);

    public static void SetBuffSprite(BuffType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetBuffSpriteName(type), image, enable);

    /// <summary>What has to be paid: the currency, or the item.</summary>
    public static void SetCostSprite(Cost cost, Image? image, bool enable = true) =>
        SetSprite(cost.IsCurrency() ? EnumUtils.GetCurrencySpriteName(cost.TargetSubtype) : SpriteUtils.GetItemSpriteName(cost.TargetSubtype), image, enable);

    public static void SetAllianceCacheSprite(AllianceCacheType type, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetAllianceCacheSpriteName(type), image, enable);

    public static void SetBattleReportSprite(CombatResultSprites result, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetCombatResultsSpriteName(result), image, enable);

    public static void SetBattleNotificationSprite(CombatResultSprites result, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetNotificationResultsSpriteName(result), image, enable);

    /// <summary>How a carrier looks on the map, from before or behind.</summary>
    public static void SetCarrierSprite(CarrierType type, Image? image, int level, bool forward = true, bool enable = true) =>
        SetSprite(EnumUtils.GetCarrierSpriteName(type, level, forward), image, enable);

    public static void SetChallengeIconSprite(ChallengeType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetChallengeSpriteName(type), image, enable);

    public static void SetHeroSkillIconSprite(HeroSkillType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetHeroSkillSpriteName(type), image, enable);

    public static void SetHeroThumbnailSprite(HeroAvatarType avatar, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetHeroThumbnailAvatarSpriteName(avatar), image, enable);

    public static void SetMarchIntentSprite(MarchIntent intent, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetMarchObjectiveSpriteName(intent), image, enable);

    public static void SetMissionRaritySprite(MissionRarityType rarity, MissionCategoryType category, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetMissionRaritySpriteName(rarity, category), image, enable);

    public static void SetResearchIconSprite(ResearchType type, Image? image, bool enable = true) =>
        SetSprite(SpriteUtils.GetResearchSpriteName(type), image, enable);

    public static void SetStructureIconSprite(StructureType type, Image? image, bool enable = true) =>
        SetSprite(EnumUtils.GetBuildingSpriteName(type), image, enable);

    /// <summary>The emblem at a position from 0, which is how alliances keep theirs.</summary>
    public static void SetAllianceEmblemSprite(int index, Image? image, bool enable = true) =>
        SetSprite(SpriteMap.Get("AllianceEmblems")?.GetByIndex(index)?.Name, image, enable);

    /// <summary>The medal of an event's tier; 0 are the recruits.</summary>
    public static void SetEventSprite(int tier, Image? image, bool enable = true) =>
        SetSprite(SpriteMap.Get("EventTiers")?.GetByIndex(tier)?.Name, image, enable);
}
