/*
 * Pairs a production figure with its capacity in an immutable value, so that pairs with equal
 * numbers compare as equal.
 */
namespace Solvane.Game.Localization;

public readonly record struct ProductionValues(long Production, long ProductionCapacity);
