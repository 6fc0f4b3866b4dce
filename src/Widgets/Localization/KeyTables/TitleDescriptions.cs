/*
 * Maps each realm title to the language key of its description and resolves that key on request.
 * The table is static, so it is filled once, when the type is initialized, and every instance
 * shares it. It holds keys and no finished texts; Get hands the title to the table, which does the
 * lookup.
 */
using static Solvane.Widgets.Localization.TitleType;

namespace Solvane.Widgets.Localization;

/// <summary>What a realm title grants to its holder, or burdens them with.</summary>
public sealed class TitleDescriptions
{
    /// <summary>
    /// The keys follow one pattern: TheDrillSergeant becomes
    /// "title_the_drill_sergeant_description". A new title needs its own row here, since nothing
    /// derives the key from the enum name.
    /// </summary>
    private static readonly TextKeys<TitleType> descriptions = new()
    {
        { DefenderOfSolvane, "title_defender_of_solvane_description" },
        { TheCommando, "title_the_commando_description" },
        { TheStrategist, "title_the_strategist_description" },
        { TheEconomist, "title_the_economist_description" },
        { TheScientist, "title_the_scientist_description" },
        { TheExterminator, "title_the_exterminator_description" },
        { TheMotivator, "title_the_motivator_description" },
        { TheDrillSergeant, "title_the_drill_sergeant_description" },
        { TheHost, "title_the_host_description" },
        { TheHealer, "title_the_healer_description" },
        { TheTraitor, "title_the_traitor_description" },
        { TheInjured, "title_the_injured_description" },
        { TheSlow, "title_the_slow_description" },
        { TheWasteful, "title_the_wasteful_description" },
        { TheWeak, "title_the_weak_description" },
        { TheSimple, "title_the_simple_description" },
        { TheFeeble, "title_the_feeble_description" },
    };

    /// <summary>
    /// The result may be null, so callers have to cope with a title that yields no text.
    /// </summary>
    public string? Get(TitleType title) => descriptions.Text(title);
}
