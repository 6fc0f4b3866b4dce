/*
 * Describes, as plain data, the tutorial substeps for windows, tabs, scenes, rewards, gear, map
 * scrolling and dialogue, together with the one that branches. Each class adds parameters to
 * TutorialSubstepClient under the shared document name tutorial_substep, and TutorialClientFactory
 * chooses between them by subtype. Several fields have C# names that differ from their keys, so a
 * field can be renamed freely only where the key is written out.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_substep", Client = true)]
public partial class BranchingStepClient : TutorialSubstepClient
{
    /// <summary>
    /// Each branch has its own prerequisites and substeps, and those substeps may include another
    /// BranchingStepClient. Code that walks a tutorial has to recurse here, or it misses the nested
    /// substeps.
    /// </summary>
    [Key] public TutorialBranchClient[]? branches;
}

[Document("tutorial_substep", Client = true)]
public partial class ClaimChapterMissionsSubstepClient : TutorialSubstepClient
{
    [Key] public string? objective;
}

[Document("tutorial_substep", Client = true)]
public partial class ClaimChapterRewardSubstepClient : TutorialSubstepClient
{
    [Key] public string? objective;
}

[Document("tutorial_substep", Client = true)]
public partial class CloseActiveWindowSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// Two Key attributes feed this one flag: the first gives no name and the second names
    /// instant_animate. Both are Lenient, and dropping either one would stop data that uses that
    /// spelling from reaching the field.
    /// </summary>
    [Key(KeyOptions.Lenient), Key("instant_animate", KeyOptions.Lenient)] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class LoadSceneSubstepClient : TutorialSubstepClient
{
    [Key] public string? scene;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenDailyRewardPanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? tab;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenGearEquipPanelSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// Uses the same gear_slot key as SelectGearSlotSubstepClient, so both substeps name a slot in
    /// the same way.
    /// </summary>
    [Key("gear_slot")] public string? gearSlot;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenWorkshopPanelSubstepClient : TutorialSubstepClient
{
    [Key("selected_item")] public string? selectedItem;
}

[Document("tutorial_substep", Client = true)]
public partial class PlayTutorialAnimationSubstepClient : TutorialSubstepClient
{
    [Key] public string? animation_name;
}

[Document("tutorial_substep", Client = true)]
public partial class PressWindowButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? button;
}

[Document("tutorial_substep", Client = true)]
public partial class ScrollToAllianceLocationSubstepClient : TutorialSubstepClient
{
    [Key] public string? location_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class ScrollToPrivateLocationSubstepClient : TutorialSubstepClient
{
    [Key] public string? location_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectEquipItemSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The key is just item, while the field name tells that the value is a subtype string and not
    /// a nested item document.
    /// </summary>
    [Key("item")] public string? itemSubtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectGearSlotSubstepClient : TutorialSubstepClient
{
    [Key("gear_slot")] public string? gearSlot;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectHudButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? button;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectObjectivesTabSubstepClient : TutorialSubstepClient
{
    [Key] public string? tab;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectPlayerProfileTabSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The factory subtype is select_player_panel_tab, though the class name says profile.
    /// </summary>
    [Key] public string? tab;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectWorldSearchResultSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The factory subtype is select_search_result, without the word world that the class name has.
    /// </summary>
    [Key] public string? location_category_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SetNotificationTabSubstepClient : TutorialSubstepClient
{
    [Key] public string? tab;
}

[Document("tutorial_substep", Client = true)]
public partial class TutorialDialogueSubstepClient : TutorialSubstepClient
{
    [Key] public TutorialDialogueMessageClient? message;
    /// <summary>
    /// This field and the next three take their keys from the attribute: character, character_type,
    /// style and position. Changing one of those strings breaks existing data even though the C#
    /// code still compiles.
    /// </summary>
    [Key("character")] public string? characterTag;
    [Key("character_type")] public string? characterType;
    [Key("style")] public string? dialogueBoxStyle;
    [Key("position")] public string? dialogueBoxPosition;
    [Key("darken_background")] public bool darkenBackground;
}

[Document("tutorial_substep", Client = true)]
public partial class TutorialTooltipSubstepClient : TutorialSubstepClient
{
    [Key] public TutorialDialogueMessageClient? message;
    [Key] public string? tooltip_target;
    [Key] public bool show_indicator;
    /// <summary>
    /// A bool, so it switches positioning on or off and carries no coordinates; it is false unless
    /// set.
    /// </summary>
    [Key] public bool position_tooltip;
}
