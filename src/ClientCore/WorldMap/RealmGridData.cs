namespace Solvane.ClientCore.WorldMap;

/// <summary>One square of a realm as the server last sent it.</summary>
public partial class RealmGridData;
