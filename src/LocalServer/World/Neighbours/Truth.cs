namespace Solvane.LocalServer.World;

/// <summary>Something that can be told.</summary>
/// <param name="Topic">Has the words for it.</param>
/// <param name="Values">What the words name; a dictionary has a name for each language.</param>
internal sealed record Truth(string Topic, params object[] Values);
