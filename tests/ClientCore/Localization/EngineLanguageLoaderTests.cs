/*
 * Checks which language files EngineLanguageLoader reads, in which order, and what it does when
 * they are missing, empty or broken. Write lays out files in a "data" and a "built" folder, which
 * play the remote and the local source. Load sends a request through the shared LanguageContext,
 * runs frames until success or failure is reported, and returns the "~file" text that tells where
 * the result came from. The context lives as long as the test, so texts can build up over several
 * loads.
 */
using static Solvane.GameModel.Localization.ClientLanguageLoadType;
using static Solvane.GameModel.Localization.LanguageFileType;

namespace Solvane.ClientCore.Tests;

public sealed class EngineLanguageLoaderTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly LanguageContext context = new();
    private readonly LogRecorder log = new();

    public void Dispose()
    {
        folder.Delete(recursive: true);
        log.Dispose();
    }

    /// <summary>Each file holds its own path, so the text tells which one was read.</summary>
    [Theory]
    [InlineData(Client, LoadFromRemoteThenLocal,
        "data/de-DE_client data/en-US_client built/client_de-DE built/client_en-US", "data/de-DE_client")]
    [InlineData(Client, LoadFromRemoteThenLocal, "data/en-US_client built/client_de-DE built/client_en-US", "data/en-US_client")]
    [InlineData(Client, LoadFromRemoteThenLocal, "built/client_de-DE built/client_en-US", "built/client_en-US")]
    [InlineData(Client, LoadFromLocalThenRemote, "data/de-DE_client built/client_de-DE", "built/client_de-DE")]
    [InlineData(Client, LoadFromLocalThenRemote, "data/de-DE_client data/en-US_client built/client_en-US", "data/de-DE_client")]
    [InlineData(Client, LoadFromLocalThenRemote, "data/en-US_client built/client_en-US", "data/en-US_client")]
    [InlineData(Client, LoadFromLocalOnly, "data/de-DE_client built/client_en-US", "built/client_en-US")]
    [InlineData(Client, LoadFromRemoteOnly, "built/client_de-DE built/client_en-US", null)]
    [InlineData(ClientInit, LoadFromLocalOnly, "data/client_init_de-DE built/client_init_de-DE", "data/client_init_de-DE")]
    [InlineData(ClientInit, LoadFromLocalOnly, "data/client_init_en-US built/client_init_de-DE", "built/client_init_de-DE")]
    [InlineData(Server, LoadFromLocalOnly, "data/en-US built/de-DE", "data/en-US")]
    [InlineData(Server, LoadFromLocalOnly, "built/de-DE built/en-US", null)]
    public void Files_are_tried_in_order_until_one_has_a_text(
        LanguageFileType family, ClientLanguageLoadType order, string files, string? read)
    {
        // The order in this list has no influence; it only says which files exist.
        foreach (var file in files.Split(' '))
            Write(file, $$"""{ "~file": "{{file}}" }""");

        // Source and language both count. With LoadFromLocalThenRemote, German from "data" beats
        // English from "built", but English from "data" also beats English from "built". Server
        // texts come from "data" alone, so files in "built" give null.
        Assert.Equal(read, Load(family, order, "de-DE"));
    }

    [Fact]
    public void Empty_and_broken_files_are_passed_over()
    {
        // Neither an empty file nor one that is not JSON ends the search, so the request falls
        // through to the English file.
        Write("data/client_init_de-DE", "");
        Write("built/client_init_de-DE", "<html>Not found</html>");
        Write("built/client_init_en-US", """{ "~file": "English", "~first": "1" }""");
        Assert.Equal("English", Load(ClientInit, LoadFromLocalOnly, "de-DE"));

        // Also on top of the first texts, which stay.
        Write("data/de-DE_client", "{}");
        Write("built/client_de-DE", """{ "~second": "2" }""");
        // Without unloading, the client texts build on the initial ones. The German files add only
        // "~second", so "~file" still says "English".
        Assert.Equal("English", Load(Client, LoadFromRemoteThenLocal, "de-DE", allowFallback: false, unload: false));
        Assert.Equal(["~file", "~first", "~second"], context.GetLanguageFileContainer(Client)!.GetLanguageFile()!.Entries.Keys);
    }

    [Fact]
    public void Texts_that_an_older_server_lacks_come_with_the_program()
    {
        Write("data/de-DE_client", """{ "~file": "server" }""");
        Write("built/client_de-DE", """{ "~file": "program", "~new": "program" }""");
        // Both files are used: the server's text wins for a key they share, and the program's file
        // fills in the one that the server lacks.
        Assert.Equal("server", Load(Client, LoadFromRemoteThenLocal, "de-DE"));
        Assert.Equal("program", context.GetLanguageFileContainer(Client)!.Get("~new"));
    }

    [Fact]
    public void A_request_without_a_language_gets_the_default_one()
    {
        Write("data/en-US", """{ "~file": "English" }""");
        Assert.Equal("English", Load(Server, LoadFromLocalOnly, null));
        // The request still succeeds with en-US, but the missing code is logged as an error.
        Assert.Contains("error: Missing context or language code", log.TakeLines());
    }

    private void Write(string name, string text)
    {
        // Names come without their extension and may include a subfolder, which is created if
        // needed.
        var path = Path.Combine(folder.FullName, name + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private string? Load(LanguageFileType family, ClientLanguageLoadType order, string? code, bool allowFallback = true, bool unload = true)
    {
        var loader = new EngineLanguageLoader(Path.Combine(folder.FullName, "built"), Path.Combine(folder.FullName, "data"));
        loader.SetClientLanguageLoadType(order);
        context.LanguageLoader = loader;
        // Dropping earlier texts keeps a previous load from answering for this one; a test that
        // wants to build on them passes false.
        if (unload)
            context.UnloadLanguages();

        var ended = false;
        // Handlers from earlier loads stay attached to the context, but they only set their own
        // variable, so they cannot end this wait.
        context.OnLanguageRequestSuccess += (_, _) => ended = true;
        context.OnLanguageRequestFailure += (_, _) => ended = true;
        Assert.True(context.LoadLanguageFileAsync(new(family, new(code), allowFallback)));
        FrameworkHost.FramesUntil(() => ended);
        return context.GetLanguageFileContainer(family)!.GetLanguageFile()?.Get("~file");
    }
}
