namespace Solvane.Tests.EndToEnd;

/// <summary>Somebody who does what the guide says, and nothing else.</summary>
internal static class Guided
{
    private const int MostLooks = 300;
    private const float LookSeconds = 0.4f;

    public static void Enter(RunningGame game)
    {
        game.Until(() => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true);
        game.Run(1);
    }

    /// <summary>Reads a card, or taps where the arrow points.</summary>
    public static string Tap(RunningGame game, List<string> seen)
    {
        for (int looks = 0; !game.IsShown("continueButton") && !game.IsShown("tutorialMaskButton"); looks++)
        {
            GameUI ui = GameUI.Get()!;
            Assert.True(looks < MostLooks, $"""
                Nothing leads on in {ui.tutorialController!.GetCurrentTutorial()}.
                Open: {ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel()}, {(game.IsShown("notificationBox") ? game.Text("notificationBox") : "")}
                {string.Join('\n', [.. seen, .. game.Errors])}
                """);
            game.Run(0.1f);
            game.Settle();
        }

        if (game.IsShown("continueButton"))
        {
            string title = game.Text("titleText");
            game.Click("continueButton");
            return title;
        }

        string text = game.Text("tutorialHint");
        string covered = FindCovered(game);
        for (int looks = 0; covered != "" && looks < 10; looks++)
        {
            game.Run(0.1f);
            covered = FindCovered(game);
        }

        Assert.True(covered == "", covered);
        // Whoever looks first sees that what the arrow pointed at has ended by itself.
        game.Run(LookSeconds);
        Assert.False(game.IsShown("tutorialSelectPlotWorldCanvas") && SlotSelectionPanel.Shown != null,
            "What is offered belongs to another plot than the one to be clicked.");
        // It may also end in the moment of the click, which nothing takes then.
        if (game.IsShown("tutorialMaskButton"))
            game.Click(Elements.Reach(game.Find("tutorialMaskButton")));
        return text;
    }

    /// <summary>The words of the window in front, or of the HUD, that the arrow or the hint covers.</summary>
    private static string FindCovered(RunningGame game)
    {
        GameUI screen = GameUI.Get()!;
        var window = ActivityManager.GetCurrentPanel() as WindowPanel;
        var labels = new List<Label>();
        (window?.Object ?? screen.Object).GetAll(labels);
        foreach (SceneObject part in window?.GetMainHudBGOverlapObjects() ?? [])
            part.GetAll(labels);
        IEnumerable<string> covered =
            from name in new[] { "pointer", "tutorialHint" }
            where game.IsShown(name)
            let sign = screen.UIRect!.Cover((UIRect)game.Find(name).Transform)
            from label in labels
            where label.Text != "" && !label.Transform.IsWithin(screen.tutorialController!.Transform)
            // Between the buttons of a list there is no room for the arrow.
            where name != "pointer" || label.Object.GetInParents<Button>() == null
            where screen.UIRect!.CoverVisible(label.UIRect!, label.Words)?.Overlaps(sign) == true
            select $"{name} covers {label.Object.Name}: {label.Text}";
        return string.Join('\n', covered);
    }
}
