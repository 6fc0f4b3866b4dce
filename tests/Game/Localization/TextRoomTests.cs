/*
 * Measures whether the shipped texts fit the labels that show them. One test clones the window
 * templates with fixed texts, wakes everything in them and measures each translated label; the
 * other writes names from the language files into one small slot. Both collect all cramped texts
 * before asserting, so that one run shows every place to mend. The constructor registers the
 * translating script before it starts the game, since the first test finds its labels through that
 * script.
 */
namespace Solvane.Game.Tests.Localization;

public sealed class TextRoomTests : IDisposable
{
    /// <summary>The share of its size to which a text may shrink where a language needs more words.</summary>
    private const float LeastSize = 0.8f;

    /// <summary>The same for names, which may take three lines.</summary>
    private const float LeastNameSize = 2f / 3;

    private readonly TestGame game;

    public TextRoomTests()
    {
        TranslateScript.Register();
        game = TestGame.With();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void Fixed_texts_fit_their_places_in_every_language(string language)
    {
        // The language has to be chosen before a template is cloned, so that its labels are filled
        // from it.
        ShippedTexts.Load(language);

        var cramped = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Repository.Content, "templates"), "*.xml",
            SearchOption.AllDirectories))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            string text = File.ReadAllText(file);
            // A part gets its size from what includes it, and is looked at there.
            if (!text.Contains(" key=") || text.Contains(" part=\"true\"") || Templates.Find(name) is not { } template)
                continue;
            SceneObject shown = SceneObject.Clone(template, CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
            // Panels that start hidden are woken too, or their texts would be measured without
            // having been laid out.
            Wake(shown.Transform);
            game.Step(2);
            var texts = new List<TranslateScript>();
            shown.GetAll(texts, inactive: true);
            // The file mentions a key, so finding no script means that the search has failed, not
            // that all texts fit.
            Assert.NotEmpty(texts);
            cramped.AddRange(texts.Select(one => one.Object.Get<Label>()!).Where(IsCramped).Select(one => $"{name}: {one.Text}"));
            SceneObject.Destroy(shown);
        }

        Assert.Empty(cramped);
    }

    /// <summary>Names come from the documents: no window shows them all by itself.</summary>
    [Theory]
    [InlineData("ResearchButton", "nameText", "~research_")]
    [InlineData("HeroSkillButton", "nameText", "~hero_skill_")]
    [InlineData("GearMaterialSlot", "componentName", "~item_crafting_")]
    public void Names_can_be_read_in_the_smallest_place_that_shows_them(string template, string place, string names)
    {
        SceneObject shown = SceneObject.Clone(Templates.Find(template)!,
            CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
        game.Step(2);
        var labels = new List<Label>();
        shown.GetAll(labels);
        // Single also fails when the template has no label of this name or more than one.
        Label label = labels.Single(one => one.Object.Name == place);

        var cramped = new List<string>();
        // The pattern takes names such as "de-DE.json" and leaves out those with a "client_"
        // prefix.
        foreach (string path in Directory.EnumerateFiles(Path.Combine(Repository.Content, "languages"), "??-??.json"))
        {
            var file = new LanguageFile();
            file.ParseFast(File.ReadAllText(path), clearEntries: true);
            foreach ((string key, string name) in file.Entries.Where(entry => entry.Key.StartsWith(names, StringComparison.Ordinal)))
            {
                label.Text = name;
                // A label of size 24 may shrink to 16. The same label serves for all names, so its
                // size is read right after each text is set.
                if (label.FittedSize < LeastNameSize * label.FontSize)
                    cramped.Add($"{Path.GetFileName(path)} {key}: {name}");
            }
        }

        Assert.Empty(cramped);
    }

    /// <summary>
    /// A label that shrinks to fit is judged by its size: 20 may become 16, not 15. Others keep
    /// their size and are judged by the room they need; width counts only without wrapping, since a
    /// wrapped text grows in height instead.
    /// </summary>
    private static bool IsCramped(Label label)
    {
        if (label.BestFit)
            return label.FittedSize < LeastSize * label.FontSize;
        Vector2 room = label.UIRect!.Rect.Size;
        return label.PreferredHeight > room.Y || (!label.Wrap && label.PreferredWidth > room.X);
    }

    private static void Wake(Transform one)
    {
        one.Object.SetActive(true);
        foreach (Transform child in one.Children)
            Wake(child);
    }
}
