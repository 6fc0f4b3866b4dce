/*
 * Describes, as plain data, the tutorial substeps that deal with structures, carriers, research
 * and units, each class adding its own parameters to TutorialSubstepClient. They share the
 * document name tutorial_substep, so that name cannot tell one from another; TutorialClientFactory
 * picks the class from the element's subtype string. What runs a substep is kept apart from it:
 * the factory can tie a class to a constructor for an ITutorialAction. A new class therefore needs
 * a subtype in the factory's table, or an AddConstructor call, before data can produce it.
 */
namespace Solvane.GameModel.Data;

[Document("tutorial_substep", Client = true)]
public partial class AwaitStructureClickedSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// Nullable, so whoever reads the substep has to allow for one that names no target.
    /// </summary>
    [Key] public string? target;
}

[Document("tutorial_substep", Client = true)]
public partial class AwaitStructureDemolishSubstepClient : TutorialSubstepClient
{
    [Key] public string? target;
}

[Document("tutorial_substep", Client = true)]
public partial class AwaitStructureUpgradeSubstepClient : TutorialSubstepClient
{
    [Key] public string? target;
    /// <summary>
    /// An int without an initializer starts at 0, so a level that was never set looks the same as a
    /// level of 0.
    /// </summary>
    [Key] public int target_level;
}

[Document("tutorial_substep", Client = true)]
public partial class MoveCameraToStructureSubstepClient : TutorialSubstepClient
{
    [Key] public string? target;
    /// <summary>
    /// Carries KeyOptions.Lenient, unlike the instant flags of the other substeps in this group,
    /// which use a plain Key.
    /// </summary>
    [Key(KeyOptions.Lenient)] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenBuildPanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? structure;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenCarrierDetailsPanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? carrier;
    [Key] public string? detail_state;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenCarrierXpPanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? carrier;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenItemUpgradePanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? state;
    [Key] public string? item_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class OpenUnitsMarchPanelSubstepClient : TutorialSubstepClient
{
    [Key] public string? march_intent;
}

[Document("tutorial_substep", Client = true)]
public partial class PressActionPanelButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? action;
    [Key] public string? panel_state;
    [Key] public bool invoke_button;
}

[Document("tutorial_substep", Client = true)]
public partial class PressCarrierPanelRecuitButtonSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The factory reaches this class through the subtype press_carrier_panel_recruit_button, which
    /// is spelled differently from the class name, so search by that string when tracing data to
    /// code.
    /// </summary>
    [Key] public TutorialDialogueMessageClient? message;
}

[Document("tutorial_substep", Client = true)]
public partial class PressInstantFinishButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? target_subtype;
    [Key] public string? upgrade_type;
    [Key] public int level;

    /// <summary>
    /// Returns the field as it stands, null included. Because the method is virtual, a subclass can
    /// supply another target, so callers that read the field directly would miss the override.
    /// </summary>
    public virtual string? GetTargetSubtype() => target_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class PressOngoingResearchButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? research_subtype;
    /// <summary>
    /// The explicit key is research_level while the field is level, so data written with level, as
    /// for the other substeps with a plain Key, does not match this name. Renaming the field leaves
    /// the key as it is.
    /// </summary>
    [Key("research_level")] public int level;
    [Key] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class PressProduceUnitSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// Reached through the subtype press_produce_unit_button; the class name leaves out the last
    /// word.
    /// </summary>
    [Key] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class PressStructureStatusButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? structure;
    [Key] public string? button;
}

[Document("tutorial_substep", Client = true)]
public partial class PressUpgradeResearchSubstepClient : TutorialSubstepClient
{
    [Key] public int level;
    [Key] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class PressUpgradeStructureSubstepClient : TutorialSubstepClient
{
    [Key] public int level;
    [Key] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectBuildStructureSubstepClient : TutorialSubstepClient
{
    [Key] public string? structure;
    /// <summary>
    /// Neither coordinate is nullable, so a substep with no position set reads as (0, 0), the same
    /// as one that asks for cell (0, 0).
    /// </summary>
    [Key] public int x;
    [Key] public int y;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectCarrierLevelUpSubstepClient : TutorialSubstepClient
{
    [Key] public string? carrier_subtype;
    [Key] public TutorialDialogueMessageClient? message;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectCarrierListIconSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// The subtype for this class is select_carrier_icon, without the word list, while
    /// SelectOwnedCarrierSubstepClient has the same field under select_owned_carrier.
    /// </summary>
    [Key] public string? target_carrier_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectOwnedCarrierSubstepClient : TutorialSubstepClient
{
    [Key] public string? target_carrier_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectResearchCategoryButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? category;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectResearchNodeSubstepClient : TutorialSubstepClient
{
    [Key] public string? category;
    [Key] public string? research_subtype;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectStructureSubstepClient : TutorialSubstepClient
{
    [Key] public string? target;
    /// <summary>
    /// The key is invoke_canvas_button, not the invoke_button field name used by
    /// PressActionPanelButtonSubstepClient, so the two flags are not interchangeable in data.
    /// </summary>
    [Key("invoke_canvas_button")] public bool invokeButton;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectUnitButtonSubstepClient : TutorialSubstepClient
{
    [Key] public string? unit;
}

[Document("tutorial_substep", Client = true)]
public partial class SelectXpItemSubstepClient : TutorialSubstepClient
{
    [Key] public string? item_subtype;
    [Key] public TutorialDialogueMessageClient? message;
}

[Document("tutorial_substep", Client = true)]
public partial class ShowStructurePopupSubstepClient : TutorialSubstepClient
{
    /// <summary>
    /// Read under target_structure, whereas the build and upgrade substeps use a plain Key on a
    /// field of the same name.
    /// </summary>
    [Key("target_structure")] public string? structure;
}

[Document("tutorial_substep", Client = true)]
public partial class UpgradeStructureSubstepClient : TutorialSubstepClient
{
    [Key] public string? structure;
    [Key] public int level;
    [Key] public bool instant;
}

[Document("tutorial_substep", Client = true)]
public partial class UseCarrierXpItemSubstepClient : TutorialSubstepClient
{
    [Key] public string? carrier_subtype;
    [Key] public string? item_subtype;
    /// <summary>
    /// Starts at 0 when nothing sets it, so an unset quantity and an explicit 0 cannot be told
    /// apart.
    /// </summary>
    [Key] public int quantity;
}
