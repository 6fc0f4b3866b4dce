/*
 * Plays a finished battle as an animation driven by CombatReplay. The battle must be set before
 * Show, because HandleEnabled builds the replay and both side panels from it and does nothing
 * without one. Once the ground picture is read, Begin hides the scene below and starts Play, which
 * alternates between asking the replay for the next step and waiting for the panels to show it.
 * Play ends through the same method as the skip button, so both ways lead to the results.
 * HandleDisabled clears the side panels and brings the scene back.
 */
namespace Solvane.Game.Marches;

/// <summary>
/// Shows a finished battle as a short fight: group after group comes, loses and falls, until the report's end is reached. It can be
/// skipped at any moment, and leads to what was won and lost.
/// </summary>
public sealed class CombatPanel : Spectacle, IBattleWindow
{
    private const float PanelMoveTime = CombatSidePanel.PanelMoveTime;
    private const float RoundTime = 1;
    private const float LastLookTime = 3;

    [Wired] private CanvasGroup looks = null!;
    [Wired] private Image ground = null!;
    [Wired] private CombatSidePanel attackerPanel = null!;
    [Wired] private CombatSidePanel defenderPanel = null!;
    [Wired] private CombatDotPanel combatDotPanel = null!;

    private CombatDisplayData? displayData;
    private CombatReplay replay = null!;
    /// <summary>
    /// Set only while the scene below is hidden; calling it undoes HideScene.
    /// </summary>
    private Action? showScene;

    public override bool BlockInput => true;

    private (ReplaySide Side, CombatSidePanel Panel)[] Sides => [(replay.Attacker, attackerPanel), (replay.Defender, defenderPanel)];

    public static void Watch(CombatDisplayData fight)
    {
        if (UIController.Window<CombatPanel>() is not { } battle)
            return;
        battle.SetDisplayData(fight);
        battle.Show();
    }

    public void SetDisplayData(CombatDisplayData fight) => displayData = fight;

    /// <summary>Covers the scene with the battle that was set, and begins.</summary>
    public void Show()
    {
        if (CoreCanvasScene.Current is not { } scene)
        {
            LogUtils.LogError("Scene is not set.");
            return;
        }

        if (scene.GetCanvas().IsGone())
        {
            LogUtils.LogWarning("Canvas is not set.");
            return;
        }

        scene.Place(this);
        BeginWatching();
        Object.SetActive(true);
        MusicManager.Instance?.SetMusic(MusicType.Combat);
    }

    public void Hide() => Object.SetActive(false);

    public override void OnSkipButtonPress()
    {
        // Hiding comes first so that the interface covered by HideScene is back before the results
        // open in it.
        Hide();
        if (displayData is { } fight)
            UIController.Show<CombatResultsPanel>(results => results.SetDisplayData(fight));
        ShowMissed();
    }

    protected override void HandleEnabled()
    {
        if (displayData is not { } fight)
            return;
        // The two sides get opposite flags, so exactly one of them is dressed as the player's.
        bool doesPlayerAttack = CombatMarchNotificationComponent.IsAttacker(fight, isEnemy: false);
        replay = new CombatReplay(fight);
        attackerPanel.Init(replay.Attacker, CombatSideLook.OfAttacker(fight, doesPlayerAttack));
        defenderPanel.Init(replay.Defender, CombatSideLook.OfDefender(fight, !doesPlayerAttack));
        combatDotPanel.Hide();
        combatDotPanel.Init(doesPlayerAttack, replay.Attacker, replay.Defender, fight);
        // The ground is read when the first battle is watched. Until it is there nothing of the fight shows over what lies below.
        looks.Alpha = 0;
        ground.Sprite!.ReadAhead(() => Begin(fight));
    }

    protected override void HandleDisabled()
    {
        attackerPanel.Clear();
        defenderPanel.Clear();
        // Null when the panel closes before Begin has run, as nothing was hidden then. Clearing it
        // lets the next battle hide the scene anew.
        showScene?.Invoke();
        showScene = null;
    }

    /// <summary>Nothing below the battle is drawn or takes touches. What is critical still lies over it.</summary>
    /// <returns>Brings it all back.</returns>
    private static Action HideScene(CoreCanvasScene scene)
    {
        Transform[] covered = [scene.GetLayerTransform(SceneCanvasGroupLayer.Default),
            .. new[] { UIController.GetUIController()?.Transform }.OfType<Transform>()];
        // A covered object without a CanvasGroup gets one, which stays on it afterwards.
        CanvasGroup[] groups = [.. covered.Select(one => one.Object.Get<CanvasGroup>() ?? one.Object.Add<CanvasGroup>())];
        Array.ForEach(groups, group => (group.Alpha, group.BlocksTouches) = (0, false));
        Camera? camera = Camera.Main;
        // The camera gets this mask back later, whereas the groups are set to full alpha and
        // touchable without their former values being kept.
        int mask = camera?.Mask ?? 0;
        camera?.Mask = 0;
        return () =>
        {
            Array.ForEach(groups, group => (group.Alpha, group.BlocksTouches) = (1, true));
            camera?.Mask = mask;
        };
    }

