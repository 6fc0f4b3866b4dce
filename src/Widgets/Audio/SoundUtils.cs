/*
 * Maps currencies, units and march intents to the names of their sounds, and converts volumes to
 * decibels for the mixer. The lookups return null where there is no sound, and SoundManager
 * carries that null through to silence, so callers need not ask first. ToggleGameAudio is the one
 * method here that changes anything: it mutes or restores music and the SoundManager.
 */
using static Solvane.GameModel.Data.MarchIntent;
using static Solvane.Widgets.Localization.CurrencyType;

namespace Solvane.Widgets.Audio;

/// <summary>Which sound belongs to what, and the settings of all sound.</summary>
public static class SoundUtils
{
    /// <summary>
    /// The floor of Linear01ToDB: 0.5 gives about -6, 0.00001 would give -100 and is raised to -80,
    /// and 0 is caught beforehand because its logarithm is minus infinity. Keep it equal to Silence
    /// in SoundManager, where ShouldPlayVoiceOverPA compares the mixer's value with that number.
    /// </summary>
    private const float Silence = -80;

    /// <summary>
    /// The second argument of Range is a count, so the names run from 1 to 7.
    /// </summary>
    public static readonly string[] WorldExplosions = [.. Enumerable.Range(1, 7).Select(number => $"ui_combat_explosion_{number}")];

    /// <summary>
    /// Shared by six attack intents; AttackScout has its own lines.
    /// </summary>
    private static readonly MarchLines attack =
        new("vo_march_units_deployed", "vo_march_attack_arrived", "vo_march_attack_returning", "vo_march_attack_complete");

    /// <summary>
    /// The four places are start, arrival, return and completion, and the place decides when a line
    /// is heard, not its name: Delivery says "vo_march_trade_complete" on its way back, and a Rally
    /// starts with "vo_march_rally_arrived". An intent missing here is silent throughout.
    /// </summary>
    private static readonly Dictionary<MarchIntent, MarchLines> marches = new()
    {
        [AttackScout] = new("vo_march_scout_started", null, "vo_march_scout_returning", "vo_march_scout_complete"),
        [AttackMarch] = attack,
        [AttackPlayerRaid] = attack,
        [AttackPlayerDestroy] = attack,
        [AttackPlayerCapture] = attack,
        [AttackNpc] = attack,
        [AttackNpcCapturable] = attack,
        [Assist] = new("vo_march_units_deployed", "vo_march_reinforcements_arrived", null, null),
        [Delivery] = new("vo_march_trade_started", null, "vo_march_trade_complete", null),
        [Gather] = new("vo_march_units_deployed", "vo_march_gather_arrived", "vo_march_gather_returning", "vo_march_gather_complete"),
        [Contest] = new("vo_march_units_deployed", "vo_march_capture_arrived", "vo_march_capture_returning", "vo_march_capture_complete"),
        [Transfer] = new("vo_march_units_deployed", null, null, "vo_march_transfer_complete"),
        [Prisoner] = new(null, null, "vo_hero_returning", "vo_hero_returned"),
        [Build] = new("vo_march_units_deployed", null, null, null),
        [Secure] = new("vo_march_units_deployed", "vo_march_secure_arrived", "vo_march_secure_returning", "vo_march_secure_complete"),
        [JoinRally] = new("vo_march_units_deployed", null, null, null),
        [MarchIntent.Rally] = new("vo_march_rally_arrived", null, "vo_march_rally_returning", "vo_march_rally_complete"),
        [Hunt] = new("vo_march_invader_started", "vo_march_invader_arrived", "vo_march_invader_returning", "vo_hero_returned"),
    };

    /// <summary>
    /// Keys are unit subtypes, values the family that goes into the clip's name. Several subtypes
    /// share a family and so share its lines.
    /// </summary>
    private static readonly Dictionary<string, string> units = new()
    {
        ["light_infantry"] = "troops",
        ["heavy_infantry"] = "troops",
        ["vehicle"] = "vehicles",
        ["air"] = "vehicles",
        ["basic_defense"] = "defences",
        ["advanced_defense"] = "defences",
        ["experimental_defense"] = "defences",
        ["air_defense"] = "defences",
    };

