using Category = Solvane.Widgets.Pictures.NamedSpriteCategoryType;

namespace Solvane.Widgets.Pictures;

/// <summary>
/// Puts pictures onto images, by name or by what they stand for. All windows get their pictures here, so that downloaded ones take the
/// place of those that came with the game.
/// </summary>
/// <remarks>
/// An image stays as it was when there is no such picture. Names for one purpose, such as <see cref="SetTitleSprite"/> takes, belong to a
/// map of the scene's <see cref="ResourceManager"/>.
/// </remarks>
public static class SpriteResourceUtils
{
    /// <summary>The maps of the scene that have the pictures; null stands for all of the game's.</summary>
    private static readonly Dictionary<Category, string?> maps = new()
    {
        [Category.Default] = null,
        [Category.Action] = "action_sprites",
        [Category.AllianceCache] = "alliance_cache_sprites",
        [Category.BattleReport] = "battle_report_sprites",
        [Category.Button] = "button_sprites",
        [Category.Challenge] = "challenge_sprites",
        [Category.Chat] = "chat_sprites",
        [Category.Currency] = "currency_sprites",
        [Category.CurrencyLarge] = "currency_large_sprites",
        [Category.GearIcon] = "gear_sprites",
        [Category.GearSetIcon] = "set_gear_sprites",
        [Category.HeroSkill] = "hero_skill_icon_sprites",
        [Category.HeroThumbnail] = "hero_thumbnail_sprites",
        [Category.InputField] = "input_field",
        [Category.Location] = "location_icon_sprites",
        [Category.MarchIntent] = "march_objectives",
        [Category.ResearchIcon] = "research_icon_sprites",
        [Category.ResearchUI] = "research_ui_sprites",
        [Category.SiloUI] = "silo_ui_sprites",
        [Category.Social] = "social_sprites",
        [Category.Title] = "title_sprites",
    };

    /// <summary>Any of the game's pictures, for what is no image. Null when there is no such picture.</summary>
    public static Sprite? GetBundleSprite(string? spriteName) =>
        string.IsNullOrEmpty(spriteName) ? null
        : GlobalResourceManager.Instance is { } manager ? manager.AssetBundleResources.GetSprite(spriteName)
        : Resources.Load<Sprite>(spriteName);

    public static Sprite? GetItemSprite(ItemType type) => GetBundleSprite(SpriteUtils.GetItemSpriteName(type));

    public static Sprite? GetBuffSprite(BuffType type) => GetBundleSprite(SpriteUtils.GetBuffSpriteName(type));

    /// <summary>How a carrier looks on the map, from before or behind.</summary>
    public static Sprite? GetCarrierSprite(CarrierType type, int level, bool forward) =>
        GetBundleSprite(GetCarrierSpriteName(type, level, forward));

