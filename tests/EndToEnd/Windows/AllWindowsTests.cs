/*
 * Opens each window that WindowPreview names, in every default language, looks it over at several
 * screen sizes and closes it again, all in one running game. The test switches the language and
 * keeps the texts of earlier ones, and Review handles a single window. Faults are keyed by their
 * text and added with TryAdd, so one that comes back in other languages or sizes is told once,
 * with the first place it was met.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class AllWindowsTests
{
    /// <summary>
    /// The first is also the size to which Review returns before it tries to close a window, so the
    /// order matters.
    /// </summary>
    private static readonly (int Width, int Height)[] screens = [(1920, 1080), (1366, 768), (3440, 1440), (900, 1200)];

    /// <summary>Every window there is, without a line of test for a new one. All faults are told at once.</summary>
    [Fact]
    public async Task Windows_open_close_and_can_be_read_in_every_language_and_on_every_screen()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        var faults = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var former = new HashSet<string>(StringComparer.Ordinal);
        // English comes first, so that what of it is left in others is found.
        foreach (string language in UILanguageUtils.DefaultLanguages.OrderBy(one => one != "en-US"))
        {
            // Stays null until the switch has answered, so that waiting, failure and success can
            // be told apart.
            bool? isChanged = null;
            LanguageSwitch.To(language, changed => isChanged = changed);
            game.Until(() => isChanged != null);
            Assert.True(isChanged);
            string[] texts = [.. ReadTexts(language)];
            // Words that both languages share are no fault. If "OK" stands in English and in the
            // present language, it is taken out here and put back by UnionWith after the windows,
            // so that it counts again for the next language.
            former.ExceptWith(texts);
            foreach (string name in WindowPreview.Names)
                Review(game, name, language, former, faults);
            former.UnionWith(texts);
        }

        Assert.True(faults.Count == 0,
            $"{faults.Count} faults\n" + string.Join('\n', faults.Select(fault => $"{fault.Key} ({fault.Value})")));
    }

    private static void Review(
        RunningGame game, string name, string language, HashSet<string> former, SortedDictionary<string, string> faults)
    {
        // Errors pile up over the whole run; those beyond this number belong to this window.
        int known = game.Errors.Count;
        if (WindowPreview.Show(name) is { } problem)
        {
            faults.TryAdd($"{name}: {problem}", language);
            return;
        }

        // Until what it asks the server for is there.
        game.Run(0.2f);
        IPanel? window = ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel();
        if (window is Component { IsDestroyed: false } shown)
        {
            var labels = new List<Label>();
            // For these windows the list stays empty, which leaves out the check of the language
            // but not that of the screens.
            if (!name.Contains("Debug", StringComparison.Ordinal) && name != nameof(TutorialDialoguePanel))
                shown.Object.GetAll(labels);
            // Only a label whose whole text equals an entry of an earlier language is caught. The
            // player's name is the same in all of them.
            foreach (Label label in labels.Where(one => former.Contains(one.Text) && one.Text != Player.GetCurrentPlayer()!.Name))
                faults.TryAdd($"{name}: {label.Object.Name} speaks another language: {label.Text}", language);
            foreach ((int width, int height) in screens)
            {
                game.ResizeScreen(width, height);
                foreach (string fault in WindowReview.Find(shown.Object))
                    faults.TryAdd(fault, $"{language}, {width} x {height}");
            }

            game.ResizeScreen(screens[0].Width, screens[0].Height);
            // The first of these leads back to the first of several windows, the other is made anew each time.
            bool hasCross = name is not (nameof(AllianceRanksInfoPanel) or nameof(RealmDebugPanel));
            // The cross is tried in English and Escape in the other languages, so both ways are
            // tested without opening the window twice.
            string? cross = language == "en-US" && hasCross ? $"{shown.Object.Name}/closeButton" : null;
            if (!window.PreventManualClose && !Closes(game, window, cross))
                faults.TryAdd($"{name}: does not close", language);
            // Asked after the closing, so a window has to outlive it and be found again as the
            // same object.
            if (window is not AbstractNotificationBox && WindowPreview.Find(name) != window)
                faults.TryAdd($"{name}: opens a second time as another copy", language);
        }
        else
        {
            faults.TryAdd($"{name}: closes by itself", language);
        }

        ActivityManager.Close(false);
        // Lets errors that come with the closing arrive before they are counted.
        game.Run(0.1f);
        foreach (string error in game.Errors.Skip(known))
            faults.TryAdd($"{name}: {error.Split('\n')[0]}", language);
    }

    /// <summary>All that the game may say, but for the words of other players.</summary>
    private static IEnumerable<string> ReadTexts(string language)
    {
        var file = new LanguageFile();
        // The second file is added to the first, as the entries are not cleared in between.
        foreach (string prefix in new[] { "client_", "" })
            file.ParseFast(File.ReadAllText(Path.Combine(Repository.Content, "languages", $"{prefix}{language}.json")),
                clearEntries: false);
        return file.Entries.Where(entry => !entry.Key.StartsWith("~neighbours_", StringComparison.Ordinal)).Select(entry => entry.Value);
    }

    /// <summary>With a click on the cross, if there is one, else with Escape.</summary>
    private static bool Closes(RunningGame game, IPanel window, string? cross)
    {
        if (cross != null && game.IsShown(cross))
            game.Click(cross);
        else
            game.Press(KeyCode.Escape);
        // Nothing else may be left open either, so a window that only uncovers another has not
        // closed.
        return !ActivityManager.IsCurrentPanelActive(window) && !ActivityManager.HasActivity();
    }
}
