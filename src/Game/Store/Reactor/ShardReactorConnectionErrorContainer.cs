/*
 * Gives the inherited link message its connection error text and adds a button that opens the
 * support window.
 */
namespace Solvane.Game.Store;

[LanguageKeys]
public sealed class ShardReactorConnectionErrorContainer : ShardReactorLinkContainer
{
    private const string ConnectionErrorMessage = "shard_reactor_connection_error";

    protected override string Message => ConnectionErrorMessage;

    private void OnContactSupportClick() => UIController.ShowAlone<SupportPanel>(window => window.Init());
}
