namespace Solvane.Game.WorldMap;

/// <summary>What can be done with a tile or march of the world map.</summary>
public enum WorldActionType
{
    ViewCity, Message, Reinforce, Transfer, Trade, Upgrade, Outpost, Scout, ViewAlien, Attack,
    Harvest = 10, Build, Teleport, Capture, Bookmark, Boost, Recall, FreeRecall, Invite, Info,
    Relocate = 20, NukeLaunch, SiloInfo, Redeploy, Secure, Rename, Rally, RallyJoin, Mothership,
}
