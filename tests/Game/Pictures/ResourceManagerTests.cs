/*
 * Checks the named maps through which ResourceManager hands out sprites, gear materials and
 * sounds. The first test goes through a table of maps and the names that the code can ask of them,
 * mostly made by calling the naming methods for each value of an enum. The others fix how a lookup
 * behaves: what counts as a match, what happens outside the range, and that an unknown name gives
 * null.
 */
using static Solvane.Widgets.Pictures.ResourceManager;

namespace Solvane.Game.Tests.Pictures;

public sealed class ResourceManagerTests : IDisposable
{
    private readonly TestGame game = TestGame.With();

    public void Dispose() => game.Dispose();

    /// <summary>Each map holds what the code asks it for.</summary>
    [Fact]
    public void What_windows_ask_a_map_for_is_there()
    {
        (string Map, IEnumerable<string?> Names)[] wanted =
        [
            ("action_sprites", [.. Enum.GetValues<TimerType>().Select(EnumUtils.GetTimerSpriteName), "action_build"]),
            ("alliance_cache_sprites", Enum.GetValues<AllianceCacheType>().Select(EnumUtils.GetAllianceCacheSpriteName)),
            ("alliance_icon_sprites", ["icon_alliance_promote", "icon_alliance_join"]),
            ("battle_report_sprites", Enum.GetValues<CombatResultSprites>().SelectMany(result =>
                new[] { EnumUtils.GetCombatResultsSpriteName(result), EnumUtils.GetNotificationResultsSpriteName(result) })),
            ("button_sprites", Enum.GetValues<ButtonType>().Select(ButtonUtils.GetSpriteName)),
            ("challenge_sprites", Enum.GetValues<ChallengeType>().Select(SpriteUtils.GetChallengeSpriteName)),
            ("chat_sprites", ["chat_tab_alliance_on", "chat_tab_messages_off"]),
            ("currency_sprites", Enum.GetValues<CurrencyType>().Select(type => EnumUtils.GetCurrencySpriteName(type))),
            ("currency_large_sprites", Enum.GetValues<CurrencyType>().Select(type => EnumUtils.GetCurrencyLargeSpriteName(type))),
            ("gear_sprites", ["iconbg_general_light"]),
            ("hero_skill_icon_sprites", Enum.GetValues<HeroSkillType>().Select(SpriteUtils.GetHeroSkillSpriteName)),
            ("hero_thumbnail_sprites", Enum.GetValues<HeroAvatarType>().Select(EnumUtils.GetHeroThumbnailAvatarSpriteName)),
            ("input_field", ["textbox_active", "textbox_inactive", "notification_sm_success_icon", "notification_sm_error_icon"]),
            ("location_icon_sprites", ["icon_citybase"]),
            ("march_objectives", Enum.GetValues<MarchIntent>().Select(EnumUtils.GetMarchObjectiveSpriteName)),
            ("research_icon_sprites", Enum.GetValues<ResearchType>().Append((ResearchType)(-1)).Select(SpriteUtils.GetResearchSpriteName)),
            ("research_ui_sprites", ["research_bg_maxed", "research_link_learnable"]),
            ("set_gear_sprites", ["icon_equipment_neural_helm"]),
            ("silo_ui_sprites", ["hud_silo_statusbg_ally"]),
            ("social_sprites", ["FacebookLogo"]),
            ("title_sprites", ["icon_title_buff", "icon_title_debuff", "icon_title_defender"]),
        ];
        // Null names stand for kinds that have no picture and are skipped. A map that cannot be
        // found counts as lacking each of its names, and a failure shows the map together with the
        // name.
        Assert.Equal([], wanted.SelectMany(
            one => one.Names.Where(name => name != null && GetSprites(one.Map)?.Get(name) == null).Select(name => (one.Map, name))));
    }

    [Fact]
    public void Gear_of_every_slot_and_rarity_has_its_colours()
    {
        // The position of a colour in rarityColors serves as the rarity. Categories for which
        // GetGearSlot gives null have no material and are left out.
        var colours = Enum.GetValues<HeroArmoryCategoryType>().Select(EnumUtils.GetGearSlot).OfType<string>().Select(slot =>
            TextUtils.rarityColors.Select(
                (_, rarity) => GetGearMaterial(EnumUtils.GetMaterialRarityName(slot, rarity))?.GetColour("_Color")));
        // The expected colours are made nullable, so a missing material shows up as null at its
        // rarity instead of throwing.
        Assert.All(colours, slot => Assert.Equal(TextUtils.rarityColors.Select(colour => (Colour?)colour), slot));
        Assert.Null(GetGearMaterial("material_boots_unknown"));
    }

    [Fact]
    public void Maps_give_only_what_they_list()
    {
        SpriteMap tiers = GetSprites("event_resources")!;
        // Sprite names match whatever their case, unlike the sounds below.
        Assert.Equal("event_tier_1", tiers.Get("Event_Tier_1")?.Name);
        // This picture exists, but this map does not list it. A map must not fall back to the
        // pictures at large.
        Assert.Null(tiers.Get("icon_hero"));
        Assert.Null(tiers.Get(null));
        // The map has five tiers, 0 to 4. Outside of them the index gives null, or the nearest end
        // when the second argument is true: -1 gives tier 0 and 5 gives tier 4.
        Assert.Equal(
            ["event_tier_0", null, null, "event_tier_0", "event_tier_4"],
            new[] { tiers.GetByIndex(0), tiers.GetByIndex(-1), tiers.GetByIndex(5),
                tiers.GetByIndex(-1, true), tiers.GetByIndex(5, true) }.Select(tier => tier?.Name));

        Assert.Null(GetSprites("unknown_sprites"));
        Assert.Equal(("ui_tab", "vo_welcome_2"), (GetSoundFXResource("ui_tab")?.Name, GetVoiceFXResource("vo_welcome_2")?.Name));
        // Effects and voices are kept apart, so a voice is not found among the effects although it
        // exists.
        Assert.Null(GetSoundFXResource("vo_welcome_2"));
        Assert.Null(GetSoundFXResource("UI_TAB"));
    }
}
