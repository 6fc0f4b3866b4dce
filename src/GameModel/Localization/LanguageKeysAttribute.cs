namespace Solvane.GameModel.Localization;

/// <summary>
/// Marks a class whose constant texts are language keys, whether they stand alone or in lists. A test then
/// asks the language files for them.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LanguageKeysAttribute : System.Attribute;
