/*
 * Writes to support through the windows of the game and checks the ticket and the draft. The first
 * test goes from a chat message over the player card and the report to the letter, then reads the
 * file the local server has written. The second leaves a letter half written, opens another one
 * between, and sends the first while a different window is open.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What players write to the people who help.</summary>
public sealed class SupportTests
{
    [Fact]
    public async Task A_report_from_a_chat_becomes_a_ticket_that_says_who_has_written_what()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        const string reportButton = "unfriendlyRows/" + nameof(PlayerProfileCompactButton) + "/button";
        // The message goes along with the player, since its sender and content have to turn up in
        // the ticket at the end.
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = 1000002 },
            new Message("chat", "chat") { Sender = 1000002, Content = "Give up" });
        game.Until(() => game.IsShown(reportButton));
        game.Run(0.5f);
        game.Click(reportButton);
        game.Run(0.5f);
        // Chosen before the help window covers the report; "bad_language" in the ticket shows that
        // the choice outlived it.
        game.Click("abusiveLanguageToggle");
        // Another window comes between.
        ActivityManager.Show(UIController.Window<HelpPanel>(), false);
        game.Run(0.5f);
        ActivityManager.Back(false);
        game.Run(0.5f);
        game.Click("reportButton");
        game.Run(0.5f);

        // Nothing has been typed yet, so the address is refused and the letter stays open to be
        // filled in.
        game.Click("submitButton");
        game.Run(0.5f);
        Assert.Equal("This does not look like an e-mail address.", game.Text("NotificationBox/messageText"));
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        game.Click("emailInput");
        game.Type(" mira@example.com ");
        game.Click("messageInput");
        game.Type("She does it every day");
        game.Click("submitButton");
        game.Until(() => game.IsShown("NotificationBox"));
        game.Run(0.5f);
        game.Click("NotificationBoxButton/button");
        game.Run(1);
        // Closing the notice also closes the letter and leads back to the card where the report
        // began.
        Assert.Equal((false, true), (game.IsShown("SupportPanel"), game.IsShown("PlayerProfileCompact")));

        string text = await File.ReadAllTextAsync(Path.Combine(game.ServerFolder, "support-tickets.txt"));
        foreach (string part in new[] { "email: mira@example.com", "cat: verbal_abuse",
            "player_report,bad_language", "reported_player_id: 1000002", "reported_message: Give up" })
            Assert.Contains(part, text, StringComparison.Ordinal);
    }

    [Fact]
    public async Task A_letter_stays_until_it_is_sent_and_its_answer_closes_nothing_else()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        Open();
        game.Click("emailInput");
        game.Type("mira@example.com");
        game.Click("messageInput");
        game.Type("My farm is gone");
        Dropdown kind = game.Find("dropdown").Get<Dropdown>()!;
        kind.Index = (int)SupportCategory.BugReport;
        ActivityManager.Close(false);
        // A request with its own tags opens an empty letter; it must neither show the draft nor
        // overwrite it.
        SupportUtils.SendSupportRequest(["player_report"], new Dictionary<string, string> { ["reported_player_id"] = "7" });
        Assert.Equal("", Written());
        ActivityManager.Close(false);
        Open();
        Assert.Equal(("My farm is gone", (int)SupportCategory.BugReport), (Written(), kind.Index));

        // No time passes between sending and closing, so the answer finds the hero window open and
        // must leave it there.
        game.Click("submitButton");
        ActivityManager.Close(false);
        ActivityManager.NewActivity(UIController.Window<HeroPanel>()!, false);
        game.Until(() => game.IsShown("NotificationBox"));
        game.Run(0.5f);
        Assert.Equal("Your message has been saved, Commander.", game.Text("NotificationBox/messageText"));
        game.Click("NotificationBoxButton/button");
        game.Run(1);
        Assert.True(game.IsShown("HeroPanel"));
        Open();
        // Once sent, the draft is gone: no text, and the dropdown back at its first entry.
        Assert.Equal(("", 0), (Written(), kind.Index));

        // Init comes before the window is shown, as it does each time the tests open a plain
        // letter, and half a second lets it settle.
        void Open()
        {
            SupportPanel letter = UIController.Window<SupportPanel>()!;
            letter.Init();
            ActivityManager.NewActivity(letter, false);
            game.Run(0.5f);
        }

        string Written() => game.Find("messageInput").Get<InputField>()!.Text;
    }
}
