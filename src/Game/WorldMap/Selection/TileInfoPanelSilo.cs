/*
 * Fills the panel of a silo with its name, found by the tile's coordinates, and a status that no
 * refresh loop updates, as IsRefreshed stays false.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A missile silo: its name, and whether somebody holds it.</summary>
public sealed class TileInfoPanelSilo : TileInfoPanel
{
    [Wired] private Label status = null!;

    protected override bool Fill()
    {
        SetTitle(GameScene.GetSiloDescription(new SiloDescriptions().GetStaticSiloNameFromCoords(Target.Position.x, Target.Position.y)));
        WorldMapSilo? silo = SecurableController.Get(Target.RealmUid)?.GetSilo(Target.Silo);
        bool isHeld = silo?.IsActive() == true;
        status.Text = LanguageContext.GetText(isHeld ? "secured_text" : "active_text");
        // isHeld is true only when silo is not null, which silo! relies on; a silo that isn't
        // found reads as not held.
        status.Colour = !isHeld ? TextUtils.secondary1Color
            : silo!.GetLeadingAllianceUid() == Player.GetCurrentPlayer()?.GetAllianceUid() ? TextUtils.friendlyColor
            : TextUtils.enemyColor;
        return true;
    }
}
