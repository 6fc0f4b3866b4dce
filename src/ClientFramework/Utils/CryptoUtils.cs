using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace Solvane.ClientFramework.Utils;

public static class CryptoUtils
{
    /// <summary>The MD5 digest in lower-case hexadecimal, by which downloaded content is checked.</summary>
    [return: NotNullIfNotNull(nameof(data))]
    public static string? GetMd5Hash(byte[]? data) => data == null ? null : Convert.ToHexStringLower(MD5.HashData(data));
}
