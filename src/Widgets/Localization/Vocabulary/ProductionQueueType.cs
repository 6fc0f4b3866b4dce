/*
 * Lists the production queues; ProductionQueueTypeConverter lowercases these names into subtypes,
 * so renaming one changes its subtype.
 */
namespace Solvane.Widgets.Localization;

public enum ProductionQueueType
{
    Infantry, Vehicle, Defense, Hospital, Specialized,
}
