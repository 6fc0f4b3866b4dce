namespace Solvane.Game.Tutorials;

/// <summary>Leads the player through building or upgrading one structure, from its plot to the free finish.</summary>
/// <param name="Type">What is built.</param>
/// <param name="First">The chapter's step that the lesson begins with.</param>
/// <param name="DoneRecord">The step of the chapter's record once the structure stands. The one before is
/// reached when the work begins.</param>
/// <param name="Hint">What the guide says about it.</param>
/// <param name="PlotText">Stands over the free plot.</param>
/// <param name="SiteText">Stands over what is being built.</param>
/// <param name="Stages">How the steps are reported.</param>
public sealed record BuildingLesson(
    StructureType Type, int First, int DoneRecord, string Hint, string PlotText, string SiteText, params IReadOnlyList<string> Stages)
{
    private const int SecondsToRead = 6;

    /// <summary>An upgrade has no list to pick from.</summary>
    private static readonly Phase[] upgradePhases = [Phase.Plot, Phase.Button, Phase.Confirm, Phase.Free, Phase.Site];
    private static readonly Phase[] buildPhases = [Phase.Plot, Phase.Button, Phase.List, Phase.Confirm, Phase.Free, Phase.Site];

    private enum Phase
    {
        Plot,
        Button,
        List,
        Confirm,
        Free,
        Site,
    }

    /// <summary>The level that the structure is to reach.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Whether the structure is to stand at once, for premium currency.</summary>
    public bool IsInstant { get; init; }

    private Phase[] Phases => Level > 1 ? upgradePhases : buildPhases;

    private static SlotSelectionPanel? Bar => SlotSelectionPanel.Shown;

    /// <summary>The open window is about this structure, and not about one that the player only looks at.</summary>
    private bool IsToConfirm => TutorialWindows.Known<BaseConfirmPanel>()?.Controller is BuildConfirmController shown && shown.Type == Type;

    /// <summary>A lesson that belongs to no chapter, and so counts nothing.</summary>
    public static BuildingLesson Plain(StructureType type, int level, bool instant) =>
        new(type, 0, 0, TextUtils.tapExteriorPlotText, TextUtils.tapExteriorPlotText, TextUtils.tapExteriorPlotText) { Level =
            level, IsInstant = instant };

    public bool Contains(int step) => step >= First && step < First + Phases.Length;

    public string GetStageName(int step) => Stages[step - First];

    /// <summary>Whoever has selected the building site goes back to the button that finishes it.</summary>
    public bool HasPassed(int step, int next) =>
        Phases[step - First] == Phase.Site ? next == First + Array.IndexOf(Phases, Phase.Free) : next > step;

    public bool IsDone(City home) => home.structures.Exists(structure => structure.IsStructureType(Type) && structure.Level >= Level);

    /// <summary>What is being built or upgraded already.</summary>
    public Structure? FindSite(City home) => home.structures.Find(structure => structure.IsStructureType(Type) && structure.IsUpgrading());

    /// <summary>
    /// Null while the player has to wait for something: the end of a long work, or goods. Then, and while they look at
    /// something else, they are left alone.
    /// </summary>
    public int? FindStep(City home)
    {
        Phase? phase = FindSite(home) is { } site
            ? !SlotActions.CanFinishNow(site) ? null : IsSelected(SlotController.GetSlotController()?.Get(site)) ? Phase.Free : Phase.Site
            : !CanBegin(home) ? null
            : TutorialWindows.IsOpen<BaseConfirmPanel>() ? IsToConfirm ? Phase.Confirm : null
            : TutorialWindows.IsOpen<BuildStructurePanel>() ? Phase.List
            : Bar?.GetSlotIdentifier() is { } selected && Suits(home, selected) ? Phase.Button : Phase.Plot;
        return phase is { } found ? First + Array.IndexOf(Phases, found) : null;
    }

    public bool Show(TutorialController controller, int step)
    {
        switch (Phases[step - First])
        {
            case Phase.Plot:
                controller.Say(Hint);
                return controller.ShowOverlayOnPlot(FindPlot(Player.GetCurrentHome()!), PlotText);
            case Phase.Button:
                return GuidedAction.PointAt(Bar?.GetButton(Level > 1 ? SlotButtonType.Upgrade : SlotButtonType.Build));
            case Phase.List when UIController.Window<BuildStructurePanel>() is { } list && list.FindStructurePanelByType(Type) is { } entry:
                controller.Say("tutorial_hint_pick", LanguageContextHelper.GetStructureNameFromMold(Type));
                return controller.ShowOverlayOn(entry.Object, () => list.TriggerButtonClick(Type));
            case Phase.Confirm:
                controller.Say("tutorial_hint_confirm");
                BaseConfirmPanel? window = UIController.Window<BaseConfirmPanel>();
                return controller.ShowOverlayOnButton(IsInstant ? window?.confirmInstantButton : window?.confirmButton);
            case Phase.Free or Phase.Site when IsNearlyDone(FindSite(Player.GetCurrentHome()!)):
                controller.CleanupTutorialUI();
                return true;
            case Phase.Free:
                controller.Say("tutorial_hint_free");
                return controller.ShowOverlayOnButton(Bar?.GetButton(SlotButtonType.VipComplete));
            case Phase.Site:
                controller.Say("tutorial_hint_site");
                return controller.ShowOverlayOnPlot(SlotController.GetSlotController()?.Get(FindSite(Player.GetCurrentHome()!)), SiteText);
            default:
                return false;
        }
    }

    /// <summary>It ends before anybody has read that it could be ended. Until then the player watches it rise.</summary>
    private static bool IsNearlyDone(Structure? site) => site?.GetUpgradeTimeRemaining() <= SecondsToRead;

    private static bool IsSelected(SlotInstance? plot) => plot != null && Bar?.GetSlotIdentifier() == plot;

    private SlotInstance? FindPlot(City home) =>
        SlotController.GetSlotController()?.GetSlotInstances().FirstOrDefault(plot => Suits(home, plot));

    private bool Suits(City home, SlotInstance plot) => Level > 1
        ? home.GetStructureBySlot(plot)?.IsStructureType(Type) == true
        : plot.GetSlotType() == EnumUtils.GetStructureSlotType(Type) && home.GetStructureBySlot(plot) == null;

    /// <summary>The window that confirms it would say the same.</summary>
    private bool CanBegin(City home) => FindPlot(home) is { } plot && StructureValidationResult.Success == (Level > 1
        ? SharedStructureUtils.ValidateUpgrade(home, home.GetStructureBySlot(plot), IsInstant)
        : SharedStructureUtils.ValidateBuild(home, StructureTypeConverter.Get(Type), plot, IsInstant));
}
