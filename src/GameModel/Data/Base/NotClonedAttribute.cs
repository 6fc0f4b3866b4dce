namespace Solvane.GameModel.Data;

/// <summary>Keeps a document's field out of its clones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotClonedAttribute : System.Attribute;
