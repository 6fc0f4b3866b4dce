/*
 * Checks that a window which was covered by another refreshes its offer when it returns. Its
 * labels are read before the item is taken away, after the return, and once more from a window
 * opened afresh, which serves as the measure of what is right.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Items;

public sealed class UsedUpItemTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(nameof(HeroSkillResetPanel), HeroItemUseTask.championSkillResetSubtype)]
    [InlineData(nameof(TeleportPanel), "city_teleport")]
    public void A_window_that_comes_back_offers_no_item_that_was_used_up_meanwhile(string window, string item)
    {
        game.Player.Inventory.AddItem(item, 1, ignoreMax: true);
        string[] offer = Open(window);
        // Covers the window instead of closing it, so that the item vanishes while the window is
        // out of sight and Back has to bring the old one up again.
        ActivityManager.Show(UIController.Window<BuffPanel>(), false);
        game.Player.Inventory.TakeItem(item, 1);
        ActivityManager.Back(false);
        game.Run(0.2f);

        string[] shown = Read();
        // Guards the comparison below: if the item had changed no label, equal texts would say
        // nothing.
        Assert.NotEqual(offer, shown);
        ActivityManager.Close(false);
        Assert.Equal(Open(window), shown);
    }

    private string[] Open(string window)
    {
        Assert.Null(WindowPreview.Show(window));
        game.Run(0.2f);
        return Read();
    }

    private static string[] Read()
    {
        List<Label> labels = [];
        ((Component)ActivityManager.GetCurrentPanel()!).Object.GetAll(labels);
        return [.. labels.Select(one => one.Text)];
    }
}
