namespace Solvane.Widgets;

public enum TutorialEventType
{
    Stage = 0,
    Panel = 1,
    Popup = 2,
    Slot = 3,
    Click = 4,
    Timer = 5,
    Reward = 6,
}

/// <summary>Something that the player has done, and that a tutorial may have waited for.</summary>
public class TutorialEventArgs(TutorialEventType eventType) : EventArgs
{
    public TutorialEventType EventType { get; set; } = eventType;
}

/// <summary>A tutorial has come a stage further.</summary>
public sealed class TutorialStageEventArgs(params IReadOnlyList<string> subStages) : TutorialEventArgs(TutorialEventType.Stage)
{
    public readonly IReadOnlyList<string> subStages = subStages;
}

/// <summary>A window was opened or closed.</summary>
public sealed class TutorialEventPanelArgs(WindowPanel panel, bool opened) : TutorialEventArgs(TutorialEventType.Panel)
{
    public readonly WindowPanel panel = panel;
    public readonly bool opened = opened;
}

/// <summary>A plot of the city was selected, or is no more.</summary>
public sealed class TutorialEventSlotArgs(SlotType slotType, int slotPosition, bool isSelected) : TutorialEventArgs(TutorialEventType.Slot)
{
    public readonly SlotType slotType = slotType;
    public readonly int slotPosition = slotPosition;
    public readonly bool isSelected = isSelected;

    public bool ValidateSlotType(SlotType type) => slotType == type;

    public bool ValidateSelected(bool selected) => isSelected == selected;

    public bool ValidatePosition(int position) => slotPosition == position;

    public bool Validate(SlotType type, bool selected) => ValidateSlotType(type) && ValidateSelected(selected);

    public bool Validate(SlotType type, int position, bool selected) => Validate(type, selected) && ValidatePosition(position);
}

public sealed class TutorialEventClickArgs(Button target) : TutorialEventArgs(TutorialEventType.Click)
{
    public readonly Button target = target;
}

/// <summary>The reward of an objective was collected.</summary>
public sealed class TutorialEventRewardArgs(Objective objective) : TutorialEventArgs(TutorialEventType.Reward)
{
    public readonly Objective objective = objective;
}
