namespace Solvane.Engine;

/// <summary>How the editing of a text field ended.</summary>
/// <param name="Submitted">True by Enter, false by leaving the field.</param>
public readonly record struct EndOfEdit(string Text, bool Submitted);
