namespace Solvane.Game.Chats;

/// <param name="content">The text with the signs in it.</param>
/// <param name="result">1 when there was a tag, else 0.</param>
public readonly record struct TagParsingResult(string content, int result);
