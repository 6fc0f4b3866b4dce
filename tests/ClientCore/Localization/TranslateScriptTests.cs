/*
 * Checks that labels and drop-downs show the texts of the current language, found by their keys.
 * Load puts a language file into the global LanguageContext and processes the message queue; Show
 * clones the Box template, whose label has the key "train". A key is looked up with "~gui_" in
 * front, so "train" finds "~gui_train". The tests cover labels made before and after a load,
 * inactive ones, and texts that code has changed.
 */
namespace Solvane.ClientCore.Tests;

public sealed class TranslateScriptTests : IDisposable
{
    private readonly TempFolder content = new();
    private readonly HeadlessHost host;
    private readonly Transform canvas;

    public TranslateScriptTests()
    {
        Directory.CreateDirectory(content.File("templates"));
        File.WriteAllText(content.File("templates/Box.xml"), """<Label key="train">Train</Label>""");
        // Registered before the host starts, so that the key in the template can be turned into a
        // translation.
        TranslateScript.Register();
        host = HeadlessHost.Start(content: content.Path);
        canvas = new SceneObject("Canvas", rect: true).Transform;
    }

    public void Dispose()
    {
        // The language context is shared by the whole process, so texts left in it would leak into
        // the next test.
        LanguageContext.Instance.UnloadLanguages();
        host.Dispose();
        content.Dispose();
    }

    [Fact]
    public void Labels_follow_the_language_from_their_first_moment_on()
    {
        var early = Show();
        Assert.Equal("Train", early.Text);

        // The documents' texts may come first and must not end the wait.
        Load(LanguageFileType.Server, "de-DE");
        Load(LanguageFileType.Client, "de-DE", ("~gui_train", "Ausbilden"));
        var late = Show();
        Assert.Equal("Ausbilden Ausbilden", $"{early.Text} {late.Text}");

        // An inactive label misses the change of language and has to catch up when it becomes
        // active again.
        late.Object.SetActive(false);
        Load(LanguageFileType.Client, "fr-FR", ("~gui_train", "Former"));
        late.Object.SetActive(true);
        Assert.Equal("Former Former", $"{early.Text} {late.Text}");

        // English without an entry brings back the template's own text instead of leaving the
        // French one.
        Load(LanguageFileType.Client, "en-US");
        Assert.Equal("Train Train", $"{early.Text} {late.Text}");
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void What_code_has_written_stays()
    {
        var label = Show();
        // The label no longer shows the text it came with, so a later language must not overwrite
        // it.
        label.Text = "Train 50";
        Load(LanguageFileType.Client, "de-DE", ("~gui_train", "Ausbilden"));
        Assert.Equal("Train 50", label.Text);
    }

    [Fact]
    public void Only_another_language_owes_a_text()
    {
        using var log = new LogRecorder();
        // The template's text is already English, so a missing entry is no loss here; in German
        // the same gap gives one warning.
        Load(LanguageFileType.Client, "en-US");
        Show();
        Assert.Empty(log.TakeLines());

        Load(LanguageFileType.Client, "de-DE");
        Assert.Equal(["warning: Unable to find script language entry for [train]: "], log.TakeLines());
    }

    [Fact]
    public void Drop_downs_translate_their_options_and_what_they_show()
    {
        Load(LanguageFileType.Client, "de-DE", ("~gui_city", "Stadt"), ("~gui_world", "Welt"));
        var item = new SceneObject("Places", canvas);
        // Kept inactive while it is put together, so the script finds options, caption and names
        // complete when it wakes up.
        item.SetActive(false);
        var dropdown = item.Add<Dropdown>();
        dropdown.Options.AddRange([new("City"), new("World")]);
        dropdown.Index = 1;
        dropdown.Caption = new SceneObject("Caption", item.Transform).Add<Label>();
        // Names match the options by position: index 1 is "world", so the caption has to become
        // "Welt".
        item.Add<TranslateScriptDropdown>().TranslateNames = ["city", "world"];
        item.SetActive(true);

        Assert.Equal(["Stadt", "Welt"], dropdown.Options.Select(option => option.Text));
        Assert.Equal("Welt", dropdown.Caption.Text);
    }

    private static void Load(LanguageFileType family, string code, params (string Key, string Text)[] texts)
    {
        var file = new LanguageFile();
        file.SetLanguageCode(code);
        foreach (var (key, text) in texts)
            file.Add(key, text);
        LanguageContext.Instance.SetLanguageFile(file, family);
        // Setting the file only queues the news of it; the labels hear of it when the queue is
        // processed.
        MessageHandler.Instance().ProcessQueue();
    }

    private Label Show() => SceneObject.Clone(Templates.Find("Box")!, canvas).Get<Label>()!;
}
