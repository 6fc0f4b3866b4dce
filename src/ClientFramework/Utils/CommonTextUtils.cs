using System.Security.Cryptography;

namespace Solvane.ClientFramework.Utils;

public static class CommonTextUtils
{
    private const string KeyCharacters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

    /// <summary>Letters and digits from a secure random source.</summary>
    public static string GenerateRandomKey(int length = 32) => RandomNumberGenerator.GetString(KeyCharacters, length);

    public static bool IsNumeric(char character) => char.IsAsciiDigit(character);

    /// <summary>Whether every character is an ASCII digit; true for the empty text.</summary>
    public static bool IsNumeric(string? text) => text != null && text.All(char.IsAsciiDigit);

    public static int Count(string? text, char character) => text.AsSpan().Count(character);
}
