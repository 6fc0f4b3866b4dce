/*
 * Plays a game through changes of its language and checks the texts that come of it: on the
 * screen, in the language tables, in the config, and in news, prices and the chat. Each test
 * starts a game of its own, calls LanguageSwitch.To or sets the config by hand, and then lets the
 * game run until a callback, a scene or a text tells that the change is through. The first test
 * reads the same screens twice with Look, after a switch and after a restart, and wants equal
 * arrays. Look gathers the labels place by place, puts "#" for numbers and checks that none has
 * shrunk too far.
 */
using System.Text.RegularExpressions;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

public sealed partial class LanguageTests
{
    /// <summary>The share of its size to which a text may shrink where a language needs more words.</summary>
    private const float LeastSize = 0.7f;

    /// <summary>
    /// Look presses these in this order and leaves out those that are not on the screen. Where is
    /// lazy, so each is looked for only after the window of the one before has been closed.
    /// </summary>
    private static readonly string[] windowButtons = ["Upgrade", "Information", "Speedup"];

    /// <summary>
    /// Each code comes with the name the headquarters must bear in it. English stands last, so that
    /// it too has to replace another language and is not just the one the game began in.
    /// </summary>
    private static readonly (string Code, string Headquarters)[] languages =
    [
        ("de-DE", "Hauptquartier"), ("fr-FR", "Quartier général"), ("es-ES", "Cuartel general"), ("ru-RU", "Штаб"),
        ("en-US", "Headquarters"),
    ];

