namespace Solvane.ClientFramework.Utils;

/// <summary>One member of a JSON object; a JSON null is no value.</summary>
public readonly record struct JsonMember(string Name, JsonData? Value);
