namespace Solvane.DesignData.Text;

/// <summary>Something in a table that cannot be used, with its place.</summary>
public sealed class DesignException(string place, string message) : Exception($"{place}: {message}");
