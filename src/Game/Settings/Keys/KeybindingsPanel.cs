/*
 * Builds the list of keys and takes the changes that its rows ask for. Each time it is enabled it
 * empties the scroll area and makes a heading and rows for the offered actions of each section. A
 * row calls Bind once the player has settled on a key; the panel writes it to the states of
 * KeybindingsManager and has the rows read their texts again. The manager must exist by then,
 * since States does not allow for null.
 */
namespace Solvane.Game.Settings;

/// <summary>What each key does, in three sections. Actions that lead to nothing in this game are left out.</summary>
[LanguageKeys]
public sealed class KeybindingsPanel : Component
{
    private static readonly (string Heading, KeybindType[] Actions)[] sections =
    [
        ("global_actions",
        [
            KeybindType.OpenAlliance, KeybindType.OpenNotifications, KeybindType.OpenEvents, KeybindType.OpenShop, KeybindType.OpenHero,
            KeybindType.OpenVIP, KeybindType.OpenLeaderboards, KeybindType.OpenEngineering, KeybindType.OpenItems, KeybindType.SwitchView,
            KeybindType.MoveUp, KeybindType.MoveDown, KeybindType.MoveLeft, KeybindType.MoveRight, KeybindType.ForwardNavigation,
            KeybindType.BackwardNavigation,
        ]),
        ("facility_actions",
        [
            KeybindType.OpenMissions, KeybindType.OpenBuffs, KeybindType.OpenFactory, KeybindType.OpenTroops, KeybindType.OpenDrone,
            KeybindType.OpenResearch, KeybindType.OpenDefense, KeybindType.OpenMedicalBay, KeybindType.OpenSecurityStation,
            KeybindType.OpenContainment, KeybindType.OpenCasino, KeybindType.OpenHangarBay, KeybindType.CollectAll,
        ]),
        ("world_actions",
        [
            KeybindType.OpenBookmarks, KeybindType.OpenDeployments, KeybindType.OpenSilos, KeybindType.CenterFacility,
            KeybindType.CenterAlpha, KeybindType.CenterBravo, KeybindType.CenterCharlie,
        ]),
    ];

    [Wired] private UIRect scrollArea = null!;
    [Wired] private KeybindingComponent keybindingComponent = null!;
    [Wired] private PushPreferenceHeading keybindingHeaderComponent = null!;

    private readonly List<KeybindingComponent> rows = [];

    private static KeybindStates States => KeybindingsManager.instance!.States;

    /// <summary>Gives a key to an action, and shows who has lost it.</summary>
    public void Bind(KeybindType action, Keybind keybind)
    {
        // Stored first, because the rows read their texts back from States.
        States.Set(action, keybind);
        ResetAllUI();
    }

    // Anew each time, since the language may be another one.
    protected override void HandleEnabled()
    {
        // ToArray copies the children, so the loop does not walk a collection that destroying may
        // change.
        foreach (Transform row in scrollArea.Children.ToArray())
            SceneObject.Destroy(row.Object);
        rows.Clear();
        foreach (var (heading, actions) in sections)
        {
            KeybindType[] offered = Array.FindAll(actions, KeyActions.IsOffered);
            // A section of which nothing is offered gets no heading either.
            if (offered.Length == 0)
                continue;
            EngineUtils.InstantiateFromTemplate(keybindingHeaderComponent, scrollArea).Init(LanguageContext.GetText(heading));
            foreach (KeybindType action in offered)
            {
                KeybindingComponent row = EngineUtils.InstantiateFromTemplate(keybindingComponent, scrollArea);
                row.Init(action, this);
                rows.Add(row);
            }
        }
    }

    /// <summary>
    /// Goes through all rows and not just the changed one, because a key taken from another action
    /// must vanish from that row too.
    /// </summary>
    private void ResetAllUI() => rows.ForEach(row => row.RefreshUIText());

    /// <summary>
    /// The click itself resets nothing; the work is handed to the question as its callback.
    /// </summary>
    private void ResetKeybinds() => Notices.Ask("info_text", "return_to_default", () =>
    {
        States.Reset();
        ResetAllUI();
    });
}
