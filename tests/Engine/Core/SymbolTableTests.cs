/*
 * Looks up functions in the display library's files for Linux and macOS by reading their bytes.
 * The library is not loaded, so the result does not depend on the system that runs the test.
 */
using Solvane.Engine.Platform;

namespace Solvane.Engine.Tests;

public sealed class SymbolTableTests
{
    /// <summary>The builds come with the display library for every system, so each can be asked on any.</summary>
    [Theory]
    [InlineData("linux-x64/native/libraylib.so", "")]
    [InlineData("osx-arm64/native/libraylib.dylib", "_")]
    [InlineData("osx-x64/native/libraylib.dylib", "_")]
    public void Files_tell_where_hidden_functions_are(string library, string prefix)
    {
        // In the macOS files each name begins with an underscore, which the prefix supplies.
        string[] names = [.. new[] { "InitWindow", "glfwGetCurrentContext", "glfwSetMouseButtonCallback",
            "glfwSetScrollCallback", "glfwSetCharCallback", "glfwGetKeyName" }.Select(name => prefix + name)];
        var found = SymbolTable.Read(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "runtimes", library)), [.. names]);
        // Exactly the names asked for must come back, no others; both sides are sorted because
        // their order does not matter.
        Assert.Equal(names.Order(), found.Keys.Order());
        // Six different places above zero for six names mean that none is missing its place and no
        // two share one.
        Assert.Equal(names.Length, found.Values.Distinct().Count(place => place > 0));
    }
}
