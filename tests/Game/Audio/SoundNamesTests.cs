/*
 * Gathers the sound names in the game's sources and checks that each loads as an audio clip from
 * the real content. A pattern finds the names written out in full; those put together at run time
 * are got by calling the helpers that build them.
 */
using System.Text.RegularExpressions;
using Solvane.CheckContent;

namespace Solvane.Game.Tests.Audio;

public sealed partial class SoundNamesTests
{
    [Fact]
    public void Every_sound_that_the_game_plays_has_its_file()
    {
        using var host = HeadlessHost.Start(content: Repository.Content);
        // Some texts have names like sounds.
        var texts = TextFiles.Read(Repository.Content, "de-DE").Keys.Select(key => key[(key.IndexOf('_') + 1)..]);
        // Takes out names that equal a text key without its first part: "a_ui_b" counts as "ui_b".
        var named = Repository.WindowSources
            .SelectMany(file => SoundName().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value))
            .Except(texts);
        string?[] composed =
        [
            .. SoundUtils.WorldExplosions,
            .. Enumerable.Range(1, 7).Select(SoundUtils.GetCasinoNoteSFX),
            .. Enumerable.Range(1, 3).Select(SoundUtils.GetCasinoUpSFX),
            .. Enum.GetValues<CurrencyType>().Select(SoundUtils.GetStorageFullVoiceFX),
            .. new[] { "light_infantry", "air", "air_defense" }.Select(subtype => new UnitType("unit_type", subtype))
                .SelectMany(type => new[] { SoundUtils.GetUnitStartedSound(type), SoundUtils.GetUnitCompleteSound(type) }),
        ];

        // Helpers may return null where there is no sound; OfType drops those.
        var all = named.Concat(composed.OfType<string>()).Distinct().ToList();

        // Without this, a pattern that found nothing would let the next check pass.
        Assert.True(all.Count > 130, $"Only {all.Count} names were found.");
        Assert.Equal([], all.Where(name => Resources.Load<AudioClip>(name) == null));
    }

    [GeneratedRegex("\"((?!ui_dummy)(?:ui|vo|music|tower|door|amb|silo)_[a-z0-9_]*[a-z0-9])(?<!_sprites)\"")]
    private static partial Regex SoundName();
}