    /// <summary>
    /// Nothing tells more about a text that was left behind than the same screen of a game that never knew another language.
    /// </summary>
    [Fact]
    public async Task A_running_game_changes_its_language_as_if_it_had_started_in_it()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            Structure headquarters = player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
            long end = TimerManager.GetServerTimeSeconds() + 95_400;
            // The upgrade takes 26 and a half hours, so the headquarters has work under way on the
            // screens that are compared.
            headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, end, 95_400, allowAllianceHelp: true));
        });
        game.Wait(61);
        CoreGameSession session = GameSession.GetCurrentSession()!;
        // The callback is the assertion itself: if this language were answered with success,
        // Assert.False would throw.
        LanguageSwitch.To("it-IT", Assert.False);

        foreach (var (language, headquarters) in languages)
        {
            // Null means no answer yet; the callback makes it true or false, and only then does
            // the wait below end.
            bool? changed = null;
            game.Click("Headquarters0");
            // A window is opened before the switch, so that the change meets texts that are
            // already laid out and not only those made later.
            game.Click("Information");
            LanguageSwitch.To(language, success => changed = success);
            game.Until(() => changed != null);
            Assert.True(changed);
            game.Run(1);
            // The switch must do without a new session. Had the game begun anew here, comparing it
            // with a restarted one would prove nothing.
            Assert.Same(session, GameSession.GetCurrentSession());
            string[] texts = Look(game);
            // The entry is built by Look from the place, the label's name and its text. Without
            // this check, two equal looks in the old language would pass as well.
            Assert.Contains("City buildingNameText: " + headquarters, texts);

            game.Restart();
            // The old session may still be the current one just after the restart, so the wait is
            // for another object, and for its player to be there. It is kept as the one that the
            // next round must not lose.
            game.Until(() => GameSession.GetCurrentSession() is { } begun && begun != session && begun.IsPlayerInitialised());
            session = GameSession.GetCurrentSession()!;
            game.Click("Headquarters0");
            // Order counts in this comparison. It holds because Look sorts the texts of each place
            // and visits the places in the same order.
            Assert.Equal(Look(game), texts);
            Assert.DoesNotContain(texts, text => RawKey().IsMatch(text));
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The device's file of first texts and the server's names are broken; built-in texts and the default language help out.
    /// </summary>
    [Fact]
    public async Task Broken_language_files_keep_nobody_from_playing()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        GameInformation device = GameManager.Instance.GetGameInformationProvider()!;
        GameManager.Instance.ConfigFile!.SetLanguage("de-DE");
        // The language is written to the config by hand instead of being switched, so that the
        // next start is the first to ask for German texts and meets the broken files.
        await GameManager.Instance.ConfigFile.Save(device.GetDataStorePath(ConfigFile.ConfigFileName)!);
        await File.WriteAllTextAsync(device.GetDataStorePath("client_init_de-DE.json")!, "{ broken");
        await File.WriteAllTextAsync(Path.Combine(game.DesignFolder, "../languages/de-DE.json"), "broken");

        game.Restart();
        game.Until(() => GameScene.Get() != null);

        // The first two texts still come in German, although the device's file cannot be read. The
        // name from the server's table comes in English, so each table finds its own way out.
        Assert.Equal("Noch einmal", LanguageContext.GetScriptLanguageEntry("button_retry"));
        Assert.Equal("Ausbauen", LanguageContext.GetScriptLanguageEntry("upgrade_text"));
        Assert.Equal("Barracks", LanguageContext.GetServerLanguageEntry("~structure_barracks"));
    }

    /// <summary>
    /// A change that fails must leave no half of itself behind: the language in the config, the
    /// script texts and the server's names are each checked for the old state.
    /// </summary>
    [Fact]
    public async Task A_language_that_the_server_lacks_changes_nothing()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        // The file goes after the game has loaded and before the switch, so it is the change that
        // fails and not the start.
        File.Delete(Path.Combine(game.DesignFolder, "../languages/fr-FR.json"));

        bool? changed = null;
        LanguageSwitch.To("fr-FR", success => changed = success);
        game.Until(() => changed != null);

        Assert.False(changed);
        Assert.Equal("en-US", GameManager.Instance.ConfigFile!.Language);
        Assert.Equal("Upgrade", LanguageContext.GetScriptLanguageEntry("upgrade_text"));
        Assert.Equal("Barracks", LanguageContext.GetServerLanguageEntry("~structure_barracks"));
    }

    /// <summary>The change must not end while the loading waits for texts, or that would wait for ever.</summary>
    [Fact]
    public async Task A_game_that_loads_anew_while_its_language_changes_comes_back_in_the_new_one()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        bool isAnswered = false;
        // The callback notes any answer, good or bad, so the flag stays false only if no answer
        // has come at all.
        LanguageSwitch.To("de-DE", _ => isAnswered = true);

        GameManager.Instance.RestartGame();
        // The old scene has to go first. Without this wait the next one would be content with the
        // scene that was there before the restart.
        game.Until(() => GameScene.Get() == null);
        game.Until(() => GameScene.Get() != null);
        Assert.False(isAnswered);
        Assert.Equal("Ausbauen", LanguageContext.GetScriptLanguageEntry("upgrade_text"));

        // One more start shows that the language was kept and did not only live on in the change
        // that was under way.
        game.Restart();
        game.Until(() => GameScene.Get() != null);
        Assert.Equal("Ausbauen", LanguageContext.GetScriptLanguageEntry("upgrade_text"));
    }

    /// <summary>No frame runs up to there, so the change cannot have ended.</summary>
    [Fact]
    public async Task Who_changes_their_mind_while_the_language_is_on_its_way_keeps_the_old_one()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        LanguageSwitch.To("de-DE");
        ActivityManager.Show(UIController.Window<SettingsPanel>()!, false);
        UIController.Window<SettingsPanel>()!.OnTabClick(SettingsPanel.SettingsTab.Language);
        // The page already marks the language that is on its way, not the one whose texts are
        // still in use.
        Assert.Equal((true, true), (game.IsShown("waitingNote"), game.Find("de-DE").Get<Toggle>()!.IsOn));

        game.Find("en-US").Get<Toggle>()!.IsOn = true;
        // The other toggle brings up a box with a question, and this presses one of its buttons
        // directly. The note must still stand afterwards, as the change is not over yet.
        game.Find("NotificationBoxButton[2]/button").Get<Button>()!.Click();
        Assert.True(game.IsShown("waitingNote"));
        game.Until(() => !game.IsShown("waitingNote"));
        game.Run(1);
        Assert.Equal(("Upgrade", "en-US"), (LanguageContext.GetText("upgrade_text"), GameManager.Instance.ConfigFile!.Language));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The client's own tables are not enough: news, the price in the store and the language in the
    /// server's record of the player have to follow.
    /// </summary>
    [Fact]
    public async Task The_server_and_the_store_speak_the_new_language_too()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        Player player = Player.GetCurrentPlayer()!;
        string header = player.News![0].Header;

        LanguageSwitch.To("de-DE");
        // Another header is the sign that the news has come anew; the old one was noted before the
        // switch.
        game.Until(() => player.News[0].Header != header);

        Assert.All(player.News, one => Assert.Equal("de-DE", one.Language));
        string? price = null;
        PurchasingManager.Instance.GetPrice(GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("shards_500"), null,
            (text, _, _) => price = text);
        // A German price has a comma and the sign behind a space, as in "4,99 $". In .NET \s takes
        // a no-break space too, which such formats often use.
        Assert.Matches(@"^\d+,99\s\$$", price);
        Assert.Equal("de-DE", game.Server.Change(store => (string)GameWorld.ReadPlayer(store, player.UniqueId)["language"]!));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task The_chat_asks_for_words_in_the_new_language_also_when_its_room_was_changed()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        LanguageSwitch.To("de-DE");
        game.Until(() => LanguageContext.GetText("upgrade_text") == "Ausbauen");
        ChatUtils.Panel!.ExpandChatPanel();
        // The room is changed to another and back after the switch, since each change could bring
        // back a hint in the old language.
        foreach (ChatRoomType room in new[] { ChatRoomType.Message, ChatRoomType.Realm })
        {
            ChatManager.Get()!.SetActiveRoom(room);
            game.Run(0.2f);
        }

        Assert.Equal("Schreib etwas", game.Text("chatPanelExpanded/hintText"));
    }

    /// <summary>What stands on the screen and in the windows of the headquarters and a free plot, without its numbers.</summary>
    private static string[] Look(RunningGame game)
    {
        var texts = new List<string>();
        // Its advice comes and goes with the minutes.
        Engine.Scenes.Active.Find<MissionsHUDRecommendedSlider>()?.Object.SetActive(false);
        Read("City");
        foreach (string button in windowButtons.Where(game.IsShown))
            Open(button);
        // The view is moved before the free plot is pressed. Both looks do the same, so they press
        // it from the same place.
        game.Pull(-200, 300);
        game.Click("Exterior14");
        Open("Build");
        return [.. texts];

        void Open(string button)
        {
            game.Click(button);
            game.Run(1);
            Read(button);
            ActivityManager.Close(false);
            game.Run(1);
        }

        // Adds one sorted block of texts for a place, each as "place name: text". Distinct comes
        // after the numbers are gone, so rows that differ only in a number, such as "Level 3" and
        // "Level 12", count once as "Level #".
        void Read(string place)
        {
            // Else a busy machine shows the sign for a slow link.
            game.Settle();
            var labels = new List<Label>();
            Scenes.Active.FindAll(labels);
            // A text with a font size of 20 may be fitted down to 14, but not to 13.
            Assert.DoesNotContain(labels, label => label.FittedSize < LeastSize * label.FontSize);
            texts.AddRange(labels.Select(label => $"{place} {label.Object.Name}: {Number().Replace(label.Text, "#")}")
                .Distinct().Order(StringComparer.Ordinal));
        }
    }

    /// <summary>
    /// A whole run of digits becomes one sign, so 9 and 10 look alike, and "1:05" becomes "#:#".
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    /// <summary>
    /// Finds a key shown in place of its text: a "~", or small letters joined by an underscore as
    /// in "upgrade_text". It looks only behind the ": ", so the names of labels may have
    /// underscores.
    /// </summary>
    [GeneratedRegex(@": .*(~|\b[a-z]+_[a-z_]+\b)")]
    private static partial Regex RawKey();
}
