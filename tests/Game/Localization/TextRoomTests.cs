namespace Solvane.Game.Tests;

public sealed class TextRoomTests : IDisposable
{
    /// <summary>The share of its size to which a text may shrink where a language needs more words.</summary>
    private const float LeastSize = 0.8f;

    private readonly TestGame game;

    public TextRoomTests()
    {
        TranslateScript.Register();
        game = TestGame.With();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("en-US")]
    [InlineData("de-DE")]
    [InlineData("es-ES")]
    [InlineData("fr-FR")]
    [InlineData("ru-RU")]
    public void Fixed_texts_fit_their_places_in_every_language(string language)
    {
        ShippedTexts.Load(language);

        var cramped = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Repository.Content, "templates"), "*.xml", SearchOption.AllDirectories))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            string text = File.ReadAllText(file);
            // A part gets its size from what includes it, and is looked at there.
            if (!text.Contains(" key=") || text.Contains(" part=\"true\"") || Templates.Find(name) is not { } template)
                continue;
            SceneObject shown = SceneObject.Clone(template, CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
            Wake(shown.Transform);
            game.Step(2);
            var texts = new List<TranslateScript>();
            shown.GetAll(texts, inactive: true);
            Assert.NotEmpty(texts);
            cramped.AddRange(texts.Select(one => one.Object.Get<Label>()!).Where(IsCramped).Select(one => $"{name}: {one.Text}"));
            SceneObject.Destroy(shown);
        }

        Assert.Empty(cramped);
    }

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
