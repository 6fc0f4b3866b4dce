/*
 * Presents the end of a battle as one timed sequence, kept in stage. SetDisplayData must come
 * before the panel is enabled; HandleEnabled then resets everything to its starting state and lets
 * the Stage methods add header, troops, heroes and finally the most important gain or loss. When
 * the panel is enabled again for a battle already told, the same sequence is built but completed
 * at once. HandleDisabled kills the sequence and empties the rows. From here the player can replay
 * the battle, open its report or close the panel.
 */
using static Solvane.Game.Inbox.BattleStory;
using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Marches;

/// <summary>How a battle that was watched has ended, what it brought and what it cost. The whole report is one tap away.</summary>
[LanguageKeys]
public sealed class CombatResultsPanel : WindowPanel, IBattleWindow, IMultiContentPanel
{
    private const string AcquiredText = "acquired_text";
    private const string LostText = "lost_text";
    private const string CityDamageDealtText = "city_damage_dealt_text";
    private const string CityDamageTakenText = "city_damage_taken_text";
    private const string YourHeroCapturedText = "your_hero_captured_text";
    private const string YouHaveCapturedText = "you_have_captured_text";
    private const string EnemyTroopsDestroyedText = "enemy_troops_destroyed_text";
    private const string NobodyDefendedText = "nobody_defended_text";
    private const float HeaderMoveTime = 1;
    private const float HeaderGlowTime = 0.3f;
    private const float FadeInTime = 0.3f;
    private const float TextDrawTime = 1;
    private const float SliderTime = 1;

    private const int MostLargeRows = 6;

    private static readonly Vector2 largeRow = new(208);
    private static readonly Vector2 smallRow = new(158);

    /// <summary>
    /// StageHeader puts the enemy's name behind these texts, except where the look carries the draw
    /// icon.
    /// </summary>
    private static readonly TextKeys<CombatOutcome> subHeaders = new()
    {
        { CombatOutcome.VictoryAnnihilation, "you_annihilated_text" },
        { CombatOutcome.DefeatAnnihilation, "you_were_annihilated_by_text" },
        { CombatOutcome.DefeatPower, "your_forces_have_been_defeated_from_text" },
        { CombatOutcome.VictoryPower, "you_have_defeated_text" },
        { CombatOutcome.DrawAnnihilation, "both_side_annihilated_text" },
        { CombatOutcome.DrawPower, "battle_stalemate_text" },
    };

    [Wired] private Image combatIcon = null!;
    [Wired] private Image combatHeaderBackground = null!;
    [Wired] private Label mainHeaderText = null!;
    [Wired] private Label subHeaderText = null!;
    [Wired] private Label acquiredLostText = null!;
    [Wired] private GridLayout spawnableArea = null!;
    [Wired] private ComponentCombatAquiredLost rewardTemplate = null!;
    [Wired] private CanvasGroup locationContainer = null!;
    [Wired] private Image locationBackground = null!;
    [Wired] private Image locationImage = null!;
    [Wired] private Slider cityDamageSlider = null!;
    [Wired] private Label cityDamageText = null!;
    [Wired] private CanvasGroup heroContainer = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private Label heroNameAndLevel = null!;
    [Wired] private Label troopLostWithValue = null!;
    [Wired] private Label troopsDestroyedWithValue = null!;
    [Wired] private Label extraImportantText = null!;
    [Wired] private CanvasGroup buttons = null!;
    [Wired] private Colour victoryShine = Colour.White;
    [Wired] private Colour defeatShine = Colour.White;
    [Wired] private Colour drawShine = Colour.White;

    private readonly RowList<ComponentCombatAquiredLost, RewardLine> rows = new() { Maximum = 16 };
    private CombatDisplayData? displayData;

    /// <summary>The battle whose end was shown already, for players who come back from its report.</summary>
    private CombatDisplayData? told;

    /// <summary>
    /// Created anew in HandleEnabled and dropped in HandleDisabled; the Stage methods rely on it
    /// and may only run in between.
    /// </summary>
    private Sequence? stage;
    /// <summary>
    /// The resting places are read once on creation, before Reset moves both pictures away, because
    /// later openings would otherwise measure from a shifted position.
    /// </summary>
    private Vector2 iconPlace;
    private Vector2 bannerPlace;

    public override bool BlockInput => true;

    private bool HasViewerDefended => !IsAttacker(displayData!, isEnemy: false);

    /// <summary>
    /// Forgetting what was told makes a battle that is set again play in full, even if it is the
    /// same one.
    /// </summary>
    public void SetDisplayData(CombatDisplayData fight) => (displayData, told) = (fight, null);

