/*
 * Lays each window as a popup over another one and looks from above, at points spread over the
 * screen, whether a button of the lower window can be hit. Windows that do not block input are
 * passed over. Faults go into a set, so a button hit at several points is told once.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class BesideWindowsTests
{
    /// <summary>Where a box leaves another window in sight, none of its buttons is to be had.</summary>
    [Fact]
    public async Task Nothing_reacts_beside_and_behind_a_box()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        SortedSet<string> faults = new(StringComparer.Ordinal);
        // Messages are made on a layer above all windows, and not opened by their name.
        foreach (string name in WindowPreview.Names.Where(name => name != nameof(NotificationBox)))
        {
            ActivityManager.Close(false);
            // The lower window must differ from the one on trial, so the items panel gets another
            // beneath it.
            Panel under = name == "ItemsPanel" ? UIController.Window<VipPanel>()! : UIController.Window<ItemsPanel>()!;
            ActivityManager.Show(under, false);
            if (WindowPreview.Show(name, PanelType.Popup) is { } problem)
            {
                faults.Add(problem);
                continue;
            }

            game.Run(0.2f);
            if (ActivityManager.GetCurrentPanel() is not Panel { BlockInput: true } box)
                continue;
            faults.UnionWith(WindowReview.Find(box.Object).Where(fault => fault.Contains("covered by")));
            // With these steps x runs from 20 to 1900 and y from 20 to 1060, which makes 21 x 17 =
            // 357 points.
            for (int x = 20; x < 1920; x += 94)
            {
                for (int y = 20; y < 1080; y += 65)
                {
                    List<UIHit> hits = [];
                    Picking.UIHits(new Vector2(x, y), hits);
                    // Only the first hit counts, and only if it or a parent takes clicks; bare
                    // background of the lower window is no fault.
                    if (hits.Count > 0 && hits[0].Graphic.Object is var hit && hit.Transform.IsWithin((UIRect)under.Transform)
                        && hit.GetInParents<IPointerClick>() is Component button)
                        faults.Add($"{name}: {button.Object.Name} of the window below");
                }
            }
        }

        Assert.True(faults.Count == 0, $"{faults.Count} faults\n{string.Join('\n', faults)}");
    }
}
