namespace Solvane.ClientCore.Data;

/// <summary>An attack that several members of an alliance join.</summary>
public partial class Rally;