    /// <param name="rawValue">0 to 1.</param>
    public static float Linear01ToDB(float rawValue) => rawValue == 0 ? Silence : Math.Max(Silence, 20 * MathF.Log10(rawValue));

    /// <summary>Switches off everything that can be heard, or goes back to what the player has chosen.</summary>
    public static void ToggleGameAudio(bool enabled)
    {
        // Music is stopped whatever the settings say, but comes back only if the player has it
        // enabled.
        if (!enabled)
            MusicManager.Instance?.Stop();
        else if (StoredSettings.MusicEnabled.Value)
            MusicManager.Instance?.LoadMusic();

        // Without a SoundManager the call has changed the music alone.
        if (SoundManager.instance is not { } sounds)
            return;
        if (enabled)
        {
            // Reads the stored values again, since switching off has set the volumes to 0. The
            // argument counts for a player who never stored a world volume: they get 0.5 here and
            // not the interface volume.
            sounds.ReadSettings(SoundManager.DefaultVolume);
            return;
        }

        // The Volume setter does not reach the mixer and counts only for effects yet to begin, so
        // the group is muted as well to silence those already playing. Voices need no such call:
        // setting VoiceOverVolume to 0 puts their group at -80.
        sounds.OnMuteUIToggle(true);
        sounds.OnMuteWorldToggle(true);
        (sounds.Volume, sounds.WorldVolume, sounds.VoiceOverVolume) = (0, 0, 0);
    }

    public static string? GetUnitStartedSound(UnitType? unitType) => GetUnitSound(unitType, "start");

    public static string? GetUnitCompleteSound(UnitType? unitType) => GetUnitSound(unitType, "complete");

    /// <summary>
    /// Builds the name from the enum member, so Food gives "vo_storage_full_food". Renaming a
    /// member would change the clip that is looked up.
    /// </summary>
    public static string? GetStorageFullVoiceFX(CurrencyType currency) =>
        currency is Tech or Food or Oil or Alloy or Neutronium ? "vo_storage_full_" + currency.ToString().ToLowerInvariant() : null;

    /// <summary>
    /// The five resources share a line, and a currency not listed has none.
    /// </summary>
    public static string? GetCostInsufficientVoiceFX(CurrencyType currency) => currency switch
    {
        Shards => "vo_shards_insufficient",
        CasinoChips => "vo_casino_chips_insufficient",
        Tech or Food or Oil or Alloy or Neutronium => "vo_resources_insufficient",
        CurrencyType.Alliance => "vo_alliance_credits_insufficient",
        _ => null,
    };

    /// <summary>
    /// Notes outside 1 to 7 give null, so a wrong number is silent and does not ask for a clip by a
    /// made-up name.
    /// </summary>
    public static string? GetCasinoNoteSFX(int note) => note is >= 1 and <= 7 ? $"ui_casino_note_{note}" : null;

    public static string? GetCasinoUpSFX(int tier) => tier is >= 1 and <= 3 ? $"ui_casino_up_{tier}" : null;

    /// <summary>
    /// An intent missing from the table and one with no line for this moment both give null. The
    /// three methods below work alike.
    /// </summary>
    public static string? GetMarchStartedSound(MarchIntent intent) => marches.GetValueOrDefault(intent)?.Started;

    public static string? GetMarchArrivedSound(MarchIntent intent) => marches.GetValueOrDefault(intent)?.Arrived;

    public static string? GetMarchReturningSound(MarchIntent intent) => marches.GetValueOrDefault(intent)?.Returning;

    public static string? GetMarchCompleteSound(MarchIntent intent) => marches.GetValueOrDefault(intent)?.Complete;

    /// <summary>
    /// The moment is "start" or "complete" and becomes the end of the name: an "air" unit that is
    /// finished gives "vo_units_vehicles_complete". A null type or an unlisted subtype gives null.
    /// </summary>
    private static string? GetUnitSound(UnitType? unitType, string moment) =>
        unitType != null && units.TryGetValue(unitType.subtype, out string? family) ? $"vo_units_{family}_{moment}" : null;

    /// <summary>What is said at the turns of a march; null is nothing.</summary>
    private sealed record MarchLines(string? Started, string? Arrived, string? Returning, string? Complete);
}
