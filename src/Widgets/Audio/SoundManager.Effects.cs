/*
 * Gives each happening its effect and loudness. Interface effects go through PlayUI at the
 * interface volume; warnings and the second slam use the interface source too, but at the world
 * volume times a factor; effects of things in the world go through PlayOn to a source the caller
 * hands in. All of them end in PlayEffect, which ignores a missing source or clip and lets a clip
 * begin once per source and frame.
 */
namespace Solvane.Widgets.Audio;

/// <content>The effects by what happens.</content>
public sealed partial class SoundManager
{
    /// <summary>
    /// These three are factors on WorldVolume, not loudness as such: at the default of 0.5 the
    /// warning plays at 0.5 * 0.9 = 0.45.
    /// </summary>
    public static readonly float UfoWarningVolume = 0.9f;
    public static readonly float AttackWarningVolume = 0.6f;
    public static readonly float Slam2Volume = 0.7f;

    /// <summary>
    /// The values are arrays because one press may play several clips together, as windows do with
    /// their own sound and "ui_button". The names repeat those in the methods below, so a renamed
    /// clip has to be changed in both places.
    /// </summary>
    private static readonly Dictionary<ButtonManager.ButtonType, string[]> buttonSounds = new()
    {
        [ButtonManager.ButtonType.Button] = ["ui_button"],
        [ButtonManager.ButtonType.Tab] = ["ui_tab"],
        [ButtonManager.ButtonType.WindowOpen] = ["ui_window_open", "ui_button"],
        [ButtonManager.ButtonType.WindowClose] = ["ui_window_close", "ui_button"],
        [ButtonManager.ButtonType.Buy] = ["ui_buy"],
        [ButtonManager.ButtonType.Use] = ["ui_item_use"],
        [ButtonManager.ButtonType.CollectReward] = ["ui_collect_reward"],
        [ButtonManager.ButtonType.CollectResource] = ["ui_collect_resources"],
        [ButtonManager.ButtonType.Craft] = ["ui_item_craft"],
        [ButtonManager.ButtonType.Equip] = ["ui_item_equip"],
        [ButtonManager.ButtonType.Unequip] = ["ui_item_unequip"],
        [ButtonManager.ButtonType.Disassemble] = ["ui_item_disassemble"],
        [ButtonManager.ButtonType.OpenLoot] = ["ui_item_lootbox"],
    };

    public void PlayButtonSFX(ButtonManager.ButtonType buttonType)
    {
        // A type missing from the table gets the empty array, so it is silent and does not throw.
        foreach (string name in buttonSounds.GetValueOrDefault(buttonType, []))
            PlayUI(name);
    }

    public void PlayButtonPressSFX() => PlayUI("ui_button");

    public void PlayTabPressSFX() => PlayUI("ui_tab");

    /// <summary>
    /// Plays the window's clip alone; PlayButtonSFX with WindowOpen adds "ui_button" to it.
    /// </summary>
    public void PlayWindowOpenSFX() => PlayUI("ui_window_open");

    public void PlayWindowCloseSFX() => PlayUI("ui_window_close");

    public void PlayBuyPressSFX() => PlayUI("ui_buy");

    public void PlayItemUsePressSFX() => PlayUI("ui_item_use");

    public void PlayCollectRewardSFX() => PlayUI("ui_collect_reward");

    /// <summary>
    /// Also asked for by SoundEventListener when currency is collected. If a CollectResource button
    /// plays the same clip in that frame, PlayEffect lets it be heard once.
    /// </summary>
    public void PlayCollectResourcesSFX() => PlayUI("ui_collect_resources");

    public void PlayItemCraftSFX() => PlayUI("ui_item_craft");

    public void PlayItemEquipSFX() => PlayUI("ui_item_equip");

    public void PlayItemUnequipSFX() => PlayUI("ui_item_unequip");

    public void PlayItemDisassembleFX() => PlayUI("ui_item_disassemble");

    public void PlayItemLootboxSFX() => PlayUI("ui_item_lootbox");

    public void PlayErrorSFX() => PlayUI("ui_error");

