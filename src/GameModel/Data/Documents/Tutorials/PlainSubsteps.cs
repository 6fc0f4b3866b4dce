namespace Solvane.GameModel.Data;

// These substeps say all with their kind.

[Document("tutorial_substep", Client = true)]
public partial class AwaitMarchInteractSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class AwaitMinigameEndSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class AwaitPanelEndSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class ClaimDailyObjectiveSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class DailyRewardsTooltipSubstepClient : TutorialTooltipSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenAlliancePanelSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenBattleChapterPanelSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenBattlePassSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenPlayerPanelSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenResearchPanelSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class OpenWorldSearchPanelSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PlacePlayerOnMapSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PlayTutorialExplosionSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressClaimBattleRewardsSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressClaimNotificationRewardsSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressExpeditionMissionDetailsStartButtonSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressItemUpgradeButtonSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressMarchCustomiseButtonSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressPlayerRenameSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressRewardPanelClaimSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressSearchWorldSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressSquadSelectButtonSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressViewCarrierLevelUpSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressViewEquipmentSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class PressWorkshopCraftSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class ScrollToWorldLocationSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class SelectBattleChapterMissionPopupSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class SelectBattlePassButtonSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class SelectDeployMarchSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class SelectMarchCustomiseApplySubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class SelectWorldLocationSubstepClient : TutorialSubstepClient;

[Document("tutorial_substep", Client = true)]
public partial class ShowBasePopupSubstepClient : TutorialSubstepClient;
