namespace Solvane.Game.Settings;

/// <summary>Does what the player's keys are for. It lives as long as the program.</summary>
public sealed class KeybindingsManager : Component
{
    private static readonly SingleComponent<KeybindingsManager> single = new();

    private bool wasListening;

    /// <summary>Null before the first scene.</summary>
    public static KeybindingsManager? instance => single.Instance;

    /// <summary>
    /// False where keys mean something else: while one writes, has something to answer, watches a battle or is led by a tutorial, and
    /// outside the city and the world.
    /// </summary>
    private static bool IsListening =>
        instance != null && !Input.IsTyping && !Input.HasLostField && UIController.GetUIController() != null
        && !UIController.IsTutorialInProgress() && CombatPanel.Watched == null
        && !ActivityManager.IsKeptOpen()
        && ActivityManager.GetCurrentPanel() is not (RebindKeyPanel or KeybindingsPopup or AbstractNotificationBox);

    public KeybindStates States { get; } = new();

    /// <summary>Whether the action's key goes down, whatever keys mean just now.</summary>
    public static bool IsPressed(KeybindType action) => IsMeant(action, KeybindModifier.GetKeyModifierFlags(), Input.Down);

    protected override void HandleCreated()
    {
        if (single.Take(this, keepAcrossScenes: true))
            States.Load();
    }

    protected override void HandleFrame()
    {
        // The key that has just been chosen for an action does not run it yet.
        bool isReady = IsListening && wasListening;
        wasListening = IsListening;
        if (!isReady)
            return;
        int held = KeybindModifier.GetKeyModifierFlags();
        if (!ActivityManager.HasActivity())
        {
            foreach (var (action, direction) in KeyActions.Movements)
            {
                if (IsMeant(action, held, Input.Held))
                    KeyActions.Move(direction);
            }
        }

        if (Input.AnyDown)
            RunPressed(held);
    }

    private void RunPressed(int held)
    {
        foreach (KeybindType action in KeybindStates.Actions.Except(KeyActions.Movements.Select(one => one.Action)))
        {
            if (!IsMeant(action, held, Input.Down))
                continue;
            KeyActions.Run(action);
            return;
        }
    }

    private static bool IsMeant(KeybindType action, int held, Predicate<KeyCode> isPressed) =>
        (instance?.States.Get(action) ?? KeybindDefault.Get(action).KeyBind) is var keybind && keybind.GetKeyCode() != KeyCode.None
        && keybind.ModifierFlags == held && isPressed(keybind.GetKeyCode());
}