    /// <summary>Shows any of the game's pictures.</summary>
    /// <param name="spriteName">The name of its file.</param>
    /// <param name="image">Stays as it was when there is no such picture.</param>
    /// <param name="enable">Switches the image on with its picture.</param>
    public static void SetBundleSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Default, spriteName, image, enable);

    public static void SetItemSprite(ItemType type, Image? image, bool enable = true) =>
        SetBundleSprite(SpriteUtils.GetItemSpriteName(type), image, enable);

    public static void SetItemLargeSprite(ItemType type, Image? image, bool enable = true) =>
        SetBundleSprite(SpriteUtils.GetItemLargeSpriteName(type), image, enable);

    /// <summary>What has to be paid: the currency, or the item.</summary>
    public static void SetCostSprite(Cost cost, Image? image, bool enable = true) =>
        SetBundleSprite(
            cost.IsCurrency() ? EnumUtils.GetCurrencySpriteName(cost.TargetSubtype) : SpriteUtils.GetItemSpriteName(cost.TargetSubtype),
            image, enable);

    public static void SetCarrierSprite(CarrierType type, Image? image, int level, bool forward = true, bool enable = true) =>
        SetBundleSprite(GetCarrierSpriteName(type, level, forward), image, enable);

    public static void SetMissionRaritySprite(MissionRarityType rarity, MissionCategoryType category, Image? image, bool enable = true) =>
        SetBundleSprite(EnumUtils.GetMissionRaritySpriteName(rarity, category), image, enable);

    public static void SetStructureIconSprite(StructureType type, Image? image, bool enable = true) =>
        SetBundleSprite(EnumUtils.GetBuildingSpriteName(type), image, enable);

    /// <summary>Shows a picture by its name among those for one purpose.</summary>
    public static void SetSprite(Category category, string? spriteName, Image? image, bool enable = true)
    {
        if (!maps.TryGetValue(category, out string? map))
            LogUtils.LogError($"Unhandled case [category={category}, spriteName={spriteName}, image={image?.Object.Name}]");
        Show(map, spriteName, image, enable);
    }

    public static void SetActionSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Action, spriteName, image, enable);

    public static void SetAllianceCacheSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.AllianceCache, spriteName, image, enable);

    public static void SetAllianceCacheSprite(AllianceCacheType type, Image? image, bool enable = true) =>
        SetAllianceCacheSprite(EnumUtils.GetAllianceCacheSpriteName(type), image, enable);

    public static void SetAllianceIconSprite(string? spriteName, Image? image, bool enable = true) =>
        Show("alliance_icon_sprites", spriteName, image, enable);

    public static void SetBattleReportSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.BattleReport, spriteName, image, enable);

    public static void SetBattleReportSprite(CombatResultSprites result, Image? image, bool enable = true) =>
        SetBattleReportSprite(EnumUtils.GetCombatResultsSpriteName(result), image, enable);

    public static void SetBattleNotificationSprite(CombatResultSprites result, Image? image, bool enable = true) =>
        SetBattleReportSprite(EnumUtils.GetNotificationResultsSpriteName(result), image, enable);

    public static void SetButtonSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Button, spriteName, image, enable);

    public static void SetChallengeIconSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Challenge, spriteName, image, enable);

    public static void SetChallengeIconSprite(ChallengeType type, Image? image, bool enable = true) =>
        SetChallengeIconSprite(SpriteUtils.GetChallengeSpriteName(type), image, enable);

    public static void SetCurrencySprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Currency, spriteName, image, enable);

    public static void SetCurrencySprite(CurrencyType type, Image? image, bool enable = true) =>
        SetCurrencySprite(EnumUtils.GetCurrencySpriteName(type), image, enable);

    public static void SetCurrencySpriteLarge(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.CurrencyLarge, spriteName, image, enable);

    public static void SetCurrencySpriteLarge(CurrencyType type, Image? image, bool enable = true) =>
        SetCurrencySpriteLarge(EnumUtils.GetCurrencyLargeSpriteName(type), image, enable);

    public static void SetGearIconSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.GearIcon, spriteName, image, enable);

    public static void SetGearSetIconSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.GearSetIcon, spriteName, image, enable);

    public static void SetHeroSkillIconSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.HeroSkill, spriteName, image, enable);

    public static void SetHeroSkillIconSprite(HeroSkillType type, Image? image, bool enable = true) =>
        SetHeroSkillIconSprite(SpriteUtils.GetHeroSkillSpriteName(type), image, enable);

    public static void SetHeroThumbnailSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.HeroThumbnail, spriteName, image, enable);

    public static void SetHeroThumbnailSprite(HeroAvatarType avatar, Image? image, bool enable = true) =>
        SetHeroThumbnailSprite(EnumUtils.GetHeroThumbnailAvatarSpriteName(avatar), image, enable);

    /// <param name="icon">As players and heroes carry it; below 0 it is not known yet, and counts as the first.</param>
    /// <param name="image">What shows it.</param>
    public static void SetHeroThumbnailSprite(int icon, Image? image) => SetHeroThumbnailSprite((HeroAvatarType)Math.Max(0, icon), image);

    /// <summary>The sign of a unit, for low rows.</summary>
    public static void SetTroopSprite(string? unitSubtype, Image? image) =>
        SetBundleSprite(EnumUtils.GetTroopSpriteName(unitSubtype), image);

    /// <summary>The unit as a model, where there are 60 pixels for it or more.</summary>
    public static void SetTroopPicture(string? unitSubtype, Image? image) =>
        SetBundleSprite(EnumUtils.GetTroopPictureName(unitSubtype), image);

    public static void SetLocationSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Location, spriteName, image, enable);

    public static void SetMarchIntentSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.MarchIntent, spriteName, image, enable);

    public static void SetMarchIntentSprite(MarchIntent intent, Image? image, bool enable = true) =>
        SetMarchIntentSprite(EnumUtils.GetMarchObjectiveSpriteName(intent), image, enable);

    public static void SetResearchIconSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.ResearchIcon, spriteName, image, enable);

    public static void SetResearchIconSprite(ResearchType type, Image? image, bool enable = true) =>
        SetResearchIconSprite(SpriteUtils.GetResearchSpriteName(type), image, enable);

    public static void SetResearchUISprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.ResearchUI, spriteName, image, enable);

    public static void SetSiloUISprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.SiloUI, spriteName, image, enable);

    public static void SetSocialSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Social, spriteName, image, enable);

    public static void SetTitleSprite(string? spriteName, Image? image, bool enable = true) =>
        SetSprite(Category.Title, spriteName, image, enable);

    /// <summary>The emblem at a position from 0, which is how alliances keep theirs.</summary>
    public static void SetAllianceEmblemSprite(int index, Image? image, bool enable = true) =>
        Show("alliance_emblems", index, image, enable);

    /// <summary>The medal of an event's tier; 0 are the recruits.</summary>
    public static void SetEventSprite(int tier, Image? image, bool enable = true) => Show("event_resources", tier, image, enable);

    /// <summary>Levels without a picture of their own look like the nearest one.</summary>
    private static string GetCarrierSpriteName(CarrierType type, int level, bool forward) =>
        EnumUtils.GetCarrierSpriteName(type, Math.Clamp(level, 1, EnumUtils.HighestCarrierPicture), forward);

    private static void Show(string? map, string? spriteName, Image? image, bool enable) =>
        new ImageQuery(spriteName, image) { Map = map, Enable = enable }.Show();

    /// <summary>The first or last one for a position outside.</summary>
    private static void Show(string map, int index, Image? image, bool enable) =>
        Show(map, ResourceManager.GetSprites(map)?.GetByIndex(index, clamp: true)?.Name, image, enable);
}
