/*
 * Checks how LanguageContext loads, merges, replaces and falls back between language files. A
 * ScriptedLoader answers in place of real files, from a table keyed by file name, and notes which
 * names were asked for. Success and failure come back as events, which the constructor collects as
 * strings. Asynchronous loads are finished through the shared MessageHandler, so tests have to run
 * Frames before they look at the result. Client texts are read through Texts, server texts
 * straight from their container.
 */
using System.Globalization;

namespace Solvane.GameModel.Tests;

public sealed class LanguageContextTests : IDisposable
{
    /// <summary>
    /// Shared by the tests and left unchanged, since a with expression makes a copy with the new
    /// version.
    /// </summary>
    private static readonly LanguageVersionInfo german = new("de-DE", 3);

    private readonly LanguageContext context = new();
    private readonly ScriptedLoader loader = new();
    private readonly List<string> events = [];
    private readonly LogRecorder log = new();

    public LanguageContextTests()
    {
        // The message queue is shared by the whole process. Handling what is left in it first
        // keeps messages of other tests out of this one.
        MessageHandler.Instance().ProcessQueue();
        context.LanguageLoader = loader;
        context.OnLanguageRequestSuccess += (request, _) => events.Add("loaded " + ((LanguageLoadRequest)request!).GetFileType());
        context.OnLanguageRequestFailure += (request, _) => events.Add("failed " + ((LanguageLoadRequest)request!).GetFileType());
    }

    public void Dispose() => log.Dispose();

    [Theory]
    [InlineData("ok", "~script_ok")]
    [InlineData("script_ok", "~script_ok")]
    [InlineData("~ok", "~script_ok")]
    [InlineData("~script_ok", "~script_ok")]
    [InlineData("~gui_ok", "~script_gui_ok")]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Keys_are_found_with_and_without_marker_and_prefix(string? key, string? stored) =>
        Assert.Equal(stored, LanguageContext.ConvertLanguageKey(key, LanguageUtils.ScriptLanguagePrefix));

    [Fact]
    public void Client_texts_come_on_top_of_the_first_ones_and_a_newer_file_replaces_both()
    {
        loader.Texts["client_init_de-DE"] = """{ "~script_quit": "Ende", "~script_ok": "Gut" }""";
        loader.Texts["client_de-DE"] = """{ "~script_ok": "Okay", "~script_city": "Stadt" }""";

        Assert.True(context.LoadLanguageFile(new(LanguageFileType.ClientInit, german, true)));
        Assert.True(context.HasInitLanguageLoaded());
        Load(LanguageFileType.Client, german with { version = 4 });

        Assert.True(context.HasClientLanguageLoaded());
        // The client container holds the texts of both files. Where both have a key, the later
        // file wins, and the duplicate is logged.
        Assert.Equal("Ende Gut Stadt", Texts("quit", "ok", "city"));
        Assert.Contains("warning: Duplicate language entry: ~script_ok", log.TakeLines());

        loader.Texts["client_de-DE"] = """{ "~script_ok": "Jawohl" }""";
        Load(LanguageFileType.Client, german with { version = 5 });
        // The newer file has no city, and still Stadt remains: entries are replaced one by one,
        // not the table as a whole.
        Assert.Equal("Ende Jawohl Stadt", Texts("quit", "ok", "city"));
        Assert.Equal(["loaded ClientInit", "loaded Client", "loaded Client"], events);
    }

    [Fact]
    public void Another_language_from_the_start_leaves_no_text_of_the_first()
    {
        loader.Texts["client_init_de-DE"] = """{ "~script_quit": "Ende" }""";
        loader.Texts["client_de-DE"] = """{ "~script_city": "Stadt" }""";
        loader.Texts["client_init_fr-FR"] = """{ "~script_quit": "Fin" }""";
        context.LoadLanguageFile(new(LanguageFileType.ClientInit, german, true));
        Load(LanguageFileType.Client, german);

        context.LoadLanguageFile(new(LanguageFileType.ClientInit, new("fr-FR"), true));

        // Loading the first texts in another language clears the client container. The missing
        // city adds nothing to the joined string, which leaves the space at its end.
        Assert.Equal("Fin ", Texts("quit", "city"));
    }