    public bool HasBack() => true;

    /// <summary>The way back leaves out what has told of the battle, and would ask to watch what has just been watched.</summary>
    public bool Back()
    {
        ActivityManager.Remove(typeof(BattleNewsPanel), includeContentPanels: false);
        ActivityManager.Remove(typeof(CombatDetectedPanel), includeContentPanels: false);
        return false;
    }

    protected override void HandleCreated() =>
        (iconPlace, bannerPlace) = (combatIcon.UIRect!.AnchoredPosition, combatHeaderBackground.UIRect!.AnchoredPosition);

    protected override void HandleEnabled()
    {
        if (displayData is not { } fight)
            return;
        // Has to precede the staging, since the pictures and groups animate from the state set
        // here.
        Reset();
        stage = new Sequence().BindTo(Object);
        CombatOutcome outcome = GetMarchOutcomeForDisplay(fight);
        // Without a look for this outcome there is no header; Reset has then made the buttons
        // visible already, as only StageHeader fades them in.
        if (BattleLook.Of(outcome) is { } look)
            StageHeader(fight, outcome, look);
        StageTroops(fight);
        StageHeroes(fight);
        // Someone returning gets no shine. Otherwise victory is asked first, then a draw by its
        // icon, and whatever is left shines as a defeat.
        StageInformation(fight, told == fight ? null
            : outcome.IsVictory() ? victoryShine
            : BattleLook.Of(outcome)?.Icon == CombatResultSprites.DrawIcon ? drawShine
            : defeatShine);
        if (told == fight)
            stage.Complete();
        // Set last, because StageHeader and the choice of shine above still compare against the
        // former value.
        told = fight;
    }

    protected override void HandleDisabled()
    {
        stage?.Kill();
        stage = null;
        rows.Clear();
        // Whoever comes back from the report hears it already.
        if (MusicManager.Instance is { CurrentType: MusicType.Combat } music && HudStateManager.Get() is { } hud)
            music.SetMusic(hud.currentHUDMusicType);
    }

    private static string GetText(string key, params object?[] values) => LanguageContext.GetText(key, values);

    private static Sequence Type(Sequence into, float at, Label label, string text) => into.Insert(at, label.TypeTo(text, TextDrawTime));

    private void Reset()
    {
        // The picture comes from above the screen.
        combatIcon.UIRect!.AnchoredPosition = iconPlace - new Vector2(0, 2 * bannerPlace.Y);
        // Both pictures shift by twice the banner's height, so they keep their distance as they
        // fall. A banner resting at -200 starts at -200 + 400 = 200.
        combatHeaderBackground.UIRect!.AnchoredPosition = bannerPlace - new Vector2(0, 2 * bannerPlace.Y);
        foreach (Label text in new[] { mainHeaderText, subHeaderText, acquiredLostText,
            heroNameAndLevel, troopLostWithValue, troopsDestroyedWithValue, extraImportantText })
            text.Text = "";
        foreach (CanvasGroup group in new[] { locationContainer, heroContainer })
        {
            // Both groups start hidden; only the branch of StageInformation that needs one
            // switches it on and fades it in.
            group.Object.SetActive(false);
            group.Alpha = 0;
        }

        // Without a header to wait for, they are there at once.
        buttons.Alpha = BattleLook.Of(GetMarchOutcomeForDisplay(displayData!)) == null ? 1 : 0;
        spawnableArea.Object.SetActive(false);
    }

    private void StageHeader(CombatDisplayData fight, CombatOutcome outcome, BattleLook look)
    {
        SpriteResourceUtils.SetBattleReportSprite(look.Icon, combatIcon);
        SpriteResourceUtils.SetBattleReportSprite(look.Banner, combatHeaderBackground);
        mainHeaderText.Text = look.Name;
        bool isDraw = look.Icon == CombatResultSprites.DrawIcon;
        // A draw names no enemy, so its sentence stands alone.
        string enemy = isDraw ? "" : PlayerTexts.GetName(GetPlayerName(fight, isEnemy: true));
        stage!.Insert(0, combatIcon.UIRect!.AnchoredTo(iconPlace, HeaderMoveTime))
            .Insert(0, combatHeaderBackground.UIRect!.AnchoredTo(bannerPlace, HeaderMoveTime))
            .Insert(HeaderMoveTime, buttons.AlphaTo(1, FadeInTime));
        // Left out for a battle already told, so that coming back from the report does not repeat
        // the glow and the voice.
        if (told != fight)
            stage.CallAt(HeaderMoveTime, () => Announce(outcome));
        // Turrets alone can wipe out an attack.
        bool isUndefended = fight.outcome.IsVictory() && fight.combatResult.defender.GetInitialUnits() == 0;
        string? story = isUndefended ? GetText(NobodyDefendedText) : subHeaders.Text(outcome);
        // An outcome without a text gives null, which adds nothing, leaving just the enemy's name.
        Type(stage, HeaderMoveTime, subHeaderText, TextUtils.Exclaimed(story + enemy));
    }

