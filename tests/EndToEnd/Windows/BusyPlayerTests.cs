/*
 * Types into a field, pulls a slider and drags a list in each window that has them, and calls the
 * inherited GoOn before the hand is done. Write, Pull and Scroll give null if nothing was
 * disturbed or there is nothing to use, else a fault that the test puts after the window's name.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>Whatever happens in the game, nothing is taken out of the player's hand.</summary>
public sealed class BusyPlayerTests : PlayedTests
{
    private int tried;

    /// <summary>All windows with fields, sliders or long lists. Those that disturb the player are told at once.</summary>
    [Fact]
    public void Writing_and_dragging_go_on_while_windows_look_again()
    {
        List<string> faults = [];
        foreach (string name in WindowPreview.Names)
        {
            ActivityManager.Close(false);
            Assert.Null(WindowPreview.Show(name));
            game.Run(0.2f);
            game.Settle();
            game.Run(0.2f);
            if (ActivityManager.GetCurrentPanel() is not Component { IsDestroyed: false } window)
                continue;
            // The elements are evaluated from left to right, so the slider is looked for only
            // after the field has been written in.
            string?[] found = [Write(Find<InputField>(window)), Pull(Find<Slider>(window)), Scroll(window)];
            faults.AddRange(found.OfType<string>().Select(fault => $"{name}: {fault}"));
            if (!ActivityManager.IsCurrentPanelActive((IPanel)window))
                faults.Add($"{name}: {ActivityManager.GetCurrentPanel()} is open instead");
        }

        // Without this the test would pass if no control were found at all.
        Assert.True(tried > 50, $"Only {tried} things were done.");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The first that the player can use.</summary>
    private static T? Find<T>(Component window)
        where T : Selectable
    {
        List<T> all = [];
        window.Object.GetAll(all);
        // Callers rely on the place found here and do not check it again. A slider without a
        // handle is left out because Pull takes its track from the handle's parent.
        return all.Find(one => one is { IsActiveAndEnabled: true, IsInteractable: true } and not Slider { Handle: null }
            && Acting.FindPlace(one.Object) != null);
    }

    private string? Write(InputField? field)
    {
        if (field == null)
            return null;
        tried++;
        game.Click(Acting.FindPlace(field.Object)!.Value);
        game.Type("1");
        string text = field.Text;
        GoOn();
        game.Type("2");
        // A field that says "Base1" before GoOn must say "Base12" after it. If it was emptied or
        // filled anew in between, the 2 stands alone or beside other text.
        return field.IsDestroyed ? "a field is gone"
            : field.Text == text.Replace("1", "12", StringComparison.Ordinal) ? null
            : $"a field says {field.Text} after {text}";
    }

    private string? Pull(Slider? slider)
    {
        if (slider == null)
            return null;
        tried++;
        var track = (UIRect)slider.Handle!.Parent!;
        Vector2 from = Acting.FindPlace(slider.Object)!.Value;
        // The goal lies 50 pixels beyond the end of the track, so a slider that is still held must
        // arrive at its maximum.
        game.Drag(from, new Vector2(PointerPlace.ToPixel(track, track.Rect.High)!.Value.X + 50, from.Y), GoOn);
        return slider.IsDestroyed ? "a slider is gone" : slider.Value >= slider.Max ? null : $"a slider stays at {slider.Value}";
    }

    private string? Scroll(Component window)
    {
        List<ScrollView> lists = [];
        window.Object.GetAll(lists);
        // The content has to be more than 200 taller than the view, so that the drag of 160 does
        // not run into the end of the list.
        if (lists.Find(one => one is { IsActiveAndEnabled: true, Vertical: true, Content: not null }
            && one.Content.Rect.Height > (one.Viewport ?? one.UIRect!).Rect.Height + 200) is not { } list)
            return null;
        tried++;
        UIRect view = list.Viewport ?? list.UIRect!;
        Vector2 from = PointerPlace.ToPixel(view, view.Rect.Centre)!.Value;
        float start = list.Content.AnchoredPosition.Y, half = start;
        game.Drag(from, from + new Vector2(0, 160), () =>
        {
            half = list.Content.AnchoredPosition.Y;
            GoOn();
        });
        // A list that did not follow the hand at all is no fault. From 0 by way of 80 to 150 is
        // fine, but from 80 back to 0, or staying at 80, is told as a jump.
        return list.IsDestroyed ? "a list is gone"
            : half == start || list.Content.AnchoredPosition.Y > half ? null
            : $"a list jumps from {half} to {list.Content.AnchoredPosition.Y}";
    }
}
