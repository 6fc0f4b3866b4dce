namespace Solvane.Sounds;

/// <summary>A recipe says something that cannot be made.</summary>
public sealed class RecipeException(string message) : Exception(message);