    /// <summary>
    /// Runs when the header has landed. Outcomes that are neither victory nor defeat glow without a
    /// voice.
    /// </summary>
    private void Announce(CombatOutcome outcome)
    {
        GlowHeader();
        if (outcome.IsVictory())
            SoundManager.instance?.PlayBattleVictoryVoiceFX();
        else if (outcome is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower)
            SoundManager.instance?.PlayBattleDefeatVoiceFX();
    }

    private void GlowHeader()
    {
        foreach (Image part in new[] { combatIcon, combatHeaderBackground })
        {
            Material glow = part.OwnMaterial();
            // Saturation halves while brightness doubles, then both return to 1, taking 0.6 s in
            // all. This runs as its own sequence outside stage, bound to the panel's object.
            new Sequence().Append(glow.FloatTo("_Sat", 0.5f, HeaderGlowTime)).Join(glow.FloatTo("_Val", 2, HeaderGlowTime))
                .Append(glow.FloatTo("_Sat", 1, HeaderGlowTime)).Join(glow.FloatTo("_Val", 1, HeaderGlowTime)).BindTo(Object);
        }
    }

    private void StageTroops(CombatDisplayData fight)
    {
        Type(stage!, HeaderMoveTime, troopLostWithValue, CountLosses(fight));
        Type(stage!, HeaderMoveTime, troopsDestroyedWithValue,
            GetText(EnemyTroopsDestroyedText) + TextUtils.DisplayShortenedValue(GetArmy(fight, isEnemy: true).GetTotalDeaths()));
    }

    private void StageHeroes(CombatDisplayData fight)
    {
        string fates = Join(TellFallen(fight), TellRescue(fight));
        // The label is switched off when there is no fate to tell, and on again for the next
        // battle that has one.
        extraImportantText.Object.SetActive(fates.Length > 0);
        if (fates.Length > 0)
            Type(stage!, HeaderMoveTime, extraImportantText, fates);
    }

    /// <summary>
    /// What matters most: resources, else the city, else a captured hero, else what a beaten place has given,
    /// else the troops that are gone.
    /// </summary>
    /// <param name="fight">The battle.</param>
    /// <param name="shine">The light of what falls into place; null for whoever has seen it fall.</param>
    private void StageInformation(CombatDisplayData fight, Colour? shine)
    {
        // Read before anything is added here, so this part follows all that is queued so far. The
        // troop lines are typed from 1 s to 2 s, which makes the start 2 s.
        float start = stage!.Duration;
        bool isLooted = BattleLoot.GetAllMarchCurrencies(fight).Count > 0;
        // The first branch that fits wins, so their order sets the priority. Loot without rewards
        // of the viewer's own falls through to the later branches, and a city damage of 0 still
        // takes the city branch, as only null skips it. If nothing fits, the heading stays empty.
        if (isLooted && BattleLoot.GetOwnRewards(fight) is { Count: > 0 } taken)
            StageRows(start, GetText(HasViewerDefended ? LostText : AcquiredText), taken, shine);
        else if (fight.cityDamage is { } damage)
            StageCityDamage(start, fight, damage);
        else if (fight.capturedHero is { } captive)
            StageCaptive(start, captive);
        else if (fight is { locationSubtype.Length: > 0 } && fight.outcome.IsVictory()
            && BattleLoot.GetOwnRewards(fight) is { Count: > 0 } won)
            StageRows(start, GetText(AcquiredText), won, shine);
        else if (!isLooted && GetMarchOutcomeForDisplay(fight).IsVictory() && !HasViewerDefended)
            Type(stage!, start, acquiredLostText, TellNothingTaken(fight));
        else if (BattleLoot.GetOwnLosses(fight) is { Count: > 0 } lost)
            StageRows(start, GetText(LostText), lost, shine);
    }

