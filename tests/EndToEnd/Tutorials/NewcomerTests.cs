namespace Solvane.Tests.EndToEnd;

/// <summary>Whoever has just begun has no alliance, no place in the world, few buildings, and has bought nothing.</summary>
public sealed class NewcomerTests
{
    /// <summary>Each turns while the city looks for its place in the world.</summary>
    private static readonly string[] spinners = ["worldCitySpinner", "allianceCitySpinner", "rankingCitySpinner"];

    /// <summary>Whatever it is: a window, another view, or a word.</summary>
    [Fact]
    public async Task Every_button_and_key_of_the_city_answers()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Run(1);
        // The HUD comes in, and what waits for a click may lie over it for a moment.
        game.Until(() => FindButtons().Count() > 20);
        var faults = new List<string>();
        int buttons = 0;
        foreach (Button button in FindButtons().ToArray())
        {
            // What one of them has changed may have taken another one away, or a window that came late may cover it.
            for (int second = 0; second < 5 && Reach(button) == null && !button.IsGone(); second++)
            {
                ActivityManager.Close(false);
                game.Run(1);
            }

            if (Reach(button) is not { } place)
                continue;
            buttons++;
            Try(button.Object.Path, () => game.Click(place));
        }

        foreach (KeybindType action in Enum.GetValues<KeybindType>()
            .Where(one => one.ToString().StartsWith("Open", StringComparison.Ordinal)))
            Try(action.ToString(), () => game.Press(KeybindDefault.Get(action).KeyBind.GetKeyCode()));

        Assert.True(buttons > 20, $"Only {buttons} buttons were found.");
        Assert.Equal([], faults);
        Assert.Empty(game.Errors);

        void Try(string name, Action use)
        {
            // One notice waits for the other.
            game.Until(() => !IsTelling(), frame: 0.25f);
            (HashSet<string> before, HudState view) = ([.. ReadTexts()], HudStateManager.GetHudState());
            use();
            game.Run(0.5f);
            game.Settle();
            game.Until(() => !spinners.Any(game.IsShown));
            game.Run(0.5f);
            if (!ActivityManager.HasActivity() && HudStateManager.GetHudState() == view && before.IsSupersetOf(ReadTexts()))
                faults.Add(name);
            HudStateManager.Get()!.SetState(HudState.PlayerBase, animate: false);
            HudStateManager.Get()!.PutAside();
            game.Run(0.5f);
        }
    }

    [Fact]
    public async Task The_first_way_to_a_field_finds_the_city_its_place()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Run(1);
        MissionUtils.FindTrialHelp(Player.GetCurrentPlayer()!.dailyTrials.Find(one => one.Source == TrialSource.GatherCurrency)!)!();
        game.Until(() => WorldSelectionController.GetSelectionController()?.selection.GetSelection() != null);
        Assert.Equal(HudState.WorldMap, HudStateManager.GetHudState());
        Assert.Empty(game.Errors);
    }

    /// <summary>Without their numbers: clocks go on by themselves.</summary>
    private static IEnumerable<string> ReadTexts() =>
        FindAll<Label>().Select(one => string.Concat(one.Text.Where(letter => !char.IsDigit(letter))));

    private static bool IsTelling() =>
        ToastAreaPanel.GetPanel() is { } area && FindAll<Label>().Exists(one => one.Transform.IsWithin(area.Transform));

    private static List<T> FindAll<T>()
        where T : Component
    {
        List<T> all = [];
        foreach (SceneObject root in Scenes.All.SelectMany(one => one.Roots).ToArray())
            root.GetAll(all);
        return all.FindAll(one => one.IsActiveAndEnabled);
    }

    private static IEnumerable<Button> FindButtons() => FindAll<Button>().Where(one => one.IsInteractable && Reach(one) != null);

    private static Vector2? Reach(Button button) => button.IsGone() ? null : Acting.FindPlace(button.Object);
}
