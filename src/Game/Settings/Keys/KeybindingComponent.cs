/*
 * Shows one action with its key and leads the player through changing it. Init ties the row to its
 * action and its list, and must come before a click or a refresh. A click opens RebindKeyPanel,
 * which hands the new key to OnKeyChanged; from there it reaches the list's Bind, at once or after
 * KeybindingsPopup is confirmed.
 */
namespace Solvane.Game.Settings;

/// <summary>An action and its key, which a click changes.</summary>
public sealed class KeybindingComponent : Component
{
    [Wired] private Label action = null!;
    [Wired] private Label key = null!;

    /// <summary>Stands around the row while its key is asked for.</summary>
    [Wired] private UIRect mark = null!;

    private KeybindType keybindType;
    private KeybindingsPanel list = null!;

    private static KeybindStates States => KeybindingsManager.instance!.States;

    public void Init(KeybindType type, KeybindingsPanel panel)
    {
        (keybindType, list) = (type, panel);
        action.Text = KeybindDefault.GetKeybindDefaultString(type);
        mark.Object.SetActive(false);
        RefreshUIText();
    }

    public void RefreshUIText() => key.Text = KeybindDefault.GetKeyText(States.Get(keybindType));

    private void OnButtonClick() => UIController.Show<RebindKeyPanel>(
        prompt => prompt.Initialise(action.Text, States.Get(keybindType), OnKeyChanged, ShowMark), PanelType.Popup);

    private void OnKeyChanged(Keybind wanted)
    {
        // Binds without asking when the key is free, when it is this action's own already, or when
        // the popup can't be had.
        if (!States.HasExisting(wanted) || States.GetExisting(wanted) == keybindType
            || UIController.Window<KeybindingsPopup>() is not { } question)
        {
            list.Bind(keybindType, wanted);
            return;
        }

        question.Initialise(KeybindDefault.GetKeybindDefaultString(States.GetExisting(wanted)), wanted,
            () => list.Bind(keybindType, wanted), ShowMark);
        ActivityManager.Show(question, PanelType.Popup, false);
    }

    private void ShowMark(bool shown)
    {
        // The window may outlast the row, as the list destroys its rows whenever it is enabled.
        if (!IsDestroyed)
            mark.Object.SetActive(shown);
    }
}
