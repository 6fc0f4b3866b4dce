/*
 * Resizes the screen while something is open and checks that it ends up where it belongs. For
 * windows, Open shows one by its class name and FindControls maps the path of each control to its
 * place in pixels; the places after resizing are compared with those of the same window opened at
 * that size. For the guide, its pointer has to stay within the UI when a wide screen becomes a
 * narrow one.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class ResizingTests
{
    /// <summary>They all lay out something by themselves, or lift a part of the HUD.</summary>
    private static readonly string[] windows =
        [nameof(DailyRewardGuidePanel), nameof(HeroArmoryPanel), nameof(InventoryPanel),
            nameof(NewsPanel), nameof(ResearchPanel), nameof(ShopPanel)];

    /// <summary>
    /// One size is much wider than 1920 by 1080 and the other is higher than wide, so the layout
    /// has to give way in both directions.
    /// </summary>
    [Theory]
    [InlineData(3440, 1440)]
    [InlineData(900, 1200)]
    public async Task What_is_open_while_the_player_resizes_the_window_lies_as_if_it_had_opened_there(int width, int height)
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        var faults = new List<string>();
        foreach (string name in windows)
        {
            game.ResizeScreen(width, height);
            Dictionary<string, Rect> expected = Open(game, name);
            ActivityManager.Close(false);
            game.ResizeScreen(1920, 1080);
            Open(game, name);
            game.ResizeScreen(width, height);
            game.Run(0.2f);
            foreach (var (path, place) in FindControls())
            {
                // The distances of both corners are added: one pixel each still passes, one and a
                // half each does not. A control that was not there before is a fault too, and is
                // told with an empty rectangle.
                if (!expected.TryGetValue(path, out Rect there)
                    || Vector2.Distance(there.Low, place.Low) + Vector2.Distance(there.High, place.High) > 2)
                    faults.Add($"{path}: {place.Low} to {place.High}, not {there.Low} to {there.High}");
            }

            ActivityManager.Close(false);
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>At the edge of the city the camera cannot go as far in a wide window.</summary>
    [Fact]
    public async Task The_plot_that_the_guide_points_at_stays_in_sight()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype == Tutorial4LevelUpHQ.tutorial4ServerString));
        game.ResizeScreen(2560, 800);
        game.ClickThrough("continueButton");
        game.Until(() => game.IsShown("tutorialOverlay"));
        game.Run(1);
        game.ResizeScreen(900, 1200);
        game.Run(1);
        Assert.True(GameUI.Get()!.UIRect!.Rect.Contains(((UIRect)game.Find("tutorialOverlay").Transform).AnchoredPosition));
    }

    private static Dictionary<string, Rect> Open(RunningGame game, string name)
    {
        // Show gives null when it has worked; anything else fails the test here.
        Assert.Null(WindowPreview.Show(name));
        game.Run(1);
        return FindControls();
    }

    /// <summary>
    /// Where the controls of the open window and the counters above it are, in pixels. Of a list it is the lowest on the left.
    /// </summary>
    private static Dictionary<string, Rect> FindControls()
    {
        var controls = new List<Selectable>();
        ((Component)ActivityManager.GetCurrentPanel()!).Object.GetAll(controls);
        // Rows of a list share one path, which could not be a key twice. The one with the least X
        // + Y stands for them all, so both sides compare the same row.
        return controls.Select(one => one.Object).Concat(MainHUDPanel.GetCurrencyCounters())
            .GroupBy(one => one.Path, one => GetPlace((UIRect)one.Transform))
            .ToDictionary(same => same.Key, same => same.MinBy(place => place.X + place.Y));
    }

    private static Rect GetPlace(UIRect rect) =>
        Rect.Between(PointerPlace.ToPixel(rect, rect.Rect.Low)!.Value, PointerPlace.ToPixel(rect, rect.Rect.High)!.Value);
}
