/*
 * Gives each happening its spoken line. Say puts a line in voiceQueue, from which VoiceRoutine
 * speaks one after another while no battle is shown; SayNow goes past the queue and is heard at
 * once. Lines about full stores are first gathered in storageFullVoiceQueue by
 * AddStorageFullVoiceFX and moved to voiceQueue by PlayStorageFullVoiceFX. Both queues are emptied
 * when the game resumes from a pause, so a waiting line may never be spoken.
 */
namespace Solvane.Widgets.Audio;

/// <content>The spoken lines by what happens.</content>
public sealed partial class SoundManager
{
    /// <summary>
    /// Up to three full stores are named one by one. Five currencies have such a line, so four or
    /// five full stores get the common one.
    /// </summary>
    private const int MostStorageLines = 3;

    public void PlayHeroLevelUpVoiceFX() => Say("vo_hero_levelup");

    public void PlayVIPLevelUpVoiceFX() => Say("vo_vip_levelup");

    public void PlayUnitsHealingStartVoiceFX() => Say("vo_units_healing_start");

    public void PlayUnitsHealingCompleteVoiceFX() => Say("vo_units_healing_complete");

    public void PlayBuildingStartVoiceFX() => Say("vo_buildings_start");

    public void PlayBuildingCompleteVoiceFX() => Say("vo_buildings_complete");

    public void PlayBuildingFacilityAdvancedVoiceFX() => Say("vo_buildings_facility_upgraded");

    public void PlayBuildingOutpostConstructedVoiceFX() => Say("vo_buildings_outpost_constructed");

    public void PlayBuildingOutpostDeployedVoiceFX() => Say("vo_buildings_outpost_deployed");

    public void PlayBuildingOutpostUpgradedVoiceFX() => Say("vo_buildings_outpost_upgraded");

    public void PlayDroneReadyVoiceFX() => Say("vo_drone_ready");

    public void PlayDroneReturningVoiceFX() => Say("vo_drone_returning");

    public void PlayDroneDispatchedVoiceFX() => Say("vo_drone_dispatched");

    public void PlayCostInsufficientItemsVoiceFX() => Say("vo_items_insufficient");

    public void PlayResearchStartVoiceFX() => Say("vo_research_start");

    public void PlayResearchCompleteVoiceFX() => Say("vo_research_complete");

    public void PlayResourcesStorageFullVoiceFX() => Say("vo_resources_storage_full");

    public void PlayWelcomeToMurkfellVoiceFX() => Say("vo_welcome_1b");

    public void PlayWelcomeBackVoiceFX() => Say("vo_welcome_2");

    public void PlayPAIncomingUFOVoiceFX() => Say("vo_pa_ufo_detected");

    public void PlayPAFacilityUnderAttackVoiceFX() => Say("vo_pa_facility_under_attack");

    public void PlayPAFriendlyIncomingVoiceFX() => Say("vo_pa_friendly_incoming");

    public void PlayPAEnemyIncomingVoiceFX() => Say("vo_pa_enemy_incoming");

    public void PlayPADeploymentUnderAttackVoiceFX() => Say("vo_pa_deployment_under_attack");

    public void PlayPAOutpostUnderAttackVoiceFX() => Say("vo_pa_outpost_under_attack");

    /// <summary>
    /// Null for a null type or one without a family, and then nothing is queued. A "heavy_infantry"
    /// unit gives "vo_units_troops_start".
    /// </summary>
    public void PlayUnitStartedSound(UnitType? unitType) => Say(SoundUtils.GetUnitStartedSound(unitType));

    public void PlayUnitCompleteSound(UnitType? unitType) => Say(SoundUtils.GetUnitCompleteSound(unitType));

    public void PlayMarchStartedSound(MarchIntent intent) => Say(SoundUtils.GetMarchStartedSound(intent));

    public void PlayMarchArrivedSound(MarchIntent intent) => Say(SoundUtils.GetMarchArrivedSound(intent));

    /// <summary>
    /// Some intents have no line for a moment, such as Assist on its return; the null name ends in
    /// silence.
    /// </summary>
    public void PlayMarchReturningSound(MarchIntent intent) => Say(SoundUtils.GetMarchReturningSound(intent));

    public void PlayMarchCompleteSound(MarchIntent intent) => Say(SoundUtils.GetMarchCompleteSound(intent));

    /// <summary>
    /// Tech, Food, Oil, Alloy and Neutronium share one line, so running short of two of them in a
    /// row does not fill the queue with repeats.
    /// </summary>
    public void PlayCostInsufficientVoiceFX(CurrencyType currency) => Say(SoundUtils.GetCostInsufficientVoiceFX(currency));

    /// <summary>
    /// Has to go past the queue: VoiceRoutine holds its lines back while a battle window is open,
    /// so a queued result could come late.
    /// </summary>
    public void PlayBattleVictoryVoiceFX() => SayNow("vo_battle_victory");

    public void PlayBattleDefeatVoiceFX() => SayNow("vo_battle_defeat");

    public void PlayMissileSiloDetectedVoiceFX() => SayNow("vo_missile_silo_detected");

    public void PlayMissileSiloCapturedVoiceFX() => SayNow("vo_missile_silo_captured");

    public void PlayMissileLaunchDetectedVoiceFX() => SayNow("vo_missile_launch_detected");

    /// <summary>Notes that a store is full, to be spoken with the others by <see cref="PlayStorageFullVoiceFX"/>.</summary>
    /// <returns>The line; null when the currency has none.</returns>
    public AudioClip? AddStorageFullVoiceFX(CurrencyType currency)
    {
        // The name is null for a currency that has no line of its own, such as Shards.
        AudioClip? line = ResourceManager.GetVoiceFXResource(SoundUtils.GetStorageFullVoiceFX(currency));
        if (line != null)
            storageFullVoiceQueue.Add(line);
        return line;
    }

    /// <summary>Speaks of each full store once, or of all of them in one line if they are many.</summary>
    public void PlayStorageFullVoiceFX()
    {
        // Must come before the count, which is meant for different stores. Food, Food, Oil and
        // Alloy are four entries but three stores, so they are still named singly.
        storageFullVoiceQueue.RemoveDuplicates();
        if (storageFullVoiceQueue.Count <= MostStorageLines)
            voiceQueue.AddRange(storageFullVoiceQueue);
        else if (ResourceManager.GetVoiceFXResource("vo_resources_storage_full") is { } all)
            voiceQueue.Add(all);
        // Done in every case, even if the common line could not be loaded; stores left over would
        // count towards the next call.
        storageFullVoiceQueue.Clear();
    }

    /// <summary>
    /// Open to SoundEventListener, which passes some names of its own. PlayVoice drops a null clip
    /// and one that is already waiting.
    /// </summary>
    internal void Say(string? name) => PlayVoice(ResourceManager.GetVoiceFXResource(name));

    /// <summary>
    /// Leaves voiceQueue untouched, so the lines waiting there still get their turn.
    /// </summary>
    private void SayNow(string name) => PlayVoiceImmediate(ResourceManager.GetVoiceFXResource(name));
}