    private void Begin(CombatDisplayData fight)
    {
        // The picture may arrive late: the panel may be closed by then, the fight already running,
        // or another battle set. Each case must not start a routine.
        if (!IsActiveAndEnabled || looks.Alpha > 0 || fight != displayData)
            return;
        looks.Alpha = 1;
        // Hiding twice would store the emptied camera mask 0 as the one to restore, so an existing
        // way back is kept.
        showScene ??= HideScene(CoreCanvasScene.Current!);
        StartRoutine(Play(fight));
    }

    private static void PlaySound(string name) => SoundManager.instance?.PlaySingleUISFX(ResourceManager.GetSoundFXResource(name));

    private IEnumerator<Wait> Play(CombatDisplayData fight)
    {
        attackerPanel.ShowName();
        defenderPanel.ShowName();
        yield return Wait.Seconds(PanelMoveTime / 2);
        yield return Wait.Seconds(combatDotPanel.Show(fight.locationSubtype));
        yield return Wait.Seconds(Enter([replay.Attacker, replay.Defender]));
        // A battle that is over from the start, such as one whose attacker has neither troops nor
        // hero, skips all rounds.
        while (!replay.IsOver)
        {
            replay.Strike();
            ShowLosses();
            yield return Wait.Seconds(RoundTime);
            ReplayTurn turn = replay.Judge();
            // Judge settles both sides when the battle ends, which is after the losses of this
            // round were shown, so they are shown once more.
            if (replay.IsOver)
                ShowLosses();
            // Only a defending hero can be stamped as captured, and only if the report names a
            // captive; a fallen attacker is stamped as dead.
            if (turn.FallenHero is { } bereft)
                PanelOf(bereft).StampHero(isCaptured: bereft == replay.Defender && fight.capturedHero != null);
            // Null after a draw, so neither side withdraws.
            if (turn.Retreating is { } weaker)
            {
                yield return Wait.Seconds(PanelMoveTime / 2);
                yield return Wait.Seconds(Retreat(weaker));
            }

            if (turn.Beaten.Count > 0)
            {
                yield return Wait.Seconds(Drop(turn.Beaten));
                // Judge has already moved the beaten sides on to their next group, so Enter brings
                // that one. If a side had nobody left, the battle is over and nobody follows.
                if (!replay.IsOver)
                    yield return Wait.Seconds(Enter(turn.Beaten));
            }
        }

        // Missing damage or damage of 0 skips this step. Unknown remaining life is null, not 0,
        // and so does not count as destroyed.
        if (fight is { citySubtype: not null, cityDamage: >= 1 })
        {
            combatDotPanel.SetCityDamage(isDestroyed: fight.cityLifeRemaining == 0, replay.Attacker.Tier);
            yield return Wait.Seconds(RoundTime);
        }

        combatDotPanel.StopGunfireRoutine();
        yield return Wait.Seconds(LastLookTime);
        OnSkipButtonPress();
    }

    private CombatSidePanel PanelOf(ReplaySide side) => side == replay.Attacker ? attackerPanel : defenderPanel;

    /// <summary>
    /// Leaves out sides with nobody to show. The returned wait is one and a half moves if any side
    /// brings troops, one move otherwise.
    /// </summary>
    private float Enter(IEnumerable<ReplaySide> coming)
    {
        List<ReplaySide> sides = [.. coming.Where(side => side.IsOnHero || side.Units.Count > 0)];
        sides.ForEach(side => PanelOf(side).Enter());
        PlaySound("ui_combat_panel_on");
        return PanelMoveTime * (sides.Exists(side => !side.IsOnHero) ? 1.5f : 1);
    }

    private float Drop(IEnumerable<ReplaySide> beaten)
    {
        // The panel's full height is passed on as the distance for the fall.
        foreach (ReplaySide side in beaten)
            PanelOf(side).Drop(UIRect!.Rect.Size.Y);
        PlaySound("ui_combat_panel_off");
        return PanelMoveTime;
    }

    private float Retreat(ReplaySide side)
    {
        PanelOf(side).Retreat();
        combatDotPanel.RetreatDots(side == replay.Attacker);
        PlaySound("ui_combat_panel_off");
        return PanelMoveTime;
    }

    private void ShowLosses()
    {
        // The hurt sides are gathered first so that one sound serves both, and none plays when
        // nobody was hurt.
        var hurt = Array.FindAll(Sides, one => one.Side.IsHurt);
        foreach (var (side, panel) in hurt)
        {
            panel.ShowLosses();
            float opposingTier = (side == replay.Attacker ? replay.Defender : replay.Attacker).Tier;
            if (side.IsOnHero)
                combatDotPanel.SetHeroDamage(side == replay.Attacker, side.HeroHealth == 0, opposingTier);
            else
                combatDotPanel.SetLosses(side == replay.Attacker, side.Units.Sum(unit => unit.Fallen), opposingTier);
        }

        if (hurt.Length > 0)
            PlaySound("ui_combat_panel_damage");
    }
}
