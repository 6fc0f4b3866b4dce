/*
 * Checks the shipped language files against what the code asks for and against each other. The
 * tests gather faulty keys or lines as queries and hand them to AssertNone, which reports them
 * together in one failure. Read parses one or more files into a single dictionary, and the
 * generated patterns at the end find placeholders, counted nouns and entry lines in the raw text.
 * The test of descriptions goes through the game's loaded language instead, so it has to load and
 * unload that shared state itself.
 */
using System.Text.RegularExpressions;
using Solvane.CheckContent;

namespace Solvane.Game.Tests.Localization;

/// <summary>What the code asks of the language files, and what the files owe each other.</summary>
public partial class LanguageFilesTests
{
    [Fact]
    public void Every_text_that_the_code_names_is_there() => AssertNone(AskedTexts.Faults(Repository.Content));

    [Fact]
    public void Everything_that_the_vocabulary_knows_has_a_name()
    {
        var names = Read("en-US");
        // Each row of the vocabulary becomes a key from its kind and subtype. The check runs one
        // way: a name in the file that no row asks for passes here.
        string[] needed =
        [
            .. StructureTypeConverter.Subtypes.Select(row => LanguageUtils.DocumentNameKey("structure", row.Subtype)),
            .. CurrencyTypeConverter.Subtypes.Select(row => LanguageUtils.DocumentNameKey("currency", row.Subtype)),
            .. UnitVocabulary.Units.Keys.Select(subtype => LanguageUtils.DocumentNameKey("unit", subtype)),
            .. EnumUtils.Items.Select(row => LanguageUtils.DocumentNameKey("item", row.Subtype)),
            .. EnumUtils.Researches.Select(row => LanguageUtils.DocumentNameKey("research", row.Subtype)),
            .. EnumUtils.HeroSkills.Select(row => LanguageUtils.DocumentNameKey("hero_skill", row.Subtype)),
            .. EnumUtils.Titles.Select(row => LanguageUtils.DocumentNameKey("title", row.Subtype)),
            .. EnumUtils.AllianceCaches.Select(row => LanguageUtils.DocumentNameKey("cache", row.Subtype)),
        ];
        AssertNone(needed.Where(key => !names.ContainsKey(key)));
    }

    /// <summary>Windows leave the place of a missing description empty. Items without one are described as what they are.</summary>
    [Fact]
    public void Everything_that_players_build_learn_train_or_compete_in_is_described()
    {
        // GameScene answers from the language that is loaded, so this has to come before the first
        // description is asked for.
        ShippedTexts.Load("en-US");
        var described = new List<(string Subtype, string? Text)>();
        foreach (var (structure, subtype) in StructureTypeConverter.Subtypes)
        {
            // The two outposts are exempt from both the short and the long description.
            if (structure is StructureType.StrategicOutpost or StructureType.HarvestOutpost)
                continue;
            described.Add((subtype, GameScene.GetStructureDescription(structure)));
            described.Add((subtype, GameScene.GetStructureLongDescription(structure)));
        }

        // AddRange runs these queries at once, while English is loaded. Left as lazy queries, they
        // would look up their texts only after the unload below.
        described.AddRange(EnumUtils.Researches.Select(row => (row.Subtype, GameScene.GetResearchDescription(row.Value))));
        described.AddRange(EnumUtils.HeroSkills.Select(row => (row.Subtype, GameScene.GetHeroDescription(row.Value))));
        described.AddRange(EnumUtils.Titles.Select(row => (row.Subtype, GameScene.GetTitleDescription(row.Value))));
        // These values have no subtype, so the name of the enum value stands in the failure
        // message instead.
        described.AddRange(Enum.GetValues<ChallengeType>().Select(one => ($"{one}", ChallengeDescriptions.Instance.GetChallengeType(one))));
        described.AddRange(UnitVocabulary.Units.Select(row => (row.Key, GameScene.GetUnitDescription(row.Value.Kind))));

        // Unloading before the assertion keeps a missing description from leaving English loaded
        // for the tests that follow.
        ShippedTexts.Unload();

        // A structure that lacks both its descriptions is listed twice.
        AssertNone(described.Where(one => string.IsNullOrEmpty(one.Text)).Select(one => one.Subtype));
    }

