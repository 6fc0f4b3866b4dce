/*
 * Creates each landmark controller on first request and returns that same instance afterwards, so
 * the landmarks it has received last as long as this cache. SecurableController.Get(realmUid)
 * reaches its instance through here.
 */
namespace Solvane.GameModel.WorldMap;

/// <content>The realm's landmarks, wherever they stand.</content>
public partial class RealmCache
{
    private SecurableController? securableController;
    private CapturableController? capturableController;
    private ControllableController? controllableController;

    public SecurableController GetSecurableController() => securableController ??= new SecurableController(realmUid);

    public CapturableController GetCapturableController() => capturableController ??= new CapturableController(realmUid);

    public ControllableController GetControllableController() => controllableController ??= new ControllableController(realmUid);
}
