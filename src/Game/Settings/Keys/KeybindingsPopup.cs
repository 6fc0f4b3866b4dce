/*
 * Names the action that holds the wanted key, and runs the given callback if the player agrees.
 * Initialise must come before the window is shown, since being enabled already marks the row
 * through showMark.
 */
namespace Solvane.Game.Settings;

/// <summary>Asks whether a key shall leave the action that has it.</summary>
public sealed class KeybindingsPopup : WindowPanel
{
    [Wired] private Label messageString = null!;

    private Action? confirmed;
    private Action<bool>? showMark;

    public override bool BlockInput => true;

    public void Initialise(string holder, Keybind wanted, Action onConfirmed, Action<bool> onShown)
    {
        (confirmed, showMark) = (onConfirmed, onShown);
        messageString.Text = LanguageContext.GetText("key_in_use_check", KeybindDefault.GetKeyText(wanted), holder);
    }

    protected override void HandleEnabled() => showMark?.Invoke(true);

    protected override void HandleDisabled() => showMark?.Invoke(false);

    private void OnConfirmClick()
    {
        // Leaves first, so that Back can't close a window which the callback opens.
        ActivityManager.Back();
        confirmed?.Invoke();
    }

    private void OnCancelClick() => ActivityManager.Back();
}
