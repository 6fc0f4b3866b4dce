/*
 * Pairs production with its capacity; equal when both numbers are.
 */
namespace Solvane.Widgets.Localization;

public readonly record struct ProductionValues(long Production, long ProductionCapacity);
