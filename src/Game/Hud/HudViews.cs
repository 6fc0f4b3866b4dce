/*
 * Sets which HUD parts are seen when the view changes. `Apply` turns the state into a column of
 * the table, reads that sign in each row, and at the end chooses between the short and the long
 * list of timers. Elements that implement `IHudElement` are handed the state and decide for
 * themselves. Nothing is stored here between calls, so what a dot keeps depends on the views that
 * came before.
 */
namespace Solvane.Game.Hud;

/// <summary>What of the HUD is shown in which view.</summary>
internal static class HudViews
{
    // One sign for each view of the order below: + shown, - hidden, . as it was.
    private static readonly (Func<GameViews, PlatformSpecificHUD, object?> Element, string Signs)[] table =
    [
        ((_, hud) => hud.worldHUDPanel,           "+-+-+"),
        ((_, hud) => hud.cityHUDPanel,            "-+---"),
        ((_, hud) => hud.settingsHUDPanel,        "+----"),
        ((_, hud) => hud.bookmarksPanel,          "-+--+"),
        ((_, hud) => hud.gotoPanel,               "---+-"),
        ((_, hud) => hud.missionHUDPanel,         "+----"),
        ((_, hud) => hud.recommendedPanel,        "+----"),
        ((_, hud) => hud.cityCompass,             "-+---"),
        ((_, hud) => hud.deploymentHUDPanel,      "-+---"),
        ((_, hud) => hud.heroAndPowerHUDPanel,    "++..-"),
        ((_, hud) => hud.heroHUDPanel,            "++---"),
        ((_, hud) => hud.incomingUFO,             "+----"),
        ((_, hud) => hud.casinoHUDPanel,          "+----"),
        ((_, hud) => hud.collectPanel,            "+----"),
        ((_, hud) => hud.itemsHUDPanel,           "++-+-"),
        ((_, hud) => hud.regionHUDPanel,          "-+-+-"),
        ((_, hud) => hud.mainCurrencyHUDPanel,    "++---"),
        ((_, hud) => hud.allianceHUDPanel,        "++--+"),
        ((_, hud) => hud.notificationsHUDPanel,   "++---"),
        ((_, hud) => hud.buffsHUDPanel,           "++---"),
        ((_, hud) => hud.regionButtonPanel,       "---+."),
        ((_, hud) => hud.missileHUDPanel,         "-+--+"),
        ((_, hud) => hud.serverNoticePanel,       "-+--+"),
        ((all, _) => all.eventsPanel,             "++---"),
        ((all, _) => all.salePanel,               "++..-"),
        ((all, _) => all.cityShieldPanel,         "+---."),
        ((all, _) => all.regionMergePanel,        "++++-"),
        ((all, _) => all.regionInformationPanel,  ".-++-"),
        ((all, _) => all.targetSelectionPanel,    "----+"),
        ((all, _) => all.vignette,                "+++-+"),
        ((all, _) => all.vignetteRealm,           "---+."),
    ];

    /// <summary>
    /// The position here is the column in the signs: `WorldMap` is 1, so it reads the second sign
    /// of each row. A new view needs an entry here and one more sign in each row at the same
    /// position.
    /// </summary>
    private static readonly HudState[] order =
        [HudState.PlayerBase, HudState.WorldMap, HudState.RegionMap, HudState.RegionView, HudState.NuclearWorldView];

    /// <summary>Shows and hides everything for a view. Battles and films leave the HUD as it is.</summary>
    public static void Apply(GameViews all, PlatformSpecificHUD hud, HudState state)
    {
        // A state that is missing from the order gives -1, and then the timers stay untouched too.
        int column = Array.IndexOf(order, state);
        if (column < 0)
            return;
        foreach (var (element, signs) in table)
        {
            // The kind of element decides what happens. An `IHudElement` never has its signs read,
            // an `ImageEffect` is only enabled or disabled while its object stays as it is, and an
            // element that is null falls through all cases and is skipped.
            object? found = element(all, hud);
            if (found is IHudElement own)
                own.EnterView(state);
            else if (signs[column] == '.')
                continue;
            else if (found is ImageEffect effect)
                effect.Enabled = signs[column] == '+';
            else if (((found as Component)?.Object ?? (found as UIRect)?.Object) is { } part)
                HudPlace.Show(part, signs[column] == '+');
        }

        ShowTimers(hud, state is HudState.PlayerBase or HudState.WorldMap);
    }

    /// <summary>Of the short and the long list of timers, the one that the player has chosen.</summary>
    private static void ShowTimers(PlatformSpecificHUD hud, bool shown)
    {
        // The choice is read from the long list itself, so this must come before the two calls
        // that change it. At most one list ends up active; with `shown` false, neither does.
        bool isExpanded = hud.expandedTimerPanel?.Object.ActiveSelf == true;
        hud.timerPanel?.Object.SetActive(shown && !isExpanded);
        hud.expandedTimerPanel?.Object.SetActive(shown && isExpanded);
    }
}
