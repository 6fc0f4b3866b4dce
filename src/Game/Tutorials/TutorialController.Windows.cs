/*
 * Gives the tutorials and the controller their way to the guide's windows, and celebrates steps
 * that pay premium currency. Each property asks UIController anew whenever it is read, so no
 * reference is held here that could outlive its window. Windows with a class of their own are
 * found by type; the others go through Card, which finds them by name. A lookup can yield null, so
 * callers use ?. and a window that is not found is passed over without an error.
 */
namespace Solvane.Game.Tutorials;

/// <content>The cards on which the guide explains things.</content>
public sealed partial class TutorialController
{
    public TutorialWelcomePanel? tutorial1WelcomeAPanel => UIController.Window<TutorialWelcomePanel>();
    public TutorialBaseUIPanel? tutorial1WelcomeBPanel => Card("TutorialArrowPanel");
    public TutorialBaseUIPanel? tutorial2BuildingPanel => Card("TutorialBuildingPanel");
    public TutorialBaseUIPanel? tutorial4LevelingPanel => Card("TutorialLevelingPanel");
    public TutorialBaseUIPanel? tutorial7CommandPostPanel => Card("TutorialCommandPostPanel");
    public TutorialBaseUIPanel? tutorial8ResearchButtonPanel => Card("TutorialResearchButtonPanel");
    public TutorialBaseUIPanel? tutorial8GiveCurrencyPanel => Card("TutorialGiveCurrencyPanel");
    public TutorialBaseUIPanel? tutorial8ResearchCompletePanel => Card("TutorialResearchCompletePanel");
    /// <summary>
    /// The class name doubles as the window's name here, so renaming the class also changes the
    /// name that is looked up.
    /// </summary>
    public TutorialBaseUIPanel? tutorial9AlliancePanel => Card(nameof(TutorialAlliancePanel));
    public TutorialBaseUIPanel? tutorial10WorldMapPanel => Card(nameof(TutorialWorldPanel));
    public TutorialBaseUIPanel? tutorial11VIPPanel => Card("TutorialVipPanel");
    public TutorialBaseUIPanel? tutorial12HangarBayPanel => Card("TutorialHangarBayPanel");
    public TutorialBaseUIPanel? tutorial13WorldandCombatPanel => Card("TutorialCombatPanel");
    /// <summary>
    /// From here to the security stations, the number is one lower than that of the tutorial class
    /// on the same subject: 14 here, but Tutorial15Factory. Match them by subject, not by number.
    /// </summary>
    public TutorialBaseUIPanel? tutorial14FactoryPanel => Card("TutorialFactoryPanel");
    public TutorialBaseUIPanel? tutorial15OperationsPanel => Card("TutorialOperationsPanel");
    public TutorialBaseUIPanel? tutorial16SatelliteUplinkPanel => Card("TutorialSatelliteUplinkPanel");
    public TutorialBaseUIPanel? tutorial17MedicalBayPanel => Card("TutorialMedicalBayPanel");
    public TutorialBaseUIPanel? tutorial18GlobalNetworkPanel => Card("TutorialGlobalNetworkPanel");
    public TutorialBaseUIPanel? tutorial19HostileContainmentPanel => Card("TutorialContainmentPanel");
    public TutorialBaseUIPanel? tutorial20EngineeringPanel => Card("TutorialEngineeringPanel");
    public TutorialBaseUIPanel? tutorial21SecurityStationsPanel => Card("TutorialSecurityStationsPanel");
    public TutorialCharacterNamePanel? tutorial22CharacterNamePanel => UIController.Window<TutorialCharacterNamePanel>();
    public TutorialGameplayTipsPanel? tutorial23GameplayTipsPanel => UIController.Window<TutorialGameplayTipsPanel>();
    public TutorialHeroEditPanel? tutorial24HeroEditPanel => UIController.Window<TutorialHeroEditPanel>();
    public TutorialLinkAccountPanel? tutorial25LinkAccountPanel => UIController.Window<TutorialLinkAccountPanel>();
    public TutorialMissionsPanel? tutorial26MissionsPanel => UIController.Window<TutorialMissionsPanel>();
    public TutorialBuildOutpostPanel? tutorial27BuildOutpostPanel => UIController.Window<TutorialBuildOutpostPanel>();
    public TutorialBaseUIPanel? tutorial29NoRegionTransferPanel => Card("TutorialRegionTransferPanel");
    public TutorialBaseUIPanel? tutorial30HeroCapturePanel => Card("TutorialHeroCapturePanel");
    public TutorialBaseUIPanel? tutorial31HeroExecutePanel => Card("TutorialHeroExecutePanel");
    /// <summary>
    /// SayLastWords shows this one first and recommendedDirectionPanel right after it.
    /// </summary>
    public TutorialBaseUIPanel? tutorialFinishedPanel => Card("TutorialFinishedPanel");
    public TutorialBaseUIPanel? recommendedDirectionPanel => Card(nameof(TutorialRecommendedPanel));
    public TutorialCompletePanel? tutorialCompletePanel => UIController.Window<TutorialCompletePanel>();

    /// <summary>Celebrates the step that the player has reached, if it pays in premium currency.</summary>
    public static void ShowReward(Tutorial tutorial)
    {
        // Only the first currency is looked at: a reward that lists a premium one second shows
        // nothing, and neither does an empty list, a missing step or a missing reward.
        if (UIController.Part<TutorialController>() is { } controller
            && tutorial.GetCurrentStep()?.Reward is { currencies: [{ Premium: true }, ..] } reward)
            controller.tutorialCompletePanel?.ShowTutorialCompletePanel(reward);
    }

    /// <summary>
    /// The cast gives null both for an unknown window and for one of another class, so a mistyped
    /// name shows up only as a card that never appears.
    /// </summary>
    private static TutorialBaseUIPanel? Card(string name) => UIController.Window(name) as TutorialBaseUIPanel;
}