    [Fact]
    public void Files_hold_each_key_once_and_only_texts_that_can_be_filled()
    {
        // Records what is logged while the files are read, so that a complaint which throws
        // nothing still fails the test at the end.
        using var log = new LogRecorder();
        foreach (var path in Directory.EnumerateFiles(Path.Combine(Repository.Content, "languages"), "*.json"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            var texts = Read(name);
            // A dictionary holds a repeated key once, so the raw lines are counted as well: a key
            // written twice gives two lines but one entry. This needs every entry to start on its
            // own line.
            Assert.Equal(EntryLine().Count(File.ReadAllText(path)), texts.Count);
            foreach (var (key, text) in texts)
            {
                Assert.True(LanguageUtils.ValidateLanguageEntry(key, validatePrefix: true), $"{name}: {key} is no key");
                Assert.False(string.IsNullOrWhiteSpace(text), $"{name}: {key} is empty");
                // Five arguments are the most a text may use: "{4}" can be filled, while "{5}" or
                // a single open brace makes string.Format throw.
                Assert.True(Record.Exception(() => string.Format(text, "0", "1", "2", "3", "4")) == null,
                    $"{name}: {key} cannot be filled");
            }
        }

        AssertNone(log.TakeLines());
    }

    [Fact]
    public void Every_language_has_every_text_and_no_other_and_marks_what_nothing_shows()
    {
        // Both sequences are compared in order, so a language that is only in the list or only in
        // the folder fails. English is taken out because it is the source and no translation.
        Assert.Equal(UILanguageUtils.DefaultLanguages.Except(["en-US"]).Order(), TextFiles.Translations(Repository.Content));
        AssertNone(TextFiles.Faults(Repository.Content));
        AssertNone(new TextMarks(Repository.Content).Faults());
    }

    /// <summary>"1 marches" would follow from "{0} marches".</summary>
    [Fact]
    public void No_noun_has_to_bend_after_a_number() =>
        AssertNone(Read("client_init_en-US", "client_en-US", "en-US").Where(entry => CountedNoun().IsMatch(entry.Value))
            .Select(entry => $"{entry.Key}: {entry.Value}"));

    /// <summary>A line must not begin with them.</summary>
    [Fact]
    public void French_marks_stay_with_their_words() =>
        AssertNone(Read("client_init_fr-FR", "client_fr-FR", "fr-FR")
            .Where(entry => entry.Value.Split(' ').Skip(1).Any(word => word is [':' or ';' or '!' or '?' or '»', ..]))
            .Select(entry => $"{entry.Key}: {entry.Value}"));

    /// <summary>
    /// Runs once for each default language and compares its three files with the English ones, key
    /// by key.
    /// </summary>
    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void Translations_leave_room_for_the_same_things(string language)
    {
        foreach (var prefix in new[] { "client_init_", "client_", "" })
        {
            var english = Read(prefix + "en-US");
            var translated = Read(prefix + language);
            // An empty file would have nothing to compare and would pass without this.
            Assert.NotEmpty(translated);
            // Frame sorts the placeholders, so word order is free: "{0} of {1}" and "{1} von {0}"
            // both give "False False {0} {1}". A lost tag, a changed format such as "{0:N0}" for
            // "{0}", or a missing blank at an end differs. Keys that English lacks are passed over
            // here.
            AssertNone(translated.Where(entry => english.TryGetValue(entry.Key, out var text) && Frame(text) != Frame(entry.Value))
                .Select(entry => $"{entry.Key}: {entry.Value}"));
        }
    }

    /// <summary>What the code fills in, and the blanks at either end that part a text from its neighbours.</summary>
    private static string Frame(string text) =>
        $"{text.StartsWith(' ')} {text.EndsWith(' ')} {string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal))}";

    /// <summary>
    /// Takes file names without extension. Entries are not cleared between files, so several names
    /// give one merged dictionary; a test that counts the entries of a file must pass one name
    /// only.
    /// </summary>
    private static Dictionary<string, string> Read(params string[] names)
    {
        var file = new LanguageFile();
        foreach (var name in names)
            file.ParseFast(File.ReadAllText(Path.Combine(Repository.Content, "languages", name + ".json")), clearEntries: false);
        return new(file.Entries);
    }

    private static void AssertNone(IEnumerable<string> faults)
    {
        // Runs the query once, since both the condition and the message need its result.
        var lines = faults.ToArray();
        Assert.True(lines.Length == 0, "\n" + string.Join('\n', lines));
    }

    /// <summary>
    /// Matches numbered placeholders with or without a format, tags in angle brackets, a backslash
    /// followed by n, and a real line break.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}|<[^>]+>|\\n|\n")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Finds a plain placeholder followed by a plural, as in "{0} marches" or "{0} more troops".
    /// "Marches: {0}" passes, because there the noun does not depend on the number. A new plural
    /// noun has to be added to the list to be found.
    /// </summary>
    [GeneratedRegex(
        @"\{\d\} (more )?(alli(es|ance)|battles|caches|chests|commanders|days|dropships|friends|helpers|heroes|hours|invaders|items|marches|minutes"
        + @"|missions|outposts|pacts|points|rallies|resources|seconds|sectors|shards|tiles|times|troops|units|vehicles|VIP points)\b")]
    private static partial Regex CountedNoun();

    /// <summary>
    /// Multiline lets the anchor match at each line, so this counts the lines that open with a
    /// quoted key beginning with a tilde.
    /// </summary>
    [GeneratedRegex("""^\s*"~""", RegexOptions.Multiline)]
    private static partial Regex EntryLine();
}
