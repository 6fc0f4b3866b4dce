namespace Solvane.Game.Hud;

/// <summary>
/// Switches between the city, the world map and the other large views: cameras, the parts of the HUD, and a short transition. What a view
/// means to the city or the world map stands in the files of those areas.
/// </summary>
public sealed partial class GameViews : HudStateManager
{
    [Wired] public Camera? uiCamera;
    [Wired] public ChallengeHUDPanel? eventsPanel;
    [Wired] public Component? salePanel;
    [Wired] public Component? cityShieldPanel;
    [Wired] public Component? regionMergePanel;
    [Wired] public RegionInformationHUDPanel? regionInformationPanel;
    [Wired] public Component? targetSelectionPanel;

    /// <summary>The dark edges of most views.</summary>
    [Wired] public Component? vignette;

    /// <summary>The dark edges of the view of the regions.</summary>
    [Wired] public VignetteTKW? vignetteRealm;
    [Wired] private ScreenSwitch? screenSwitcher;

    private Camera? currentCamera;

    /// <summary>How often another view was wanted: only the last wish counts.</summary>
    private int wishes;

    public override void SetState(HudState state, bool animate) => SetHudState(state, force: false, delayed: animate);

    public override void ShowCity() => SetHudState(HudState.PlayerBase, force: false, delayed: true);

    public override void ShowWorld(bool skipDelay = false)
    {
        if (!IsWorldReady())
            return;
        ViewOwnRealm();
        SetHudState(HudState.WorldMap, force: false, delayed: !skipDelay);
        RequestHome();
    }

    public override void ShowNuclearWorld(bool skipDelay = false) =>
        SetHudState(HudState.NuclearWorldView, force: false, delayed: !skipDelay);

    public override void Toggle()
    {
        switch (State)
        {
            case HudState.WorldMap:
                ShowCity();
                break;
            case HudState.PlayerBase or HudState.RegionMap or HudState.RegionView or HudState.NuclearWorldView:
                ShowWorld();
                break;
        }
    }

    public override Button? FindViewButton()
    {
        PlatformSpecificHUD? hud = GameHUD.Get()?.currentHUD;
        return (State == HudState.PlayerBase ? hud?.worldHUDPanel : hud?.cityHUDPanel)?.Object.GetInChildren<Button>();
    }

    public override bool PutAside()
    {
        GameHUD? hud = GameHUD.Get();
        if (hud?.currentHUD?.chatPanel is { chatPanelExpanded.Object.ActiveInHierarchy: true } chat)
            chat.FoldOneThing();
        else if (hud?.currentHUD?.expandedTimerPanel is { Object.ActiveInHierarchy: true })
            hud.SetTimerPanelState(expanded: false);
        else if (HasSelection())
            ClearSelections();
        else if (State is HudState.RegionMap or HudState.RegionView or HudState.NuclearWorldView)
            ShowWorld();
        else
            return false;
        return true;
    }

    /// <summary>Closes all windows and changes the view.</summary>
    /// <param name="state">The new view.</param>
    /// <param name="force">Sets the view up again even if it is the present one.</param>
    /// <param name="delayed">With a transition, where there is one.</param>
    public void SetHudState(HudState state, bool force, bool delayed)
    {
        int wish = ++wishes;
        // What waits for the last window to close would open over the old view.
        LiteAction? change = Player.GetCurrentPlayer()?.Controller?.BeginLiteAction();
        ActivityManager.Close(false);
        ClearSelections();
        if (delayed && screenSwitcher != null && ScreenCapture.IsPossible && !IsWithinWorld(State, state))
        {
            screenSwitcher.Play(
                () =>
                {
                    // Another wish may have been fulfilled at once meanwhile.
                    if (wish == wishes)
                        Enter(state);
                },
                () => change?.Complete());
            return;
        }

        // A transition that still runs leads to where the player has wanted to go before.
        screenSwitcher?.SkipChange();
        if (force || state != State)
            Enter(state);
        change?.Complete();
    }

    protected override void HandleStarted() => Enter(HudState.PlayerBase);

    private static bool IsWithinWorld(HudState from, HudState to) =>
        (from, to) is (HudState.WorldMap, HudState.RegionView) or (HudState.RegionView, HudState.WorldMap);

    private void Enter(HudState state)
    {
        State = state;
        SwitchCamera();
        if (GameHUD.Get()?.currentHUD is { } hud)
            HudViews.Apply(this, hud, state);
        EnterCity(state);
        EnterWorld(state);
        PlaceChat(state);
        UpdateMusic(state);
        SwapTextures(state);
        FireStateChangedEvent(state);
    }

    private void SwitchCamera()
    {
        Camera? next = GetCameraFromState(State);
        if (next == currentCamera)
            return;
        currentCamera?.Object.SetActive(false);
        next?.Object.SetActive(true);
        currentCamera = next;
    }

    /// <summary>Whether the world map stands. If not, this starts what is missing, and the world is shown when that is done.</summary>
    private bool IsWorldReady()
    {
        bool isReady = true;
        PrepareWorld(ref isReady);
        return isReady;
    }

    // Implemented by the areas, each in a file of its own.
    partial void ClearSelections();

    partial void EnterCity(HudState state);

    partial void EnterWorld(HudState state);

    partial void PrepareWorld(ref bool isReady);

    partial void PlaceChat(HudState state);

    partial void UpdateMusic(HudState state);

    partial void SwapTextures(HudState state);
}
