/*
 * Opens the two keybinding windows with one shared action name and key, and the support window
 * without any data.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows that ask for keys, and the one that writes to support.</summary>
internal sealed class SettingsSamples : WindowSamples
{
    public SettingsSamples()
    {
        // These two values are made once, when the samples are constructed, and callbacks that do
        // nothing receive the windows' answers.
        string action = KeybindDefault.GetKeybindDefaultString(KeybindType.CenterCharlie);
        var key = new Keybind(KeyCode.DownArrow, KeybindModifier.Get(KeybindModifierType.Control),
            KeybindModifier.Get(KeybindModifierType.Shift));
        Add<RebindKeyPanel>((window, _) => window.Initialise(action, key, _ => { }, _ => { }));
        Add<SupportPanel>((window, _) => window.Init());
        Add<KeybindingsPopup>((window, _) => window.Initialise(action, key, () => { }, _ => { }));
    }
}
