namespace Solvane.Game.Settings;

/// <summary>Which key does what. No two actions have the same one: who gets it takes it from the other.</summary>
public sealed class KeybindStates
{
    /// <summary>What the player has changed; null for an action with its first key.</summary>
    private readonly Keybind?[] keybinds = new Keybind?[(int)KeybindType.MAX_SIZE];
    private readonly Dictionary<int, KeybindType> keybindMap = [];

    public KeybindStates()
    {
        foreach (KeybindType action in Actions)
            Enter(action);
    }

    public static IEnumerable<KeybindType> Actions => Enumerable.Range(0, (int)KeybindType.MAX_SIZE).Select(number => (KeybindType)number);

    public Keybind Get(KeybindType action) => keybinds[(int)action] ?? KeybindDefault.Get(action).KeyBind;

    /// <summary>Gives an action a key, and stores that.</summary>
    /// <param name="action">What the key shall do.</param>
    /// <param name="keybind">Null for its first one.</param>
    public void Set(KeybindType action, Keybind? keybind)
    {
        KeybindDefault first = KeybindDefault.Get(action);
        if (keybind?.GetPrefs() == first.KeyBind.GetPrefs())
            keybind = null;
        if (keybinds[(int)action]?.GetPrefs() == keybind?.GetPrefs())
            return;
        if (keybindMap.Remove((keybind ?? first.KeyBind).GetPrefs(), out KeybindType holder))
        {
            KeybindDefault.Get(holder).Stored.Value = Keybind.NONE.GetPrefs();
            keybinds[(int)holder] = Keybind.NONE;
        }

        keybindMap.Remove(Get(action).GetPrefs());
        keybinds[(int)action] = keybind;
        if (keybind == null)
            first.Stored.Clear();
        else
            first.Stored.Value = keybind.GetPrefs();
        Enter(action);
    }

    /// <summary>Gives all actions their first keys.</summary>
    public void Reset()
    {
        foreach (KeybindType action in Actions)
            Set(action, null);
    }

    public void Load()
    {
        // All are read first: while two actions that have changed keys are set one after the other, the first takes the second one's.
        var stored = Actions.Select(KeybindDefault.Get).Select(one => one.Stored.IsStored ? one.Stored.Value : (int?)null).ToArray();
        foreach (KeybindType action in Actions)
        {
            if (stored[(int)action] is { } prefs)
                Set(action, new Keybind(Keybind.GetKeyCodeFromPrefs(prefs), Keybind.GetModifiersFromPrefs(prefs)));
        }
    }

    public bool HasExisting(Keybind keybind) => keybindMap.ContainsKey(keybind.GetPrefs());

    /// <summary>The action that has the key; ask <see cref="HasExisting"/> first.</summary>
    public KeybindType GetExisting(Keybind keybind) => keybindMap.GetValueOrDefault(keybind.GetPrefs());

    private void Enter(KeybindType action)
    {
        if (Get(action).GetKeyCode() != KeyCode.None)
            keybindMap[Get(action).GetPrefs()] = action;
    }
}