    public void PlayHeroLevelUpSFX() => PlayUI("ui_hero_levelup");

    public void PlaySelectPressSFX() => PlayUI("ui_select");

    public void PlayCollectShardsSFX() => PlayUI("ui_collect_shards");

    public void PlayHeroPointUpSFX() => PlayUI("ui_hero_pointup");

    public void PlayScoutRadarSFX() => PlayUI("ui_scout_radar");

    public void PlayTrainHornSFX() => PlayUI("ui_train_horn");

    public void PlayCasinoSpinSFX() => PlayUI("ui_casino_spin");

    public void PlayCasinoStopSFX() => PlayUI("ui_casino_stop");

    /// <param name="note">1 to 7.</param>
    public void PlayCasinoNoteSFX(int note) => PlayUI(SoundUtils.GetCasinoNoteSFX(note));

    /// <param name="tier">1 to 3.</param>
    public void PlayCasinoUpSFX(int tier) => PlayUI(SoundUtils.GetCasinoUpSFX(tier));

    public void PlaySlam1SFX() => PlayUI("ui_slam_1");

    public void PlayHQUpgradedSFX() => PlayUI("ui_hq_upgraded");

    /// <summary>
    /// Skips PlayUI because that would apply the interface volume. Here the player's world volume
    /// counts, although the clip plays on the interface source.
    /// </summary>
    public void PlayUFOWarningSFX() => PlaySingleSFX(ResourceManager.GetSoundFXResource("ui_ufo_warning"), UfoWarningVolume);

    public void PlayAttackWarningSFX() => PlaySingleSFX(ResourceManager.GetSoundFXResource("ui_attack_warning"), AttackWarningVolume);

    /// <summary>
    /// Unlike PlaySlam1SFX, which follows the interface volume, this follows WorldVolume: at 0.5 it
    /// plays at 0.35.
    /// </summary>
    public void PlaySlam2SFX() => PlaySingleSFX(ResourceManager.GetSoundFXResource("ui_slam_2"), Slam2Volume);

    /// <summary>
    /// The source belongs to the caller and may be null, in which case nothing is heard. The same
    /// holds for the other methods that take one.
    /// </summary>
    public void PlayTowerTurn1SFX(AudioSource? source) => PlayOn(source, "tower_turn_01");

    public void PlayTowerTurn2SFX(AudioSource? source) => PlayOn(source, "tower_turn_02");

    public void PlayDoorOpen1SFX(AudioSource? source) => PlayOn(source, "door_open_01");

    public void PlayDropship1PowerUpSFX(AudioSource? source) => PlayOn(source, "amb_dropship_1_powerup");

    public void PlayDropship1PowerDownSFX(AudioSource? source) => PlayOn(source, "amb_dropship_1_powerdown");

    public void PlayMissileSiloLaunchSFX(AudioSource? source) => PlayOn(source, "silo_missile_launch_1");

    public void PlayMissileSiloIncomingSFX(AudioSource? source) => PlayOn(source, "silo_missile_incoming_1");

    public void PlayMissileSiloImpactSFX(AudioSource? source) => PlayOn(source, "silo_missile_impact_1");

    /// <summary>
    /// Shares the clip and the factor of PlayAttackWarningSFX, but sounds from the given source. It
    /// does not use PlayOn, which has no factor and would play it at the full world volume.
    /// </summary>
    public void PlayMissileSiloWarningSFX(AudioSource? source) =>
        PlaySingleSFX(source, ResourceManager.GetSoundFXResource("ui_attack_warning"), AttackWarningVolume);

    /// <summary>
    /// The name is null when a casino note or tier is out of range, for example note 8. A null clip
    /// is dropped in PlayEffect, so callers need no check.
    /// </summary>
    private void PlayUI(string? name) => PlaySingleUISFX(ResourceManager.GetSoundFXResource(name));

    /// <summary>
    /// Leaves the factor at its default of 1, so the loudness is WorldVolume itself.
    /// </summary>
    private void PlayOn(AudioSource? source, string name) => PlaySingleSFX(source, ResourceManager.GetSoundFXResource(name));
}
