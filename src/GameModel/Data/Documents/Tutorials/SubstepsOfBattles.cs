/*
 * Defines tutorial substeps for battles, from choosing a chapter and building a squad to using
 * abilities and picking targets. The classes carry data alone; behaviour is not defined here. They
 * share the document name "tutorial_substep", so that name by itself does not tell which class is
 * meant. Some fields pass an explicit name to Key, while others use a bare Key on a snake_case
 * field.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_substep", Client = true)]
public partial class AwaitCarrierTurnSubstepClient : TutorialSubstepClient
{
    [Key] public string? carrier;
    [Key] public string? ability;
}

[Document("tutorial_substep", Client = true)]
public partial class AwaitNextWaveSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The string given to Key differs in style from the field name, so renaming one does not
    /// rename the other.
    /// </summary>
    [Key("enable_secondary_abilities")] public bool enableSecondaryAbilities;
}

[Document("tutorial_substep", Client = true)]
public partial class LoadTutorialMinigameBattleSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The key is "carriers", not a snake_case form of assignedCarriers; two other substeps below
    /// repeat this pairing.
    /// </summary>
    [Key("carriers")] public CarrierClient[]? assignedCarriers;
    [Key("chapter_subtype")] public string? chapterSubtype;
    [Key("mission_index")] public int missionIndex;
    [Key("enable_secondary_abilities")] public bool enableSecondaryAbilities;
    [Key("enable_hud_buttons")] public bool enableHudButtons;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenExpeditionMissionDetailsPanelSubstepClient : TutorialSubstepClient
{
    [Key("carriers")] public CarrierClient[]? assignedCarriers;
    [Key("chapter_subtype")] public string? chapterSubtype;
    [Key("mission_index")] public int missionIndex;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenSquadSelectPanelSubstepClient : TutorialSubstepClient
{
    [Key("carriers")] public CarrierClient[]? assignedCarriers;
    [Key("chapter_subtype")] public string? chapterSubtype;
    [Key("mission_index")] public int missionIndex;
}

[Document("tutorial_substep", Client = true)]
public partial class PressAbilityButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? ability;
    /// <summary>
    /// The message type is the same one that SelectAttackTargetSubstepClient nests.
    /// </summary>
    [Key] public TutorialDialogueMessageClient? message;
}

[Document("tutorial_substep", Client = true)]
public partial class PressAddToSquadButtonSubstepClient : TutorialSubstepClient
{
    [Key] public int target_position;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectAttackTargetSubstepClient : TutorialSubstepClient
{
    [Key] public string? target_owner;
    [Key] public string? target_carrier_subtype;
    /// <summary>
    /// Entries may be null as well as the array, so a loop must allow for both.
    /// </summary>
    [Key] public string?[]? extra_conditions;
    [Key] public TutorialDialogueMessageClient? message;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectBattleChapterMissionSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// A bare Key here, where the substeps above spell "mission_index" explicitly on missionIndex.
    /// </summary>
    [Key] public int mission_index;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectBattleChapterSubstepClient : TutorialSubstepClient
{
    [Key] public string? chapter_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectBattleChapterTabSubstepClient : TutorialSubstepClient
{
    [Key] public string? tab;
}
