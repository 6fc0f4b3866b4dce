/*
 * Reports the latest touch, amount, choice or text in one label, each replacing the one before; a
 * refused button gets a note instead, and closing quits the application.
 */
namespace Solvane.Game.Gallery;

/// <summary>The gallery of all widgets. It tells what was touched last.</summary>
public sealed class GalleryPanel : Component
{
    [Wired] private Label lastAction = null!;

    private void OnTouched(SceneObject touched) => lastAction.Text = $"Touched: {touched.Name}";

    private void OnRefused(Button touched) =>
        FrameNotes.Of(touched)?.Show("The troops were not dismissed",
            "Somebody has just sent them on a march. Please take another look and try again.");

    private void OnAmount(float amount) => lastAction.Text = $"Amount: {amount}";

    private void OnChoice(int choice) => lastAction.Text = $"Choice: {choice}";

    /// <summary>
    /// The text comes from the player and could hold markup, which the label would otherwise
    /// interpret.
    /// </summary>
    private void OnWritten(EndOfEdit edit) => lastAction.Text = $"Written: {Label.Escape(edit.Text)}";

    private void OnClose() => Application.Quit();
}