    private void StageRows(float start, string heading, IReadOnlyList<RewardLine> lines, Colour? shine)
    {
        spawnableArea.Object.SetActive(true);
        // Six lines still get cells of 208; a seventh shrinks them all to 158.
        spawnableArea.CellSize = lines.Count > MostLargeRows ? smallRow : largeRow;
        Type(stage!, start, acquiredLostText, heading);
        rows.Fill(spawnableArea.UIRect!, rewardTemplate, lines, (row, line) => row.Init(line));
        for (int i = 0; i < rows.Rows.Count; i++)
            rows.Rows[i].Stage(stage!, start, i, shine);
    }

    private void StageCityDamage(float start, CombatDisplayData fight, long damage)
    {
        long rest = fight.cityLifeRemaining ?? 0;
        // The larger value wins, so the bar can hold the life before the battle even if the mold
        // is missing or gives less. Damage 300, rest 500 and a maximum of 1000 give a whole of
        // 1000, and the bar falls from 800 to 500. Without a mold the whole is 800.
        long whole = Math.Max(damage + rest, MoldManager.Get()?.GetMold<CityMold>(fight.citySubtype ?? "")?.max_life ?? 0);
        bool isOutpost = fight.citySubtype == City.OutpostSubtype;
        MarchResources looks = ResourceManager.GetMarchResources();
        locationBackground.Sprite = isOutpost ? looks.iconOutpostBackground : looks.iconCityBackground;
        // The viewer's own city keeps its plain colours; an enemy's is tinted.
        locationBackground.Material = HasViewerDefended ? null : looks.defenderHueShift;
        locationImage.Sprite = CombatSideLook.GetCityPicture(fight);
        locationContainer.Object.SetActive(true);
        (cityDamageSlider.Max, cityDamageSlider.Value) = (Math.Max(1, whole), damage + rest);
        // Shows the share before the battle first, 0.8 in the example above; the sequence below
        // replaces it with the share that is left.
        cityDamageText.Text = FormatShare(damage + rest, whole);
        string city = GetText(isOutpost ? "outpost_text" : "city_text");
        Type(stage!, start, acquiredLostText,
            GetText(HasViewerDefended ? CityDamageTakenText : CityDamageDealtText, city, SharedCostUtils.LargeValueFormat(damage)));
        // The city fades in while the heading is typed. One second later the bar drains and the
        // old share fades out; the text is swapped at two seconds, when it is invisible, and fades
        // back in.
        stage!.Insert(start, locationContainer.AlphaTo(1, FadeInTime))
            .Insert(start + TextDrawTime, cityDamageSlider.ValueTo(rest, SliderTime).Eased(Ease.InOutQuad))
            .Insert(start + TextDrawTime, cityDamageText.AlphaTo(0, FadeInTime))
            .CallAt(start + TextDrawTime + SliderTime, () => cityDamageText.Text = FormatShare(rest, whole))
            .Insert(start + TextDrawTime + SliderTime, cityDamageText.AlphaTo(1, FadeInTime));
    }

    /// <summary>
    /// A whole of 0 counts as a share of 0 instead of being divided by. The cast keeps the
    /// fraction, as 3 / 4 in whole numbers would be 0.
    /// </summary>
    private static string FormatShare(long part, long whole) =>
        FormatUtils.DisplayDoublePercentageRound(whole == 0 ? 0 : (double)part / whole);

    private void StageCaptive(float start, MarchHero captive)
    {
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName((HeroAvatarType)captive.icon), heroPortrait);
        heroContainer.Object.SetActive(true);
        Type(stage!, start, acquiredLostText, GetText(HasViewerDefended ? YourHeroCapturedText : YouHaveCapturedText));
        // Waits until the heading is typed, then appears together with the portrait.
        Type(stage!, start + TextDrawTime, heroNameAndLevel,
            TextUtils.AtLevel(HeroContext.GetRankAndName(captive.name, captive.level), captive.level));
        stage!.Insert(start + TextDrawTime, heroContainer.AlphaTo(1, FadeInTime));
    }

    /// <summary>Plays the battle once more, from its first step.</summary>
    private void OnAdvanceCombatSequenceButtonPress()
    {
        // The battle window is fetched before this panel is left, so the results stay open if
        // there is none.
        if (displayData is not { } fight || UIController.Window<CombatPanel>() is not { } battle)
            return;
        ActivityManager.Back(false);
        battle.SetDisplayData(fight);
        battle.Show();
    }

    private void OnViewReportButtonPress()
    {
        if (displayData is not { } fight)
            return;
        // The battle remains in told meanwhile, so returning from the report shows the finished
        // state at once.
        UIController.Show<BattleReportPanel>(report => report.SetDisplayData(fight));
    }

    private void OnCloseButtonPress() => ActivityManager.Close(false);
}
