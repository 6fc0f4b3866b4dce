/*
 * Looks at the keys in each frame and hands the first valid one, with the modifiers held at that
 * moment, to the caller. Initialise sets the texts and callbacks and must run before the panel is
 * enabled, which marks the row. A pressed key and the unbind button both end in Choose; cancelling
 * only leaves and reports no key.
 */
namespace Solvane.Game.Settings;

/// <summary>Waits for the key that an action shall have.</summary>
[LanguageKeys]
public sealed class RebindKeyPanel : WindowPanel
{
    private const string CurrentlyBoundKey = "currently_bound_key";
    private const string PressAndBindKey = "press_and_bind_key";

    /// <summary>Of several that go down at once, the first counts.</summary>
    private static readonly KeyCode[] allKeyCodes = [.. Enum.GetValues<KeyCode>().Order()];

    [Wired] private Label messageString = null!;

    /// <summary>Looks chosen while the panel waits for what goes there.</summary>
    [Wired] private Button keyPlate = null!;
    [Wired] private Label keyText = null!;

    private Action<Keybind>? chosen;
    private Action<bool>? showMark;

    public override bool BlockInput => true;

    public void Initialise(string action, Keybind present, Action<Keybind> onChosen, Action<bool> onShown)
    {
        (chosen, showMark) = (onChosen, onShown);
        keyText.Text = KeybindDefault.GetKeyText(present);
        messageString.Text = LanguageContext.GetText(
            present.GetKeyCode() == KeyCode.None ? PressAndBindKey : CurrentlyBoundKey, action, keyText.Text);
    }

    protected override void HandleEnabled()
    {
        showMark?.Invoke(true);
        keyPlate.Select();
    }

    protected override void HandleDisabled() => showMark?.Invoke(false);

    protected override void HandleFrame()
    {
        if (GetKeyDown() is not KeyCode.None and var key)
            Choose(new Keybind(key, KeybindModifier.GetModifiersFromFlags(KeybindModifier.GetKeyModifierFlags())));
    }

    /// <summary>
    /// Array.Find gives the enum's default value when no valid key went down, and the caller counts
    /// on that being None.
    /// </summary>
    private static KeyCode GetKeyDown() =>
        Input.AnyDown ? Array.Find(allKeyCodes, key => KeybindValidTypes.IsValid(key) && Input.Down(key)) : KeyCode.None;

    private void Choose(Keybind keybind)
    {
        // Leaves before reporting, because the callback may open KeybindingsPopup, and a Back
        // after it would close that window instead.
        ActivityManager.Back(false);
        chosen?.Invoke(keybind);
    }

    /// <summary>
    /// Takes the same way as a pressed key, so NONE reaches the row's OnKeyChanged too.
    /// </summary>
    private void OnUnbindClick() => Choose(Keybind.NONE);

    private void OnCancelClick() => ActivityManager.Back();
}