    [Fact]
    public void A_language_is_changed_as_a_whole_or_not_at_all()
    {
        // ChangeLanguage also sets the current culture, as the number format below shows, so the
        // old one is kept to be put back.
        var before = CultureInfo.CurrentCulture;
        foreach (var (code, word) in new[] { ("en-US", "City"), ("de-DE", "Stadt"), ("fr-FR", "Ville") })
        {
            loader.Texts["client_init_" + code] = $$"""{ "~script_init": "{{word}}" }""";
            loader.Texts["client_" + code] = $$"""{ "~script_city": "{{word}}" }""";
            loader.Texts[code] = $$"""{ "~city": "{{word}}" }""";
        }

        Assert.True(context.ChangeLanguage(new("en-US")));
        Assert.True(context.ChangeLanguage(german));
        // The bare code is the name of the server file. With one of three files missing, the two
        // French client files must not be used either, and the change does not fall back to
        // English although that file is there.
        loader.Texts.Remove("fr-FR");
        Assert.False(context.ChangeLanguage(new("fr-FR")));

        Assert.Equal("Stadt Stadt", Texts("init", "city"));
        Assert.Equal("Stadt", context.GetLanguageFileContainer(LanguageFileType.Server)!.Get("~city"));
        Assert.Equal("1.234,5", 1234.5.ToString("n1", CultureInfo.CurrentCulture));
        CultureInfo.CurrentCulture = before;
    }

    [Fact]
    public void A_missing_language_falls_back_once_and_counts_as_the_one_asked_for()
    {
        loader.Texts["en-US"] = """{ "~unit": "Unit" }""";

        Load(LanguageFileType.Server, german);
        Load(LanguageFileType.Server, german);
        Assert.Equal(["loaded Server", "loaded Server"], events);
        // The second load asks for no file. The English texts are remembered as the answer to
        // German version 3, so the missing file is not looked for again, yet success is still
        // reported.
        Assert.Equal(["de-DE", "en-US"], loader.Asked);

        loader.Texts.Clear();
        Load(LanguageFileType.Server, new("fr-FR"));
        Assert.Equal("failed Server", events[^1]);
        // When the fallback is missing too, the load fails and the texts already there stay in
        // use.
        Assert.Equal("Unit", context.GetLanguageFileContainer(LanguageFileType.Server)!.Get("~unit"));
        Assert.Contains("warning: Unable to load language file: en-US - Server", log.TakeLines());
    }

    [Fact]
    public void A_replaced_request_leaves_no_trace_when_it_ends_late()
    {
        loader.Texts["de-DE"] = """{ "~unit": "Einheit" }""";
        loader.Texts["fr-FR"] = """{ "~unit": "Unité" }""";
        loader.Waits = true;
        context.LoadLanguageFileAsync(new(LanguageFileType.Server, german, true));
        context.LoadLanguageFileAsync(new(LanguageFileType.Server, new("fr-FR"), true));

        // The newer request ends first. When the older one ends after it, its German text is
        // dropped and no event is raised, so the list holds one entry.
        loader.Finish(1);
        Frames();
        loader.Finish(0);
        Frames();

        Assert.Equal("Unité", context.GetLanguageFileContainer(LanguageFileType.Server)!.Get("~unit"));
        Assert.Equal(["loaded Server"], events);
    }

    [Fact]
    public void A_code_that_is_none_never_gets_into_a_file_name()
    {
        loader.Texts["en-US"] = """{ "~unit": "Unit" }""";
        Load(LanguageFileType.Server, new("../../config"));
        // The malformed code is not even tried as a name. The context goes straight to the
        // fallback.
        Assert.Equal(["en-US"], loader.Asked);
    }

    private static void Frames()
    {
        // Several passes are made so that messages queued while others are handled get their turn
        // as well.
        for (var frame = 0; frame < 5; frame++)
            MessageHandler.Instance().ProcessQueue();
    }

    private void Load(LanguageFileType family, LanguageVersionInfo version)
    {
        // True means only that the load was started. Whether it worked is told by the events, and
        // a load that fails later passes this check too.
        Assert.True(context.LoadLanguageFileAsync(new(family, version, true)));
        Frames();
    }

    private string Texts(params string[] keys) =>
        string.Join(' ', keys.Select(key => context.GetLanguageFileContainer(LanguageFileType.Client)!.Get("~script_" + key)));

    /// <summary>Answers from a table by file name, at once or when told.</summary>
    private sealed class ScriptedLoader : ILanguageLoader
    {
        private readonly List<LanguageLoadRequest> requests = [];

        public Dictionary<string, string> Texts { get; } = [];

        public List<string> Asked { get; } = [];

        public bool Waits { get; set; }

        public void LoadLanguage(LanguageLoadRequest request)
        {
            var name = request.GetFileName(request.GetVersionInformation());
            Asked.Add(name);
            // A missing text and one that cannot be parsed end the same way. On success ParseFile
            // is all that is called, so it has to complete the request itself.
            if (!Texts.TryGetValue(name, out var text) || !request.ParseFile(text))
                request.SetState(LanguageFileState.Failed);
        }

        public void LoadLanguageAsync(LanguageLoadRequest request)
        {
            // Each request is kept, even when it is answered at once, so the index for Finish
            // counts all asynchronous loads in the order they were made.
            requests.Add(request);
            if (!Waits)
                LoadLanguage(request);
        }

        public void Finish(int index) => LoadLanguage(requests[index]);
    }
}
