/*
 * Shows one operation of OperationsPanel, which calls Init once per fill and Refresh whenever
 * researches or buffs change. Refresh derives State from the research level, the running buffs and
 * the cooldown; the texts, the visible parts and the countdown all follow from State. The
 * countdown is given Refresh as well, so that the row can pass to its next state without an event.
 * The start button runs the task for the operation, the other one opens the research tree.
 */
using static Solvane.Game.CityPanels.OperationsPanelState;

namespace Solvane.Game.CityPanels;

/// <summary>An operation: what it gives, and the button that switches it on or, before it is researched, leads to its research.</summary>
[LanguageKeys]
public sealed class OperationsBuffComponent : Component
{
    private const string SkillLevelDefineText = "skill_level_define_text";
    private const string ModifierDefineText = "modifier_define_text";
    private const string UnlearnedDefineText = "unlearned_define_text";
    private const string BuffActiveDefineText = "buff_active_define_text";
    private const string CooldownInProgressDefineText = "cooldown_in_progress_define_text";
    private const string Times = "operations_times";

    [Wired] private Image researchIcon = null!;
    [Wired] private Label researchName = null!;
    [Wired] private Label researchDescription = null!;
    [Wired] private Label levelValue = null!;
    [Wired] private Label buffModifierValue = null!;
    [Wired] private Label timesValue = null!;
    [Wired] private Label statusText = null!;
    [Wired] private Label timerValue = null!;
    [Wired] private Slider buffProgressSlider = null!;
    [Wired] private Button startBuff = null!;
    [Wired] private Button gotoResearch = null!;
    [Wired] private SceneObject overlay = null!;

    private readonly Countdown countdown;
    private string researchSubtype = "";

    public OperationsBuffComponent() => countdown = new Countdown(this);

    public OperationsPanelState State { get; private set; }

    /// <summary>
    /// Looked up at each use, so the row doesn't hold on to a research of an earlier player state.
    /// </summary>
    private Research? Research => Player.GetCurrentPlayer()?.research.Get(researchSubtype);

    /// <summary>
    /// Sets only what depends on the kind of research. State is still BuffActive, the enum's zero
    /// value, until Refresh has run.
    /// </summary>
    public void Init(string subtype)
    {
        researchSubtype = subtype;
        ResearchType type = EnumUtils.GetResearchType(subtype);
        researchName.Text = LanguageContextHelper.GetResearchNameFromMold(subtype) ?? "";
        researchDescription.Text = GameScene.GetResearchDescription(type) ?? "";
        SpriteResourceUtils.SetResearchIconSprite(type, researchIcon);
    }

    /// <summary>
    /// The order matters: the level is needed to find the running buff, both decide State, and
    /// ShowTexts and ShowParts read State.
    /// </summary>
    public void Refresh()
    {
        // A research at level 0 is treated like a missing one.
        ResearchLevel? level = Research is { Level: > 0 } research ? research.GetCurrentLevel() : null;
        Buff? running = FindRunning(level);
        long cooldownTime = Research?.CooldownTime ?? 0;
        // A running buff is tested before the cooldown, so the row shows the buff when both apply.
        // CooldownTime is a point in server time, and 0 stands in when there is no research, which
        // is always past.
        State = level == null
            ? Unlearned
            : running != null ? BuffActive
            : TimerManager.GetServerTimeSeconds() < cooldownTime ? Cooldown
            : BuffInactive;

        // A level that was researched meanwhile counts from the next start on.
        ShowTexts(level, running ?? level?.buffs.At(0));
        ShowParts();
        // The running buff counts down to its own expiry. The cooldown bar spans only the part
        // after the buff: with a Cooldown of 3600 and a Duration of 600 it is 3000 seconds long.
        if (State == BuffActive)
            countdown.Start(() => running!.ExpireTime - TimerManager.GetServerTimeSeconds(), () => running!.Duration,
                timerValue, buffProgressSlider, Refresh);
        else if (State == Cooldown)
            countdown.Start(() => cooldownTime - TimerManager.GetServerTimeSeconds(),
                () => level!.Cooldown - (level.buffs.At(0)?.Duration ?? 0), timerValue, buffProgressSlider, Refresh);
        else
            countdown.Stop();
    }

    /// <summary>One of the level's buffs, if all of them work.</summary>
    private static Buff? FindRunning(ResearchLevel? level)
    {
        // An empty list has to be turned away here: TrueForAll is true for it, and buffs[0] would
        // then throw.
        if (level == null || level.buffs.Count == 0 || Player.GetCurrentPlayer() is not { } player)
            return null;
        List<Buff> running = player.BuffManager.GetValidBuffsBySource(BuffSourceType.Research);
        // If one of three buffs is missing, the operation doesn't count as running. Otherwise the
        // player's own copy of the first buff is returned, since that one carries the expiry.
        return level.buffs.TrueForAll(buff => running.Get(buff.subtype) != null) ? running.Get(level.buffs[0].subtype) : null;
    }

    private void ShowTexts(ResearchLevel? level, Buff? gain)
    {
        levelValue.Text = level == null
            ? LanguageContext.GetText(UnlearnedDefineText)
            : $"{LanguageContext.GetText(SkillLevelDefineText)}{Research!.Level}";
        // A Modifier of 0.125 is written as "12.5%" and 0.1 as "10%"; without a buff only the
        // label stays.
        buffModifierValue.Text =
            LanguageContext.GetText(ModifierDefineText) + (gain != null ? $"{gain.Modifier * 100:0.##}%" : "");
        // The second time is the wait left once the buff has ended, by the same subtraction as the
        // cooldown bar in Refresh.
        timesValue.Text = level?.buffs.At(0) is { } first
            ? LanguageContext.GetText(Times, TimeUtils.GetTimeDurationText(first.Duration),
                TimeUtils.GetTimeDurationText(level.Cooldown - first.Duration))
            : "";
        // The cooldown text is also set in the other two states, where ShowParts hides the label.
        statusText.Text = LanguageContext.GetText(State == BuffActive ? BuffActiveDefineText : CooldownInProgressDefineText);
        researchName.Colour = State switch
        {
            Unlearned => TextUtils.inactiveColor,
            BuffActive => TextUtils.successColor,
            _ => TextUtils.mainColor,
        };
        buffModifierValue.Colour = statusText.Colour = State == BuffActive ? TextUtils.successColor : TextUtils.mainColor;
    }

    private void ShowParts()
    {
        // At most one button is visible: start when inactive, research when unlearned, and none
        // while a time is running.
        bool isTimed = State is BuffActive or Cooldown;
        buffModifierValue.Object.SetActive(State != Unlearned);
        statusText.Object.SetActive(isTimed);
        timerValue.Object.SetActive(isTimed);
        buffProgressSlider.Object.SetActive(isTimed);
        startBuff.Object.SetActive(State == BuffInactive);
        gotoResearch.Object.SetActive(State == Unlearned);
        overlay.SetActive(State == Unlearned);
    }

    private void OnButtonClick()
    {
        // Refreshes at once on success, so the row doesn't wait for an event. A missing research
        // and a task that Try turns down both end in the log.
        if (Research is { } research && this.Try(new OperationsBuffTask(research, researchSubtype)))
            Refresh();
        else
            LogUtils.LogError($"Error:{researchSubtype} could not be activated");
    }

    /// <summary>Shows the research in its tree; closing that leads back.</summary>
    private void OnShowMeButtonClick() =>
        UIController.Show<ResearchPanel>(tree => tree.Init(ResearchCategoryType.Operations, researchSubtype));
}
