/*
 * Presents a newly reached hero level as a timed animation. Init fills the texts by comparing two
 * entries of the hero mold's level table, while HandleEnabled builds the sequence that brings in
 * the slams, then the eight values, then the continue button. ShowFreePoints runs from Init and
 * again on hero and skill events, so the count of points to spend keeps up while the window is
 * open.
 */
namespace Solvane.Game.Heroes;

/// <summary>Celebrates the hero's new level and shows what it brings.</summary>
public sealed class HeroLevelUpPanel : WindowPanel
{
    private const float Begin = 0.2f;
    /// <summary>
    /// Counted from Begin, so the first value starts at 0.2 + 1.8 = 2.0.
    /// </summary>
    private const float FirstStat = 1.8f;
    private const float BetweenStats = 0.15f;

    [Wired] private Label headerText = null!;
    [Wired] private Label levelText = null!;
    [Wired] private Label eventInfo = null!;
    [Wired] private Image heroAvatar = null!;
    [Wired] private HeroLevelUpStatComponent skillPoints = null!;
    [Wired] private HeroLevelUpStatComponent invaderSkillPoints = null!;
    [Wired] private HeroLevelUpStatComponent attackStat = null!;
    [Wired] private HeroLevelUpStatComponent defenseStat = null!;
    [Wired] private HeroLevelUpStatComponent healthStat = null!;
    [Wired] private HeroLevelUpStatComponent speedStat = null!;
    [Wired] private HeroLevelUpStatComponent powerStat = null!;
    [Wired] private HeroLevelUpStatComponent monsterAttackStat = null!;
    [Wired] private CanvasGroup continueButton = null!;
    [Wired] private Label continueText = null!;
    [Wired] private Label spendText = null!;

    /// <summary>Falls into place one after the other, before the values do.</summary>
    [Wired] private List<CanvasGroup> slams = [];

    /// <summary>
    /// Kept so that disabling or enabling the window again can stop a run that is still going.
    /// </summary>
    private Sequence? openSequence;

    public HeroLevelUpPanel()
    {
        this.Follow(hub => hub.HeroEvent, ShowFreePoints);
        this.Follow(hub => hub.HeroSkillEvent, ShowFreePoints);
    }

    public override bool DarkBlur => true;

    public override bool BlockInput => true;

    public void Init(int newLevel)
    {
        // Without a hero nothing is filled in, though the animation does not depend on this.
        if (Player.GetCurrentHero() is not { } hero)
        {
            LogUtils.LogError("HeroLevelUpPanel.Init() hero is null");
            return;
        }

        HeroLevelMold?[] levels = MoldManager.Get()?.GetMold<HeroMold>(Hero.DefaultHeroSubtype)?.levels ?? [];
        // The table is indexed by level: for newLevel 5 this takes element 4, and the next line
        // element 5. A missing earlier entry counts as a blank mold, and a missing new one repeats
        // the earlier, so the gains come out as 0.
        HeroLevelMold previous = levels.ElementAtOrDefault(newLevel - 1) ?? new HeroLevelMold();
        HeroLevelMold current = levels.ElementAtOrDefault(newLevel) ?? previous;
        headerText.Text = LanguageContext.GetText("hero_level_up");
        levelText.Text = TextUtils.Level(newLevel);
        // The rank comes from newLevel and not from hero.Level, so it matches the level being
        // celebrated.
        eventInfo.Text = LanguageContext.GetText("hero_level_up_event_info", HeroContext.GetRankAndName(hero.Name, newLevel), newLevel);
        SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroAvatar);
        skillPoints.Init(LanguageContext.GetText("hero_skill_points_text"), previous.skill_points, current.skill_points);
        invaderSkillPoints.Init(LanguageContext.GetText("invader_skill_points"), previous.monster_skill_points,
            current.monster_skill_points);
        ShowFreePoints();
        attackStat.Init(GameScene.GetAttributeNames(AttributeNameTypes.Attack), previous.GetAttack(), current.GetAttack());
        defenseStat.Init(GameScene.GetAttributeNames(AttributeNameTypes.Defense), previous.GetDefense(), current.GetDefense());
        healthStat.Init(GameScene.GetAttributeNames(AttributeNameTypes.Health), previous.GetHealth(), current.GetHealth());
        speedStat.Init(GameScene.GetAttributeNames(AttributeNameTypes.Speed), previous.GetSpeed(), current.GetSpeed());
        powerStat.Init(LanguageContext.GetText("details_panel_power"), previous.power, current.power);
        monsterAttackStat.Init(
            GameScene.GetAttributeNames(AttributeNameTypes.MonsterAttack), previous.GetMonsterAttack(), current.GetMonsterAttack());
    }

    protected override void HandleEnabled()
    {
        // Ends an earlier run first, or two sequences would move the same groups at once.
        openSequence?.Kill();
        openSequence = new Sequence().BindTo(Object);
        openSequence.CallAt(Begin, () => SoundManager.instance?.PlayHQUpgradedSFX());
        // Slams start half a second apart: 0.2, 0.7, 1.2 and so on.
        for (int i = 0; i < slams.Count; i++)
            openSequence.Slam(slams[i], Begin + (0.5f * i));
        openSequence.CallAt(Begin + SequenceExtensions.SlamSeconds, () => SoundManager.instance?.PlaySlam1SFX());
        // The order here is the order in which the values appear.
        HeroLevelUpStatComponent[] stats =
            [skillPoints, invaderSkillPoints, attackStat, defenseStat, healthStat, speedStat, powerStat, monsterAttackStat];
        // The eighth value starts at 0.2 + 1.8 + 0.15 * 7 = 3.05. Each stat's object needs a
        // CanvasGroup for this.
        for (int i = 0; i < stats.Length; i++)
            openSequence.Slam(stats[i].Object.Get<CanvasGroup>()!, Begin + FirstStat + (BetweenStats * i));
        // Hidden at first; with eight values the fade starts at 3.2 and takes 0.4.
        continueButton.Alpha = 0;
        openSequence.Insert(Begin + FirstStat + (BetweenStats * stats.Length), continueButton.AlphaTo(1, 0.4f).Eased(Ease.OutCirc));
    }

    protected override void HandleDisabled() => openSequence?.Kill();

    /// <summary>Counts what can be spent, be it from this level or from earlier ones.</summary>
    private void ShowFreePoints()
    {
        if (Player.GetCurrentHero() is not { } hero)
            return;
        // The two tests are opposites, so exactly one of the two texts is active: with 0 points
        // the continue text, with 1 or more the spend text.
        int free = hero.GetAvailableGeneralSkillPoints();
        continueText.Object.SetActive(free < 1);
        spendText.Object.SetActive(free > 0);
        spendText.Text = LanguageContext.GetText("hero_spend_skill_points", free);
    }

    private void OnCloseButtonClick() => ActivityManager.Back();

    /// <summary>Leads on to where the new points can be spent.</summary>
    private void OnContinueButtonClick() => ActivityQueue.CloseAnd(() => UIController.Show<HeroSkillPanel>());
}
