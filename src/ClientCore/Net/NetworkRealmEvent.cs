namespace Solvane.ClientCore.Net;

/// <summary>A change on the world map, as the server pushes it.</summary>
public partial class NetworkRealmEvent;
