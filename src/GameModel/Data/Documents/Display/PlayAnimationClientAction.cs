/*
 * Client action made for subtype "animation"; it names the animation.
 */
namespace Solvane.GameModel.Data;

[Document("client_action", Client = true)]
public partial class PlayAnimationClientAction : ClientActionClient
{
    [Key] public string? animation_name;
}
