/*
 * Holds the templates for cities that arrive, leave or are destroyed. A TeleportScript destroys
 * its own object after its animation, so clone it for each use.
 */
namespace Solvane.Game.WorldMap;

/// <content>What cities leave and come in.</content>
public sealed partial class TileSelectionResources
{
    [Wired] public TeleportScript teleportInTemplateFriendly = null!;
    [Wired] public TeleportScript teleportOutTemplateFriendly = null!;
    [Wired] public TeleportScript teleportInTemplateEnemy = null!;
    [Wired] public TeleportScript teleportOutTemplateEnemy = null!;
    [Wired] public SpriteRenderer cityDestroyedTemplate = null!;
}
