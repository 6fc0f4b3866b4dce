namespace Solvane.Pictures;

/// <summary>A recipe that cannot be drawn; the message names what is wrong with it.</summary>
public sealed class RecipeException(string message) : Exception(message);
